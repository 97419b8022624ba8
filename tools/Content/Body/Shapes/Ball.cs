using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>A ball or ellipsoid: centre, one or three radii, three angles.</summary>
public sealed class Ball : Shape
{
    private readonly Vector3 perRadius;
    private readonly Vector3 perSquare;
    private readonly float least;
    private readonly Axes axes;

    public Ball(float[] numbers)
    {
        Centre = new Vector3(numbers[0], numbers[1], numbers[2]);
        Vector3 radii = numbers.Length > 5 ? new Vector3(numbers[3], numbers[4], numbers[5]) : new Vector3(numbers[3]);
        axes = new Axes(numbers, 6);
        perRadius = Vector3.One / radii;
        perSquare = perRadius * perRadius;
        least = MathF.Min(radii.X, MathF.Min(radii.Y, radii.Z));
        Reach = MathF.Max(radii.X, MathF.Max(radii.Y, radii.Z));
    }

    public override float At(Vector3 point)
    {
        Vector3 way = axes.Within(point - Centre);
        float k0 = (way * perRadius).Length();
        float k1 = (way * perSquare).Length();
        return k1 < 1e-6f ? -least : MathF.Max(k0 * (k0 - 1) / k1, -least);
    }
}
