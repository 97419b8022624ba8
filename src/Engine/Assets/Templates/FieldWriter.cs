/*
 * Turns a component's fields into the JSON that FieldReader takes back. Nodes become numbers and
 * components a pair of node and place, while materials and textures get their numbers from the
 * MaterialWriter. Motions are numbered by their place in the shared motions list, which grows
 * during writing, so it is complete only after the last field is written.
 */
using System.Collections;
using System.Numerics;
using System.Text.Json.Nodes;

namespace Kelto.Engine;

/// <summary>Writes the fields of components in the form that <see cref="FieldReader"/> knows.</summary>
internal sealed class FieldWriter(Dictionary<TemplateNode, int> nodes, MaterialWriter materials, List<MotionClip> motions)
{
    /// <summary>
    /// Built once from the nodes given, so their components must be listed by then. A component
    /// that isn't found here is written as a record, with its whole content.
    /// </summary>
    private readonly Dictionary<TemplateComponent, JsonArray> places = nodes.Keys
        .SelectMany(node => node.Components.Select((component, i) => (component, place: new JsonArray(nodes[node], i))))
        .ToDictionary(pair => pair.component, pair => pair.place);

    public JsonObject Write(TemplateComponent component)
    {
        var json = new JsonObject();
        if (component.Key.Length > 0)
        {
            json["key"] = component.Key;
        }

        // Only what differs from the reader's defaults is written: no "off" for a component that
        // is on, and no "fields" when there are none.
        if (!component.IsOn)
        {
            json["off"] = true;
        }

        if (component.Fields.Count > 0)
        {
            json["fields"] = new JsonObject(component.Fields.Select(field => KeyValuePair.Create(field.Key, Write(field.Value))));
        }

        return json;
    }

    /// <summary>
    /// The order of the cases matters. A string is also a sequence and a bool is also convertible,
    /// so both come before those general cases, and a component with a place comes before a record.
    /// The place is cloned because a JSON node can have only one parent. An enum is written as its
    /// number, which FieldValue turns back.
    /// </summary>
    private JsonNode? Write(object? value) => value switch
    {
        null => null,
        string text => text,
        bool flag => flag,
        Colour colour => new JsonObject { ["colour"] = colour.ToString() },
        Vector3 vector => new JsonObject { ["vector"] = new JsonArray(vector.X, vector.Y, vector.Z) },
        Vector4 vector => new JsonObject { ["vector"] = new JsonArray(vector.X, vector.Y, vector.Z, vector.W) },
        TemplateNode node => new JsonObject { ["node"] = nodes[node] },
        TemplateComponent other when places.TryGetValue(other, out JsonArray? place) => new JsonObject { ["component"] = place.DeepClone() },
        TemplateComponent record => new JsonObject { ["record"] = Write(record) },
        Material material => new JsonObject { ["material"] = materials.Number(material) },
        Texture texture => new JsonObject { ["texture"] = materials.Number(texture) },
        MotionClip motion => new JsonObject { ["motion"] = NumberOf(motion) },
        SoundFile sound => new JsonObject { ["sound"] = sound.Name },
        IEnumerable list => new JsonArray([.. list.Cast<object?>().Select(Write)]),
        IConvertible number => number.ToDouble(System.Globalization.CultureInfo.InvariantCulture),
        _ => throw new InvalidDataException($"a template can't hold {value.GetType().Name}"),
    };

    /// <summary>
    /// A motion used by several fields is added once and keeps its first number.
    /// </summary>
    private int NumberOf(MotionClip motion)
    {
        if (!motions.Contains(motion))
        {
            motions.Add(motion);
        }

        return motions.IndexOf(motion);
    }
}
