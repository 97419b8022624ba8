using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>
/// Where a hanging arm lies on the trunk their skin meets far below the joint, and would span like a web when the arm is raised. Figures
/// that move get a higher armpit: its fold slides up between arm and trunk, whose own skin only slides along itself.
/// </summary>
internal static class Armpit
{
    private const float Lift = 36;

    /// <summary>Millimetres beside the middle of the fold that go all the way, and where nothing moves any more.</summary>
    private const float Whole = 11;
    private const float None = 34;

    /// <summary>Chest and back stay as they are.</summary>
    private const float Back = -120;
    private const float Front = 98;
    private const float Edge = 34;

    /// <summary>The arm hangs outward, so the fold comes nearer to the middle as it rises.</summary>
    private const float Inward = 0.14f;

    /// <summary>The middle of the fold, and heights between which the skin slides.</summary>
    private static readonly (float X, float Low, float From, float To, float High) fold = (162, 1100, 1222, 1250, 1335);

    public static Vector3 Raised(Vector3 point)
    {
        float beside = Ramp(None, Whole, MathF.Abs(MathF.Abs(point.X) - fold.X - ((fold.To - point.Y) * Inward)));
        float between = Ramp(Back, Back + Edge, point.Z) * Ramp(Front, Front - Edge, point.Z);
        float lift = Lift * beside * between * Ramp(fold.Low, fold.From, point.Y) * Ramp(fold.High, fold.To, point.Y);
        return point + new Vector3(-lift * Inward * MathF.Sign(point.X), lift, 0);
    }

    /// <summary>From 0 at one value to 1 at the other, softly.</summary>
    private static float Ramp(float none, float whole, float value)
    {
        float share = Math.Clamp((value - none) / (whole - none), 0, 1);
        return share * share * (3 - (2 * share));
    }
}
