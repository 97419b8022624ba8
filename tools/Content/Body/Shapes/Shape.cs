using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>A distance function: millimetres to the surface, negative inside.</summary>
public abstract class Shape
{
    /// <summary>The middle of a ball that holds the whole shape.</summary>
    public Vector3 Centre { get; protected init; }

    /// <summary>The radius of that ball; infinite for a half space.</summary>
    public float Reach { get; protected init; }

    public abstract float At(Vector3 point);

    /// <summary>
    /// A simpler shape that gives the same distances within a ball, as far as they lie below a limit. Leaving out
    /// what can't matter there is what makes the building quick.
    /// </summary>
    public virtual Shape Near(Vector3 point, float radius, float most) => this;

    /// <summary>The steepest way out, not of length 1 where shapes blend.</summary>
    public Vector3 Slope(Vector3 point, float step)
    {
        float a = At(point + new Vector3(step, -step, -step));
        float b = At(point + new Vector3(-step, -step, step));
        float c = At(point + new Vector3(-step, step, -step));
        float d = At(point + new Vector3(step, step, step));
        return new Vector3(a - b - c + d, -a - b + c + d, -a + b - c + d) / (4 * step);
    }

    /// <summary>The lesser of two distances, rounded where they are closer than the blend.</summary>
    public static float Blend(float a, float b, float blend)
    {
        if (blend <= 0)
        {
            return MathF.Min(a, b);
        }

        float near = MathF.Max(blend - MathF.Abs(a - b), 0);
        return MathF.Min(a, b) - (near * near / (4 * blend));
    }

    /// <summary>The same without a visible edge where the blending begins: the surface also bends evenly there.</summary>
    public static float SoftBlend(float a, float b, float blend)
    {
        float near = blend <= 0 ? 0 : MathF.Max(1 - (MathF.Abs(a - b) / blend), 0);
        return MathF.Min(a, b) - (near * near * near * blend / 6);
    }

    public static Shape Read(string kind, string data) => kind switch
    {
        "ball" => new Ball(PointLines.Numbers(data)),
        "drum" => new Drum(PointLines.Numbers(data)),
        "half" => new HalfSpace(PointLines.Numbers(data)),
        "tube" => new Tube(PointLines.Read(data)[0]),
        "rings" => new Rings([.. data.Split(';').Select(PointLines.Numbers)]),
        "sheet" => new Sheet(PointLines.Read(data)),
        "loft" => new Loft(PointLines.Read(data), isRound: false),
        "shaft" => new Loft(PointLines.Read(data), isRound: true),
        _ => throw new InvalidDataException($"there is no shape '{kind}'"),
    };
}
