using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Which menus stand on the bar, and what a touch on one does.</summary>
public partial class ModelMessageFunction
{
    private readonly MenuFilter filter = new();

    /// <summary>Of a part's menus only its description is offered.</summary>
    private bool isShort;

    /// <summary>Wide, the panel always tells something; upright the user had closed it.</summary>
    private bool isOpenForWidth;

    internal MenuFilter Filter => filter;
    private MenuContent content = null!;

    /// <summary>The menus of the page. A panel with a page of its own brings its own bar.</summary>
    private protected MenuBar Menus { get; set; } = null!;

    protected UiList MenuContentList => Menus.List;

    protected UiButton? choosedMenu => Menus.Chosen;

    /// <summary>What the user has open, for the panel's other form.</summary>
    protected string? OpenMenuTitle => isOpenForWidth ? null : choosedMenu?.Text;

    /// <summary>The text of the structure's last text menu, for reading aloud.</summary>
    protected string info { get; private set; } = "";

    /// <summary>Shows only these kinds of menu.</summary>
    public void SetMenuFilter(IEnumerable<string> kinds) => filter.KeepOnly(kinds);

    public void SetRemoveMenus(IEnumerable<string> kinds) => filter.Remove(kinds);

    public void SetRemoveMenuResFyIds(IEnumerable<string> ids) => filter.RemoveSingle(ids);

    public bool IsFilter(string kind) => filter.Hides(kind);

    public void OnMenuClick(BuryKey key) => EngineMessageManager.SendMessageToRn(key);

    public void OnMenuClick(string title)
    {
        if (MenuUse.KeyOf(title) is { } key)
        {
            OnMenuClick(key);
        }
    }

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
        isShort = false;
        CurrentGcomponent.Show();
        RefreshNormalMessageTypeUIEvent();
    }

    /// <summary>Builds head and bar anew.</summary>
    protected virtual void RefreshNormalMessageTypeUIEvent()
    {
        kelto_log.kelto_write_log($"底部菜单类型--{currentChooseType}");
        SetMessageMode(currentChooseType);
        sheet.ShowNames(ChineseStr, EnglishStr);
        if (modelMenus is null)
        {
            kelto_log.error_log("没有模型菜单数据");
            return;
        }

        Menus.Clear();
        content.Clear();
        foreach (ModelMenu menu in modelMenus.Where(menu => !IsEmpty(menu) && !filter.Hides(menu.type, menu.res_fy_id)))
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

    private void ShowShort(bool isOnlyInfo)
    {
        isShort = isOnlyInfo;
        if (isOnlyInfo)
        {
            Menus.ShowOnly(InformationMenu.Title);
        }
    }

    private void TellAgain(string? openMenu, SelectionInformation? selection)
    {
        bool wasShort = isShort;
        RefreshNormalMessageTypeUI();
        ShowShort(wasShort);
        SetNewDetialInfoCloseBtnStyle(HasCross);
        if (selection is not null)
        {
            RefreshOperaMenuStatus(selection.State);
        }

        if (Menus.Buttons.FirstOrDefault(button => button.Text == openMenu) is { DataB: MenuItemData { data: { } menu } } before)
        {
            if (menu.OnClick is null)
            {
                content.Open(menu);
            }

            ChooseMenuList(before);
        }

        KeepClosed(openMenu);
    }

    /// <summary>What was closed before the window turned wide will be closed again upright.</summary>
    protected void KeepClosed(string? openMenu) => isOpenForWidth = isHorizontal && openMenu is null;

    protected virtual void NullMenuChoose() => ChooseMenuList(null);

    /// <summary>Marks one menu as chosen, or none.</summary>
    protected void ChooseMenuList(UiButton? button)
    {
        isOpenForWidth = false;
        Menus.Choose(button);
    }

    protected void ChooseFirstMenu()
    {
        if (Menus.Buttons.FirstOrDefault() is not { } first)
        {
            return;
        }

        if (((MenuItemData)first.DataB!).data is { type: MenuType.text, content: TextContent } menu)
        {
            content.Open(menu);
            ChooseMenuList(first);
        }

        MenuContentList.IsVisible = true;
    }

    protected virtual void HideLogo()
    {
    }

    protected virtual void ToAnimScene(string am_no, string modelName) => PanelScenes.OpenMotion(am_no, modelName);

    protected void PlayVideo(string title, string url)
    {
        HideLogo();
        PanelScenes.PlayVideo(title, url);
    }

    private static bool IsEmpty(ModelMenu menu) => menu.content is TextContent text && string.IsNullOrWhiteSpace(text.text);

    private void TapMenu(ModelMenu menu, UiButton button)
    {
        if (menu.OnClick is { } own)
        {
            own(menu.type, button);
            return;
        }

        content.Report(menu);
        if (button != choosedMenu)
        {
            OnMenuClick(menu.res_fy_name);
            OpenMenu(menu, button);
            return;
        }

        button.IsSelected = true;
        if (!isHorizontal)
        {
            setPanelActiveCtrlType(ShowPanelCtrlType.hide);
        }
    }

    private void OpenMenu(ModelMenu menu, UiButton button)
    {
        if (menu.content is SingleVideoContent film)
        {
            FoldAway(button);
            PlayVideo(film.title, film.video_url);
        }
        else if (content.SceneOf(menu, currentModelNameList.FirstOrDefault()) is { } openScene)
        {
            FoldAway(button);
            openScene();
        }
        else
        {
            content.Open(menu);
            ChooseMenuList(button);
        }
    }

    /// <summary>A scene or a film opens over this one; back here the panel is as it was at first.</summary>
    private void FoldAway(UiButton button)
    {
        setPanelActiveCtrlType(ShowPanelCtrlType.hide);
        button.IsSelected = false;
        InitModelMenuState();
    }
}
