using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Makes the menus of a row: titles and icons come from the classes of information.</summary>
internal sealed class KayaMenus
{
    private const string PlainIcon = "ui://Icons/info";

    /// <summary>What a menu is called when its class is missing.</summary>
    private static readonly Dictionary<string, string> plainTitles = new()
    {
        ["190"] = "简介", ["208"] = "支配肌肉", ["209"] = "定位视频", ["300"] = "卡压点",
        ["301"] = "症状", ["302"] = "卡压结构", ["303"] = "影响部位",
    };

    private readonly Dictionary<string, EntryClass> classes = ContentRows.Read<EntryClass>(
        $"select res_fy_id, res_fy_name, res_fy_icon_url, select_icon_url from res_classify where res_fy_id in ({SqlStatement.Places(plainTitles.Count)})",
        [.. plainTitles.Keys]).ToDictionary(row => row.res_fy_id);

    public List<ModelMenu> Menus { get; } = [];

    /// <summary>Adds a menu if the row has something for it.</summary>
    public KayaMenus Add(string id, string type, string value, Content? content, Action<string, UiObject>? onClick = null, bool isSingle = false)
    {
        if (!string.IsNullOrWhiteSpace(value))
        {
            EntryClass? known = classes.GetValueOrDefault(id);
            Menus.Add(new ModelMenu
            {
                res_fy_id = id,
                type = type,
                content = content,
                res_fy_name = known?.res_fy_name ?? plainTitles[id],
                res_fy_icon_url = known?.res_fy_icon_url ?? PlainIcon,
                select_icon_url = known?.select_icon_url ?? PlainIcon,
                IsSingleBtn = isSingle,
                OnClick = onClick,
            });
        }

        return this;
    }
}
