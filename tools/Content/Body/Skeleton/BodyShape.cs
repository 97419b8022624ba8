using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Moves every point of the man's body to where another figure has it, smoothly, so that all surfaces, joints and places can follow.</summary>
public sealed class BodyShape
{
    private const float Step = 0.5f;

    /// <summary>Half the width from which the arm only moves, and isn't made narrower with the trunk.</summary>
    private const float Shoulder = 165;
    private const float ShoulderHeight = 1390;
    private const float WomansHeight = 0.95f;

    /// <summary>By height: how wide and how deep she is against him.</summary>
    private static readonly KeyCurve womansWidth = new(
        [(0, 0.94f), (480, 0.97f), (700, 1.02f), (880, 1.03f), (1000, 0.95f), (1120, 0.81f), (1250, 0.85f), (1390, 0.84f), (1450, 0.84f), (1490, 0.84f), (1520, 0.89f), (1560, 0.94f), (1640, 0.96f)], 0);

    private static readonly KeyCurve womansDepth = new(
        [(0, 0.94f), (480, 0.96f), (700, 0.98f), (880, 0.99f), (1000, 0.94f), (1120, 0.88f), (1250, 0.88f), (1390, 0.88f), (1450, 0.88f), (1490, 0.93f), (1640, 0.96f)], 0);

    /// <summary>How thick her arm is, from the hand up.</summary>
    private static readonly KeyCurve womansArm = new([(700, 0.93f), (840, 0.9f), (1000, 0.86f), (1200, 0.88f), (1380, 0.95f)], 0);

    /// <summary>The middle of the hanging arm: height, then x and z.</summary>
    private static readonly KeyCurve armX = new([(500, 430), (650, 396), (755, 362), (838, 340), (1073, 250), (1369, 178), (1500, 146)], 0);
    private static readonly KeyCurve armZ = new([(650, 20), (755, -3), (838, -5), (1073, -12), (1369, -22)], 0);
    private readonly Func<Vector3, Vector3> move;

    private BodyShape(float height, Func<Vector3, Vector3> move) => (Height, this.move) = (height, move);

    public static BodyShape Man { get; } = new(1, point => point);

    /// <summary>Smaller, narrower at shoulders and waist, wider and lower at the hips, with thinner arms.</summary>
    public static BodyShape Woman { get; } = new(WomansHeight, MoveToWoman);

    /// <summary>Against the man.</summary>
    public float Height { get; }

    /// <summary>Comes before the names of surfaces that a figure has for itself: her skin, and what would come through it. All else is his, moved.</summary>
    public string Prefix => this == Woman ? SkinBuild.Woman : "";

    public Vector3 At(Vector3 point) => move(point);

    /// <summary>The surface as this figure has it; what belongs to its corners stays.</summary>
    public Surface At(Surface surface) => new(surface.Key)
    {
        Points = [.. surface.Points.Select(move)],
        Normals = [.. surface.Points.Zip(surface.Normals, NormalAt)],
        Triangles = surface.Triangles,
        Uvs = surface.Uvs,
        Colours = surface.Colours,
        Patch = surface.Patch,
    };

    /// <summary>Stands on what two short ways along the surface become.</summary>
    private Vector3 NormalAt(Vector3 point, Vector3 normal)
    {
        Vector3 along = Surface.Direction(Vector3.Cross(normal, MathF.Abs(normal.Y) < 0.8f ? Vector3.UnitY : Vector3.UnitX));
        Vector3 across = Vector3.Cross(normal, along);
        Vector3 from = move(point);
        return Surface.Direction(Vector3.Cross(move(point + (along * Step)) - from, move(point + (across * Step)) - from));
    }

    private static Vector3 MoveToWoman(Vector3 point)
    {
        (float wide, float height) = (MathF.Abs(point.X), point.Y);
        var trunk = new Vector2(wide * womansWidth.At(height), point.Z * womansDepth.At(height));

        // The arm keeps its form around its own middle and comes as much nearer as the shoulder does.
        var middle = new Vector2(armX.At(height), armZ.At(height));
        var arm = new Vector2(middle.X - (Shoulder * (1 - womansWidth.At(ShoulderHeight))), middle.Y) + ((new Vector2(wide, point.Z) - middle) * womansArm.At(height));

        // The line between trunk and arm leans outward.
        Vector2 moved = Vector2.Lerp(trunk, arm, Smooth((wide - (323 - (0.13f * MathF.Min(height, 1330))) + 22) / 44));
        return new Vector3(MathF.CopySign(moved.X, point.X), (height - PelvisDrop(height)) * WomansHeight, moved.Y);
    }

    /// <summary>The crests of her pelvis lie lower.</summary>
    private static float PelvisDrop(float height) => 12 * MathF.Exp(-MathF.Pow((height - 1010) / 60, 2));

    private static float Smooth(float share)
    {
        share = Math.Clamp(share, 0, 1);
        return share * share * (3 - (2 * share));
    }
}
