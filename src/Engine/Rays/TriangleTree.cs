using System.Numerics;
using System.Runtime.InteropServices;

namespace Kelto.Engine;

/// <summary>
/// The triangles of a mesh in a tree of boxes, so that a ray tests a few dozen of them instead of all.
/// Only front sides count.
/// </summary>
internal sealed class TriangleTree
{
    private const int LeafSize = 6;
    private const int MostUnevenSplits = 30;

    /// <summary>So much further a triangle reaches, in shares of itself, that no ray slips through between two of them.</summary>
    private const float Edge = 1e-3f;

    private readonly Vector3[] points;
    private readonly int[] corners;
    private readonly int[] order;
    private readonly List<Node> nodes = [];

    public TriangleTree(Vector3[] points, int[] corners)
    {
        this.points = points;
        this.corners = corners;
        int count = corners.Length / 3;
        order = new int[count];
        var centres = new Vector3[count];
        for (int i = 0; i < count; i++)
        {
            order[i] = i;
            centres[i] = (points[corners[i * 3]] + points[corners[(i * 3) + 1]] + points[corners[(i * 3) + 2]]) / 3;
        }

        if (count > 0)
        {
            Build(0, count, centres, depth: 0);
        }
    }

    public bool Meets(in Ray ray, float most, out LocalHit hit)
    {
        hit = default;
        if (nodes.Count == 0)
        {
            return false;
        }

        bool found = false;
        ReadOnlySpan<Node> all = CollectionsMarshal.AsSpan(nodes);
        var way = new RayWay(ray);
        Span<int> waiting = stackalloc int[64];
        int depth = 0;
        waiting[depth++] = 0;
        while (depth > 0)
        {
            ref readonly Node node = ref all[waiting[--depth]];
            if (!way.Enters(node.Min, node.Max, most, out _))
            {
                continue;
            }

            if (node.Count == 0)
            {
                // The nearer half is looked into first; what it holds often hides the other.
                ref readonly Node first = ref all[node.Start];
                ref readonly Node second = ref all[node.Second];
                bool isFirstNearer = Vector3.Dot(second.Min + second.Max - first.Min - first.Max, ray.Direction) > 0;
                waiting[depth++] = isFirstNearer ? node.Second : node.Start;
                waiting[depth++] = isFirstNearer ? node.Start : node.Second;
                continue;
            }

            for (int i = node.Start; i < node.Start + node.Count; i++)
            {
                if (MeetsTriangle(ray, order[i], most, out LocalHit next))
                {
                    hit = next;
                    most = next.Distance;
                    found = true;
                }
            }
        }

        return found;
    }

    private bool MeetsTriangle(in Ray ray, int triangle, float most, out LocalHit hit)
    {
        hit = default;
        Vector3 a = points[corners[triangle * 3]];
        Vector3 toB = points[corners[(triangle * 3) + 1]] - a;
        Vector3 toC = points[corners[(triangle * 3) + 2]] - a;
        Vector3 normal = Vector3.Cross(toB, toC);
        float slope = -Vector3.Dot(ray.Direction, normal);
        if (slope <= 1e-20f)
        {
            return false; // from behind, or along the surface
        }

        Vector3 from = ray.Origin - a;
        Vector3 side = Vector3.Cross(from, ray.Direction);
        float distance = Vector3.Dot(from, normal) / slope;
        float b = Vector3.Dot(toC, side) / slope;
        float c = -Vector3.Dot(toB, side) / slope;
        if (distance < 0 || distance > most || b < -Edge || c < -Edge || b + c > 1 + Edge)
        {
            return false;
        }

        hit = new LocalHit(distance, Vector3.Normalize(normal), triangle, new Vector3(1 - b - c, b, c));
        return true;
    }

    private int Build(int start, int count, Vector3[] centres, int depth)
    {
        Box middle = Box.Empty;
        for (int i = start; i < start + count; i++)
        {
            middle = middle.With(centres[order[i]]);
        }

        int self = nodes.Count;
        nodes.Add(default);
        Vector3 size = middle.Size;
        if (count <= LeafSize || size == Vector3.Zero)
        {
            Box box = BoxOf(start, count);
            nodes[self] = new Node(box.Min, box.Max, start, count, 0);
            return self;
        }

        int axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
        // A mesh whose triangles get ever smaller towards a point would grow a tree without end.
        int half = depth < MostUnevenSplits ? Split(start, count, centres, axis, middle.Centre[axis]) : count / 2;
        int first = Build(start, half, centres, depth + 1);
        int second = Build(start + half, count - half, centres, depth + 1);
        (Node one, Node other) = (nodes[first], nodes[second]);
        nodes[self] = new Node(Vector3.Min(one.Min, other.Min), Vector3.Max(one.Max, other.Max), first, 0, second);
        return self;
    }

    private Box BoxOf(int start, int count)
    {
        Box box = Box.Empty;
        for (int i = start; i < start + count; i++)
        {
            int at = order[i] * 3;
            box = box.With(points[corners[at]]).With(points[corners[at + 1]]).With(points[corners[at + 2]]);
        }

        return box;
    }

    /// <summary>Brings the triangles below the border to the front; halves them when all lie on one side.</summary>
    private int Split(int start, int count, Vector3[] centres, int axis, float border)
    {
        int low = start;
        int high = start + count - 1;
        while (low <= high)
        {
            if (centres[order[low]][axis] < border)
            {
                low++;
            }
            else
            {
                (order[low], order[high]) = (order[high], order[low]);
                high--;
            }
        }

        int below = low - start;
        return below == 0 || below == count ? count / 2 : below;
    }

    /// <summary>A leaf has a count of triangles; a branch has two further nodes.</summary>
    private readonly record struct Node(Vector3 Min, Vector3 Max, int Start, int Count, int Second);
}
