/*
 * Checks the coarser levels that CoarseTriangles makes of a mesh, using a ball that is either
 * closed or lacks one triangle. A closed ball must give at least two levels, an open one fewer.
 */
using System.Numerics;

namespace Kelto.Engine.Tests;

public sealed class CoarseTrianglesTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ClosedSurfacesGetEverCoarserForms(bool isClosed)
    {
        Mesh ball = Ball(24);
        if (!isClosed)
        {
            // Dropping the first three indices removes one triangle and leaves a hole.
            ball.Triangles = ball.Triangles[3..];
        }

        int[] counts = [.. CoarseTriangles.Make(ball).Select(level => level.Corners.Length)];
        Assert.Equal(isClosed, counts.Length >= 2);
        Assert.Equal(counts.OrderDescending(), counts);
        // Ball(24) has 6 * 24 * 24 * 2 = 6912 triangles, or 20736 indices, so no level may have
        // more than 15552. The lower bound, 12, is four triangles, the fewest that close a solid.
        Assert.All(counts, count => Assert.InRange(count, 12, ball.Triangles.Length * 3 / 4));
    }

    /// <summary>A cube of cells blown up to a ball, with doubled corners along its edges.</summary>
    private static Mesh Ball(int cells)
    {
        var points = new List<Vector3>();
        var triangles = new List<int>();
        foreach (Quaternion side in new[] { (0, 0), (0, 90), (0, 180), (0, 270), (90, 0), (-90, 0) }
            .Select(turn => Angles.FromEuler(turn.Item1, turn.Item2, 0)))
        {
            int first = points.Count;
            for (int i = 0; i <= cells; i++)
            {
                for (int j = 0; j <= cells; j++)
                {
                    Vector3 point = Vector3.Normalize(Vector3.Transform(new Vector3((2f * i / cells) - 1, (2f * j / cells) - 1, 1), side));
                    // Rounding makes corners that two sides share exactly equal despite their
                    // different turns, and adding 0 turns -0 into 0.
                    points.Add(new Vector3(MathF.Round(point.X, 4) + 0f, MathF.Round(point.Y, 4) + 0f, MathF.Round(point.Z, 4) + 0f));
                    if (i < cells && j < cells)
                    {
                        // A row holds cells + 1 points, so a + cells + 1 is the same column one
                        // row on.
                        int a = first + (i * (cells + 1)) + j;
                        triangles.AddRange([a, a + cells + 1, a + 1, a + 1, a + cells + 1, a + cells + 2]);
                    }
                }
            }
        }

        return new Mesh { Positions = [.. points], Triangles = [.. triangles] };
    }
}
