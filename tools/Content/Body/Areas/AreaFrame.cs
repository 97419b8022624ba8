/*
 * Turns the rim of an open mesh into a thin closed tube, one for each ring of the border. Sides
 * that only one triangle uses are strung into rings, then each ring is spaced evenly, smoothed and
 * wrapped in six-sided cross-sections. All tubes go into one surface, whose normals are found once
 * at the end. Corners are compared by index, so a seam with doubled points would count as a
 * border.
 */
using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Lays a thin tube along the borders of an open surface.</summary>
public static class AreaFrame
{
    private const float Thickness = 0.6f;
    private const float Step = 2.5f;
    private const int Ring = 6;
    private const int Smoothings = 3;

    /// <param name="open">Corners that lie in one place must be one.</param>
    /// <param name="key">The frame's name.</param>
    public static Surface Around(Surface open, string key)
    {
        var frame = new Surface(key);
        // Points lie at least 2.5 apart, so a border shorter than 10 yields fewer than four and
        // gets no tube.
        foreach (List<Vector3> border in Borders(open).Select(Smoothed).Where(border => border.Count > 3))
        {
            AddTube(frame, border);
        }

        frame.FindNormals();
        return frame;
    }

    /// <summary>Sides of triangles without a neighbour, strung together to rings.</summary>
    private static IEnumerable<List<Vector3>> Borders(Surface open)
    {
        var sides = new HashSet<(int From, int To)>();
        for (int i = 0; i < open.Triangles.Count; i++)
        {
            (int from, int to) = (open.Triangles[i], open.Triangles[i % 3 == 2 ? i - 2 : i + 1]);
            // Neighbours that wind the same way run along their common side in opposite
            // directions, so the second cancels the first. Triangles 0 1 2 and 2 1 3 lose 1-2 and
            // keep 0-1, 2-0, 1-3 and 3-2.
            if (!sides.Remove((to, from)))
            {
                sides.Add((from, to));
            }
        }

        var next = new Dictionary<int, int>();
        foreach ((int from, int to) in sides)
        {
            next[from] = to;
        }

        while (next.Count > 0)
        {
            var border = new List<Vector3>();
            // Each step removes the side it follows, so the ring ends on coming back to its start,
            // which isn't listed twice.
            for (int at = next.Keys.First(); next.Remove(at, out int to); at = to)
            {
                border.Add(open.Points[at]);
            }

            yield return border;
        }
    }

    /// <summary>Points at even distances, without the steps of the mesh.</summary>
    private static List<Vector3> Smoothed(List<Vector3> border)
    {
        float length = border.Select((point, i) => Vector3.Distance(point, border[(i + 1) % border.Count])).Sum();
        // Rounded down, then spread over the whole length: 26 gives 10 points, 2.6 apart.
        int count = (int)(length / Step);
        var even = new List<Vector3>();
        float passed = 0;
        for (int i = 0; i < border.Count && even.Count < count; i++)
        {
            (Vector3 from, Vector3 to) = (border[i], border[(i + 1) % border.Count]);
            float side = Vector3.Distance(from, to);
            while (even.Count < count && even.Count * length / count <= passed + side)
            {
                // A side without length would divide by zero, so its first end is taken.
                even.Add(Vector3.Lerp(from, to, side > 0 ? ((even.Count * length / count) - passed) / side : 0));
            }

            passed += side;
        }

        for (int round = 0; round < Smoothings; round++)
        {
            even = [.. even.Select((point, i) => ((2 * point) + even[(i + 1) % count] + even[(i + count - 1) % count]) / 4)];
        }

        return even;
    }

    private static void AddTube(Surface frame, List<Vector3> border)
    {
        int start = frame.Points.Count;
        int count = border.Count;
        Vector3 middle = border.Aggregate(Vector3.Add) / count;
        for (int i = 0; i < count; i++)
        {
            Vector3 along = Surface.Direction(border[(i + 1) % count] - border[(i + count - 1) % count]);
            Vector3 outward = border[i] - middle;
            // Taking out the part along the border leaves the cross-section square to it.
            outward = Surface.Direction(outward - (along * Vector3.Dot(outward, along)));
            Vector3 side = Vector3.Cross(along, outward);
            for (int k = 0; k < Ring; k++)
            {
                (float sin, float cos) = MathF.SinCos(k * MathF.Tau / Ring);
                frame.Points.Add(border[i] + (((outward * cos) + (side * sin)) * Thickness));
                int a = start + (i * Ring) + k;
                int b = start + (i * Ring) + ((k + 1) % Ring);
                // The last cross-section joins the first: with 4 points, i = 3 gives -18, which
                // leads from points 18 to 23 back to 0 to 5.
                int next = i + 1 < count ? Ring : -i * Ring;
                frame.Add(a, b, b + next);
                frame.Add(a, b + next, a + next);
            }
        }
    }
}
