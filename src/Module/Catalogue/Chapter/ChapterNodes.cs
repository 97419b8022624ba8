using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Turns entries that bring their items along into groups and items like those that the server gives.</summary>
internal static class ChapterNodes
{
    private static readonly (string Name, string Id)[] films = [("原理讲解", "2"), ("神经传导", "3")];

    /// <summary>The items inside the groups; the groups become plain ones.</summary>
    public static JsonArray TakeOutItems(JsonObject node)
    {
        var items = new JsonArray();
        foreach (JsonObject group in node.ListOf("children").OfType<JsonObject>())
        {
            foreach (JsonObject entry in group.ListOf("children").OfType<JsonObject>())
            {
                JsonObject item = entry.DeepClone().AsObject();
                (item["cate_id"], item["first_icon_url"], item["struct_name"]) =
                    (entry.TextOf("parent_id"), entry.TextOf("icon"), entry.TextOf("fy_name"));
                (item["app_id"], item["app_id_new"]) = (entry.TextOf("appId"), entry.TextOf("appId"));
                items.Add(item);
            }

            group["children"] = null;
        }

        return items;
    }

    /// <summary>A column of films becomes a chapter with a group for each kind.</summary>
    public static JsonArray ReadFilms(JsonObject node)
    {
        var items = new JsonArray();
        var groups = new JsonArray();
        foreach ((string name, string id) in films)
        {
            groups.Add(new JsonObject { ["cate_id"] = id, ["parent_id"] = "1", ["fy_name"] = name, ["children"] = new JsonArray() });
            foreach (JsonNode? film in node.ListOf(name))
            {
                items.Add(new JsonObject
                {
                    ["app_type"] = film.TextOf("app_type"), ["cate_id"] = id, ["app_id_new"] = "",
                    ["first_icon_url"] = film.TextOf("icon_url"), ["struct_name"] = film.TextOf("model_name"),
                    ["video_url"] = film.TextOf("video_url"),
                });
            }
        }

        (node["cate_id"], node["parent_id"], node["fy_name"], node["children"]) = ("1", "0", "解剖难点专栏", groups);
        return items;
    }
}
