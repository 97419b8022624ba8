/*
 * Thins a triangle mesh by joining the two ends of an edge into one point, over and over. Run
 * copies the surface into arrays, sums the planes around each point, offers edges to a queue
 * ordered by cost and takes the cheapest until the queue is empty; Store then writes back what is
 * left. The planes must be summed before the first offer, because Offer reads them. A join changes
 * the place and planes of the kept point, so TryJoin offers its edges anew, and the outdated
 * offers still in the queue are recognised by their version numbers.
 */
using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Joins neighbouring points as long as the surface stays within a tolerance, cheapest first.</summary>
public sealed class Simplifier
{
    private readonly Vector3[] points;
    private readonly int[] corners;
    private readonly PlaneSum[] planes;
    /// <summary>
    /// The triangles that still use each point. A join has to keep this in step with corners, as
    /// the neighbours and the fold test are both read from it.
    /// </summary>
    private readonly List<int>[] trianglesOf;
    private readonly bool[] isGone;
    private readonly bool[] isBorder;
    /// <summary>
    /// Goes up when a point takes in another and becomes -1 when the point itself is lost, so
    /// offers that noted an earlier number no longer match.
    /// </summary>
    private readonly int[] versions;
    private readonly PriorityQueue<Joint, double> joints = new();
    private readonly double most;
    private readonly List<int> aroundFirst = []; // so few that a list is quicker than a set
    private readonly List<int> aroundSecond = [];

    private Simplifier(Surface surface, float tolerance)
    {
        points = [.. surface.Points];
        corners = [.. surface.Triangles];
        planes = new PlaneSum[points.Length];
        isGone = new bool[corners.Length / 3];
        versions = new int[points.Length];
        isBorder = FindBorder(corners, points.Length);
        // With a tolerance of 0 nothing is joined, since an error is at least 0 and must be less
        // than this.
        most = tolerance * tolerance;
        trianglesOf = new List<int>[points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            trianglesOf[i] = new List<int>(8);
        }
    }

    /// <param name="surface">Loses its normals.</param>
    /// <param name="tolerance">Millimetres.</param>
    public static void Run(Surface surface, float tolerance)
    {
        var simplifier = new Simplifier(surface, tolerance);
        simplifier.AddPlanes();
        simplifier.AddJoints();
        while (simplifier.joints.TryDequeue(out Joint joint, out _))
        {
            if (simplifier.versions[joint.First] == joint.FirstVersion && simplifier.versions[joint.Second] == joint.SecondVersion)
            {
                simplifier.TryJoin(joint);
            }
        }

        simplifier.Store(surface);
    }

    /// <summary>Points where an open surface ends. They stay, or it would shrink.</summary>
    private static bool[] FindBorder(int[] corners, int count)
    {
        // Neighbours with the same winding run along their shared edge in opposite directions, so
        // the second cancels the first. Triangles (0, 1, 2) and (2, 1, 3) cancel 1-2 and leave
        // 0-1, 2-0, 1-3 and 3-2, which makes all four points border.
        var open = new HashSet<(int, int)>();
        for (int i = 0; i < corners.Length; i++)
        {
            (int from, int to) = (corners[i], corners[i % 3 == 2 ? i - 2 : i + 1]);
            if (!open.Remove((to, from)))
            {
                open.Add((from, to));
            }
        }

        bool[] found = new bool[count];
        foreach ((int from, int to) in open)
        {
            found[from] = found[to] = true;
        }

        return found;
    }

    private void AddPlanes()
    {
        for (int triangle = 0; triangle < isGone.Length; triangle++)
        {
            // The normal is brought to length 1 first, so that its own length, twice the
            // triangle's area, does not enter the plane.
            var plane = PlaneSum.Of(Surface.Direction(Normal(triangle)), points[corners[triangle * 3]]);
            for (int i = triangle * 3; i < (triangle * 3) + 3; i++)
            {
                planes[corners[i]].Add(plane);
                trianglesOf[corners[i]].Add(triangle);
            }
        }
    }

    private void AddJoints()
    {
        for (int i = 0; i < corners.Length; i++)
        {
            int next = i % 3 == 2 ? i - 2 : i + 1;
            // An inner edge turns up once in each direction; taking only the rising one offers it
            // once.
            if (corners[i] < corners[next])
            {
                Offer(corners[i], corners[next]);
            }
        }
    }

    private void Offer(int a, int b)
    {
        if (isBorder[a] || isBorder[b])
        {
            return;
        }

        // A copy, as PlaneSum is a value type: planes[a] must not change unless the joint is
        // really carried out.
        PlaneSum sum = planes[a];
        sum.Add(planes[b]);
        Vector3 middle = (points[a] + points[b]) / 2;
        Vector3 place = middle;
        // The best place counts only if it is nearer to the middle than the edge is long: for an
        // edge of 2 mm, less than 2 mm away. Otherwise the middle stays, unless one of the ends
        // has a lower error.
        if (sum.Lowest(out Vector3 best) && Vector3.Distance(best, middle) < Vector3.Distance(points[a], points[b]))
        {
            place = best;
        }
        else if (sum.At(points[a]) is var atA && sum.At(points[b]) is var atB && Math.Min(atA, atB) < sum.At(middle))
        {
            place = atA < atB ? points[a] : points[b];
        }

        double error = Math.Max(0, sum.At(place));
        // The limit looks at the error alone; the small share for length affects only the order.
        if (error < most)
        {
            // Where the surface is flat, short edges go first.
            double cost = error + (1e-7 * Vector3.DistanceSquared(points[a], points[b]));
            joints.Enqueue(new Joint(a, b, versions[a], versions[b], place), cost);
        }
    }

    private void TryJoin(in Joint joint)
    {
        Collect(joint.First, aroundFirst);
        Collect(joint.Second, aroundSecond);
        // The ends may share just two neighbours, the third corners of the triangles on either
        // side of the edge. With a third one, the join would lay separate parts of the surface
        // onto each other. A refused joint is dropped and returns only if a later join offers that
        // edge again.
        if (aroundSecond.Count(aroundFirst.Contains) != 2
            || WouldFold(joint.First, joint.Second, joint.Place) || WouldFold(joint.Second, joint.First, joint.Place))
        {
            return;
        }

        (int kept, int lost) = (joint.First, joint.Second);
        points[kept] = joint.Place;
        planes[kept].Add(planes[lost]);
        versions[kept]++;
        versions[lost] = -1;
        // Reattach leaves the list of the lost point alone, because changing it during this loop
        // would throw; it is cleared afterwards.
        foreach (int triangle in trianglesOf[lost])
        {
            Reattach(triangle, lost, kept);
        }

        trianglesOf[lost].Clear();
        // Collected again only now, when the kept point also has the neighbours of the lost one.
        // Its new version has made its earlier offers void, so all its edges need new ones.
        Collect(kept, aroundFirst);
        foreach (int neighbour in aroundFirst)
        {
            Offer(kept, neighbour);
        }
    }

    private void Reattach(int triangle, int lost, int kept)
    {
        Span<int> own = corners.AsSpan(triangle * 3, 3);
        // A triangle without the kept point only swaps one corner, in place, which preserves its
        // winding. One that has both points would shrink to a line, so it is marked as gone and
        // taken from the lists of its other two corners.
        if (!own.Contains(kept))
        {
            own[own.IndexOf(lost)] = kept;
            trianglesOf[kept].Add(triangle);
            return;
        }

        isGone[triangle] = true;
        foreach (int corner in own)
        {
            if (corner != lost)
            {
                trianglesOf[corner].Remove(triangle);
            }
        }
    }

    /// <summary>The neighbours of a point.</summary>
    private void Collect(int point, List<int> around)
    {
        // The lists are reused from join to join, so a result holds only until the next call with
        // the same list.
        around.Clear();
        foreach (int triangle in trianglesOf[point])
        {
            for (int i = triangle * 3; i < (triangle * 3) + 3; i++)
            {
                if (corners[i] != point && !around.Contains(corners[i]))
                {
                    around.Add(corners[i]);
                }
            }
        }
    }

    /// <summary>True when a triangle would turn over or become a sliver.</summary>
    private bool WouldFold(int moved, int other, Vector3 to)
    {
        foreach (int triangle in trianglesOf[moved])
        {
            (int i, int j, int k) = (corners[triangle * 3], corners[(triangle * 3) + 1], corners[(triangle * 3) + 2]);
            // Triangles with both ends disappear in the join and need no test.
            if (i == other || j == other || k == other)
            {
                continue;
            }

            Vector3 a = i == moved ? to : points[i];
            Vector3 b = j == moved ? to : points[j];
            Vector3 c = k == moved ? to : points[k];
            Vector3 before = Normal(triangle);
            Vector3 after = Vector3.Cross(b - a, c - a);
            float area = after.Length();
            float longest = MathF.Max(Vector3.DistanceSquared(a, b), MathF.Max(Vector3.DistanceSquared(b, c), Vector3.DistanceSquared(c, a)));
            // The cross product is twice the area. On a longest edge of 10 it is 10 times the
            // height and must reach 6, so a height below 0.6 is refused. The second test refuses a
            // turn of more than 60 degrees.
            if (area < 0.06f * longest || Vector3.Dot(before, after) < 0.5f * before.Length() * area)
            {
                return true;
            }
        }

        return false;
    }

    private Vector3 Normal(int triangle)
    {
        Vector3 a = points[corners[triangle * 3]];
        return Vector3.Cross(points[corners[(triangle * 3) + 1]] - a, points[corners[(triangle * 3) + 2]] - a);
    }

    private void Store(Surface surface)
    {
        int[] places = new int[points.Length];
        // -1 means not yet stored. Points are numbered as the remaining triangles first use them,
        // so corners 7, 2, 9 become 0, 1, 2 and lost points drop out.
        Array.Fill(places, -1);
        surface.Points = [];
        surface.Triangles = [];
        surface.Normals = [];
        for (int i = 0; i < corners.Length; i++)
        {
            if (isGone[i / 3])
            {
                continue;
            }

            int corner = corners[i];
            if (places[corner] < 0)
            {
                places[corner] = surface.Points.Count;
                surface.Points.Add(points[corner]);
            }

            surface.Triangles.Add(places[corner]);
        }
    }

    /// <summary>
    /// Place was worked out from both ends as they were when offered, and is valid only while both
    /// versions still match.
    /// </summary>
    private readonly record struct Joint(int First, int Second, int FirstVersion, int SecondVersion, Vector3 Place);
}
