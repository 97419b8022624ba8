using System.Numerics;
using System.Text.Json;

namespace Kelto.Content;

/// <summary>The camera text from which a model is first seen.</summary>
public static class FirstView
{
    private const float BodyHeight = 1.7f;
    private const float BodyDistance = 4.65f;

    /// <summary>
    /// The whole body stands 4.65 m away. A smaller model comes nearer, its middle in the middle of the view, turned to
    /// the side from which it is looked at.
    /// </summary>
    public static string Of(BodyPart[] shown, int turn)
    {
        Vector3[] centres = [.. shown.Select(part => part.Centre)];
        Vector3 low = centres.Aggregate(new Vector3(float.MaxValue), Vector3.Min);
        Vector3 high = centres.Aggregate(new Vector3(float.MinValue), Vector3.Max);
        Vector3 size = high - low;
        bool isWhole = centres.Length == 0 || size.Y > 1.2f;
        float around = centres.Length == 1 ? 0.4f : 0.24f; // the centres lie inside the parts
        float height = isWhole ? BodyHeight : Math.Max(size.Y, Math.Max(size.X, size.Z) * 1.6f) + around;
        Vector3 middle = isWhole ? new Vector3(0, BodyHeight / 2, 0) : (low + high) / 2;
        float distance = BodyDistance * height / BodyHeight;
        return Text(distance, middle, turn);
    }

    private static string Text(float distance, Vector3 middle, int degrees)
    {
        (float sine, float cosine) = MathF.SinCos(degrees * MathF.PI / 180);
        var away = new Vector3(0, 0, -distance);
        var turned = new Vector3((middle.X * cosine) + (middle.Z * sine), middle.Y, (middle.Z * cosine) - (middle.X * sine));
        return JsonSerializer.Serialize(new
        {
            parent_pos = Point(away),
            parent_rot = Point(new Vector3(0, degrees, 0)),
            parent_scale = Point(Vector3.One),
            child_pos = Point(away - turned),
        });
    }

    private static object Point(Vector3 point) => new
    {
        x = Math.Round((decimal)point.X, 3), y = Math.Round((decimal)point.Y, 3), z = Math.Round((decimal)point.Z, 3),
    };
}
