/*
 * Shows the name card of a chosen point with a row of menus, and opens the text, video or section
 * behind each menu. Bind wires the panel to its AcuModelMessageFunction by filling that object's
 * delegates, so it has to run before anything else here. ShowModelDetail then fills the sheet for
 * one detail, and Render gives each row a click handler that ends in OnClickMenu. That method
 * decides between toggling, leaving, closing and ShowMenuContent. AcuMessageInfoView is the card
 * itself and starts or stops the reading aloud.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The panel of an acupoint: its name read aloud, its menus, and a text or grid behind them.</summary>
[CustomGComponent("LeftDetailMenu", "AcuModelMessagePanelV")]
[CustomGComponent("GuanHuai_LeftDetailMenu", "AcuModelMessagePanelV")]
public class AcuModelMessageFgui : CustomGComponent
{
    private const float HighestText = 640;
    private const string Page = "AcuModelMessagePanelV";

    /// <summary>
    /// The rows of the detail on show, added by Render; Select and ChooseInfoMenu search them by
    /// type or name.
    /// </summary>
    private readonly List<UiButton> buttons = [];
    private AcuModelMessageFunction function = null!;
    private AcuModelDetailData? detailData;
    private AcuModelDetailData? lastDetailData;
    /// <summary>
    /// The menu whose content is open, or null. The "xunhuan" button never gets here, because
    /// OnClickMenu handles it before ChooseMenuList.
    /// </summary>
    private UiButton? choosedMenu;
    private bool isJinZhenAnimChoose;

    private UiComponent Sheet => (UiComponent)GetChild("sheet")!;

    private AcuMessageInfoView Card => (AcuMessageInfoView)Sheet.GetChild("messageInfoView")!;

    private UiComponent Info => (UiComponent)Sheet.GetChild("infoView")!;

    private UiList MenuList => (UiList)Sheet.GetChild("menuList")!;

    public void Bind(AcuModelMessageFunction owner)
    {
        function = owner;
        // The sheet's own audio button is used where there is one; otherwise the cast gives null
        // and the card takes the button that stands on it.
        Card.Bind(Sheet.GetChild("audioBtn") as UiButton);
        Card.On("closeMessage", CloseSheet);
        Sheet.IsVisible = false;
        owner.CloseSheet = CloseSheet;
        owner.ShowModelDetail = ShowModelDetail;
        if (GetChild("mainPageView") is MainPageView title)
        {
            title.Bind(() => TouchHelp.Show(this, owner.ModelView), static () => { });
            title.InitData(new MainPageData { appName = owner.ModelView.GetNounName() ?? "", GoBack = owner.GoBack });
            title.Fit(owner);
            owner.HasTitleRow = true;
        }

        owner.ChoosePouMianInfoMenu = ChooseInfoMenu;
        owner.FayinPlayDown = Card.SetFayinUIDisable;
        owner.ForceStopPlayAudio = Card.ForceStopPlayAudio;
        owner.SetNeiBuxunxingUI = isOn => Select("xunhuan", isOn);
        owner.SetJinZhenAnimMenu = isOn => Select("jinZhenAnim", isOn);
    }

    public void ShowModelDetail(AcuModelDetailData detail)
    {
        detailData = detail;
        Sheet.IsVisible = true;
        function.UiDisplay(true);
        choosedMenu = null;
        // The list must be empty before Fill, as Render only adds to it and rows of the previous
        // detail would still be found.
        buttons.Clear();
        MenuList.Fill(detail.ModelMenuListData, Render);
        MenuList.ScrollPane?.ScrollLeft();
        Card.InitData(detail.Name, detail.Code);
        SetTabContentMode(1);
        SideMenus.MakeWay(function.UiManager, Page);
        function.ChangeColor();
    }

    /// <summary>What is chosen stays so; only the side menus come back.</summary>
    public void CloseSheet()
    {
        Card.ForceStopPlayAudio();
        Sheet.IsVisible = false;
        SideMenus.ComeBack(function.UiManager, Page);
    }

    public void NullMenuChoose()
    {
        choosedMenu?.IsSelected = false;
        choosedMenu = null;
        SetTabContentMode(1);
    }

    public void ChooseInfoMenu()
    {
        // Firing the click sends it through OnClickMenu like a tap, so the menu also closes if it
        // was already chosen.
        string name = InformationMenu.Title;
        buttons.FindAll(button => ((ModelMenuItemData)button.DataB!).Name == name).ForEach(button => button.OnClick.Fire());
    }

    private static string TypeOf(UiButton button) => ((ModelMenuItemData)button.DataB!).Type;

    private void SetTabContentMode(int page)
    {
        // Page 2 is the text and page 0 goes with the section; page 1 is the state without either,
        // to which NullMenuChoose returns.
        this.SetControllerIndex("tabChangeCtrl", page);
        Info.IsVisible = page == 2;
    }

    private void ShowText(string text)
    {
        SetTabContentMode(2);
        UiObject words = Info.GetChild("n0")!;
        words.Text = text.Trim();
        // A text 200 high gets a window of 200, while one of 900 gets 640 and has to be scrolled.
        // The text must be set first, since its height follows from it.
        Info.Height = Math.Min(words.Height, HighestText);
        Info.ScrollPane?.ScrollTop();
    }

    /// <summary>
    /// Only the look of the button changes, without a click, so the function can report its state
    /// without being called back by OnClickMenu. Nothing happens if the detail has no such menu.
    /// </summary>
    private void Select(string type, bool isOn) => buttons.Find(button => TypeOf(button) == type)?.IsSelected = isOn;

    private void Render(UiObject row, ModelMenuItemData menu)
    {
        var button = (UiButton)row;
        button.DataB = menu;
        button.Icon = PackagedIcon.Of(menu.IconUrl);
        button.Text = menu.Name;
        button.IsSelected = false;
        button.OnClick.Set(() => OnClickMenu(button, menu));
        buttons.Add(button);
    }

    private void OnClickMenu(UiButton button, ModelMenuItemData menu)
    {
        menu.PopBuryingPointer();
        if (menu.Type == "xunhuan")
        {
            // This closes any other menu but leaves this button's state alone, so the next line
            // still flips the old value.
            NullMenuChoose();
            button.IsSelected = !button.IsSelected;
            function.NeibuxunxingMessageEvent(button.IsSelected);
        }
        else if (menu.isSceneEntry())
        {
            menu.onClick?.Invoke();
        }
        else if (button == choosedMenu)
        {
            NullMenuChoose();
        }
        else
        {
            ChooseMenuList(button);
            ShowMenuContent(menu);
        }
    }

    /// <summary>The way within the body has a state of its own.</summary>
    private void ChooseMenuList(UiButton chosen)
    {
        // The "xunhuan" button is left out below, so opening a text doesn't switch it off.
        choosedMenu = chosen;
        buttons.FindAll(button => TypeOf(button) != "xunhuan").ForEach(button => button.IsSelected = button == chosen);
    }

    private void ShowMenuContent(ModelMenuItemData menu)
    {
        // The same text serves as words to show, as the argument for the video or as that for the
        // section, depending on the type. Data of another kind gives an empty string.
        string text = (menu.Data as TextContent)?.text ?? "";
        switch (menu.Type)
        {
            case MenuType.text:
                ShowText(text);
                break;
            case MenuType.video:
                function.PlayVideo(text);
                SetTabContentMode(1);
                if (!function.isHorizontal)
                {
                    // Upright, the menu is let go at once, so the next tap plays the video again
                    // instead of only closing the menu.
                    NullMenuChoose();
                }

                break;
            case "PouMian":
                // Kept apart from detailData, which changes with each ShowModelDetail, so closing
                // the section returns to the detail it was opened from.
                lastDetailData = detailData;
                function.ClosePouMian = () => ShowModelDetail(lastDetailData!);
                SideMenus.ComeBack(function.UiManager, Page); // the section is a panel, too
                function.ShowPouMianMenu(text);
                SetTabContentMode(0);
                Sheet.IsVisible = !function.HasTitleRow; // which leads back; a region will have something to tell
                break;
            case "jinZhenAnim":
                isJinZhenAnimChoose = !isJinZhenAnimChoose;
                SetTabContentMode(1);
                function.JinZhenAnimBtnEvent(!isJinZhenAnimChoose);
                break;
            // The button stays marked as chosen, and the content page is left as it was.
            case "ErXueFQ" or "ErXueACU":
                break;
            default:
                // A type without content here is not left marked as chosen.
                NullMenuChoose();
                break;
        }
    }
}

/// <summary>The name card of an acupoint or nerve, which can be read aloud.</summary>
[CustomGComponent("LeftDetailMenu", "AcuMessageInfoView")]
[CustomGComponent("GuanHuai_LeftDetailMenu", "AcuMessageInfoView")]
public sealed class AcuMessageInfoView : CustomGComponent
{
    private string reading = "";

    private UiButton Audio { get; set; } = null!;

    /// <param name="audio">The button that reads aloud; none when it stands on the card.</param>
    public void Bind(UiButton? audio)
    {
        Audio = audio ?? (UiButton)GetChild("audioBtn")!;
        Audio.OnClick.Set(() =>
        {
            // IsSelected is taken as the state after the click: on starts the reading, off stops
            // it.
            if (Audio.IsSelected)
            {
                ReadAloud.Start(reading);
            }
            else
            {
                ReadAloud.Stop();
            }
        });
    }

    public void InitData(string content, string title)
    {
        // The old reading is stopped before the text changes, so the voice doesn't go on about the
        // previous point.
        ForceStopPlayAudio();
        GetChild("leftText")!.Text = content;
        GetChild("title")!.Text = title;
        // The code is read before the name: InitData("Hegu", "LI4") gives "LI4 Hegu".
        reading = $"{title} {content}";
    }

    /// <summary>
    /// Only puts the button out and leaves ReadAloud alone; the panel hands it over as
    /// FayinPlayDown.
    /// </summary>
    public void SetFayinUIDisable() => Audio.IsSelected = false;

    public void ForceStopPlayAudio()
    {
        // A button that is off means that this card started nothing, so a reading begun elsewhere
        // goes on.
        if (Audio.IsSelected)
        {
            ReadAloud.Stop();
            SetFayinUIDisable();
        }
    }
}
