using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Parts as panels and the host know them: plain names, texts, and what was picked.</summary>
public partial class BaseModelView
{
    private const string NoPrefix = "(0.0, 0.0, 0.0)";

    /// <summary>The last record made by <see cref="GetModelInfo"/>.</summary>
    public JsonObject? data_obj { get; private set; }

    /// <summary>The definition of the part looked up last.</summary>
    public SubmodelDefinition? tempInfo { get; private set; }

    public string FindPreFixString(string name) =>
        PublicTools.PrefixList.FirstOrDefault(prefix => name.StartsWith(prefix, StringComparison.Ordinal)) ?? "";

    public string GetModelNameNoPrefix(string name)
    {
        foreach (string prefix in PrefixesOf(_kevrNoun))
        {
            name = name.Replace(prefix, "");
        }

        return name;
    }

    /// <summary>What the information panels show of a part; none for a part without a definition.</summary>
    public JsonObject? GetModelInfo(Model part)
    {
        string name = part.Object.Name;
        string shortName = PublicTools.GetModelNameWithNoPrefixInScene(name, _kevrNoun?.camParentRot);
        if (FindDefinition(name, shortName) is not { } definition)
        {
            return null;
        }

        kelto_log.kelto_write_log(
            $"================================={name} {part.Place.Position}  {part.Place.LocalPosition}");
        return data_obj = new JsonObject
        {
            ["littleMap"] = definition.partion_name,
            ["model_Id"] = definition.sm_name,
            ["ModelName"] = shortName,
            ["English"] = definition.sm_en_name ?? "",
            ["IsCut"] = part.isCut,
            ["Note"] = definition.sm_description,
            ["Chinese"] = definition.sm_ch_name ?? "",
            ["IsMuscle"] = $"{definition.rm_id}" == "3",
        };
    }

    /// <summary>Tells the module which part was picked.</summary>
    public void SendModelInfo(string partName)
    {
        string shortName = PublicTools.GetModelNameWithNoPrefix(partName);
        if (FindDefinition(partName, shortName) is not { } definition)
        {
            return;
        }

        var picked = new JsonObject
        {
            ["ModelName"] = shortName,
            ["English"] = definition.sm_en_name ?? "",
            ["Chinese"] = Kelto_DirFiles.ToSixteen(definition.sm_ch_name) ?? "",
        };
        EngineMessageManager.SendMessageToRn(SceneInnerMessage.model, picked.ToJsonString(PartCodes.Plain));
    }

    public void SendClickBlank() => EngineMessageManager.SendMessageToRn(SceneInnerMessage.ClickBlank, "");

    public void SendEndTitleMsg()
    {
        kelto_log.kelto_write_log("title");
        EngineMessageManager.SendMessageToRn(SceneInnerMessage.title, "");
    }

    /// <summary>The row's prefixes of part names; the column once held a turn of the camera instead.</summary>
    protected static string[] PrefixesOf(kevr_noun? row) =>
        string.IsNullOrWhiteSpace(row?.camParentRot) || row.camParentRot.Contains(NoPrefix)
            ? []
            : row.camParentRot.Split(',', StringSplitOptions.RemoveEmptyEntries);

    private SubmodelDefinition? FindDefinition(string name, string shortName)
    {
        tempInfo = SubmodelDefined.GetInstance().GetDefByName(shortName);
        if (tempInfo is null)
        {
            kelto_log.kelto_write_log("==============not found SubmodelDefinition==============="
                + $"{name}======removePrefixName==={shortName}");
        }

        return tempInfo;
    }
}
