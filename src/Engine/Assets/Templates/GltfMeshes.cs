/*
 * Builds one Mesh from a glTF mesh by joining its pieces into common corner lists and one list of
 * triangles. For each piece, Read has AddCorners append the attributes, unless the pieces share
 * them, and ReadTriangles shift and check the indices. ReadBones cuts the bones of a corner down
 * to the four strongest. Every other list must match Positions in length; Joined empties one that
 * doesn't. Handedness turns the values as they are read.
 */
using System.Numerics;
using System.Text.Json;

namespace Kelto.Engine;

/// <summary>Reads surfaces. The pieces of a mesh become sub-meshes, in their order.</summary>
internal sealed class GltfMeshes(GlbFile file)
{
    private readonly GltfNumbers numbers = new(file);

    public Mesh Read(int index)
    {
        JsonElement from = file.Item("meshes", index);
        JsonElement[] pieces = [.. from.GetProperty("primitives").EnumerateArray()];
        // Pieces whose attributes have the same text use the same corners, which are then read
        // only once. A different order of members counts as different, which only stores the
        // corners again.
        bool isShared = pieces.Select(piece => piece.GetProperty("attributes").GetRawText()).Distinct().Count() == 1;
        var mesh = new Mesh { Name = from.Text("name") };
        var starts = new List<int>();
        var corners = new List<int[]>();
        foreach (JsonElement piece in pieces)
        {
            if (piece.Number("mode", 4) != 4)
            {
                throw new InvalidDataException($"mesh '{mesh.Name}' is not made of triangles");
            }

            // Indices count from the piece's own first corner. When 100 corners are already there,
            // index 5 of the next piece becomes 105; shared corners need no shift.
            int first = isShared ? 0 : mesh.Positions.Length;
            if (!isShared || corners.Count == 0)
            {
                AddCorners(mesh, piece.GetProperty("attributes"));
            }

            // Starts count entries of the triangle list, not triangles: pieces with 30 and 12
            // entries start at 0 and 30.
            starts.Add(corners.Sum(list => list.Length));
            corners.Add(ReadTriangles(piece, first, mesh.Positions.Length));
        }
        mesh.Triangles = corners.Count == 1 ? corners[0] : [.. corners.SelectMany(list => list)];
        mesh.SubMeshStarts = starts.Count == 1 ? [] : [.. starts];
        // One piece without normals empties the list for the whole mesh, and all are then worked
        // out anew. This has to follow the setting of Triangles, from which normals are
        // calculated.
        if (mesh.Normals.Length != mesh.Positions.Length)
        {
            mesh.RecalculateNormals();
        }

        return mesh;
    }

    /// <summary>Four numbers of bones for each corner.</summary>
    public static int[] BonesOf(GlbFile file, int accessor) => Flat(new GltfNumbers(file).Read<Vector4>(accessor));

    private int[] ReadTriangles(JsonElement piece, int first, int cornerCount)
    {
        // Without indices the corners are taken in their order. cornerCount includes earlier
        // pieces, so first is subtracted here and added again in the loop.
        int[] corners = piece.TryGetProperty("indices", out JsonElement indices)
            ? numbers.ReadWhole(indices.GetInt32())
            : [.. Enumerable.Range(0, cornerCount - first)];
        for (int i = 0; i < corners.Length; i++)
        {
            corners[i] += first;
            // As uint, a negative index becomes a huge number, so one comparison covers both ends.
            if ((uint)corners[i] >= (uint)cornerCount)
            {
                throw new InvalidDataException("a triangle asks for a corner that doesn't exist");
            }
        }

        // Goes with the turning of the positions in AddCorners; the two must stay in step.
        Handedness.TurnTriangles(corners);
        return corners;
    }

    private void AddCorners(Mesh mesh, JsonElement attributes)
    {
        // Taken before Positions grows, as Joined needs the count from before this piece as well
        // as the new one.
        int before = mesh.Positions.Length;
        mesh.Positions = [.. mesh.Positions, .. Read<Vector3>(attributes, "POSITION", Handedness.Turned)];
        // If a first piece of 100 corners had no normals, the known list has 0 entries against a
        // before of 100, so Joined keeps it empty whatever this piece brings.
        mesh.Normals = Joined(mesh.Normals, before, Read<Vector3>(attributes, "NORMAL", Handedness.Turned), mesh.Positions.Length);
        mesh.Uvs = Joined(mesh.Uvs, before, Read<Vector2>(attributes, "TEXCOORD_0", Handedness.TurnedUv), mesh.Positions.Length);
        mesh.SecondUvs = Joined(mesh.SecondUvs, before, Read<Vector2>(attributes, "TEXCOORD_1", Handedness.TurnedUv), mesh.Positions.Length);
        mesh.Tangents = Joined(mesh.Tangents, before, Read<Vector4>(attributes, "TANGENT", Handedness.TurnedTangent), mesh.Positions.Length);
        uint[] colours = attributes.TryGetProperty("COLOR_0", out JsonElement accessor) ? numbers.ReadColours(accessor.GetInt32()) : [];
        ReadBones(mesh, before, attributes);
        mesh.Colours = Joined(mesh.Colours, before, colours, mesh.Positions.Length);
    }

    private void ReadBones(Mesh mesh, int before, JsonElement attributes)
    {
        Vector4[] bones = Read<Vector4>(attributes, "JOINTS_0", static value => value);
        Vector4[] weights = Read<Vector4>(attributes, "WEIGHTS_0", static value => value);
        // Further sets are merged into the first until a number is missing, so JOINTS_3 is not
        // reached without JOINTS_2.
        for (int set = 1; attributes.TryGetProperty($"JOINTS_{set}", out _); set++)
        {
            KeepStrongest(bones, weights, Read<Vector4>(attributes, $"JOINTS_{set}", static value => value), Read<Vector4>(attributes, $"WEIGHTS_{set}", static value => value));
        }

        // Either list may be empty when the file names only bones or only weights.
        for (int i = 0; i < Math.Min(weights.Length, bones.Length); i++)
        {
            StrongestFirst(ref bones[i], ref weights[i]);
        }

        mesh.BoneWeights = Joined(mesh.BoneWeights, before, weights, mesh.Positions.Length);
        // Each corner has four bone numbers, so both counts are multiplied: 10 corners need 40
        // entries.
        mesh.BoneNumbers = Joined(mesh.BoneNumbers, before * 4, Flat(bones), mesh.Positions.Length * 4);
    }

    private static int[] Flat(Vector4[] bones) => [.. bones.SelectMany(four => new[] { (int)four.X, (int)four.Y, (int)four.Z, (int)four.W })];

    /// <summary>Files may name any number of bones for a corner; more than four make no difference that can be seen.</summary>
    private static void KeepStrongest(Vector4[] bones, Vector4[] weights, Vector4[] otherBones, Vector4[] otherWeights)
    {
        for (int i = 0; i < otherWeights.Length; i++)
        {
            for (int other = 0; other < 4; other++)
            {
                // Looked up again for each candidate, since the last one may have moved in. With
                // 0.4, 0.3, 0.2 and 0.1, a new 0.25 replaces 0.1; a following 0.15 then loses
                // against 0.2.
                int weakest = Enumerable.Range(0, 4).MinBy(at => weights[i][at]);
                if (otherWeights[i][other] > weights[i][weakest])
                {
                    (bones[i][weakest], weights[i][weakest]) = (otherBones[i][other], otherWeights[i][other]);
                }
            }
        }
    }

    private static void StrongestFirst(ref Vector4 bones, ref Vector4 weights)
    {
        // An insertion sort, largest first; each swap moves weight and bone together so that the
        // pairs stay intact.
        for (int i = 1; i < 4; i++)
        {
            for (int at = i; at > 0 && weights[at] > weights[at - 1]; at--)
            {
                (weights[at], weights[at - 1]) = (weights[at - 1], weights[at]);
                (bones[at], bones[at - 1]) = (bones[at - 1], bones[at]);
            }
        }

        float sum = weights.X + weights.Y + weights.Z + weights.W;
        // Dropped bones can leave a sum below 1, so the rest is scaled up: 0.4, 0.2, 0.2, 0
        // becomes 0.5, 0.25, 0.25, 0. A corner without any weight hangs wholly on its first bone,
        // which also avoids dividing by zero.
        weights = sum > 0 ? weights / sum : Vector4.UnitX;
    }

    private T[] Read<T>(JsonElement attributes, string name, Func<T, T> turn)
        where T : unmanaged
    {
        // A missing attribute gives an empty list, by which Joined knows that this piece doesn't
        // bring it.
        if (!attributes.TryGetProperty(name, out JsonElement accessor))
        {
            return [];
        }

        T[] values = numbers.Read<T>(accessor.GetInt32());
        Handedness.TurnAll<T>(values, turn);
        return values;
    }

    /// <summary>A list that only some pieces bring is left out.</summary>
    private static T[] Joined<T>(T[] known, int before, T[] added, int all) =>
        known.Length != before || before + added.Length != all ? [] : before == 0 ? added : [.. known, .. added];
}
