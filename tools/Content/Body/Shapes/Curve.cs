using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Smooth curves through points; the radius runs along as a fourth number.</summary>
public static class Curve
{
    private const int StepsPerSpan = 10;

    /// <summary>A centripetal Catmull-Rom curve, cut into steps of equal length.</summary>
    public static Vector4[] Through(Vector4[] points, int steps) => points.Length == 1
        ? [.. Enumerable.Repeat(points[0], steps + 1)]
        : Spread(Fine(points), steps);

    /// <summary>A closed ring through points, as a smooth curve or with straight sides, in some steps from point to point.</summary>
    public static Vector4[] Around(Vector4[] points, int steps, bool isRound)
    {
        var ring = new List<Vector4>(points.Length * steps);
        Vector4 At(int i) => points[(i + points.Length) % points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            if (isRound)
            {
                AddSpan(ring, At(i - 1), At(i), At(i + 1), At(i + 2), steps);
            }
            else
            {
                ring.AddRange(Enumerable.Range(0, steps).Select(step => Vector4.Lerp(At(i), At(i + 1), step / (float)steps)));
            }
        }

        return [.. ring];
    }

    /// <summary>Curves along the lines, then across them: a grid of [steps along, steps across].</summary>
    public static Vector4[,] Sheet(Vector4[][] lines, int along, int across)
    {
        Vector4[][] curves = [.. lines.Select(line => Through(line, along))];
        var grid = new Vector4[along + 1, across + 1];
        for (int i = 0; i <= along; i++)
        {
            Vector4[] cross = Through([.. curves.Select(curve => curve[i])], across);
            for (int j = 0; j <= across; j++)
            {
                grid[i, j] = cross[j];
            }
        }

        return grid;
    }

    private static List<Vector4> Fine(Vector4[] points)
    {
        var fine = new List<Vector4>();
        int last = points.Length - 1;
        for (int i = 0; i < last; i++)
        {
            Vector4 before = i > 0 ? points[i - 1] : (2 * points[0]) - points[1];
            Vector4 after = i + 2 <= last ? points[i + 2] : (2 * points[last]) - points[last - 1];
            AddSpan(fine, before, points[i], points[i + 1], after, StepsPerSpan);
        }

        fine.Add(points[last]);
        return fine;
    }

    private static void AddSpan(List<Vector4> fine, Vector4 a, Vector4 b, Vector4 c, Vector4 d, int steps)
    {
        float ab = Time(a, b);
        float bc = Time(b, c);
        float cd = Time(c, d);
        Vector4 leaving = c - b + (bc * (((b - a) / ab) - ((c - a) / (ab + bc))));
        Vector4 arriving = c - b + (bc * (((d - c) / cd) - ((d - b) / (bc + cd))));
        for (int step = 0; step < steps; step++)
        {
            float t = step / (float)steps;
            float t2 = t * t;
            float t3 = t2 * t;
            fine.Add((((2 * t3) - (3 * t2) + 1) * b) + ((t3 - (2 * t2) + t) * leaving)
                + (((-2 * t3) + (3 * t2)) * c) + ((t3 - t2) * arriving));
        }
    }

    private static float Time(Vector4 a, Vector4 b) => MathF.Sqrt(Vector3.Distance(a.Place(), b.Place())) + 1e-3f;

    private static Vector4[] Spread(List<Vector4> fine, int steps)
    {
        float[] lengths = new float[fine.Count];
        for (int i = 1; i < fine.Count; i++)
        {
            lengths[i] = lengths[i - 1] + Vector3.Distance(fine[i].Place(), fine[i - 1].Place());
        }

        var even = new Vector4[steps + 1];
        int at = 0;
        for (int i = 0; i <= steps; i++)
        {
            float wanted = lengths[^1] * i / steps;
            while (at < fine.Count - 2 && lengths[at + 1] < wanted)
            {
                at++;
            }

            float span = lengths[at + 1] - lengths[at];
            even[i] = Vector4.Lerp(fine[at], fine[at + 1], span > 0 ? Math.Clamp((wanted - lengths[at]) / span, 0, 1) : 0);
        }

        return even;
    }
}
