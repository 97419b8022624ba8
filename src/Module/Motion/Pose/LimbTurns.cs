using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>How limbs turn to point somewhere without being wrung. A turn is that from rest, within the figure.</summary>
internal static class LimbTurns
{
    /// <summary>An elbow or knee that bends less, as a sine, tells little about the bone above it; from the second on it tells all.</summary>
    private const float Straight = 0.2f;
    private const float Bent = 0.5f;

    /// <summary>The shortest way from where the bone above has brought it.</summary>
    public static Quaternion Swing(Quaternion above, Vector3 atRest, Vector3 wanted) =>
        Between(Vector3.Transform(atRest, above), wanted) * above;

    /// <summary>
    /// Arms go by way of the side: straight from hanging to raised there are many shortest ways, and a small movement would change
    /// from one to another.
    /// </summary>
    public static Quaternion SwingArm(Quaternion above, Vector3 atRest, Vector3 wanted)
    {
        var side = new Vector3(atRest.X, 0, 0);
        return Swing(above, side, wanted) * Between(atRest, side);
    }

    /// <summary>Turns an upper arm or a thigh about itself until the bone below bends to the front, or to the back.</summary>
    public static Quaternion Roll(Quaternion turn, Vector3 limb, Vector3 below, Vector3 bendsTo)
    {
        Vector3 along = TrunkJoints.Unit(limb);
        Vector3 now = Across(Vector3.Transform(bendsTo, turn), along);
        Vector3 wanted = Across(TrunkJoints.Unit(below), along);
        float share = Math.Clamp((wanted.Length() - Straight) / (Bent - Straight), 0, 1);
        float angle = MathF.Atan2(Vector3.Dot(along, Vector3.Cross(now, wanted)), Vector3.Dot(now, wanted));
        return Quaternion.CreateFromAxisAngle(along, angle * share) * turn;
    }

    /// <summary>None for a limb without length, as before the first pose.</summary>
    private static Quaternion Between(Vector3 from, Vector3 to) =>
        TrunkJoints.Unit(from) == default || TrunkJoints.Unit(to) == default ? Quaternion.Identity : Angles.Between(from, to);

    private static Vector3 Across(Vector3 way, Vector3 along) => way - (Vector3.Dot(way, along) * along);
}
