using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Solid behind a plane: a point of it and its normal.</summary>
public sealed class HalfSpace : Shape
{
    private readonly Vector3 normal;
    private readonly float height;

    public HalfSpace(params float[] numbers)
    {
        normal = Vector3.Normalize(new Vector3(numbers[3], numbers[4], numbers[5]));
        height = Vector3.Dot(normal, new Vector3(numbers[0], numbers[1], numbers[2]));
        Reach = float.PositiveInfinity;
    }

    public override float At(Vector3 point) => Vector3.Dot(normal, point) - height;
}
