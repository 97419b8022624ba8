using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Boxes around things that have a thickness.</summary>
public static class Bounds
{
    public static (Vector3 Low, Vector3 High) Of(IEnumerable<Vector4> points, float margin = 0)
    {
        var low = new Vector3(float.MaxValue);
        var high = new Vector3(float.MinValue);
        foreach (Vector4 point in points)
        {
            var thick = new Vector3(point.W + margin);
            low = Vector3.Min(low, point.Place() - thick);
            high = Vector3.Max(high, point.Place() + thick);
        }

        return (low, high);
    }
}
