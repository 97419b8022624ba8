/*
 * Reorders whole triangles so that neighbours follow each other, and returns the corner numbers in
 * a new array. Sort first lists the triangles round each corner: those of corner c stand in uses
 * from starts[c] up to starts[c + 1]. Walk then takes all remaining triangles round one corner,
 * picks the next corner with Next, and ends when no corner has triangles left.
 */
namespace Kelto.Content.Modelling;

/// <summary>
/// Sorts triangles so that each uses corners that the graphics card has just worked on, and corners in the order of
/// their first use.
/// </summary>
public static class TriangleOrder
{
    private const int Remembered = 16;

    public static int[] Sort(IReadOnlyList<int> triangles, int pointCount)
    {
        int[] starts = new int[pointCount + 1];
        foreach (int corner in triangles)
        {
            // Counted one place further on, so that the sums below turn into starts: counts 2, 3,
            // 1 become 0, 2, 5, 6.
            starts[corner + 1]++;
        }

        for (int i = 0; i < pointCount; i++)
        {
            starts[i + 1] += starts[i];
        }

        int[] uses = new int[triangles.Count];
        // A copy, since these move on while the lists fill and starts must stay as it is.
        int[] next = starts[..pointCount];
        for (int i = 0; i < triangles.Count; i++)
        {
            uses[next[triangles[i]]++] = i / 3;
        }

        return new Walk(triangles, starts, uses).Run();
    }

    /// <summary>Goes from corner to corner and takes all triangles round each.</summary>
    private sealed class Walk(IReadOnlyList<int> triangles, int[] starts, int[] uses)
    {
        private readonly bool[] isTaken = new bool[triangles.Count / 3];
        private readonly int[] left = [.. Enumerable.Range(0, starts.Length - 1).Select(i => starts[i + 1] - starts[i])];
        private readonly int[] seen = new int[starts.Length - 1];
        private readonly Stack<int> passed = new();
        private readonly List<int> order = new(triangles.Count);
        /// <summary>
        /// Begins high enough that a corner with seen 0 counts as forgotten: 17 - 0 is more than
        /// 16.
        /// </summary>
        private int time = Remembered + 1;
        private int fresh;

        public int[] Run()
        {
            var around = new List<int>();
            for (int at = 0; at >= 0; at = Next(around))
            {
                around.Clear();
                for (int i = starts[at]; i < starts[at + 1]; i++)
                {
                    Take(uses[i], around);
                }
            }

            return [.. order];
        }

        private void Take(int triangle, List<int> around)
        {
            if (isTaken[triangle])
            {
                return;
            }

            isTaken[triangle] = true;
            for (int i = triangle * 3; i < (triangle * 3) + 3; i++)
            {
                int corner = triangles[i];
                order.Add(corner);
                passed.Push(corner);
                around.Add(corner);
                left[corner]--;
                // Only a forgotten corner gets a new time; using a remembered one doesn't make it
                // younger, as in a first-in, first-out queue.
                if (time - seen[corner] > Remembered)
                {
                    seen[corner] = time++;
                }
            }
        }

        /// <summary>The oldest corner near by that will still be remembered when its triangles are done.</summary>
        private int Next(List<int> around)
        {
            int best = -1;
            int bestAge = -1;
            foreach (int corner in around)
            {
                int age = time - seen[corner];
                // Each triangle left may bring two new corners. With age 10, 3 left give 16 and
                // the corner is worth 10; 4 left give 18 and it is worth 0, which still beats
                // having none.
                int worth = age + (2 * left[corner]) <= Remembered ? age : 0;
                if (left[corner] > 0 && worth > bestAge)
                {
                    (best, bestAge) = (corner, worth);
                }
            }

            // At a dead end, goes back to the latest corner that still has triangles.
            while (best < 0 && passed.TryPop(out int corner))
            {
                best = left[corner] > 0 ? corner : -1;
            }

            // Reaches pieces that don't hang together with those done. The index only moves
            // forward, so all these scans together pass each corner once.
            while (best < 0 && fresh < left.Length)
            {
                best = left[fresh] > 0 ? fresh : -1;
                fresh++;
            }

            return best;
        }
    }
}
