using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>What notices of the older views tell of parts: fixed members in a fixed order.</summary>
internal static class PartNotice
{
    /// <summary>Several parts by their names alone.</summary>
    public static JsonObject OfNames(string names) => new()
    {
        ["littleMap"] = "", ["model_Id"] = "", ["ModelName"] = names, ["Chinese"] = "", ["English"] = "", ["Note"] = "",
    };

    /// <summary>A tapped part.</summary>
    public static JsonObject Of(Model part, string name, SubmodelDefinition row) => new()
    {
        ["littleMap"] = row.partion_name,
        ["model_Id"] = row.sm_name,
        ["ModelName"] = name,
        ["English"] = row.sm_en_name,
        ["IsCut"] = part.isCut,
        ["Note"] = Coded(row.sm_description),
        ["Chinese"] = Coded(row.sm_ch_name),
    };

    /// <summary>A muscle whose ends are shown.</summary>
    public static JsonObject OfMuscle(string name, SubmodelDefinition row) => new()
    {
        ["littleMap"] = row.partion_name,
        ["model_Id"] = row.sm_name,
        ["ModelName"] = name,
        ["Chinese"] = Coded(row.sm_ch_name),
        ["English"] = row.sm_en_name,
        ["Note"] = Coded(row.sm_description),
    };

    /// <summary>Parts that are selected together; unknown ones are left out.</summary>
    public static JsonObject OfSelection(IEnumerable<string> names)
    {
        var infos = new JsonArray();
        foreach (string name in names)
        {
            if (SubmodelDefined.GetInstance().GetDefByName(name) is { } row)
            {
                infos.Add(new JsonObject { ["ModelName"] = name, ["Chinese"] = Coded(row.sm_ch_name) });
            }
        }

        return new JsonObject { ["infos"] = infos };
    }

    private static string Coded(string text) => Kelto_DirFiles.ToSixteen(text) ?? "";
}
