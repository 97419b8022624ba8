namespace Kelto.Module;

/// <summary>What the information panel shows as a whole: the pages of "ModeChoose".</summary>
public enum ModeChooseType
{
    Null = 0,
    MainPage = 0,
    NormalPage = 1,
    SimpleAllMenu = 2,
    SimpleInfo = 3,
    OnlyText = 4,
}

/// <summary>Which operations the panel offers: the pages of "menuModeChange".</summary>
public enum MenuModeChangeCtrlType
{
    Null = 0,
    model = 1,
    anim = 2,
    Acu = 3,
    kfV2Anim = 4,
}

/// <summary>Which content area is open: the pages of "SetActive".</summary>
public enum ShowPanelCtrlType
{
    hide,
    show1,
    show2,
    show3,
    show4,
    show5,
    show6,
    show7,
}

/// <summary>A row of the list of selected parts.</summary>
public sealed class MultiItemData(string key, string title)
{
    public string key { get; } = key;

    public string title { get; } = title;
}

/// <summary>A menu of the panel's bar, kept on its button.</summary>
public sealed class MenuItemData
{
    public MenuItemData(ModelMenu menu)
    {
        res_fy_name = menu.res_fy_name;
        res_fy_icon_url = menu.res_fy_icon_url;
        select_icon_url = menu.select_icon_url;
        type = menu.type;
        data = menu;
    }

    public MenuItemData(IReadOnlyDictionary<string, object?> row)
    {
        res_fy_name = $"{row["res_fy_name"]}";
        res_fy_icon_url = $"{row["res_fy_icon_url"]}";
        select_icon_url = $"{row["select_icon_url"]}";
        type = $"{row["type"]}";
    }

    public string res_fy_name { get; }

    public string res_fy_icon_url { get; }

    public string select_icon_url { get; }

    public string type { get; }

    public object? addData { get; set; }

    public ModelMenu? data { get; }
}
