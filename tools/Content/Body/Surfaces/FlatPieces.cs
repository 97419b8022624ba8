/*
 * Splits a surface into patches that can each be laid on a picture without overlap. Cut links
 * triangles across shared edges, gives each a facing direction, then walks them in order and grows
 * a piece from each one still unassigned. Growing spreads through neighbours of the same direction
 * and refuses triangles that would lie over the piece at another depth; those go back to -1 until
 * a later attempt takes them. Piece numbers are indexes into the returned array.
 */
using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Cuts a surface into pieces that lie flat, by the six directions that a triangle can face.</summary>
public static class FlatPieces
{
    private const int Smoothings = 3;
    private const float GridCell = 1;
    private const float SameDepth = 2;
    /// <summary>
    /// The order matters: a direction's number halved is the axis that Cover drops, so 4 and 5, up
    /// and down Z, both give axis 2.
    /// </summary>
    private static readonly Vector3[] ways = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ];

    /// <param name="surface">Stays as it is.</param>
    /// <param name="pieceOf">The number of each triangle's piece.</param>
    public static FlatPiece[] Cut(Surface surface, out int[] pieceOf)
    {
        int[][] neighbours = Neighbours(surface);
        int[] ways = Ways(surface, neighbours);
        int[] pieces = new int[ways.Length];
        Array.Fill(pieces, -1);
        var made = new List<FlatPiece>();
        for (int i = 0; i < pieces.Length; i++)
        {
            if (pieces[i] < 0)
            {
                // The first triangle of a piece finds nothing covered, so it is always taken;
                // pieces[i] is therefore settled when the loop moves on.
                made.Add(Grow(surface, neighbours, ways, pieces, i, made.Count));
            }
        }

        pieceOf = pieces;
        return [.. made];
    }

    /// <summary>The triangles on the other sides of each triangle's edges.</summary>
    private static int[][] Neighbours(Surface surface)
    {
        int count = surface.Triangles.Count / 3;
        var edges = new Dictionary<(int, int), int>(count * 2);
        var neighbours = new int[count][];
        for (int i = 0; i < count; i++)
        {
            neighbours[i] = [-1, -1, -1];
            for (int side = 0; side < 3; side++)
            {
                int a = surface.Triangles[(3 * i) + side];
                int b = surface.Triangles[(3 * i) + ((side + 1) % 3)];
                var edge = (Math.Min(a, b), Math.Max(a, b));
                // The first triangle at an edge leaves 3 * triangle + side, and the second takes
                // it out and links both ways: 7 means triangle 2, side 1. An edge met only once
                // keeps -1.
                if (edges.Remove(edge, out int other))
                {
                    neighbours[i][side] = other / 3;
                    neighbours[other / 3][other % 3] = i;
                }
                else
                {
                    edges[edge] = (3 * i) + side;
                }
            }
        }

        return neighbours;
    }

    /// <summary>The direction that each triangle faces most; single ones among others go with them.</summary>
    private static int[] Ways(Surface surface, int[][] neighbours)
    {
        Vector3[] normals = [.. neighbours.Select((_, i) => Normal(surface, i))];
        int[] own = [.. normals.Select(normal => Enumerable.Range(0, ways.Length).MaxBy(way => Vector3.Dot(normal, ways[way])))];
        for (int round = 0; round < Smoothings; round++)
        {
            // Votes read a copy from before the round, so the order of triangles doesn't sway the
            // result.
            int[] before = [.. own];
            for (int i = 0; i < own.Length; i++)
            {
                if (Array.TrueForAll(neighbours[i], other => other < 0 || before[other] == before[i]))
                {
                    continue; // as nearly all do
                }

                int[] around = [.. neighbours[i].Where(other => other >= 0).Select(other => before[other])];
                // Only neighbours vote: with own 0 and neighbours 4, 4, 0 the winner is 4. A tie
                // goes to the neighbour that comes first.
                int most = around.Append(before[i]).MaxBy(way => around.Count(other => other == way));
                // The winner must lie within about 75 degrees of the normal, or the triangle would
                // be seen nearly edge-on and shrink on the picture.
                own[i] = Vector3.Dot(normals[i], ways[most]) > 0.25f ? most : own[i];
            }
        }

        return own;
    }

    private static Vector3 Normal(Surface surface, int triangle)
    {
        (Vector3 a, Vector3 b, Vector3 c) = Corners(surface, triangle);
        return Surface.Direction(Vector3.Cross(b - a, c - a));
    }

    private static (Vector3 A, Vector3 B, Vector3 C) Corners(Surface surface, int triangle) => (
        surface.Points[surface.Triangles[3 * triangle]], surface.Points[surface.Triangles[(3 * triangle) + 1]],
        surface.Points[surface.Triangles[(3 * triangle) + 2]]);

    /// <summary>Takes the triangles around one as long as they face the same way and don't lie over each other.</summary>
    private static FlatPiece Grow(Surface surface, int[][] neighbours, int[] ownWays, int[] pieces, int first, int number)
    {
        int way = ownWays[first];
        var covered = new Dictionary<(int, int), float>();
        var taken = new List<int>();
        var waiting = new Queue<int>([first]);
        pieces[first] = number;
        while (waiting.TryDequeue(out int at))
        {
            if (!Cover(surface, at, way, covered))
            {
                // Free again: another neighbour in this piece may offer it once more, or else Cut
                // starts a piece from it.
                pieces[at] = -1;
                continue;
            }

            taken.Add(at);
            foreach (int next in neighbours[at])
            {
                if (next >= 0 && pieces[next] < 0 && ownWays[next] == way)
                {
                    // Marked on entering the queue, not on leaving it, so two neighbours can't
                    // queue it twice.
                    pieces[next] = number;
                    waiting.Enqueue(next);
                }
            }
        }

        return new FlatPiece(surface.Points, [.. taken.SelectMany(triangle => surface.Triangles.GetRange(3 * triangle, 3))], ways[way]);
    }

    /// <summary>False when another part of the piece already lies there.</summary>
    private static bool Cover(Surface surface, int triangle, int way, Dictionary<(int, int), float> covered)
    {
        int axis = way / 2;
        (Vector3 a, Vector3 b, Vector3 c) = Corners(surface, triangle);
        (Vector2 flatA, Vector2 flatB, Vector2 flatC) = (Flat(a), Flat(b), Flat(c));
        // Twice the signed area; the sign cancels in the shares below, so both windings work.
        float area = Cross(flatB - flatA, flatC - flatA);
        Vector2 low = Vector2.Min(flatA, Vector2.Min(flatB, flatC)) / GridCell;
        Vector2 high = Vector2.Max(flatA, Vector2.Max(flatB, flatC)) / GridCell;
        var own = new List<((int, int) Cell, float Depth)>();
        for (int y = (int)MathF.Ceiling(low.Y); y <= high.Y; y++)
        {
            for (int x = (int)MathF.Ceiling(low.X); x <= high.X; x++)
            {
                var at = new Vector2(x, y) * GridCell;
                float shareB = Cross(at - flatA, flatC - flatA) / area;
                float shareC = Cross(flatB - flatA, at - flatA) / area;
                // Skips grid points outside the triangle. One without area when seen from here can
                // divide to NaN, which passes the comparisons and needs the last test.
                if (shareB < 0 || shareC < 0 || shareB + shareC > 1 || !float.IsFinite(shareB + shareC))
                {
                    continue;
                }

                float depth = a[axis] + ((b[axis] - a[axis]) * shareB) + ((c[axis] - a[axis]) * shareC);
                // Depths within 2 mm count as the same sheet, as along a shared edge: 3 against
                // 4.5 passes, 3 against 6 refuses the triangle.
                if (covered.TryGetValue((x, y), out float there) && MathF.Abs(there - depth) > SameDepth)
                {
                    return false;
                }

                own.Add(((x, y), depth));
            }
        }

        // Written only once the whole triangle fits, so a refused one leaves no trace.
        own.ForEach(cell => covered[cell.Cell] = cell.Depth);
        return true;

        Vector2 Flat(Vector3 point) => axis switch { 0 => new(point.Y, point.Z), 1 => new(point.X, point.Z), _ => new(point.X, point.Y) };
    }

    private static float Cross(Vector2 a, Vector2 b) => (a.X * b.Y) - (a.Y * b.X);
}
