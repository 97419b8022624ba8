using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>A shape that was made around the origin, put elsewhere: place, three angles, and how large in its own x, y and z.</summary>
public sealed class Copy : Shape
{
    private readonly Shape shape;
    private readonly Vector3 place;
    private readonly Axes axes;
    private readonly Vector3 size;
    private readonly float least;

    public Copy(Shape shape, float[] numbers)
    {
        this.shape = shape;
        place = new Vector3(numbers[0], numbers[1], numbers[2]);
        axes = new Axes(numbers, 3);
        size = numbers.Length > 8 ? new Vector3(numbers[6], numbers[7], numbers[8]) : new Vector3(numbers.Length > 6 ? numbers[6] : 1);
        least = MathF.Min(size.X, MathF.Min(size.Y, size.Z));
        Centre = place + axes.Without(shape.Centre * size);
        Reach = shape.Reach * MathF.Max(size.X, MathF.Max(size.Y, size.Z));
    }

    private Copy(Copy whole, Shape shape)
    {
        this.shape = shape;
        (place, axes, size, least, Centre, Reach) = (whole.place, whole.axes, whole.size, whole.least, whole.Centre, whole.Reach);
    }

    public override float At(Vector3 point) => shape.At(Own(point)) * least;

    public override Shape Near(Vector3 point, float radius, float most) =>
        new Copy(this, shape.Near(Own(point), radius / least, most / least));

    private Vector3 Own(Vector3 point) => axes.Within(point - place) / size;
}
