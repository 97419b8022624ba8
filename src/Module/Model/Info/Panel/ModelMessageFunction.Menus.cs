using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The bar of menus and which of them is chosen.</summary>
public partial class ModelMessageFunction
{
    private readonly HashSet<string> RemoveMenuResFyIdList = [];
    private HashSet<string>? FilterMenuTypeList;
    private HashSet<string> RemoveMenuTypeList = [];

    protected UiList MenuContentList { get; private set; } = null!;

    /// <summary>The list of the menu opened last.</summary>
    protected UiList ModelContentList { get; private set; } = null!;

    protected UiButton? choosedMenu { get; private set; }

    /// <summary>The text of the structure's last text menu, for reading aloud.</summary>
    protected string info { get; private set; } = "";

    /// <summary>Shows only these kinds of menu.</summary>
    public void SetMenuFilter(IEnumerable<string> kinds) => (FilterMenuTypeList, RemoveMenuTypeList) = ([.. kinds], []);

    public void SetRemoveMenus(IEnumerable<string> kinds) => (FilterMenuTypeList, RemoveMenuTypeList) = (null, [.. kinds]);

    public void SetRemoveMenuResFyIds(IEnumerable<string> ids)
    {
        RemoveMenuResFyIdList.Clear();
        RemoveMenuResFyIdList.UnionWith(ids);
    }

    public bool IsFilter(string kind) =>
        FilterMenuTypeList?.Contains(kind) == false || RemoveMenuTypeList.Contains(kind);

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

        MenuContentList.ScrollPane?.ScrollLeft();
        MenuContentList.RemoveChildrenToPool();
        ClearModelContentList();
        setPanelActiveCtrlType(ShowPanelCtrlType.hide);
        foreach (ModelMenu menu in modelMenus.Where(menu => !IsFilter(menu.type) && !RemoveMenuResFyIdList.Contains(menu.res_fy_id)))
        {
            AddMenuButton(menu);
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

    protected virtual void NullMenuChoose() => MarkMenus(null);

    protected void ChooseFirstMenu()
    {
        if (MenuButtons.FirstOrDefault(button => button.DataB is MenuItemData) is not { } first)
        {
            return;
        }

        if (((MenuItemData)first.DataB!).data is { type: MenuType.text, content: TextContent text })
        {
            SetTextContent(text);
            setPanelActiveCtrlType(ShowPanelCtrlType.show1);
            MarkMenus(first);
        }

        MenuContentList.IsVisible = true;
    }

    protected void ClearModelContentList()
    {
        ModelContentList.ScrollPane?.ScrollTop();
        ModelContentList.RemoveChildrenToPool();
    }

    private IEnumerable<UiButton> MenuButtons => MenuContentList.Children.OfType<UiButton>();

    private void BindParts()
    {
        MenuContentList = (UiList)ui.GetChild("MenuContentList")!;
        ModelContentList = (UiList)ui.GetChild("ListContent")!;
        multiView = (UiList)((UiComponent)ui.GetChild("MultiPanel")!).GetChild("multiList")!;
        OnClick("hideBtn", LeaveScene);
        Header?.AddAudioEvent(PlayAudio);
        if (ui.GetController("SetActive") is { } area)
        {
            area.OnChanged.Set(() => FollowArea(area.SelectedIndex));
        }
    }

    private static void LeaveScene()
    {
        if (SceneManagement.instance.getPreScene() is not null)
        {
            SceneManagement.instance.RemoveScene();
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

    private void AddMenuButton(ModelMenu menu)
    {
        var button = (UiButton)MenuContentList.AddItemFromPool()!;
        button.IsVisible = true;
        button.DataB = new MenuItemData(menu);
        button.Data = "GP:Normal-Select";
        button.Icon = PackagedIcon.Of(menu.res_fy_icon_url);
        button.Text = menu.res_fy_name;
        button.Name = ChineseStr;
        button.OnClick.Set(() => TapMenu(menu, button));
        if (menu.content is TextContent text)
        {
            info = text.text;
        }
    }

    /// <summary>Marks one menu as chosen, or none.</summary>
    private void MarkMenus(UiButton? chosen)
    {
        choosedMenu = chosen;
        foreach (UiButton button in MenuButtons)
        {
            if (button.DataB is MenuItemData menu)
            {
                bool isChosen = button == chosen;
                button.IsSelected = isChosen;
                button.Icon = PackagedIcon.Of(isChosen ? menu.select_icon_url : menu.res_fy_icon_url);
                CurrentGcomponent.SetButtonColor(button, isChosen ? ButtonSate.Select : ButtonSate.Normal);
            }
        }
    }
}
