using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>A shape whose border winds to and fro, as a seam between bones of the skull does. Neighbours cut along the same one fit.</summary>
public sealed class Toothed : Shape
{
    private const float Farthest = 2.5f;

    /// <summary>How far from the midline a bone follows the teeth of the other one.</summary>
    private const float Bending = 12;
    private readonly Shape shape;
    private readonly float height;
    private readonly float width;

    /// <param name="shape">Whose border has teeth.</param>
    /// <param name="height">Of the teeth, in millimetres to both sides.</param>
    /// <param name="width">From tooth to tooth.</param>
    public Toothed(Shape shape, float height, float width)
    {
        (this.shape, this.height, this.width) = (shape, height, width);
        Centre = shape.Centre;
        Reach = shape.Reach + (Farthest * height);
    }

    /// <summary>
    /// Lets the left one of two halves, the mirror image of the right one, fit into its teeth: where one has a tooth, the other gets a gap.
    /// </summary>
    public static void Interlock(Surface left, float height, float width)
    {
        for (int i = 0; i < left.Points.Count; i++)
        {
            Vector3 point = left.Points[i];
            float share = Math.Clamp(1 + (point.X / Bending), 0, 1);
            left.Points[i] = point with { X = point.X - (2 * height * Sideways(point * (MathF.Tau / width)) * share * share * (3 - (2 * share))) };
        }
    }

    /// <summary>Away from the border this is the plain distance, on which those who look for surfaces rely.</summary>
    public override float At(Vector3 point)
    {
        float plain = shape.At(point);
        float share = Math.Clamp(2 - (MathF.Abs(plain) / (Farthest * height)), 0, 1);
        if (share == 0)
        {
            return plain;
        }

        Vector3 at = point * (MathF.Tau / width);
        return float.Lerp(plain, shape.At(point + (height * new Vector3(Sideways(at), Wave(at.Z, at.X, 2.1f), Wave(at.X, at.Y, 4.2f)))), share);
    }

    public override Shape Near(Vector3 point, float radius, float most)
    {
        float more = Farthest * height;
        return new Toothed(shape.Near(point, radius + more, most + more), height, width);
    }

    /// <summary>The same on both sides of the midline.</summary>
    private static float Sideways(Vector3 at) => Wave(at.Y, at.Z, 0.7f);

    private static float Wave(float along, float across, float start) =>
        MathF.Sin(along + (1.7f * MathF.Sin(across))) + (0.8f * MathF.Sin((0.37f * across) + start));
}
