using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Names of model parts, which may carry the prefix of the content that they belong to.</summary>
public static partial class PublicTools
{
    private const string SecondLayer = "l2_";

    /// <summary>The order counts: a longer prefix stands before those it contains.</summary>
    public static IReadOnlyList<string> PrefixList { get; } =
    [
        "Yoga_", "KFYOGA_", "NvXing_GuPen_jirou_rig_", "kangfu_rig_", "jirou_rig_", "NvXing_GuPen_",
        "Am_", "YJ_", "GXJG_", "GXXT_", "GXBZ_", "QZD_",
    ];

    public static string GetModelNameWithNoPrefix(string name)
    {
        foreach (string prefix in PrefixList)
        {
            if (name.StartsWith(prefix, StringComparison.Ordinal))
            {
                name = name.Replace(prefix, "");
            }
        }

        return name;
    }

    public static string GetModelNameWithNoPrefixInScene(string name, string? nounPrefix) =>
        GetModelNameNoPrefix(GetModelNameWithNoPrefix(name), nounPrefix);

    public static string GetModelNameWithoutPrefix(string name) =>
        GetModelNameWithNoPrefixInScene(name, PublicData.instance.kevrNoun?.camParentRot);

    /// <summary>The kind of a part; -1 for a part without a row.</summary>
    public static int GetModelRmID(string name)
    {
        string plain = name.StartsWith(SecondLayer, StringComparison.Ordinal) ? name.Replace(SecondLayer, "") : name;
        return SubmodelDefined.GetInstance().GetDefByName(plain)?.rm_id ?? -1;
    }

    /// <summary>Whether the part is known and still in the scene.</summary>
    public static bool isExistKeyinModelData(IReadOnlyDictionary<string, Model> map, string name) =>
        map.TryGetValue(name, out Model? model) && model.Alive() is not null;

    public static bool isExistKeycurrentModelData(IReadOnlyDictionary<string, int> map, string name) => map.ContainsKey(name);

    /// <summary>Undo and redo buttons in one number: 1 undo, 2 redo, 3 both.</summary>
    public static int UndoRedoValue(bool undoSelected, bool redoSelected) => (undoSelected ? 1 : 0) + (redoSelected ? 2 : 0);

    public static bool GetUndoSelected(int value) => value is 1 or 3;

    public static bool GetRedoSelected(int value) => value is 2 or 3;

    /// <summary>A content row keeps its prefixes where others keep a turn; a turn means there are none.</summary>
    private static string GetModelNameNoPrefix(string name, string? nounPrefix)
    {
        if (string.IsNullOrWhiteSpace(nounPrefix) || nounPrefix.Contains("(0.0, 0.0, 0.0)"))
        {
            return name;
        }

        foreach (string prefix in nounPrefix.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            name = name.Replace(prefix, "");
        }

        return name;
    }
}
