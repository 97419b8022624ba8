using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>A piece of a surface that lies flat on a picture without covering itself.</summary>
public sealed class FlatPiece
{
    private readonly Vector3 right;
    private readonly Vector3 up;
    private readonly Vector2 low;

    /// <param name="points">Those of the whole surface.</param>
    /// <param name="corners">The piece's own, three a triangle.</param>
    /// <param name="way">The side from which the piece is seen.</param>
    public FlatPiece(IReadOnlyList<Vector3> points, int[] corners, Vector3 way)
    {
        right = MathF.Abs(way.X) > 0.5f ? Vector3.UnitZ : Vector3.UnitX;
        up = Vector3.Cross(way, right);
        (right, up) = Upright([.. corners.Select(corner => Flat(points[corner]))]);
        Vector2[] flat = [.. corners.Select(corner => Flat(points[corner]))];
        low = flat.Aggregate(Vector2.Min);
        Size = flat.Aggregate(Vector2.Max) - low;
    }

    /// <summary>Millimetres; higher than wide.</summary>
    public Vector2 Size { get; }

    /// <summary>Millimetres from the piece's lower left.</summary>
    public Vector2 Place(Vector3 point) => Flat(point) - low;

    private Vector2 Flat(Vector3 point) => new(Vector3.Dot(point, right), Vector3.Dot(point, up));

    /// <summary>Turns the piece so that its longest way runs upward, which wastes the least room.</summary>
    private (Vector3 Right, Vector3 Up) Upright(Vector2[] flat)
    {
        Vector2 middle = flat.Aggregate(Vector2.Add) / flat.Length;
        (float xx, float xy, float yy) = (0, 0, 0);
        foreach (Vector2 point in flat)
        {
            Vector2 from = point - middle;
            (xx, xy, yy) = (xx + (from.X * from.X), xy + (from.X * from.Y), yy + (from.Y * from.Y));
        }

        (float sin, float cos) = MathF.SinCos(0.5f * MathF.Atan2(2 * xy, xx - yy));
        Vector3 along = (right * cos) + (up * sin);
        return ((right * sin) - (up * cos), along);
    }
}
