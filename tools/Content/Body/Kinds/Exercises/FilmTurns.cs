namespace Kelto.Content.Modelling;

/// <summary>A pose of an exercise's film as turns of the body's joints from rest, in radians; bending of knee and elbow is positive.</summary>
/// <param name="Pelvis">Forwards.</param>
/// <param name="Spine">Loin, chest, neck and head, each against the piece below it.</param>
/// <param name="Arms">The right one, which the film has in front, then the left one.</param>
/// <param name="Legs">The same.</param>
public sealed record FilmTurns(float Pelvis, float[] Spine, ArmTurns[] Arms, LegTurns[] Legs)
{
    private const float Radians = MathF.PI / 180;

    /// <summary>The figure of the film stands like this where the body rests.</summary>
    private static readonly float[] upright = [-90, -92, -88, -84, -88];

    public static FilmTurns Of(FigurePose pose)
    {
        float[] up = [.. pose.Spine.Append(pose.Neck).Append(pose.Head).Zip(upright, (angle, rest) => angle - rest)];
        return new FilmTurns(
            up[0] * Radians,
            [.. Enumerable.Range(1, 4).Select(piece => (up[piece] - up[piece - 1]) * Radians)],
            [.. pose.Arms.Select(arm => new ArmTurns(
                Turn(arm[0] - 90 - up[2], -250), Turn(arm[0] - arm[1], -120), Turn(arm[1] - arm[2], -180)))],
            [.. pose.Legs.Select(leg => new LegTurns(
                Turn(leg[0] - 90 - up[0], -220), Turn(leg[1] - leg[0], -60), Turn(leg[2] - leg[1] + 90, -180), 0))]);
    }

    public FilmTurns Towards(FilmTurns other, float part) => new(
        float.Lerp(Pelvis, other.Pelvis, part),
        [.. Spine.Zip(other.Spine, (from, to) => float.Lerp(from, to, part))],
        [.. Arms.Zip(other.Arms, (from, to) => from.Towards(to, part))],
        [.. Legs.Zip(other.Legs, (from, to) => from.Towards(to, part))]);

    /// <param name="degrees">Any number of full turns more or less.</param>
    /// <param name="least">The joint doesn't go beyond it.</param>
    private static float Turn(float degrees, float least) => (least + (((degrees - least) % 360) + 360) % 360) * Radians;
}

/// <param name="Shoulder">Backwards.</param>
/// <param name="Elbow">Bent.</param>
/// <param name="Wrist">How far the film bends the hand towards its back, if the palm looks down.</param>
public readonly record struct ArmTurns(float Shoulder, float Elbow, float Wrist)
{
    /// <summary>The forearm's turn: from 0, the palm in front, by the palm at the thigh to the palm behind.</summary>
    public float Palm { get; init; } = PalmAtThigh;

    /// <summary>Out of the picture's plane, about the body's long axis: a quarter points aside.</summary>
    public float Out { get; init; }

    /// <summary>How far the fingers are bent.</summary>
    public float Grip { get; init; } = 0.25f;

    public const float PalmAtThigh = 1.2f;

    public const float PalmBehind = 2.5f;

    /// <summary>The bend of the wrist towards the palm.</summary>
    public float Hand => Palm < 0.8f ? Wrist : -Wrist;

    public ArmTurns Towards(ArmTurns other, float part) =>
        new(float.Lerp(Shoulder, other.Shoulder, part), float.Lerp(Elbow, other.Elbow, part), float.Lerp(Wrist, other.Wrist, part))
        {
            Palm = float.Lerp(Palm, other.Palm, part),
            Out = float.Lerp(Out, other.Out, part),
            Grip = float.Lerp(Grip, other.Grip, part),
        };
}

/// <param name="Hip">Backwards.</param>
/// <param name="Knee">Bent.</param>
/// <param name="Ankle">Stretched.</param>
/// <param name="Toes">Bent towards the sole.</param>
public readonly record struct LegTurns(float Hip, float Knee, float Ankle, float Toes)
{
    public LegTurns Towards(LegTurns other, float part) => new(
        float.Lerp(Hip, other.Hip, part), float.Lerp(Knee, other.Knee, part), float.Lerp(Ankle, other.Ankle, part), float.Lerp(Toes, other.Toes, part));
}
