namespace Kelto.Module;

/// <summary>A menu and whether it lies across.</summary>
public sealed class MenuListViewData
{
    public List<MenuListItemData> Menus { get; set; } = [];

    public bool isH { get; set; }
}

public sealed class MenuListItemData : ImageBtnData;
