using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>A point on a surface.</summary>
/// <param name="Place">Millimetres.</param>
/// <param name="Normal">Points outward.</param>
/// <param name="Surface">The part that it lies on.</param>
/// <param name="Triangle">The first corner's place in the part's triangles.</param>
public readonly record struct SurfacePoint(Vector3 Place, Vector3 Normal, Surface Surface, int Triangle)
{
    /// <summary>How far a point lies above the surface; negative below it.</summary>
    public float Above(Vector3 point) => MathF.CopySign(Vector3.Distance(point, Place), Vector3.Dot(point - Place, Normal));
}

/// <summary>Finds the nearest point on some surfaces.</summary>
public sealed class SurfaceSearch
{
    private const int LeafSize = 4;
    private readonly (Surface Surface, int Triangle)[] triangles;
    private readonly List<(Vector3 Low, Vector3 High, int Start, int Count, int Right)> nodes = [];

    public SurfaceSearch(IEnumerable<Surface> surfaces)
    {
        triangles = [.. surfaces.SelectMany(surface => Enumerable.Range(0, surface.Triangles.Count / 3).Select(i => (surface, i * 3)))];
        Vector3[] centres = [.. triangles.Select(triangle => (Corner(triangle, 0) + Corner(triangle, 1) + Corner(triangle, 2)) / 3)];
        Divide(0, triangles.Length, centres);
    }

    /// <summary>None if nothing lies within reach.</summary>
    public SurfacePoint? Nearest(Vector3 point, float reach = float.MaxValue)
    {
        float best = reach < float.MaxValue ? reach * reach : reach;
        int found = -1;
        Vector3 shares = default;
        Span<int> waiting = stackalloc int[64];
        int count = 1;
        waiting[0] = 0;
        while (count > 0)
        {
            int at = waiting[--count];
            (Vector3 low, Vector3 high, int start, int size, int right) = nodes[at];
            if (Vector3.DistanceSquared(point, Vector3.Clamp(point, low, high)) >= best)
            {
                continue;
            }

            if (right > 0)
            {
                bool isLeftNearer = Distance(at + 1) < Distance(right);
                waiting[count++] = isLeftNearer ? right : at + 1;
                waiting[count++] = isLeftNearer ? at + 1 : right;
                continue;
            }

            for (int i = start; i < start + size; i++)
            {
                Vector3 own = TriangleShares.Nearest(point, Corner(triangles[i], 0), Corner(triangles[i], 1), Corner(triangles[i], 2));
                float distance = Vector3.DistanceSquared(point, Mixed(triangles[i], own));
                if (distance < best)
                {
                    (best, found, shares) = (distance, i, own);
                }
            }
        }

        return found < 0 ? null : new SurfacePoint(Mixed(triangles[found], shares), NormalAt(triangles[found], shares), triangles[found].Surface, triangles[found].Triangle);

        float Distance(int node) => Vector3.DistanceSquared(point, Vector3.Clamp(point, nodes[node].Low, nodes[node].High));
    }

    private static Vector3 Corner((Surface Surface, int Triangle) of, int number) => of.Surface.Points[of.Surface.Triangles[of.Triangle + number]];

    private static Vector3 Mixed((Surface, int) triangle, Vector3 shares) =>
        (Corner(triangle, 0) * shares.X) + (Corner(triangle, 1) * shares.Y) + (Corner(triangle, 2) * shares.Z);

    private static Vector3 NormalAt((Surface Surface, int Triangle) triangle, Vector3 shares)
    {
        Vector3 Of(int number) => triangle.Surface.Normals[triangle.Surface.Triangles[triangle.Triangle + number]];
        return Surface.Direction((Of(0) * shares.X) + (Of(1) * shares.Y) + (Of(2) * shares.Z));
    }

    private void Divide(int start, int count, Vector3[] centres)
    {
        (Vector3 low, Vector3 high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (int i = start; i < start + count; i++)
        {
            for (int corner = 0; corner < 3; corner++)
            {
                (low, high) = (Vector3.Min(low, Corner(triangles[i], corner)), Vector3.Max(high, Corner(triangles[i], corner)));
            }
        }

        int node = nodes.Count;
        nodes.Add((low, high, start, count, 0));
        if (count <= LeafSize)
        {
            return;
        }

        Vector3 size = high - low;
        int axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
        Array.Sort(centres, triangles, start, count, Comparer<Vector3>.Create((a, b) => a[axis].CompareTo(b[axis])));
        int half = count / 2;
        Divide(start, half, centres);
        nodes[node] = (low, high, start, count, nodes.Count);
        Divide(start + half, count - half, centres);
    }
}
