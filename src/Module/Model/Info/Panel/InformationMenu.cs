namespace Kelto.Module;

/// <summary>The menu that shows a description, for what has no menus of its own in the content.</summary>
internal static class InformationMenu
{
    public const string Title = EntryClass.Introduction;

    public static string Icon => ServerAddresses.Current.Content + "icon/xinxi.png";

    public static string SelectIcon => ServerAddresses.Current.Content + "icon/xinxi_select.png";

    public static ModelMenu Of(string description) => new()
    {
        type = MenuType.text,
        res_fy_icon_url = Icon,
        select_icon_url = SelectIcon,
        res_fy_name = Title,
        content = new TextContent { text = description },
    };
}
