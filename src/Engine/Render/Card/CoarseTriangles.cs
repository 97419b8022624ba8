/*
 * Builds simpler triangle lists for a mesh by snapping its corners to a grid and dropping
 * triangles that collapse. Make checks that the mesh qualifies, then calls Merge with growing
 * cells, each time on the last list it kept. The lists index the mesh's own Positions, so no new
 * corners are needed. They run from fine to coarse, which DrawnPart.Piece relies on when it stops
 * at the first level that is too coarse.
 */
using System.Numerics;

namespace Kelto.Engine;

/// <summary>The same surface with fewer triangles: corners that lie in one cell of a grid become one.</summary>
public sealed record CoarseTriangles(float Cell, int[] Corners)
{
    private const int FewestTriangles = 200;
    private const int Levels = 4;

    /// <summary>
    /// Ever coarser forms of a mesh. Open surfaces get none, since their borders would part from their neighbours'.
    /// </summary>
    public static CoarseTriangles[] Make(Mesh mesh)
    {
        if (mesh.Triangles.Length < FewestTriangles * 3 || mesh.SubMeshCount > 1 || !IsClosed(mesh))
        {
            return [];
        }

        var levels = new List<CoarseTriangles>();
        float cell = 1.1f * EdgeLength(mesh);
        int[] finer = mesh.Triangles;
        // The cell also grows after a level that was not kept: with edges 1 long the cells are
        // 1.1, 1.76, 2.816 and 4.5056.
        for (int i = 0; i < Levels; i++, cell *= 1.6f)
        {
            int[] corners = Merge(mesh, finer, cell);
            // A level must drop more than a quarter of the list before it: after 600 entries, only
            // one below 450 is kept.
            if (corners.Length < finer.Length * 3 / 4)
            {
                levels.Add(new CoarseTriangles(cell, corners));
                finer = corners;
            }
        }

        return [.. levels];
    }

    private static float EdgeLength(Mesh mesh)
    {
        double sum = 0;
        int count = 0;
        // Samples the first edge of every third triangle. Make has ruled out an empty list, so
        // count cannot be zero.
        for (int i = 0; i + 1 < mesh.Triangles.Length; i += 9)
        {
            sum += Vector3.Distance(mesh.Positions[mesh.Triangles[i]], mesh.Positions[mesh.Triangles[i + 1]]);
            count++;
        }

        return (float)(sum / count);
    }

    /// <summary>On a closed surface every edge is walked once in each direction, so signed marks of all edges cancel out.</summary>
    private static bool IsClosed(Mesh mesh)
    {
        long sum = 0;
        for (int i = 0; i < mesh.Triangles.Length; i += 3)
        {
            // Marks come from positions, not indices, so corners doubled at a seam count as one.
            uint a = Mark(mesh.Positions[mesh.Triangles[i]]);
            uint b = Mark(mesh.Positions[mesh.Triangles[i + 1]]);
            uint c = Mark(mesh.Positions[mesh.Triangles[i + 2]]);
            sum += Edge(a, b) + Edge(b, c) + Edge(c, a);
        }

        return sum == 0;
    }

    private static uint Mark(Vector3 point) => (uint)HashOf(
        BitConverter.SingleToInt32Bits(point.X), BitConverter.SingleToInt32Bits(point.Y), BitConverter.SingleToInt32Bits(point.Z));

    private static long Edge(uint from, uint to)
    {
        uint mark = (uint)HashOf((int)Math.Min(from, to), (int)Math.Max(from, to), 7);
        // With mark m, the edge from 3 to 8 adds m and the one from 8 to 3 takes it away.
        return from < to ? mark : from > to ? -(long)mark : 0;
    }

    private static int HashOf(int x, int y, int z) => unchecked((((x * 73856093) ^ (y * 19349663)) * 31) ^ (z * 83492791));

    private static int[] Merge(Mesh mesh, int[] triangles, float cell)
    {
        var first = new Dictionary<(int, int, int), int>(mesh.Positions.Length / 2);
        int[] stands = new int[mesh.Positions.Length];
        for (int i = 0; i < stands.Length; i++)
        {
            Vector3 at = mesh.Positions[i] / cell;
            // Floor rather than a plain cast, which would put -0.5 and 0.5 into one cell.
            var key = ((int)MathF.Floor(at.X), (int)MathF.Floor(at.Y), (int)MathF.Floor(at.Z));
            stands[i] = first.TryAdd(key, i) ? i : first[key];
        }

        int[] merged = new int[triangles.Length];
        int count = 0;
        for (int i = 0; i < triangles.Length; i += 3)
        {
            (int a, int b, int c) = (stands[triangles[i]], stands[triangles[i + 1]], stands[triangles[i + 2]]);
            if (a != b && b != c && c != a)
            {
                (merged[count], merged[count + 1], merged[count + 2]) = (a, b, c);
                count += 3;
            }
        }

        return merged[..count];
    }
}
