/*
 * Splits triangles in rounds until no side is longer than a given length. Of works on a copy and
 * calls HalveOnce, which rebuilds the triangle list and adds points, until a round adds none. The
 * rounds share a map from sides to their middle points, so triangles with a side in common use the
 * same middle and no gap opens between them.
 */
using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Halves the long sides of triangles, so that what is known at the corners tells enough about the whole surface.</summary>
public static class SmallTriangles
{
    /// <summary>The surface with points between its own, which keep their numbers.</summary>
    public static Surface Of(Surface surface, float longest)
    {
        var small = new Surface(surface.Key)
        {
            Points = [.. surface.Points], Normals = [.. surface.Normals], Uvs = [.. surface.Uvs], Triangles = [.. surface.Triangles],
        };
        var middles = new Dictionary<(int, int), int>();
        // The length has to be above zero for this to end. With 7, a side of 20 becomes 10 and
        // then 5, and one more round finds nothing to halve.
        while (HalveOnce(small, longest, middles))
        {
        }

        return small;
    }

    private static bool HalveOnce(Surface surface, float longest, Dictionary<(int, int), int> middles)
    {
        int before = surface.Points.Count;
        List<int> whole = surface.Triangles;
        surface.Triangles = new List<int>(whole.Count);
        for (int i = 0; i < whole.Count; i += 3)
        {
            (int a, int b, int c) = (whole[i], whole[i + 1], whole[i + 2]);
            (int ab, int bc, int ca) = (Middle(a, b), Middle(b, c), Middle(c, a));
            int halved = (ab >= 0 ? 1 : 0) + (bc >= 0 ? 1 : 0) + (ca >= 0 ? 1 : 0);
            // Turning the corners keeps the order in which they run round the triangle. If ab and
            // ca are halved it takes two turns, after which the old ca is ab and the old ab is bc.
            while (halved is 1 or 2 && (ab < 0 || (halved == 2 && ca >= 0)))
            {
                (a, b, c, ab, bc, ca) = (b, c, a, bc, ca, ab); // until ab is halved, and bc is the other one
            }

            switch (halved)
            {
                case 0:
                    surface.Add(a, b, c);
                    break;
                case 1:
                    surface.Add(a, ab, c);
                    surface.Add(ab, b, c);
                    break;
                case 2:
                    surface.Add(ab, b, bc);
                    surface.Add(a, ab, bc);
                    surface.Add(a, bc, c);
                    break;
                default:
                    surface.Add(a, ab, ca);
                    surface.Add(ab, b, bc);
                    surface.Add(ca, bc, c);
                    surface.Add(ab, bc, ca);
                    break;
            }
        }

        return surface.Points.Count > before;

        // Gives -1 for a side that is short enough, otherwise the number of its middle. Only the
        // two ends decide, so both triangles at a side come to the same answer.
        int Middle(int from, int to)
        {
            if (Vector3.DistanceSquared(surface.Points[from], surface.Points[to]) <= longest * longest)
            {
                return -1;
            }

            (int, int) side = (Math.Min(from, to), Math.Max(from, to));
            if (!middles.TryGetValue(side, out int middle))
            {
                middles[side] = middle = surface.Points.Count;
                surface.Points.Add((surface.Points[from] + surface.Points[to]) / 2);
                // An empty list stays empty; one in use gets an entry for each new point, so that
                // a number means the same point in all lists.
                if (surface.Normals.Count > 0)
                {
                    surface.Normals.Add(Surface.Direction(surface.Normals[from] + surface.Normals[to]));
                }

                if (surface.Uvs.Count > 0)
                {
                    surface.Uvs.Add((surface.Uvs[from] + surface.Uvs[to]) / 2);
                }
            }

            return middle;
        }
    }
}
