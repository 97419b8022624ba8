/*
 * Connects the panel's components with a BaseModelMessageUIFunction. Bind stores the owner and
 * fills its call-backs, so it has to run before the other methods use function. Records come in
 * through ShowModelDetail, which rebuilds the menu buttons and fills the sheet; a tap on a button
 * goes through OnClickMenu to the sheet or back to the function. The button kept in choosedMenu
 * decides whether a tap opens a menu or closes it.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The panel of details: names, menus with what lies behind them, what can be done to the parts, and the list of several.
/// It shows what its function hands it and gives back what the user chooses.
/// </summary>
[CustomGComponent("LeftDetailMenu", "ModelMessagePanelV")]
[CustomGComponent("GuanHuai_LeftDetailMenu", "ModelMessagePanelV")]
public class BaseModelMessageFgui : CustomGComponent
{
    private const string Page = "ModelMessagePanelV";

    /// <summary>
    /// Filled by Render in the order of the rows; ChooseFirst relies on that order to find the
    /// first menu.
    /// </summary>
    private readonly List<UiButton> buttons = [];
    private BaseModelMessageUIFunction function = null!;
    /// <summary>
    /// Null while no menu is open.
    /// </summary>
    private UiButton? choosedMenu;

    public ShowMenuStyle currentShowMenuStyle { get; private set; }

    private MessageGroupInfoView Sheet => (MessageGroupInfoView)GetChild("messageGroupInfoView")!;

    private MainPageView MainPage => (MainPageView)GetChild("mainPageView")!;

    /// <summary>Fills the function's call-backs.</summary>
    public void Bind(BaseModelMessageUIFunction owner)
    {
        function = owner;
        // Reads owner.CurrentGcomponent, which CreatePage has set by the time UiInstance calls
        // Bind.
        Sheet.Bind(owner, NullMenuChoose, ToggleMulti);
        MainPage.Bind(() => TouchHelp.Show(this, owner.ModelView), owner.ShowSetting);
        MainPage.Fit(owner);
        this.Show("titleFade", !owner.isHorizontal, mayLack: true); // wide windows have tools beside the title
        this.Show("hint", !owner.isHorizontal && owner.ModelView is not ACUModelView, mayLack: true); // acupoints bear their names
        owner.ShowMainPage = MainPage.InitData;
        // Needed although ShowMainPage is bound: UiInstanceAfter calls that only when the panel
        // does not begin with menus or a text, and the title row needs its name and way back in
        // those cases too.
        MainPage.InitData(new MainPageData { appName = owner.ModelView.GetNounName() ?? "", GoBack = owner.ShowHomeBackWindow });
        owner.ShowModelDetail = ShowModelDetail;
        owner.ShowOnlyText = text =>
        {
            SetMenuMode(ShowMenuStyle.OnlyText);
            GetChild("PlainTextContent")!.Text = text;
        };
        owner.ResetAction = Reset;
        owner.ChooseInfoBtn = ChooseFirst;
        owner.SplitModeChange = isOn => Sheet.ShowOperations(!isOn);
        owner.OnInfoFontSizeChange = size =>
        {
            ((UiText)GetChild("PlainTextContent")!).FontSize = size;
            Sheet.SetInfoFontSize(size);
        };
        SetMenuMode(owner.PreMenuType);
    }

    public void SetMenuMode(ShowMenuStyle type)
    {
        currentShowMenuStyle = type;
        // These two modes ask the side menus to make way; the others let them come back.
        if (type is ShowMenuStyle.MenuContent or ShowMenuStyle.Multi)
        {
            SideMenus.MakeWay(function.UiManager, Page);
        }
        else
        {
            SideMenus.ComeBack(function.UiManager, Page);
        }
        // The enum's number is used as the page index, so the order of ShowMenuStyle has to match
        // the controller's pages.
        this.SetControllerIndex("ModeChooseCtrl", (int)type);
    }

    public void ShowModelDetail(ModelDetailData detail)
    {
        // A record of several parts leaves the mode as it is; ToggleMulti is what enters Multi.
        if (!detail.isMulti)
        {
            SetMenuMode(ShowMenuStyle.MenuContent);
        }

        function.UiDisplay(true);
        // Done before Fill, because Render sets DataB anew and onCheckClick(false) could then
        // reach the wrong menu.
        ChooseMenuList(null);
        buttons.Clear();
        Sheet.MenuList.Fill(detail.ModelMenuListData, Render);
        Sheet.MenuList.ScrollPane?.ScrollLeft();
        // Has to precede the next call: it sets hasOperations, which decides whether the
        // operations are shown.
        Sheet.InitData(detail);
        SetNoChooseMessageGroupInfoView();
        if (CareMode.IsOn && detail.ModelMenuListData is [{ Type: MenuType.text }, ..])
        {
            ChooseFirst(); // few look for a text behind a button
        }

        function.ChangeColor();
    }

    /// <summary>No menu is chosen: names and operations alone.</summary>
    public void NullMenuChoose()
    {
        ChooseMenuList(null);
        SetNoChooseMessageGroupInfoView();
    }

    /// <summary>The button for the size of the text opens the text.</summary>
    public void ChooseFirst()
    {
        // The check for null matters: with the first menu already open, OnClickMenu would close
        // it.
        if (choosedMenu is null && buttons is [var first, ..])
        {
            OnClickMenu(first);
        }
    }

    private void ChooseMenuList(UiButton? button)
    {
        // The menus hear only of a real change, the old one first.
        if (choosedMenu != button)
        {
            (choosedMenu?.DataB as ModelMenuItemData)?.onCheckClick?.Invoke(false);
            (button?.DataB as ModelMenuItemData)?.onCheckClick?.Invoke(true);
        }

        choosedMenu = button;
        // Runs even if the choice is the same, since a tap may have flipped the button's own
        // IsSelected.
        buttons.ForEach(each => each.IsSelected = each == button);
    }

    private void SetNoChooseMessageGroupInfoView()
    {
        SetTabContentMode(1);
        Sheet.SetOperaAndMessageInfo(groupType.OperaAndMessageInfo);
    }

    /// <summary>
    /// Page 0 follows a reset, page 1 goes with names, operations and text, page 2 with the grid.
    /// </summary>
    private void SetTabContentMode(int page) => this.SetControllerIndex("tabChangeCtrl", page);

    private void Render(UiObject row, ModelMenuItemData menu)
    {
        var button = (UiButton)row;
        // OnClickMenu and ChooseMenuList read the menu back from here.
        button.DataB = menu;
        button.Icon = PackagedIcon.Of(menu.IconUrl);
        button.Text = menu.Name;
        button.IsSelected = false;
        button.OnClick.Set(() => OnClickMenu(button));
        buttons.Add(button);
    }

    private void OnClickMenu(UiButton button)
    {
        var menu = (ModelMenuItemData)button.DataB!;
        // A scene entry is never the chosen menu: the highlight returns to what choosedMenu says,
        // and its own onClick runs without OnMenuClick.
        if (menu.isSceneEntry())
        {
            button.IsSelected = button == choosedMenu;
            menu.onClick?.Invoke();
        }
        else if (button == choosedMenu)
        {
            NullMenuChoose();
        }
        else
        {
            // Chosen before the content is shown, because ShowOver may clear the choice again.
            ChooseMenuList(button);
            function.OnMenuClick(menu.Name);
            ShowMenuContent(menu);
        }
    }

    private void ShowMenuContent(ModelMenuItemData menu)
    {
        switch (menu.Type)
        {
            case MenuType.text:
                SetTabContentMode(1);
                Sheet.SetOperaAndMessageInfo(groupType.MessageInfoAndModelInfo);
                // Data that is not a TextContent gives an empty text.
                Sheet.ShowText((menu.Data as TextContent)?.text ?? "");
                break;
            case MenuType.video:
                ShowOver(() => function.SetVideoContent(menu));
                break;
            case MenuType.SSP:
                ShowOver(() => function.SetSSPContent(menu));
                break;
            case MenuType.gongxue or MenuType.zhipei:
                ShowOver(() => function.SetGongxueContent(menu));
                break;
            default:
                SetTabContentMode(2);
                Sheet.ShowGrid(menu);
                break;
        }
    }

    /// <summary>A film or scene opens over this one. The menu stays chosen only in the side panel.</summary>
    private void ShowOver(Action open)
    {
        // Closes a text or grid that an earlier menu left open in the sheet.
        SetNoChooseMessageGroupInfoView();
        open();
        if (!function.isHorizontal)
        {
            NullMenuChoose();
        }
    }

    private void ToggleMulti(bool isOn)
    {
        if (isOn)
        {
            SetMenuMode(ShowMenuStyle.Multi);
            Sheet.SetOperaAndMessageInfo(groupType.OnlyMessageInfo);
            function.EnterMultiMode();
            return;
        }

        // Exactly one part left leads back to its menus; none, or two and more, leads to the main
        // page.
        function.ExitMultiChoose(out bool isSingle);
        SetMenuMode(isSingle ? ShowMenuStyle.MenuContent : ShowMenuStyle.MainPage);
        Sheet.SetOperaAndMessageInfo(groupType.OperaAndMessageInfo);
    }

    private void Reset()
    {
        ChooseMenuList(null);
        function.Reset();
        Sheet.Reset();
        // With a title row the panel stays if the function is active; without one it stays only if
        // it began as a plain text.
        if (function.HoldsTitle ? function.BaseEventActive : function.PreMenuType == ShowMenuStyle.OnlyText)
        {
            function.UiDisplay(true);
            SetMenuMode(function.PreMenuType);
        }
        else
        {
            function.UiDisplay(false);
            // SetMenuMode is not called on this path, so the side menus have to be brought back
            // here.
            SideMenus.ComeBack(function.UiManager, Page);
        }

        SetTabContentMode(0);
    }
}
