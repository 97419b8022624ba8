/*
 * Turns a point into the drum's own axes, measures it separately against the waisted side and the
 * flat ends, then joins the two distances round a rounded rim.
 */
using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>An upright elliptic cylinder with a slight waist: centre, x radius, half height, z radius, edge, angles.</summary>
public sealed class Drum : Shape
{
    private readonly float radiusX;
    private readonly float halfHeight;
    private readonly float radiusZ;
    private readonly float edge;
    private readonly Axes axes;

    public Drum(float[] numbers)
    {
        Centre = new Vector3(numbers[0], numbers[1], numbers[2]);
        (radiusX, halfHeight, radiusZ, edge) = (numbers[3], numbers[4], numbers[5], numbers[6]);
        axes = new Axes(numbers, 7);
        float widest = MathF.Max(radiusX, radiusZ);
        Reach = MathF.Sqrt((widest * widest) + (halfHeight * halfHeight));
    }

    public override float At(Vector3 point)
    {
        Vector3 way = axes.Within(point - Centre);
        float height = Math.Clamp(way.Y / halfHeight, -1, 1);
        // Runs from 0.9 at mid-height to 1 at both ends, so a radius of 50 narrows to 45.
        float waist = 0.9f + (0.1f * height * height);
        float a = way.X / (radiusX * waist);
        float b = way.Z / (radiusZ * waist);
        float k0 = MathF.Sqrt((a * a) + (b * b));
        float k1 = MathF.Sqrt((a * a / (radiusX * radiusX)) + (b * b / (radiusZ * radiusZ)));
        // The ratio k0 / k1 turns the unitless k0 - 1 into an approximate length. On the axis k1
        // is 0, so the smaller radius is used instead of dividing.
        float side = (k1 < 1e-6f ? -MathF.Min(radiusX, radiusZ) : k0 * (k0 - 1) / k1) + edge;
        float end = MathF.Abs(way.Y) - halfHeight + edge;
        return MathF.Min(MathF.Max(side, end), 0)
            + new Vector2(MathF.Max(side, 0), MathF.Max(end, 0)).Length() - edge;
    }
}
