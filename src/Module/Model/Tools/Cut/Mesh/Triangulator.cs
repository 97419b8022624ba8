using System.Numerics;

namespace Kelto.Module;

/// <summary>
/// Fills flat outlines with triangles. Outlines run counter-clockwise about the plane's normal, holes the other way; each
/// hole is joined to the outline around it by a bridge, then ears are cut off until nothing is left.
/// </summary>
internal sealed class Triangulator
{
    private readonly (double X, double Y)[] points;
    private readonly List<int> result = [];

    public Triangulator(IReadOnlyList<Vector3> corners, Vector3 normal)
    {
        Vector3 side = MathF.Abs(normal.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX;
        var across = Vector3.Normalize(Vector3.Cross(side, normal));
        Vector3 up = Vector3.Cross(normal, across);
        points = [.. corners.Select(corner => ((double)Vector3.Dot(corner, across), (double)Vector3.Dot(corner, up)))];
    }

    /// <summary>Three point numbers a triangle, counter-clockwise about the normal.</summary>
    public List<int> Fill(List<int[]> loops)
    {
        (int[] Loop, double Area)[] measured = [.. loops.Select(loop => (loop, AreaOf(loop)))];
        (int[] Loop, double Area)[] outer = [.. measured.Where(loop => loop.Area > 0).OrderBy(loop => loop.Area)];
        var holes = new List<int[]>[outer.Length];
        for (int i = 0; i < outer.Length; i++)
        {
            holes[i] = [];
        }

        foreach ((int[] hole, double area) in measured.Where(loop => loop.Area < 0))
        {
            int around = Array.FindIndex(outer, loop => loop.Area > -area && IsInside(hole, loop.Loop));
            if (around >= 0)
            {
                holes[around].Add(hole);
            }
        }

        for (int i = 0; i < outer.Length; i++)
        {
            new EarCutter(points, result).Fill(outer[i].Loop, holes[i]);
        }

        return result;
    }

    private double AreaOf(int[] loop)
    {
        double sum = 0;
        (double X, double Y) before = points[loop[^1]];
        foreach (int corner in loop)
        {
            (double X, double Y) at = points[corner];
            sum += (before.X * at.Y) - (at.X * before.Y);
            before = at;
        }

        return sum / 2;
    }

    /// <summary>Outlines may touch in a point, so one that they don't share decides.</summary>
    private bool IsInside(int[] hole, int[] loop)
    {
        int probe = hole[Math.Max(0, Array.FindIndex(hole, corner => !loop.Contains(corner)))];
        (double x, double y) = points[probe];
        bool isInside = false;
        (double X, double Y) before = points[loop[^1]];
        foreach (int corner in loop)
        {
            (double X, double Y) at = points[corner];
            if (at.Y > y != before.Y > y && x < ((before.X - at.X) * (y - at.Y) / (before.Y - at.Y)) + at.X)
            {
                isInside = !isInside;
            }

            before = at;
        }

        return isInside;
    }
}
