using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The bar of menus: which of them stand there and which is chosen.</summary>
public partial class ModelMessageFunction
{
    private readonly MenuFilter filter = new();

    /// <summary>The menus of the page. A panel with a page of its own brings its own bar.</summary>
    private protected MenuBar Menus { get; set; } = null!;

    protected UiList MenuContentList => Menus.List;

    /// <summary>The list of the menu opened last.</summary>
    protected UiList ModelContentList { get; private set; } = null!;

    protected UiButton? choosedMenu => Menus.Chosen;

    /// <summary>The text of the structure's last text menu, for reading aloud.</summary>
    protected string info { get; private set; } = "";

    /// <summary>Shows only these kinds of menu.</summary>
    public void SetMenuFilter(IEnumerable<string> kinds) => filter.KeepOnly(kinds);

    public void SetRemoveMenus(IEnumerable<string> kinds) => filter.Remove(kinds);

    public void SetRemoveMenuResFyIds(IEnumerable<string> ids) => filter.RemoveSingle(ids);

    public bool IsFilter(string kind) => filter.Hides(kind);

    /// <summary>A muscle also shows what its twin on the other side can do.</summary>
    internal static void HandleAnimationContent(string muscle, List<ModelMenu> menus)
    {
        string twin = MirrorMotions.TwinOf(muscle);
        if (ModelMessageDefined.GetInstance().getMenuWithType(twin, MenuType.animation) is not { } other)
        {
            return;
        }

        if (menus.Find(menu => menu.type == MenuType.animation) is { content: AnimationContent own })
        {
            own.animationList = MirrorMotions.Join(own, other.content as AnimationContent);
            return;
        }

        menus.Insert(MirrorMotions.PlaceAmong([.. menus.Select(menu => menu.type)]), other);
    }

    protected virtual void RefreshNormalMessageTypeUI()
    {
        CurrentGcomponent.Show();
        RefreshNormalMessageTypeUIEvent();
    }

    /// <summary>Builds head and bar anew.</summary>
    protected virtual void RefreshNormalMessageTypeUIEvent()
    {
        kelto_log.kelto_write_log($"底部菜单类型--{currentChooseType}");
        SetMessageMode(currentChooseType);
        ShowNames();
        if (modelMenus is null)
        {
            kelto_log.error_log("没有模型菜单数据");
            return;
        }

        Menus.Clear();
        ContentArea.Clear(ModelContentList);
        setPanelActiveCtrlType(ShowPanelCtrlType.hide);
        foreach (ModelMenu menu in modelMenus.Where(menu => !filter.Hides(menu.type, menu.res_fy_id)))
        {
            Menus.Add(menu, ChineseStr, button => TapMenu(menu, button));
            info = menu.content is TextContent text ? text.text : info;
        }

        InitModelMenuState();
    }

    protected virtual void InitModelMenuState()
    {
        if (isHorizontal)
        {
            ChooseFirstMenu();
        }
        else
        {
            NullMenuChoose();
        }
    }

    protected virtual void NullMenuChoose() => ChooseMenuList(null);

    /// <summary>Marks one menu as chosen, or none.</summary>
    protected void ChooseMenuList(UiButton? button) => Menus.Choose(button);

    protected void ChooseFirstMenu()
    {
        if (Menus.Buttons.FirstOrDefault() is not { } first)
        {
            return;
        }

        if (((MenuItemData)first.DataB!).data is { type: MenuType.text, content: TextContent text })
        {
            SetTextContent(text);
            setPanelActiveCtrlType(ShowPanelCtrlType.show1);
            ChooseMenuList(first);
        }

        MenuContentList.IsVisible = true;
    }

    private void BindMenus()
    {
        Menus = new MenuBar(CurrentGcomponent, (UiList)ui.GetChild("MenuContentList")!);
        ModelContentList = (UiList)ui.GetChild(ContentArea.Landmarks.List)!;
        if (ui.GetController("SetActive") is { } area)
        {
            area.OnChanged.Set(() => FollowArea(area.SelectedIndex));
        }
    }

    private void FollowArea(int page)
    {
        if (page == (int)ShowPanelCtrlType.hide)
        {
            NullMenuChoose();
        }

        if (!isHorizontal && page != (int)ShowPanelCtrlType.show1)
        {
            SetTextContentBottom();
        }
    }
}
