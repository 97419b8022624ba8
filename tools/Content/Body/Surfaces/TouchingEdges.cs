using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>
/// Parts a surface wherever it touches itself, so that each edge has two triangles and each corner one ring of them.
/// Where thin walls meet in an edge, the triangles around the same wall stay together.
/// </summary>
public sealed class TouchingEdges
{
    /// <summary>How far parted corners withdraw into their walls, in millimetres.</summary>
    private const float Gap = 0.04f;
    private readonly Surface surface;
    private readonly int[] leaders;

    private TouchingEdges(Surface surface)
    {
        this.surface = surface;
        leaders = [.. Enumerable.Range(0, surface.Triangles.Count)];
    }

    /// <summary>The surface needs no normals yet.</summary>
    public static void Part(Surface surface)
    {
        DropFlaps(surface);
        bool isTouching = new TouchingEdges(surface).PartCorners();
        while (isTouching && new TouchingEdges(surface).DivideEdges())
        {
            DropFlaps(surface); // a divided triangle may have had another such edge
        }
    }

    /// <summary>
    /// Two triangles between the same corners that face away from each other enclose nothing. They would be divided for ever, since
    /// their halves are such pairs again.
    /// </summary>
    private static void DropFlaps(Surface surface)
    {
        var waiting = new Dictionary<(int, int, int), int>();
        var dropped = new HashSet<int>();
        for (int triangle = 0; triangle < surface.Triangles.Count / 3; triangle++)
        {
            (int a, int b, int c) = (surface.Triangles[3 * triangle], surface.Triangles[(3 * triangle) + 1], surface.Triangles[(3 * triangle) + 2]);
            while (a > b || a > c)
            {
                (a, b, c) = (b, c, a);
            }

            if (waiting.Remove((a, c, b), out int other))
            {
                dropped.Add(triangle);
                dropped.Add(other);
            }
            else
            {
                waiting[(a, b, c)] = triangle;
            }
        }

        if (dropped.Count > 0)
        {
            surface.Triangles = [.. surface.Triangles.Where((_, i) => !dropped.Contains(i / 3))];
        }
    }

    /// <summary>The sides of triangles that lie on each edge. More than two are in pairs that hold a wall between them.</summary>
    private List<ArraySegment<int>> Edges()
    {
        int[] sides = [.. Enumerable.Range(0, surface.Triangles.Count)];
        long[] edges = new long[sides.Length];
        for (int i = 0; i < edges.Length; i++)
        {
            (int a, int b) = (surface.Triangles[i], surface.Triangles[Next(i)]);
            edges[i] = ((long)Math.Min(a, b) << 32) | (uint)Math.Max(a, b);
        }

        Array.Sort(edges, sides);
        var found = new List<ArraySegment<int>>(edges.Length / 2);
        for (int start = 0, end; start < edges.Length; start = end)
        {
            for (end = start + 1; end < edges.Length && edges[end] == edges[start]; end++)
            {
                // The next side of the same edge.
            }

            found.Add(end - start > 2 ? Around(sides[start..end]) : new ArraySegment<int>(sides, start, end - start));
        }

        return found;
    }

    /// <summary>
    /// Where a wall touches itself all round a corner, the edge can't be parted there. Its second pair of triangles gets a
    /// point in the middle instead.
    /// </summary>
    private bool DivideEdges()
    {
        var divided = new HashSet<int>();
        foreach (ArraySegment<int> sides in Edges().Where(sides => sides.Count > 2))
        {
            for (int i = 2; i + 1 < sides.Count; i += 2)
            {
                if (divided.Add(sides[i] / 3) & divided.Add(sides[i + 1] / 3))
                {
                    surface.Points.Add((At(sides[i]) + At(Next(sides[i]))) / 2);
                    Divide(sides[i]);
                    Divide(sides[i + 1]);
                }
            }
        }

        return divided.Count > 0;
    }

    private void Divide(int side)
    {
        int middle = surface.Points.Count - 1;
        surface.Add(middle, surface.Triangles[Next(side)], surface.Triangles[Next(Next(side))]);
        surface.Triangles[Next(side)] = middle;
    }

    private static int Next(int corner) => corner % 3 == 2 ? corner - 2 : corner + 1;

    private Vector3 At(int corner) => surface.Points[surface.Triangles[corner]];

    /// <summary>The triangles in a circle around their common edge, so that each two that follow each other hold a wall between them.</summary>
    private int[] Around(int[] sides)
    {
        (Vector3 from, Vector3 to) = (At(sides[0]), At(Next(sides[0])));
        Vector3 along = Surface.Direction(to - from);
        Vector3 right = Vector3.Zero;
        var placed = new List<(float Angle, int Side)>();
        foreach (int side in sides)
        {
            Vector3 away = At(Next(Next(side))) - from;
            away = Surface.Direction(away - (along * Vector3.Dot(away, along)));
            right = right == Vector3.Zero ? away : right;
            placed.Add((MathF.Atan2(Vector3.Dot(away, Vector3.Cross(along, right)), Vector3.Dot(away, right)), side));
        }

        // A triangle that runs along the edge has its front on the side of growing angles, so its wall lies before it.
        List<int> left = [.. placed.OrderBy(side => side.Angle).Select(side => side.Side)];
        bool RunsAlong(int place) => Vector3.Dot(At(Next(left[place % left.Count])) - At(left[place % left.Count]), along) > 0;
        var pairs = new List<int>();
        while (left.Count > 1)
        {
            int first = Enumerable.Range(0, left.Count).FirstOrDefault(place => !RunsAlong(place) && RunsAlong(place + 1));
            int[] pair = [left[first], left[(first + 1) % left.Count]];
            pairs.AddRange(pair);
            left.RemoveAll(pair.Contains);
        }

        return [.. pairs];
    }

    /// <summary>Both corners of an edge belong together on both of its sides.</summary>
    private void Join(int side, int other)
    {
        (int own, int opposite) = surface.Triangles[side] == surface.Triangles[other] ? (other, Next(other)) : (Next(other), other);
        leaders[Leader(side)] = Leader(own);
        leaders[Leader(Next(side))] = Leader(opposite);
    }

    private int Leader(int corner)
    {
        while (leaders[corner] != corner)
        {
            corner = leaders[corner] = leaders[leaders[corner]];
        }

        return corner;
    }

    /// <summary>Corners of triangles that lie in one point and hang together by edges keep one point, the others get their own.</summary>
    /// <returns>False if no edge had more than two triangles.</returns>
    private bool PartCorners()
    {
        List<ArraySegment<int>> edges = Edges();
        foreach (ArraySegment<int> sides in edges)
        {
            for (int i = 0; i + 1 < sides.Count; i += 2)
            {
                Join(sides[i], sides[i + 1]);
            }
        }

        int[] firstLeader = new int[surface.Points.Count];
        Array.Fill(firstLeader, -1);
        var parted = new Dictionary<int, int>();
        int[] triangles = [.. surface.Triangles];
        var touching = new HashSet<int>();
        for (int i = 0; i < triangles.Length; i++)
        {
            int leader = Leader(i);
            ref int first = ref firstLeader[triangles[i]];
            first = first < 0 ? leader : first;
            if (first == leader)
            {
                continue;
            }

            touching.Add(first);
            touching.Add(leader);
            if (!parted.TryGetValue(leader, out int point))
            {
                parted[leader] = point = surface.Points.Count;
                surface.Points.Add(surface.Points[triangles[i]]);
            }

            surface.Triangles[i] = point;
        }

        if (touching.Count > 0)
        {
            Withdraw(touching);
        }

        return edges.Exists(sides => sides.Count > 2);
    }

    private void Withdraw(HashSet<int> touching)
    {
        var fronts = new Dictionary<int, Vector3>();
        for (int i = 0; i < surface.Triangles.Count; i++)
        {
            if (touching.Contains(Leader(i)))
            {
                Vector3 front = Vector3.Cross(At(Next(i)) - At(i), At(Next(Next(i))) - At(i));
                fronts[surface.Triangles[i]] = fronts.GetValueOrDefault(surface.Triangles[i]) + Surface.Direction(front);
            }
        }

        foreach ((int point, Vector3 front) in fronts)
        {
            surface.Points[point] -= Surface.Direction(front) * Gap;
        }
    }
}
