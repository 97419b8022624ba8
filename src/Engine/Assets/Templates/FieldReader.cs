/*
 * Turns the JSON of a component or record into the fields of a TemplateComponent. Read chooses by
 * the kind of JSON value and calls itself for lists; an object goes to ReadKind, which looks up
 * nodes, meshes and the like by number. The results are only loosely typed, numbers as double and
 * vectors as Vector4, and FieldValue fits them to a property later.
 */
using System.Numerics;
using System.Text.Json;

namespace Kelto.Engine;

/// <summary>
/// Reads the fields of components. A field is a number, a text, a switch, a list, or an object with one member that
/// tells what it is: "vector", "colour", "node", "component", "material", "texture", "mesh", "motion", "sound" (a file beside the template) or "record".
/// </summary>
internal sealed class FieldReader(
    GlbFile file, TemplateNode[] nodes, GltfMaterials materials, Mesh[] meshes, Lazy<MotionClip>[] motions)
{
    public void Fill(TemplateComponent component, JsonElement from)
    {
        // A component without "off" is on, which matches FieldWriter: it writes the member only
        // for those that are off.
        component.IsOn = !from.TryGetProperty("off", out JsonElement off) || !off.GetBoolean();
        if (from.TryGetProperty("fields", out JsonElement fields))
        {
            foreach (JsonProperty field in fields.EnumerateObject())
            {
                component.Fields[field.Name] = Read(field.Value);
            }
        }
    }

    private object? Read(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Number => value.GetDouble(),
        JsonValueKind.String => value.GetString(),
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        JsonValueKind.Array => value.EnumerateArray().Select(Read).ToList(),
        JsonValueKind.Object => ReadKind(value.EnumerateObject().First()),
        _ => null,
    };

    /// <summary>
    /// Only the object's first member is looked at. A "component" is a pair of node and place, so
    /// [3, 1] is the second component of node 3; the nodes must therefore have their components
    /// listed before fields are read. A motion is decoded when its Value is first asked for.
    /// </summary>
    private object ReadKind(JsonProperty what) => what.Name switch
    {
        "vector" => ReadVector([.. what.Value.EnumerateArray().Select(part => part.GetSingle())]),
        "colour" => Colour.Parse(what.Value.GetString()!),
        "node" => nodes[what.Value.GetInt32()],
        "component" => nodes[what.Value[0].GetInt32()].Components[what.Value[1].GetInt32()],
        "material" => materials.Read(what.Value.GetInt32()),
        "texture" => materials.ReadTexture(what.Value.GetInt32()),
        "mesh" => meshes[what.Value.GetInt32()],
        "motion" => motions[what.Value.GetInt32()].Value,
        "sound" => ReadSound(what.Value.GetString()!),
        "record" => ReadRecord(what.Value),
        _ => throw new InvalidDataException($"a field of the unknown kind '{what.Name}'"),
    };

    private SoundClip ReadSound(string name) =>
        SoundClip.Read(file.SideFile(name).ToArray(), Path.GetFileNameWithoutExtension(name));

    /// <summary>
    /// A record has the form of a component, so Fill serves both and records can hold further
    /// records.
    /// </summary>
    private TemplateComponent ReadRecord(JsonElement from)
    {
        var record = new TemplateComponent(from.Text("key"));
        Fill(record, from);
        return record;
    }

    /// <summary>
    /// Missing parts become 0 and those after the fourth are ignored: [1, 2] gives (1, 2, 0, 0).
    /// </summary>
    private static Vector4 ReadVector(float[] parts) => new(
        parts.ElementAtOrDefault(0), parts.ElementAtOrDefault(1), parts.ElementAtOrDefault(2), parts.ElementAtOrDefault(3));
}
