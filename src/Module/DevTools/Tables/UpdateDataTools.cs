using System.Globalization;
using System.Net.NetworkInformation;

namespace Kelto.Module;

/// <summary>Changes the content database from a model file, and notes each change with who made it.</summary>
public static partial class UpdateDataTools
{
    private static readonly Dictionary<string, int> codes = new()
    {
        ["默认高亮"] = PartState.Highlighted,
        ["默认显示"] = PartState.Shown,
        ["默认隐藏"] = PartState.Hidden,
        ["默认透明"] = PartState.Translucent,
        ["默认透明且不可点击"] = PartState.TranslucentFixed,
        ["默认显示且不可点击"] = PartState.ShownFixed,
        ["默认隐藏且不可点击"] = PartState.HiddenFixed,
    };

    /// <summary>The states that a model can begin with, by their names.</summary>
    public static IReadOnlyList<string> ModelStateList { get; } = [.. codes.Keys];

    /// <summary>Content of these kinds keeps its models.</summary>
    public static IReadOnlySet<string> FilterSceneTypeList { get; } = new HashSet<string>
    {
        "ALL_START_STOP", "ALL_BONE_STRUCTRURE", "ALL_BONE_SIGN", "MUSCLE_ANIMATION", "PSJ", "ACU_HIDE_MODEL",
        "GUANJIE_ANIMATION", "CLD", "JGCS", "JGCS_ANIMATION", "ALL_BONE_Form", "CirculatorySystem", "DZFX", "DuanCeng",
        "YOGA_ANIMATION", "SPORT_ANIMATION", "KF_ANIMATION", "GUPEN_ANIMATION", "NULL",
    };

    /// <summary>The code of a state's name as text; empty for another name.</summary>
    public static string ReturnModelStateByChModelState(string? name) =>
        name is not null && codes.TryGetValue(name, out int code) ? code.ToString(CultureInfo.InvariantCulture) : "";

    /// <summary>Which device made a change.</summary>
    public static string GetMacAddress() => NetworkInterface.GetAllNetworkInterfaces()
        .FirstOrDefault(device => device.Description == "en0" || device.GetPhysicalAddress().ToString().Length > 0)
        ?.GetPhysicalAddress().ToString() ?? "";

    public static string GetSubModelListOnRealTime(string nounNo) => DBUtils._DBInstance
        .GetDataByProperty<kevr_noun>("select * from kevr_noun where nounNo = ?", nounNo).LastOrDefault()?.submodelList ?? "";

    /// <summary>Every content that shows a model, with the state in which it does.</summary>
    public static List<FbxToolNounDefinition> GetNounListByModelName(string modelName) =>
    [
        .. ModelStateList.SelectMany(state => FbxToolAddModelToKevrNoun.GetInstance()
            .GetNounDefinitionsByModelName(modelName, state).Select(noun => noun with { State = state })),
    ];

    /// <summary>
    /// Applies all operations of one use of the tool, or none: what can't be done is told before anything is written.
    /// </summary>
    /// <returns>What is wrong; empty when the changes were written.</returns>
    public static async Task<string> UpdateFbxToolRelationData(string fbxName, IReadOnlyList<FbxToolModelOperaItem> operaList)
    {
        if (FaultIn(operaList) is { } fault)
        {
            return fault;
        }

        var changes = new ModelFileChanges(fbxName);
        foreach (FbxToolModelOperaItem item in operaList)
        {
            changes.Add(item);
        }

        bool isWritten = changes.Statements.Count == 0
            || await DBUtils._DBInstance.ExecuteSqlsTogether(changes.Statements, "kevr_noun", "fbx_tool_models");
        FbxToolAddModelToKevrNoun.GetInstance().Clear();
        SmNamesByFbxNameTool.GetInstance().Clear();
        return isWritten ? "" : "保存失败，内容没有改变";
    }

    private static string? FaultIn(IReadOnlyList<FbxToolModelOperaItem> operaList)
    {
        foreach (FbxToolModelOperaItem item in operaList)
        {
            if (item.DataOperaType == FbxToolModelOperaType.Split && item.SplitModelList.Count == 0)
            {
                return $"{item.ModelName}：没有选择替换的模型";
            }

            if (item.NounDefinitionList.Find(noun => !codes.ContainsKey(noun.State)) is { } noun)
            {
                return $"{item.ModelName}：请为{noun.NounNo}选择状态";
            }
        }

        return null;
    }
}
