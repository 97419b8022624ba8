using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>
/// What lies outside of the flesh, as far as a ball can get that rolls around it. Grooves between muscles that it can't enter are inside,
/// so skin spans them.
/// </summary>
public static class Outside
{
    /// <summary>Turns distances to single muscles and bones into those to the outline of all: negative inside, also deep in the body.</summary>
    /// <param name="field">Distances to the nearest flesh, whatever lies around it.</param>
    /// <param name="ball">The radius of the ball in millimetres.</param>
    public static void Find(Lattice field, float ball)
    {
        bool[] reached = Flood(field, ball);
        int[] nearest = Nearest(field, reached);
        float[] outline = new float[field.Values.Length];
        Parallel.For(0, field.SizeZ, z =>
        {
            for (int y = 0; y < field.SizeY; y++)
            {
                for (int x = 0; x < field.SizeX; x++)
                {
                    int i = field.Index(x, y, z);
                    outline[i] = reached[i] ? field.Values[i] : Highest(field, nearest, x, y, z);
                }
            }
        });
        outline.CopyTo(field.Values, 0);
    }

    /// <summary>The balls around the nearest outer points, its own and those of its neighbours, tell how far the outline is.</summary>
    private static float Highest(Lattice field, int[] nearest, int x, int y, int z)
    {
        float highest = float.MinValue;
        for (int side = -1; side <= 1; side++)
        {
            Ask(x + side, y, z);
            Ask(x, y + side, z);
            Ask(x, y, z + side);
        }

        return highest;

        void Ask(int atX, int atY, int atZ)
        {
            if (atX < 0 || atY < 0 || atZ < 0 || atX >= field.SizeX || atY >= field.SizeY || atZ >= field.SizeZ)
            {
                return;
            }

            int outer = nearest[field.Index(atX, atY, atZ)];
            (int row, int outerX) = Math.DivRem(outer, field.SizeX);
            (int outerZ, int outerY) = Math.DivRem(row, field.SizeY);
            float away = new Vector3(outerX - x, outerY - y, outerZ - z).Length() * Lattice.Cell;
            highest = MathF.Max(highest, field.Values[outer] - away);
        }
    }

    /// <summary>Marks what the ball can reach from the outer walls, a row after the other.</summary>
    private static bool[] Flood(Lattice field, float ball)
    {
        bool[] reached = new bool[field.Values.Length];
        var waiting = new Stack<(int X, int Y, int Z)>([(field.SizeX - 1, field.SizeY - 1, field.SizeZ - 1), (field.SizeX - 1, field.SizeY - 1, 0)]);
        while (waiting.TryPop(out (int X, int Y, int Z) at))
        {
            int row = field.Index(0, at.Y, at.Z);
            if (!IsNew(row + at.X))
            {
                continue;
            }

            (int from, int to) = (at.X, at.X);
            while (from > 0 && IsNew(row + from - 1))
            {
                from--;
            }

            while (to < field.SizeX - 1 && IsNew(row + to + 1))
            {
                to++;
            }

            Array.Fill(reached, true, row + from, to - from + 1);
            Visit(from, to, at.Y - 1, at.Z);
            Visit(from, to, at.Y + 1, at.Z);
            Visit(from, to, at.Y, at.Z - 1);
            Visit(from, to, at.Y, at.Z + 1);
        }

        return reached;

        bool IsNew(int i) => !reached[i] && field.Values[i] > ball;

        // Each stretch of a neighbouring row is taken up once.
        void Visit(int from, int to, int y, int z)
        {
            if (y < 0 || z < 0 || y >= field.SizeY || z >= field.SizeZ)
            {
                return;
            }

            int row = field.Index(0, y, z);
            for (int x = from; x <= to; x++)
            {
                if (IsNew(row + x) && (x == from || !IsNew(row + x - 1)))
                {
                    waiting.Push((x, y, z));
                }
            }
        }
    }

    /// <summary>For each point the nearest marked one, found along one axis after the other.</summary>
    private static int[] Nearest(Lattice field, bool[] marked)
    {
        int[] found = new int[marked.Length];
        int slice = field.SizeX * field.SizeY;
        Parallel.For(0, marked.Length, i => found[i] = marked[i] ? i : -1);
        Along(field, found, 1, field.SizeX, field.SizeY * field.SizeZ, line => line * field.SizeX);
        Along(field, found, field.SizeX, field.SizeY, field.SizeX * field.SizeZ, line => (line / field.SizeX * slice) + (line % field.SizeX));
        Along(field, found, slice, field.SizeZ, slice, line => line);
        return found;
    }

    /// <summary>
    /// Along a line the squared distance to each point's outer one is a parabola; the lowest of them at a spot tells the nearest.
    /// </summary>
    private static void Along(Lattice field, int[] found, int step, int length, int lines, Func<int, int> startOf) =>
        Parallel.For(0, lines, () => (Lowest: new int[length], Ends: new float[length + 1], Outer: new int[length], Away: new float[length]), (line, _, work) =>
        {
            int start = startOf(line);
            int count = 0;
            for (int i = 0; i < length; i++)
            {
                int outer = work.Outer[i] = found[start + (i * step)];
                if (outer < 0)
                {
                    continue;
                }

                float away = work.Away[i] = Squared(field, outer, start + (i * step));
                float end = float.NegativeInfinity;
                while (count > 0)
                {
                    int before = work.Lowest[count - 1];
                    end = (away + (i * i) - work.Away[before] - (before * before)) / (2f * (i - before));
                    if (end > work.Ends[count - 1])
                    {
                        break;
                    }

                    count--;
                    end = float.NegativeInfinity;
                }

                work.Lowest[count] = i;
                work.Ends[count++] = end;
            }

            for (int i = 0, at = 0; i < length && count > 0; i++)
            {
                while (at + 1 < count && work.Ends[at + 1] < i)
                {
                    at++;
                }

                found[start + (i * step)] = work.Outer[work.Lowest[at]];
            }

            return work;
        }, _ => { });

    /// <summary>In cells.</summary>
    private static float Squared(Lattice field, int a, int b)
    {
        (int rowA, int xA) = Math.DivRem(a, field.SizeX);
        (int rowB, int xB) = Math.DivRem(b, field.SizeX);
        (int zA, int yA) = Math.DivRem(rowA, field.SizeY);
        (int zB, int yB) = Math.DivRem(rowB, field.SizeY);
        return ((xA - xB) * (xA - xB)) + ((yA - yB) * (yA - yB)) + ((zA - zB) * (zA - zB));
    }
}
