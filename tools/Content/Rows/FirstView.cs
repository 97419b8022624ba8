using System.Numerics;
using System.Text.Json;

namespace Kelto.Content;

/// <summary>The camera text from which a model is first seen.</summary>
public static class FirstView
{
    private const float BodyHeight = 1.7f;
    private const float BodyDistance = 4.65f;
    private const float SmallestHeight = 0.18f;

    private const float FromBelowDegrees = -62;

    /// <summary>The view is higher than wide, and menus stand on both sides.</summary>
    private const float HeightForWidth = 2;

    /// <summary>
    /// The whole body stands 4.65 m away. A smaller model comes nearer, its middle in the middle of the view, turned to
    /// the side from which it is looked at.
    /// </summary>
    public static string Of(BodyPart[] shown, int turn)
    {
        Vector3 low = shown.Aggregate(new Vector3(float.MaxValue), (corner, part) => Vector3.Min(corner, part.Centre - (part.Size / 2)));
        Vector3 high = shown.Aggregate(new Vector3(float.MinValue), (corner, part) => Vector3.Max(corner, part.Centre + (part.Size / 2)));
        Vector3 size = high - low;
        if (shown.Length == 0 || size.Y > 0.8f * BodyHeight)
        {
            return Text(BodyDistance, new Vector3(0, BodyHeight / 2, 0), turn);
        }

        (float sine, float cosine) = MathF.SinCos(turn * MathF.PI / 180);
        float wide = new Vector2(size.X * cosine, size.Z * sine).Length(); // as an oval, which bodies are rather than boxes
        float deep = new Vector2(size.Z * cosine, size.X * sine).Length();
        float height = Math.Max(Math.Max(size.Y, wide * HeightForWidth), SmallestHeight);
        return Text((BodyDistance * height / BodyHeight) + (deep / 2), (low + high) / 2, turn);
    }

    /// <summary>Seen from below, with the forehead up: the head leans back.</summary>
    public static string FromBelow(BodyPart[] shown)
    {
        Vector3 low = shown.Aggregate(new Vector3(float.MaxValue), (corner, part) => Vector3.Min(corner, part.Centre - (part.Size / 2)));
        Vector3 high = shown.Aggregate(new Vector3(float.MinValue), (corner, part) => Vector3.Max(corner, part.Centre + (part.Size / 2)));
        (Vector3 size, Vector3 middle) = (high - low, (low + high) / 2);
        (float sine, float cosine) = MathF.SinCos(FromBelowDegrees * MathF.PI / 180);
        float distance = (BodyDistance * Math.Max(size.Z, size.X * HeightForWidth) / BodyHeight) + (size.Y / 2);
        var away = new Vector3(0, 0, -distance);
        var turned = new Vector3(middle.X, (middle.Y * cosine) - (middle.Z * sine), (middle.Y * sine) + (middle.Z * cosine));
        return Text(new Vector3(FromBelowDegrees, 0, 0), away, away - turned);
    }

    private static string Text(float distance, Vector3 middle, int degrees)
    {
        (float sine, float cosine) = MathF.SinCos(degrees * MathF.PI / 180);
        var away = new Vector3(0, 0, -distance);
        var turned = new Vector3((middle.X * cosine) + (middle.Z * sine), middle.Y, (middle.Z * cosine) - (middle.X * sine));
        return Text(new Vector3(0, degrees, 0), away, away - turned);
    }

    private static string Text(Vector3 turn, Vector3 node, Vector3 parts) => JsonSerializer.Serialize(new
    {
        parent_pos = Point(node),
        parent_rot = Point(turn),
        parent_scale = Point(Vector3.One),
        child_pos = Point(parts),
    });

    private static object Point(Vector3 point) => new
    {
        x = Math.Round((decimal)point.X, 3), y = Math.Round((decimal)point.Y, 3), z = Math.Round((decimal)point.Z, 3),
    };
}
