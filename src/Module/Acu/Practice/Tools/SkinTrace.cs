using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The line in which a plane meets the skin, as a thin ribbon on it.</summary>
internal static class SkinTrace
{
    private const float HalfWidth = 0.0017f;
    private const float Lift = 0.0012f;

    /// <summary>The ribbon's pieces overlap a little, so that it has no gaps where it bends.</summary>
    private const float Overlap = 0.0004f;

    /// <param name="plane">A thin sheet.</param>
    /// <param name="skin">What it may meet.</param>
    /// <param name="node">Whose space the ribbon is made for.</param>
    public static Mesh Make(MeshRenderer plane, IEnumerable<MeshRenderer> skin, Place node)
    {
        Box sheet = plane.Mesh!.Bounds;
        int axis = Enumerable.Range(0, 3).MinBy(i => sheet.Size[i] * plane.Place.Scale[i]);
        var corners = new List<Vector3>();
        foreach (MeshRenderer part in skin)
        {
            Matrix4x4 toSheet = part.Place.ToWorldMatrix * plane.Place.ToLocalMatrix;
            if (part.Mesh is { } mesh && mesh.Bounds.Transformed(toSheet).Overlaps(sheet))
            {
                Cut(mesh, toSheet, sheet, axis, corners);
            }
        }

        Matrix4x4 toNode = plane.Place.ToWorldMatrix * node.ToLocalMatrix;
        return new Mesh
        {
            Name = "SkinTrace",
            Positions = [.. corners.Select(corner => Vector3.Transform(corner, toNode))],
            Normals = new Vector3[corners.Count],
            Triangles = [.. Enumerable.Range(0, corners.Count / 4).SelectMany(i => new[] { 0, 1, 2, 2, 1, 3 }.Select(corner => (4 * i) + corner))],
        };
    }

    /// <summary>Adds four corners for each triangle that the sheet goes through.</summary>
    private static void Cut(Mesh mesh, Matrix4x4 toSheet, Box sheet, int axis, List<Vector3> corners)
    {
        // Few triangles are met: for all others their distance from the sheet is enough.
        var across = new Vector3(toSheet[0, axis], toSheet[1, axis], toSheet[2, axis]);
        float[] heights = Array.ConvertAll(mesh.Positions, point => Vector3.Dot(point, across) + toSheet[3, axis]);
        int[] triangles = mesh.Triangles;
        for (int i = 0; i < triangles.Length; i += 3)
        {
            bool isUpA = heights[triangles[i]] > 0;
            bool isUpB = heights[triangles[i + 1]] > 0;
            bool isUpC = heights[triangles[i + 2]] > 0;
            if (isUpA == isUpB && isUpB == isUpC)
            {
                continue;
            }

            Vector3 Corner(int number) => Vector3.Transform(mesh.Positions[triangles[i + number]], toSheet);
            (Vector3 a, Vector3 b, Vector3 c) = (Corner(0), Corner(1), Corner(2));

            // The corner that lies alone on its side comes first.
            (Vector3 alone, Vector3 one, Vector3 other) = isUpA == isUpB ? (c, a, b) : isUpA == isUpC ? (b, c, a) : (a, b, c);
            Vector3 from = Meet(alone, one, axis);
            Vector3 to = Meet(alone, other, axis);
            if (from != to && sheet.Contains((from + to) / 2))
            {
                Vector3 up = Vector3.Normalize(Vector3.Cross(one - alone, other - alone));
                Vector3 along = Vector3.Normalize(to - from);
                Vector3 side = Vector3.Cross(along, up) * HalfWidth;
                (from, to) = (from + (up * Lift) - (along * Overlap), to + (up * Lift) + (along * Overlap));
                corners.AddRange([from - side, from + side, to - side, to + side]);
            }
        }
    }

    private static Vector3 Meet(Vector3 from, Vector3 to, int axis) => Vector3.Lerp(from, to, from[axis] / (from[axis] - to[axis]));
}
