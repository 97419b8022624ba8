using System.Numerics;
using Kelto.Content.Modelling;
using SkiaSharp;

namespace Kelto.Content;

/// <summary>The plane of a section, and the outlines in which it cuts surfaces. Seen from below, the front above.</summary>
public sealed class SectionCut
{
    /// <summary>Pixels along a side of the picture.</summary>
    public const int Size = 900;

    private readonly Vector3 middle;
    private readonly Vector3 normal;
    private readonly Vector3 right;
    private readonly Vector3 front;
    private readonly float radius;

    public SectionCut(Table.Row row)
    {
        middle = PointLines.Read(row["place"])[0][0].Place();
        normal = Surface.Direction(PointLines.Read(row["axis"])[0][0].Place());
        radius = PointLines.Number(row["radius"]);
        right = Surface.Direction(Vector3.UnitX - (normal * normal.X));
        front = Vector3.Cross(right, normal);
        front *= front.Z < 0 ? -1 : 1;
    }

    /// <param name="middle">Of the picture, in millimetres.</param>
    /// <param name="left">What points to the left in it.</param>
    /// <param name="up">What points up in it.</param>
    /// <param name="radius">From the middle to a side.</param>
    public SectionCut(Vector3 middle, Vector3 left, Vector3 up, float radius)
    {
        (this.middle, right, front, this.radius) = (middle, left, up, radius);
        normal = Vector3.Cross(left, up);
    }

    /// <summary>The part of a surface in the plane; none if it doesn't reach there.</summary>
    public SKPath? Of(Surface surface)
    {
        if (!surface.Points.Exists(point => Vector3.Distance(point, middle) < radius * 1.5f))
        {
            return null;
        }

        surface = surface.Renamed(surface.Key);
        surface.Sew(); // an outline goes on from triangle to triangle
        var next = new Dictionary<(int, int), List<(int, int)>>();
        var places = new Dictionary<(int, int), SKPoint>();
        for (int i = 0; i < surface.Triangles.Count; i += 3)
        {
            (int, int)[] edges = [.. Enumerable.Range(0, 3).Select(k => Edge(surface, i, k)).OfType<(int, int)>()];
            if (edges.Length == 2)
            {
                Join(edges[0], edges[1]);
                Join(edges[1], edges[0]);
            }
        }

        return places.Count == 0 || !places.Values.Any(IsInside) ? null : Outline(next, places);

        void Join((int, int) from, (int, int) to)
        {
            if (!next.TryGetValue(from, out List<(int, int)>? ways))
            {
                next[from] = ways = [];
                places[from] = Place(surface, from);
            }

            ways.Add(to);
        }
    }

    private static bool IsInside(SKPoint point) => point.X is > 0 and < Size && point.Y is > 0 and < Size;

    /// <summary>An edge of a triangle that crosses the plane, by its two corners.</summary>
    private (int, int)? Edge(Surface surface, int triangle, int number)
    {
        int a = surface.Triangles[triangle + number];
        int b = surface.Triangles[triangle + ((number + 1) % 3)];
        return Above(surface.Points[a]) > 0 != Above(surface.Points[b]) > 0 ? (Math.Min(a, b), Math.Max(a, b)) : null;
    }

    private float Above(Vector3 point) => Vector3.Dot(point - middle, normal);

    private SKPoint Place(Surface surface, (int A, int B) edge)
    {
        (Vector3 a, Vector3 b) = (surface.Points[edge.A], surface.Points[edge.B]);
        Vector3 at = Vector3.Lerp(a, b, Above(a) / (Above(a) - Above(b))) - middle;
        float scale = Size / 2f / radius;
        return new SKPoint((Size / 2f) - (Vector3.Dot(at, right) * scale), (Size / 2f) - (Vector3.Dot(at, front) * scale));
    }

    /// <summary>Follows the crossed edges from triangle to triangle until each ring closes.</summary>
    private static SKPath Outline(Dictionary<(int, int), List<(int, int)>> next, Dictionary<(int, int), SKPoint> places)
    {
        using var path = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        var left = new HashSet<(int, int)>(next.Keys);
        while (left.Count > 0)
        {
            (int, int) at = left.First();
            path.MoveTo(places[at]);
            while (left.Remove(at) && next[at].FindIndex(left.Contains) is >= 0 and var way)
            {
                at = next[at][way];
                path.LineTo(places[at]);
            }

            path.Close();
        }

        return path.Detach();
    }
}
