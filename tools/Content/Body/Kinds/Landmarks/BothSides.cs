using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>A shape and its mirror image on the other side of the body.</summary>
public sealed class BothSides : Shape
{
    private readonly Shape right;

    public BothSides(Shape right)
    {
        this.right = right;
        Centre = right.Centre with { X = 0 };
        Reach = right.Reach + MathF.Abs(right.Centre.X);
    }

    public override float At(Vector3 point) => right.At(Vector3.Abs(point) with { Y = point.Y, Z = point.Z });

    /// <param name="kind">As in areas.tsv: "m " before it means both sides.</param>
    public static Shape ReadEither(string kind, string data) =>
        kind.StartsWith("m ", StringComparison.Ordinal) ? new BothSides(Read(kind[2..], data)) : Read(kind, data);
}
