/*
 * Copies the fields of one JSON result into typed properties, so that later code need not touch
 * the JSON. The constructor with a node reads each value by its key through PlainOf, or NumberOf
 * for the id, and keeps no reference to the node.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>The part of an online result that names a module.</summary>
public sealed class ModuleResItem
{
    /// <summary>
    /// Leaves the texts empty and the id 0, for callers that fill the properties themselves.
    /// </summary>
    public ModuleResItem()
    {
    }

    public ModuleResItem(JsonNode? item)
    {
        subscript = item.PlainOf("subscript");
        module_type = item.PlainOf("module_type");
        app_versionbs = item.PlainOf("app_versionbs");
        app_versions = item.PlainOf("app_versions");
        label = item.PlainOf("label");
        type = item.PlainOf("type");
        search_type = item.PlainOf("search_type");
        keyword_list = item.PlainOf("keyword_list");
        timestamp = item.PlainOf("@timestamp");
        model_name = item.PlainOf("model_name");
        sceneType = item.PlainOf("sceneType");
        version = item.PlainOf("@version");
        tip = item.PlainOf("tip");
        // The only value read as a number; the others are kept as text, versions and timestamp
        // included.
        id = item.NumberOf("id");
        model_icon = item.PlainOf("model_icon");
        parent_model_name = item.PlainOf("parent_model_name");
    }

    public string subscript { get; set; } = "";

    public string module_type { get; set; } = "";

    public string app_versionbs { get; set; } = "";

    public string app_versions { get; set; } = "";

    public string label { get; set; } = "";

    public string type { get; set; } = "";

    public string search_type { get; set; } = "";

    public string keyword_list { get; set; } = "";

    public string timestamp { get; set; } = "";

    public string model_name { get; set; } = "";

    public string sceneType { get; set; } = "";

    public string version { get; set; } = "";

    public string tip { get; set; } = "";

    public int id { get; set; }

    public string model_icon { get; set; } = "";

    public string parent_model_name { get; set; } = "";
}
