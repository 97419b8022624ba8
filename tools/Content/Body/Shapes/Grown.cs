using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>A shape whose surface lies some millimetres farther out, or farther in.</summary>
public sealed class Grown : Shape
{
    private readonly Shape shape;
    private readonly float by;

    public Grown(Shape shape, float by)
    {
        (this.shape, this.by) = (shape, by);
        Centre = shape.Centre;
        Reach = shape.Reach + MathF.Max(by, 0);
    }

    public override float At(Vector3 point) => shape.At(point) - by;

    public override Shape Near(Vector3 point, float radius, float most) => new Grown(shape.Near(point, radius, most + MathF.Abs(by)), by);
}
