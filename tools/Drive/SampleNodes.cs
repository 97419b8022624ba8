using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Drive;

/// <summary>The catalogue's entries in the sample server's records, with which homes open their pages.</summary>
internal static class SampleNodes
{
    private static readonly string[] names = ["fy_name", "modelName"];

    /// <summary>A name that no record bears gets an entry of its own.</summary>
    public static JsonNode Find(string name) =>
        Directory.EnumerateFiles(World.Current.Folders.InPackage("server/data"), "*.json").Order()
            .SelectMany(file => Entries(JsonNode.Parse(File.ReadAllText(file))))
            .FirstOrDefault(entry => names.Any(key => entry[key] is JsonValue value && value.ToString() == name))?.DeepClone()
        ?? new JsonObject { ["fy_name"] = name, ["modelName"] = name };

    private static IEnumerable<JsonObject> Entries(JsonNode? node) => node switch
    {
        JsonObject entry => entry.Select(pair => pair.Value).SelectMany(Entries).Prepend(entry),
        JsonArray list => list.SelectMany(Entries),
        _ => [],
    };
}
