/*
 * Turns an outline and its holes into triangles by cutting off ears. Fill lays each loop out as a
 * ring in three parallel lists, joins the holes to the outer ring by bridges, then lets Cut
 * shorten that single ring until two corners remain. Rings are walked by place in these lists,
 * while corner holds the point numbers that go into the caller's result list. The turn tests need
 * the outline anticlockwise and the holes clockwise, so that the inside lies to the left of each
 * edge.
 */
namespace Kelto.Module;

/// <summary>Fills one outline with its holes.</summary>
internal sealed class EarCutter((double X, double Y)[] points, List<int> result)
{
    /// <summary>A ring of corners; bridges to holes pass some points twice.</summary>
    private readonly List<int> corner = [];
    private readonly List<int> before = [];
    private readonly List<int> after = [];

    /// <summary>How much is let pass when no proper ear is left, as slivers and crossing outlines do.</summary>
    private enum Patience
    {
        ProperEars,
        FlatOnes,
        Anything,
    }

    public void Fill(int[] outline, List<int[]> holes)
    {
        int ring = AddRing(outline);
        // Bridges go to the right, so the hole that reaches farthest right is joined first; the
        // later ones can then also end on holes that are already part of the ring.
        foreach (int hole in holes.Select(AddRing).OrderByDescending(at => points[corner[at]].X).ToArray())
        {
            Join(FindBridge(ring, hole), hole);
        }

        Cut(ring);
    }

    /// <summary>Gives the ring's rightmost corner.</summary>
    private int AddRing(int[] loop)
    {
        int first = corner.Count;
        int rightmost = first;
        for (int i = 0; i < loop.Length; i++)
        {
            corner.Add(loop[i]);
            // The ends wrap around: a loop of three that starts at place 4 gets before 6, 4, 5 and
            // after 5, 6, 4.
            before.Add(i == 0 ? first + loop.Length - 1 : first + i - 1);
            after.Add(i == loop.Length - 1 ? first : first + i + 1);
            rightmost = points[loop[i]].X > points[corner[rightmost]].X ? first + i : rightmost;
        }

        return rightmost;
    }

    /// <summary>The corner of the outline that the hole's rightmost one sees without anything between.</summary>
    private int FindBridge(int ring, int hole)
    {
        (double x, double y) = points[corner[hole]];
        double nearest = double.MaxValue;
        int best = ring;
        int at = ring;
        do
        {
            (double X, double Y) a = points[corner[at]];
            (double X, double Y) b = points[corner[after[at]]];
            // Only edges that go up have the inside on their left, towards the hole. Level edges
            // are left out, as they would divide by zero below.
            if (a.Y <= y && b.Y >= y && a.Y != b.Y)
            {
                double hit = a.X + ((y - a.Y) * (b.X - a.X) / (b.Y - a.Y));
                if (hit >= x && hit < nearest)
                {
                    nearest = hit;
                    // Takes the end that lies farther right. From (1, 1), the edge (4, 0) to (6,
                    // 4) is hit at X = 4.5 and its end (6, 4) is chosen.
                    best = a.X > b.X ? at : after[at];
                }
            }

            at = after[at];
        }
        while (at != ring);
        return nearest == double.MaxValue ? best : ClearView(ring, best, (x, y), (nearest, y));
    }

    /// <summary>A corner that juts into the way comes first: the one nearest to the straight line to the right.</summary>
    private int ClearView(int ring, int best, (double X, double Y) eye, (double X, double Y) hit)
    {
        (double X, double Y) target = points[corner[best]];
        double flattest = double.MaxValue;
        int chosen = best;
        int at = ring;
        do
        {
            (double X, double Y) point = points[corner[at]];
            // Holds works only for an anticlockwise triangle, so target and hit change places when
            // the target lies below the eye.
            bool isBetween = target.Y < eye.Y ? Holds(eye, target, hit, point) : Holds(eye, hit, target, point);
            // Corners that turn left are passed over; only one that juts inwards, or is flat, can
            // block the view. Of two with the same slope the one farther left wins, as it hides
            // the other.
            if (point.X > eye.X && isBetween && Turn(points[corner[before[at]]], point, points[corner[after[at]]]) <= 0)
            {
                double slope = Math.Abs(eye.Y - point.Y) / (point.X - eye.X);
                if (slope < flattest || (slope == flattest && point.X < points[corner[chosen]].X))
                {
                    flattest = slope;
                    chosen = at;
                }
            }

            at = after[at];
        }
        while (at != ring);
        return chosen;
    }

    /// <summary>Goes over to the hole, around it and back.</summary>
    private void Join(int outer, int hole)
    {
        int outerTwin = AddTwin(outer);
        int holeTwin = AddTwin(hole);
        // The old neighbours are read here, before the two lines below overwrite them. With
        // outline A B C, hole P Q R and a bridge from A to P, the ring becomes A P Q R P' A' B C.
        Link(holeTwin, outerTwin, before[hole], after[outer]);
        after[outer] = hole;
        before[hole] = outer;
    }

    private void Link(int holeTwin, int outerTwin, int lastOfHole, int nextOfOuter)
    {
        after[lastOfHole] = holeTwin;
        before[holeTwin] = lastOfHole;
        after[holeTwin] = outerTwin;
        before[outerTwin] = holeTwin;
        after[outerTwin] = nextOfOuter;
        before[nextOfOuter] = outerTwin;
    }

    private int AddTwin(int of)
    {
        corner.Add(corner[of]);
        before.Add(-1);
        after.Add(-1);
        return corner.Count - 1;
    }

    private void Cut(int ear)
    {
        int stop = ear;
        Patience patience = Patience.ProperEars;
        // Two corners left mean that the ring is used up. Each cut removes one, so a square with a
        // three-cornered hole has 4 + 3 + 2 = 9 corners and gives 7 triangles.
        while (after[after[ear]] != ear)
        {
            int next = after[ear];
            if (IsEar(ear, patience))
            {
                result.AddRange([corner[before[ear]], corner[ear], corner[next]]);
                after[before[ear]] = next;
                before[next] = before[ear];
                ear = stop = after[next]; // not its neighbour: that would draw a fan of slivers
                patience = Patience.ProperEars;
                continue;
            }

            ear = next;
            if (ear == stop)
            {
                // A full round without a cut lowers the demands by one step. The last step accepts
                // whatever corner comes, so the loop ends even for crossing outlines.
                patience++;
            }
        }
    }

    private bool IsEar(int ear, Patience patience)
    {
        (double X, double Y) a = points[corner[before[ear]]];
        (double X, double Y) b = points[corner[ear]];
        (double X, double Y) c = points[corner[after[ear]]];
        double turn = Turn(a, b, c);
        if (patience >= Patience.Anything || (patience == Patience.FlatOnes && turn == 0))
        {
            return true;
        }

        if (turn <= 0)
        {
            return false;
        }

        for (int at = after[after[ear]]; at != before[ear]; at = after[at])
        {
            (double X, double Y) point = points[corner[at]];
            // Points equal to a corner of the triangle are passed over, because the twins of a
            // bridge lie on the same spot and would block their own ears.
            if (Holds(a, b, c, point) && point != a && point != b && point != c
                && Turn(points[corner[before[at]]], point, points[corner[after[at]]]) <= 0)
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Twice the area of the triangle, above 0 for a turn to the left.</summary>
    private static double Turn((double X, double Y) a, (double X, double Y) b, (double X, double Y) c) =>
        ((b.X - a.X) * (c.Y - a.Y)) - ((b.Y - a.Y) * (c.X - a.X));

    private static bool Holds((double X, double Y) a, (double X, double Y) b, (double X, double Y) c, (double X, double Y) point) =>
        Turn(a, b, point) >= 0 && Turn(b, c, point) >= 0 && Turn(c, a, point) >= 0;
}
