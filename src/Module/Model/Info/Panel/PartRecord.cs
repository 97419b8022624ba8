using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Reads the record that a view keeps of a part: its names and what it is.</summary>
internal static class PartRecord
{
    public static bool IsMuscle(this JsonObject record) => record["IsMuscle"]?.GetValue<bool>() ?? false;

    /// <summary>The part under whose name the information is kept; usually the part itself.</summary>
    public static string RelatedName(this JsonObject record)
    {
        string name = record.TextOf("ModelName");
        string related = ModelMessageDefined.GetInstance().GetResModelRelationSmName(name);
        return string.IsNullOrWhiteSpace(related) ? name : related;
    }

    /// <summary>The record of the view's part of that name.</summary>
    public static JsonObject? RecordOf(this BaseModelView view, string name) =>
        view.GetModelByName(name) is { } part ? view.GetModelInfo(part) : null;
}
