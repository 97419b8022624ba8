/*
 * Builds a tree of boxes over the triangles of all given surfaces and walks it to find the point
 * nearest to a query. The constructor copies each triangle's corners into an entry, then Divide
 * sorts the entries and appends nodes. Nearest visits the nearer box first and skips boxes that
 * can't beat the best distance so far. Places come from the copied corners, but normals are read
 * from the surface at each query, so its triangles and normals must keep their order while the
 * search is in use.
 */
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
    private readonly Entry[] triangles;
    /// <summary>
    /// Each node stands before its left half, which is therefore at its own index plus one. Right
    /// is 0 for a leaf, since node 0 is the root and can't be a right half.
    /// </summary>
    private readonly List<(Vector3 Low, Vector3 High, int Start, int Count, int Right)> nodes = [];

    public SurfaceSearch(IEnumerable<Surface> surfaces)
    {
        triangles = [.. surfaces.SelectMany(surface => Enumerable.Range(0, surface.Triangles.Count / 3).Select(i => new Entry(surface, i * 3)))];
        Divide(0, triangles.Length, new float[triangles.Length]);
    }

    /// <summary>None if nothing lies within reach.</summary>
    public SurfacePoint? Nearest(Vector3 point, float reach = float.MaxValue)
    {
        // Distances are compared squared, so the reach is squared too, except the largest float,
        // which would overflow. Comparisons are strict: a point exactly at the reach isn't found.
        float best = reach < float.MaxValue ? reach * reach : reach;
        int found = -1;
        Vector3 shares = default;
        // Each level takes one node off and puts two on, so the stack grows by one per level.
        // Halving an int count gives about thirty levels at most.
        Span<int> waiting = stackalloc int[64];
        int count = 1;
        waiting[0] = 0;
        while (count > 0)
        {
            int at = waiting[--count];
            (Vector3 low, Vector3 high, int start, int size, int right) = nodes[at];
            // The distance to the box is a lower bound for everything in it. It is tested here and
            // not when pushed, because the best may have shrunk since.
            if (Vector3.DistanceSquared(point, Vector3.Clamp(point, low, high)) >= best)
            {
                continue;
            }

            if (right > 0)
            {
                bool isLeftNearer = Distance(at + 1) < Distance(right);
                // The farther half goes in first, so that the nearer one is taken next and lowers
                // the best early.
                waiting[count++] = isLeftNearer ? right : at + 1;
                waiting[count++] = isLeftNearer ? at + 1 : right;
                continue;
            }

            for (int i = start; i < start + size; i++)
            {
                ref readonly Entry triangle = ref triangles[i];
                Vector3 own = TriangleShares.Nearest(point, triangle.A, triangle.B, triangle.C);
                float distance = Vector3.DistanceSquared(point, triangle.At(own));
                if (distance < best)
                {
                    (best, found, shares) = (distance, i, own);
                }
            }
        }

        return found < 0 ? null : new SurfacePoint(triangles[found].At(shares), triangles[found].NormalAt(shares), triangles[found].Surface, triangles[found].Triangle);

        float Distance(int node) => Vector3.DistanceSquared(point, Vector3.Clamp(point, nodes[node].Low, nodes[node].High));
    }

    /// <param name="places">Room to sort by.</param>
    private void Divide(int start, int count, float[] places)
    {
        (Vector3 low, Vector3 high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (int i = start; i < start + count; i++)
        {
            low = Vector3.Min(low, triangles[i].Low);
            high = Vector3.Max(high, triangles[i].High);
        }

        int node = nodes.Count;
        // The right half's index is unknown until the whole left half is written, so 0 is filled
        // in later.
        nodes.Add((low, high, start, count, 0));
        if (count <= LeafSize)
        {
            return;
        }

        Vector3 size = high - low;
        int axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
        for (int i = start; i < start + count; i++)
        {
            places[i] = triangles[i].Middle[axis];
        }

        // Moves the entries along with their middles, so that both halves are unbroken ranges.
        // Splitting by count ends even if all middles are equal: 9 triangles become 4 and 5, then
        // 5 become 2 and 3.
        Array.Sort(places, triangles, start, count);
        int half = count / 2;
        Divide(start, half, places);
        nodes[node] = (low, high, start, count, nodes.Count);
        Divide(start + half, count - half, places);
    }

    /// <summary>A triangle with its corners at hand.</summary>
    private readonly struct Entry(Surface surface, int triangle)
    {
        public Surface Surface { get; } = surface;

        public int Triangle { get; } = triangle;

        public Vector3 A { get; } = surface.Points[surface.Triangles[triangle]];

        public Vector3 B { get; } = surface.Points[surface.Triangles[triangle + 1]];

        public Vector3 C { get; } = surface.Points[surface.Triangles[triangle + 2]];

        public Vector3 Low => Vector3.Min(A, Vector3.Min(B, C));

        public Vector3 High => Vector3.Max(A, Vector3.Max(B, C));

        public Vector3 Middle => (A + B + C) / 3;

        public Vector3 At(Vector3 shares) => (A * shares.X) + (B * shares.Y) + (C * shares.Z);

        public Vector3 NormalAt(Vector3 shares) => Surface.Direction((Normal(0) * shares.X) + (Normal(1) * shares.Y) + (Normal(2) * shares.Z));

        private Vector3 Normal(int corner) => Surface.Normals[Surface.Triangles[Triangle + corner]];
    }
}
