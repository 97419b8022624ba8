using System.ComponentModel.DataAnnotations.Schema;
using System.Globalization;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A set of parts that a motion's panel colours together.</summary>
public sealed class KeltoAnimDyeMenuDefinition
{
    [Column("dye_id")]
    public int DyeId { get; set; }

    [Column("dye_name")]
    public string DyeName { get; set; } = "";

    /// <summary>"YD", "XT" or "JK".</summary>
    [Column("dye_model_mat_suffix")]
    public string DyeModelMatSuffix { get; set; } = "";

    [Column("icon_url")]
    public string IconUrl { get; set; } = "";

    [Column("is_delete")]
    public string IsDelete { get; set; } = "";

    [Column("update_time")]
    public string UpdateTime { get; set; } = "";

    /// <summary>The parts that the motion at hand gives to this menu.</summary>
    [NotMapped]
    public List<string> ModelNameList { get; set; } = [];

    internal KeltoAnimDyeMenuDefinition With(List<string> parts)
    {
        var copy = (KeltoAnimDyeMenuDefinition)MemberwiseClone();
        copy.ModelNameList = parts;
        return copy;
    }
}

public sealed class KeltoAnimDyeMenuDefined : ListDefined<KeltoAnimDyeMenuDefinition>
{
    protected override string ParsedName => "kelto_anim_dye_menu";

    protected override bool FollowsLanguage => true;

    public static KeltoAnimDyeMenuDefined GetInstance() => Loaded<KeltoAnimDyeMenuDefined>();

    protected override bool IsKept(KeltoAnimDyeMenuDefinition row) => IsLive(row.IsDelete);

    /// <summary>A menu of its own for each id, with the group of parts that stands at the same place.</summary>
    public List<KeltoAnimDyeMenuDefinition> GetDyeMenuInfosBydyeMenuList(
        IReadOnlyList<string> dyeMenuIdList, IReadOnlyList<string> dyeMenuModelList)
    {
        var menus = new List<KeltoAnimDyeMenuDefinition>();
        for (int i = 0; i < dyeMenuIdList.Count; i++)
        {
            if (Find(dyeMenuIdList[i]) is not { } menu)
            {
                Log.Error("菜单数据填写有误---" + dyeMenuIdList[i]);
                continue;
            }

            string group = dyeMenuModelList.ElementAtOrDefault(i) ?? "";
            List<string> parts = [.. group.Replace("(", "").Replace(")", "").Split(',')];
            kelto_log.kelto_write_log("GetDyeMenuInfosBydyeMenuList-----420---" + string.Join(",", parts));
            menus.Add(menu.With(parts));
        }

        return menus;
    }

    /// <summary>The rows of the parts, under the names that were asked for; unknown ones are left out.</summary>
    public Dictionary<string, SubmodelDefinition> GetModelDicByModelList(IEnumerable<string> modelNameList)
    {
        Dictionary<string, SubmodelDefinition> parts = [];
        foreach (string name in modelNameList)
        {
            if (SubmodelDefined.GetInstance().GetDefByName(PublicTools.GetModelNameWithNoPrefix(name)) is { } part)
            {
                parts.TryAdd(name, part);
            }
        }

        return parts;
    }

    private KeltoAnimDyeMenuDefinition? Find(string idText) =>
        int.TryParse(idText, NumberStyles.Integer, CultureInfo.InvariantCulture, out int id) ? list.Find(menu => menu.DyeId == id) : null;
}
