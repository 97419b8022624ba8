namespace Kelto.Content.Modelling;

/// <summary>
/// In what ways the body may depart from the film, each a number: turns in radians, and the whole body's way in metres. The
/// film is a drawing from the side with other proportions, so hands and feet only meet the floor when all joints give way a little.
/// </summary>
public static class Freedoms
{
    public const int Count = Legs + (2 * Limb);

    /// <summary>The pelvis: turns about x, y and z, then ways along them.</summary>
    public const int Pelvis = 0;

    /// <summary>Loin, chest, neck, head: each bent, turned, leant.</summary>
    public const int Spine = 6;

    /// <summary>The right arm, then the left one: the upper arm turned about itself, raised, spread; elbow, forearm, wrist, hand aside.</summary>
    public const int Arms = Spine + 12;

    /// <summary>The right leg, then the left one: raised, turned, spread; knee, ankle, the sole aside, toes.</summary>
    public const int Legs = Arms + (2 * Limb);

    public const int Limb = 7;

    /// <summary>Departures that cost the same: what is large here gives way first.</summary>
    public static float[] Usual { get; } =
    [
        0.15f, 0.06f, 0.06f, 5, 5, 5,
        .. Enumerable.Repeat<float[]>([0.12f, 0.04f, 0.04f], 4).SelectMany(piece => piece),
        .. Enumerable.Repeat<float[]>([0.5f, 0.3f, 0.3f, 0.35f, 0.6f, 0.4f, 0.15f], 2).SelectMany(arm => arm),
        .. Enumerable.Repeat<float[]>([0.2f, 0.07f, 0.08f, 0.3f, 0.35f, 0.1f, 1], 2).SelectMany(leg => leg),
    ];

    /// <summary>Makes both sides the same.</summary>
    public static void Even(float[] departures)
    {
        (departures[Pelvis + 1], departures[Pelvis + 2], departures[Pelvis + 3]) = (0, 0, 0);
        for (int piece = Spine; piece < Arms; piece += 3)
        {
            (departures[piece + 1], departures[piece + 2]) = (0, 0);
        }

        foreach (int limb in (int[])[Arms, Legs])
        {
            for (int i = limb; i < limb + Limb; i++)
            {
                departures[i] = departures[i + Limb] = (departures[i] + departures[i + Limb]) / 2;
            }
        }
    }
}
