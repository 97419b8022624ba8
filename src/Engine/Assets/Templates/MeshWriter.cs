/*
 * Turns an engine mesh into a glTF mesh with one primitive for each sub-mesh. Write lets
 * WriteCorners store the corner lists once, then gives each primitive the same accessor numbers
 * and a triangle list of its own. Whatever depends on the frame or colour space is converted on
 * copies, so the mesh stays usable by the engine.
 */
using System.Numerics;
using System.Text.Json.Nodes;

namespace Kelto.Engine;

internal static class MeshWriter
{
    /// <summary>One piece a sub-mesh; they share their corners.</summary>
    public static JsonObject Write(Mesh mesh, int?[] materials, NumberStore numbers)
    {
        JsonObject corners = WriteCorners(mesh, numbers);
        var pieces = new JsonArray();
        for (int i = 0; i < mesh.SubMeshCount; i++)
        {
            (int start, int count) = mesh.SubMesh(i);
            // A range of an array is a new array, so turning the triangles below doesn't touch the
            // mesh.
            int[] triangles = mesh.Triangles[start..(start + count)];
            Handedness.TurnTriangles(triangles);
            // A JSON node can have only one parent, so each piece needs its own clone of the
            // attributes; the numbers in it still point to the same lists.
            var piece = new JsonObject
            {
                ["attributes"] = corners.DeepClone(),
                ["indices"] = numbers.AddTriangles(triangles, mesh.Positions.Length),
            };
            // The list may be shorter than the sub-meshes or hold nulls; such a piece is written
            // without a material.
            if (i < materials.Length && materials[i] is { } material)
            {
                piece["material"] = material;
            }

            pieces.Add(piece);
        }

        return new JsonObject { ["name"] = mesh.Name, ["primitives"] = pieces };
    }

    /// <summary>
    /// Positions are written in any case; the other lists only when the mesh has them, as an empty
    /// array means that it lacks them.
    /// </summary>
    private static JsonObject WriteCorners(Mesh mesh, NumberStore numbers)
    {
        var corners = new JsonObject { ["POSITION"] = numbers.AddPositions(Turned(mesh.Positions, Handedness.Turned)) };
        Add("NORMAL", "VEC3", Turned(mesh.Normals, Handedness.Turned));
        AddPlaces("TEXCOORD_0", mesh.Uvs);
        AddPlaces("TEXCOORD_1", mesh.SecondUvs);
        Add("TANGENT", "VEC4", Turned(mesh.Tangents, Handedness.TurnedTangent));
        if (mesh.BoneNumbers.Length > 0)
        {
            corners["JOINTS_0"] = numbers.AddBones(mesh.BoneNumbers);
            corners["WEIGHTS_0"] = numbers.AddWeights(mesh.BoneWeights);
        }

        if (mesh.Colours.Length > 0)
        {
            // The opposite of the step to screen colours in GltfNumbers.ReadColours.
            corners["COLOR_0"] = numbers.AddColours(Turned(mesh.Colours, ColourSpace.ToLight));
        }

        return corners;

        void AddPlaces(string name, Vector2[] places)
        {
            if (places.Length > 0)
            {
                corners[name] = numbers.AddPlaces(Turned(places, Handedness.TurnedUv));
            }
        }

        void Add<T>(string name, string kind, T[] values)
            where T : unmanaged
        {
            if (values.Length > 0)
            {
                corners[name] = numbers.Add(values, kind);
            }
        }
    }

    /// <summary>
    /// TurnAll works in place, hence the copy first.
    /// </summary>
    private static T[] Turned<T>(T[] values, Func<T, T> turn)
    {
        T[] turned = [.. values];
        Handedness.TurnAll(turned.AsSpan(), turn);
        return turned;
    }
}
