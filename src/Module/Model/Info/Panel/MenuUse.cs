namespace Kelto.Module;

/// <summary>Counts how often the menus of the information panels are used.</summary>
internal static class MenuUse
{
    private static readonly Dictionary<string, int> keys = new()
    {
        ["简介"] = 1, ["解剖结构"] = 2, ["形态分部"] = 3, ["骨性标志"] = 4, ["视频"] = 5, ["动作"] = 6, ["起止点"] = 7,
        ["血供"] = 8, ["神经"] = 9, ["触诊"] = 10, ["小课堂"] = 11, ["功能"] = 19, ["拉伸"] = 20, ["锻炼"] = 21,
        ["冠状面"] = 39, ["矢状面"] = 40, ["纵轴"] = 41, ["讲解"] = 42, ["常见错误"] = 43, ["体式功效"] = 44,
    };

    /// <summary>The key under which a menu of this title is counted; none for titles that are not.</summary>
    public static BuryKey? KeyOf(string title) => keys.TryGetValue(title, out int key) ? (BuryKey)key : null;

    /// <summary>Tells which menu of a content was touched, and which entry of its list.</summary>
    public static void Report(kevr_noun? noun, string menu, string menuId, string? entry = null)
    {
        if (noun is not null)
        {
            string touched = entry is null ? menu : $"{menu}-{entry}";
            ALiLogDefined.Instance.SendALiLog(
                $"{noun.sceneType}", $"{noun.nounName}-底部菜单-{touched}", noun.nounNo, menuId);
        }
    }
}
