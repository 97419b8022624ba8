using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Vessels and nerves: round tubes, one closed surface a branch.</summary>
public static class Tubes
{
    /// <param name="key">The part or pair.</param>
    /// <param name="branches">Their points with the radius there.</param>
    /// <param name="settle">Moves the course of a branch to where there is room.</param>
    public static Surface Make(string key, Vector4[][] branches, Func<Vector4[], Vector4[]>? settle = null)
    {
        var surface = new Surface(key);
        foreach (Vector4[] branch in branches)
        {
            AddBranch(surface, branch, settle);
        }

        surface.FindNormals();
        return surface;
    }

    /// <summary>Rounds of points about a line, as thick as it says.</summary>
    public static void Add(Surface surface, Vector4[] curve)
    {
        int steps = curve.Length - 1;
        int ring = curve.Max(point => point.W) switch { > 5 => 14, > 2 => 10, _ => 8 };
        int start = surface.Points.Count;
        Vector3 normal = default;
        for (int i = 0; i <= steps; i++)
        {
            Vector3 along = Vector3.Normalize(curve[Math.Min(i + 1, steps)].Place() - curve[Math.Max(i - 1, 0)].Place());
            normal = i > 0 ? normal : Vector3.Cross(along, MathF.Abs(along.Z) < 0.8f ? Vector3.UnitZ : Vector3.UnitX);
            normal = Vector3.Normalize(normal - (along * Vector3.Dot(normal, along)));
            Vector3 side = Vector3.Cross(along, normal);
            for (int k = 0; k < ring; k++)
            {
                (float sin, float cos) = MathF.SinCos(k * MathF.Tau / ring);
                surface.Points.Add(curve[i].Place() + (((normal * cos) + (side * sin)) * curve[i].W));
            }
        }

        Close(surface, start, steps, ring);
    }

    /// <summary>Joins rings of points to a tube with closed ends.</summary>
    /// <param name="surface">Gets the triangles; it has the points.</param>
    /// <param name="start">The first point of the first ring.</param>
    /// <param name="steps">From the first to the last ring.</param>
    /// <param name="ring">Points of a ring, an even number.</param>
    /// <param name="middle">The ends are closed by bands across the line from this point of the ring to the opposite one.</param>
    public static void Close(Surface surface, int start, int steps, int ring, int middle = 0)
    {
        for (int i = 0; i < steps; i++)
        {
            for (int k = 0; k < ring; k++)
            {
                int a = start + (i * ring) + k;
                int b = start + (i * ring) + ((k + 1) % ring);
                surface.Add(a, b, b + ring);
                surface.Add(a, b + ring, a + ring);
            }
        }

        int end = start + (steps * ring);
        int At(int k) => (k + middle) % ring;
        void Cap(int a, int b, int c)
        {
            surface.Add(start + At(a), start + At(c), start + At(b));
            surface.Add(end + At(a), end + At(b), end + At(c));
        }

        for (int k = 0; k < ring / 2; k++)
        {
            if (k > 0)
            {
                Cap(k, k + 1, ring - k);
            }

            if (k < (ring / 2) - 1)
            {
                Cap(k + 1, ring - k - 1, (ring - k) % ring);
            }
        }
    }

    private static void AddBranch(Surface surface, Vector4[] branch, Func<Vector4[], Vector4[]>? settle)
    {
        int steps = Math.Clamp((int)(PointLines.Length(branch) / 8), 4, 80);
        Vector4[] course = Curve.Through(branch, steps);
        Add(surface, WithRoundEnds(settle?.Invoke(course) ?? course));
    }

    /// <summary>Round ends make a branch grow out of its stem without an edge.</summary>
    private static Vector4[] WithRoundEnds(Vector4[] curve)
    {
        Vector4[] start = End(curve[0], curve[1]);
        Vector4[] end = End(curve[^1], curve[^2]);
        return [.. start.Reverse(), .. curve, .. end];
    }

    private static Vector4[] End(Vector4 last, Vector4 before)
    {
        Vector3 away = Vector3.Normalize(last.Place() - before.Place());
        return [.. new[] { 0.7f, 1.3f }.Select(angle =>
            new Vector4(last.Place() + (away * (last.W * MathF.Sin(angle))), last.W * MathF.Cos(angle)))];
    }
}
