/*
 * Takes the distance to a plate as the least distance to its thick triangles. Lines are first
 * resampled into a grid, whose cells are then split into triangles; a ready grid skips the first
 * step. Near keeps only the triangles that can matter in a ball, nearest first, so that At soon
 * has a small minimum and can pass over the rest.
 */
using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>A bent plate between curves, as thick as its points say.</summary>
public sealed class Sheet : Shape
{
    private readonly ThickTriangle[] triangles;

    public Sheet(Vector4[][] lines)
        : this(Grid(lines))
    {
    }

    public Sheet(Vector4[,] grid)
    {
        triangles = [.. Triangles(grid)];
        (Vector3 low, Vector3 high) = Bounds.Of(grid.Cast<Vector4>());
        Centre = (low + high) / 2;
        Reach = (high - low).Length() / 2;
    }

    /// <summary>
    /// Centre and Reach stay those of the whole sheet, though fewer triangles are left.
    /// </summary>
    private Sheet(Sheet whole, ThickTriangle[] triangles)
    {
        this.triangles = triangles;
        Centre = whole.Centre;
        Reach = whole.Reach;
    }

    public override float At(Vector3 point)
    {
        float least = float.MaxValue;
        foreach (ThickTriangle triangle in triangles)
        {
            if (triangle.MayBeNearer(point, least))
            {
                least = MathF.Min(least, triangle.At(point));
            }
        }

        return least;
    }

    public override Shape Near(Vector3 point, float radius, float most)
    {
        if (triangles.Length == 1)
        {
            return this;
        }

        // Within the ball one triangle may come closer by about the radius while the nearest
        // recedes as much, hence twice the radius and some spare: distance 3 and radius 5 give 14.
        float farthest = At(point) + (2.2f * radius);
        return new Sheet(this, NearPieces.Pick(triangles, triangle =>
            triangle.MayBeNearer(point, farthest) && triangle.At(point) is var distance && distance <= farthest ? distance : NearPieces.Never));
    }

    private static Vector4[,] Grid(Vector4[][] lines)
    {
        int middle = lines[0].Length / 2;
        float width = lines.Zip(lines.Skip(1), (a, b) => Vector3.Distance(
            a[Math.Min(middle, a.Length - 1)].Place(), b[Math.Min(middle, b.Length - 1)].Place())).Sum();
        int along = Math.Clamp((int)(lines.Max(PointLines.Length) / 5), 2, 40);
        int across = Math.Clamp((int)(width / 5), lines.Length == 2 ? 1 : lines.Length, 24);
        return Curve.Sheet(lines, along, across);
    }

    private static IEnumerable<ThickTriangle> Triangles(Vector4[,] grid)
    {
        (int along, int across) = (grid.GetLength(0) - 1, grid.GetLength(1) - 1);
        for (int i = 0; i < along; i++)
        {
            if (across == 0)
            {
                // A grid one point wide has no cells, so a triangle with a repeated corner makes a
                // thick line.
                yield return new ThickTriangle(grid[i, 0], grid[i + 1, 0], grid[i + 1, 0]);
            }

            for (int j = 0; j < across; j++)
            {
                yield return new ThickTriangle(grid[i, j], grid[i + 1, j], grid[i + 1, j + 1]);
                yield return new ThickTriangle(grid[i, j], grid[i + 1, j + 1], grid[i, j + 1]);
            }
        }
    }
}
