using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Moves every point of the man's body to where another figure has it, smoothly, so that all surfaces, joints and places can follow.</summary>
public sealed class BodyShape
{
    /// <summary>Half the width from which the arm only moves, and isn't made narrower.</summary>
    private const float Shoulder = 165;
    private static readonly KeyCurve womanWidth = new(
        [(0, 1), (480, 1), (700, 1.03f), (880, 1.06f), (1000, 0.97f), (1110, 0.87f), (1250, 0.88f), (1390, 0.87f), (1460, 0.92f), (1550, 0.96f), (1720, 0.96f)], 0);

    private const float Depth = 0.96f;
    private const float Step = 0.5f;
    private readonly Func<Vector3, Vector3> move;

    private BodyShape(float height, Func<Vector3, Vector3> move) => (Height, this.move) = (height, move);

    public static BodyShape Man { get; } = new(1, point => point);

    /// <summary>Narrower at shoulders and waist, wider at the hips, and smaller.</summary>
    public static BodyShape Woman { get; } = new(0.95f, MoveToWoman);

    /// <summary>What lies under her skin: the breasts are no part of chest and muscles.</summary>
    public static BodyShape WomanInside { get; } = new(0.95f, point => MoveToWoman(point) with { Z = point.Z * Depth });

    /// <summary>Against the man.</summary>
    public float Height { get; }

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
        float wide = MathF.Abs(point.X);

        // The line between trunk and arm leans outward.
        float arm = Smooth((wide - (323 - (0.13f * MathF.Min(point.Y, 1330))) + 22) / 44);
        float narrow = wide * womanWidth.At(point.Y);
        float moved = wide - (Shoulder * (1 - womanWidth.At(1390)));
        float x = float.Lerp(narrow, moved, arm);
        return new Vector3(MathF.CopySign(x, point.X), point.Y * 0.95f, (point.Z * Depth) + Breast(wide, point.Y, point.Z));
    }

    /// <summary>How far the front of the chest stands out; fuller below than above.</summary>
    private static float Breast(float wide, float height, float depth)
    {
        float across = (wide - 72) / 44;
        float up = (height - 1272) / (height > 1272 ? 62 : 40);
        return 40 * MathF.Exp(-(across * across) - (up * up)) * Smooth((depth - 30) / 50);
    }

    private static float Smooth(float share)
    {
        share = Math.Clamp(share, 0, 1);
        return share * share * (3 - (2 * share));
    }
}
