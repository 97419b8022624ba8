using System.Numerics;

namespace Kelto.Module;

/// <summary>
/// Joins the lines along which triangles were cut into closed loops. Neighbouring triangles share their cut points to
/// the last digit, so equal points are one.
/// </summary>
internal sealed class CutOutline
{
    private const float Slope = 0.4f;

    private readonly Dictionary<Vector3, int> numbers = [];
    private readonly List<(int To, int Other)> lines = [];

    /// <summary>For each point the last line that leaves it; the others follow in <see cref="lines"/>.</summary>
    private readonly List<int> leaving = [];

    public List<Vector3> Points { get; } = [];

    public void Add(Vector3 from, Vector3 to)
    {
        int start = NumberOf(from);
        int end = NumberOf(to);
        if (start != end)
        {
            lines.Add((end, leaving[start]));
            leaving[start] = lines.Count - 1;
        }
    }

    /// <summary>
    /// A band along the inner side of the lines: the edge of a sheet that has some thickness. It slopes away from the plane,
    /// so that what lies close below the sheet still shows.
    /// </summary>
    public (List<Vector3> Points, List<int> Triangles) Edge(Vector3 normal, float thickness, Vector3 away)
    {
        var inwards = new Vector3[Points.Count];
        var triangles = new List<int>(lines.Count * 6);
        for (int from = 0; from < Points.Count; from++)
        {
            for (int line = leaving[from]; line >= 0; line = lines[line].Other)
            {
                int to = lines[line].To;
                Vector3 inward = Vector3.Normalize(Vector3.Cross(normal, Points[to] - Points[from]));
                inwards[from] += inward;
                inwards[to] += inward;
                triangles.AddRange([from, to, to + Points.Count, from, to + Points.Count, from + Points.Count]);
            }
        }

        IEnumerable<Vector3> inner = Points.Select((point, i) =>
            point + (thickness * ((away * Slope) + (inwards[i].LengthSquared() > 1e-6f ? Vector3.Normalize(inwards[i]) : default))));
        return ([.. Points, .. inner], triangles);
    }

    /// <summary>
    /// Simple loops of point numbers: where outlines touch they are parted. A surface with a hole leaves a loop open; it is
    /// closed by a straight line.
    /// </summary>
    public List<int[]> Loops()
    {
        var loops = new List<int[]>();
        int[] placeOnWay = new int[Points.Count];
        var way = new List<int>();
        for (int start = 0; start < Points.Count; start++)
        {
            int at = start;
            while (leaving[at] >= 0)
            {
                way.Add(at);
                placeOnWay[at] = way.Count;
                (int to, int other) = lines[leaving[at]];
                leaving[at] = other;
                at = to;
                if (placeOnWay[at] > 0)
                {
                    TakeOff(way, placeOnWay[at] - 1, placeOnWay, loops);
                }
            }

            if (way.Count > 0)
            {
                way.Add(at);
                TakeOff(way, 0, placeOnWay, loops);
            }
        }

        return loops;
    }

    private static void TakeOff(List<int> way, int first, int[] placeOnWay, List<int[]> loops)
    {
        int[] loop = [.. way.Skip(first)];
        way.RemoveRange(first, loop.Length);
        Array.ForEach(loop, point => placeOnWay[point] = 0);
        if (loop.Length > 2)
        {
            loops.Add(loop);
        }
    }

    private int NumberOf(Vector3 point)
    {
        if (!numbers.TryGetValue(point, out int number))
        {
            number = numbers[point] = Points.Count;
            Points.Add(point);
            leaving.Add(-1);
        }

        return number;
    }
}
