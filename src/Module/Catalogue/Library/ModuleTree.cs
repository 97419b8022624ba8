using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Turns what the server says of a module into tabs, each with its items.</summary>
internal static class ModuleTree
{
    private const int Deepest = 3;

    /// <summary>The items of a flat list by their tab, in the order in which the tabs are first met.</summary>
    public static OrderedDictionary<string, List<JsonObject>> ReadList(JsonArray items)
    {
        OrderedDictionary<string, List<JsonObject>> tabs = [];
        foreach (JsonObject item in items.OfType<JsonObject>().Where(item => item.TextOf("fy_name").Length > 0))
        {
            Add(tabs, item.TextOf("fy_name"), [item]);
        }

        return tabs;
    }

    /// <summary>
    /// A module of three levels has a tab for each of its parts, one of two levels is a single list: then there are no
    /// tabs. Parts before the first one with three levels are left out.
    /// </summary>
    public static OrderedDictionary<string, List<JsonObject>> ReadTree(JsonArray tree, out bool hasTabs)
    {
        OrderedDictionary<string, List<JsonObject>> tabs = [];
        int layers = 0;
        foreach (JsonNode part in tree.OfType<JsonNode>().Where(part => part.TextOf("amChName").Length > 0))
        {
            JsonObject[] leaves = [.. Leaves(part, [part.TextOf("amChName")])];
            layers = leaves.Select(leaf => leaf.NumberOf("layer")).Append(layers).Max();
            if (layers == Deepest)
            {
                Add(tabs, part.TextOf("amChName"), leaves);
            }
        }

        hasTabs = layers == Deepest;
        if (layers == Deepest - 1)
        {
            Add(tabs, "newTree", tree.OfType<JsonNode>().SelectMany(part => Leaves(part, ["", part.TextOf("amChName")])));
        }

        return tabs;
    }

    /// <summary>A leaf deeper than the third level bears the name of its ancestor there.</summary>
    private static IEnumerable<JsonObject> Leaves(JsonNode node, string[] path)
    {
        if (node.In("children") is JsonArray children)
        {
            return children.OfType<JsonNode>().SelectMany(child => Leaves(child, [.. path, child.TextOf("amChName")]));
        }

        var leaf = new JsonObject
        {
            ["fy_name"] = path[0],
            ["layer"] = Math.Min(path.Length, Deepest),
            ["icon_url"] = node.TextOf("iconUrl"),
            ["video_url"] = node.TextOf("videoUrl"),
            ["app_id"] = node.TextOf("amNo"),
        };
        (leaf["type_name"], leaf["model_name"]) = (path.ElementAtOrDefault(1), path.ElementAtOrDefault(2));
        return [leaf];
    }

    private static void Add(OrderedDictionary<string, List<JsonObject>> tabs, string name, IEnumerable<JsonObject> items)
    {
        if (!tabs.TryGetValue(name, out List<JsonObject>? known))
        {
            tabs.Add(name, known = []);
        }

        known.AddRange(items);
    }
}
