/*
 * Shows a motion's menus, the text or muscle list behind them, and its series, in two components
 * that exchange delegates with AnimModelMessageFunctionV2. Bind has to run first, because it
 * stores the function and fills the call-backs that the rest relies on. ShowModelDetail then fills
 * the menus, and the series follows through SetCurrentArrowIndex and InitData, in that order. A
 * tap on a menu first settles choosedMenu and then the controller page, since the visibility of
 * the text is worked out from both.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The sheet of a motion: its menus, with a text or a list of muscles behind them, and the series.</summary>
[CustomGComponent("LeftDetailMenu", "AnimModelMessagePanelV")]
[CustomGComponent("GuanHuai_LeftDetailMenu", "AnimModelMessagePanelV")]
public sealed class AnimModelMessageFgui : CustomGComponent
{
    private const int Collapsed = 0;
    private const int Information = 1;
    private const int Labels = 2;

    /// <summary>
    /// The rows of the present menu list; ChooseMenuList walks them so that one button at most is
    /// on.
    /// </summary>
    private readonly List<UiButton> buttons = [];
    private AnimModelMessageFunctionV2 function = null!;
    private UiButton? choosedMenu;

    private AnimMessageGroupInfoView Body => (AnimMessageGroupInfoView)GetChild("messageGroupInfoView")!;

    private SubListGroupMenuContentView SubView => (SubListGroupMenuContentView)GetChild("subView")!;

    private UiList MenuList => (UiList)GetChild("menuList")!;

    /// <summary>Fills the function's call-backs.</summary>
    public void Bind(AnimModelMessageFunctionV2 owner)
    {
        function = owner;
        this.On("firstPage", owner.ShowHomeBackWindow);
        Body.Bind(owner);
        SubView.Close = NullMenuChoose;
        owner.ShowModelDetail = ShowModelDetail;
        owner.ResetAction = () =>
        {
            owner.Reset();
            SetTabContentMode(Collapsed);
        };
    }

    public void ShowModelDetail(ModelDetailData detail)
    {
        function.UiDisplay(true);
        // Render adds a button for each row, so the buttons of the previous filling have to go
        // first.
        buttons.Clear();
        MenuList.Fill(detail.ModelMenuListData, Render);
        MenuList.ScrollPane?.ScrollLeft();
        // The text is written once, from the first menu; tapping a text menu later only reveals
        // it.
        Body.ShowText((detail.ModelMenuListData.FirstOrDefault()?.Data as TextContent)?.text ?? "");
        NullMenuChoose();
        function.ChangeColor();
    }

    /// <summary>No menu is chosen: the series alone.</summary>
    public void NullMenuChoose()
    {
        // The choice is cleared before the page is set: SetTabContentMode reads choosedMenu, and
        // null there hides the text while the series stays.
        ChooseMenuList(null);
        SetTabContentMode(Information);
    }

    private void SetTabContentMode(int page)
    {
        this.SetControllerIndex("tabChangeCtrl", page);
        Body.SetOperaAndMessageInfo(page == Information && choosedMenu is not null);
    }

    private void ChooseMenuList(UiButton? chosen)
    {
        choosedMenu = chosen;
        buttons.ForEach(button => button.IsSelected = button == chosen);
    }

    private void Render(UiObject row, ModelMenuItemData menu)
    {
        var button = (UiButton)row;
        button.DataB = menu;
        button.Icon = PackagedIcon.Of(menu.IconUrl);
        button.Text = menu.Name;
        button.OnClick.Set(() => OnClickMenu(button, menu));
        buttons.Add(button);
    }

    private void OnClickMenu(UiButton button, ModelMenuItemData menu)
    {
        // An entry to another scene runs its own action and leaves the choice alone. Of the
        // others, a second tap on the chosen menu closes it.
        if (menu.isSceneEntry())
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

    private void ShowMenuContent(ModelMenuItemData menu)
    {
        if (menu.Type == MenuType.text)
        {
            SetTabContentMode(Information);
            return;
        }

        SetTabContentMode(Labels);
        SubView.InitData(menu, OnClickJrItem);
        function.ChangeColor();
    }

    /// <summary>As if the muscle had been touched.</summary>
    private void OnClickJrItem(string key)
    {
        // Landscape goes back to the series and upright the sheet collapses; with no menu chosen,
        // the text is hidden in both.
        function.Tell(SceneMessageCMD.ModelClick, key);
        ChooseMenuList(null);
        SetTabContentMode(function.isHorizontal ? Information : Collapsed);
    }
}

/// <summary>What a motion is about, above the names of its series.</summary>
[CustomGComponent("LeftDetailMenu", "AnimMessageGroupInfoView")]
public sealed class AnimMessageGroupInfoView : CustomGComponent
{
    private const float HighestText = 340;

    /// <summary>
    /// Kept only until InitData runs, which reads it at that moment; an index set afterwards does
    /// not move the series.
    /// </summary>
    private int currentArrowIndex;

    private UiComponent Info => (UiComponent)GetChild("infoView")!;

    private HorizontalSliderList Series => (HorizontalSliderList)GetChild("horizontalSliderList")!;

    public void Bind(AnimModelMessageFunctionV2 owner)
    {
        owner.SetCurrentArrowIndex = index => currentArrowIndex = index;
        owner.InitData = motions => Series.InitData(motions, currentArrowIndex, place =>
        {
            // OnIndexChanged takes the motion from the function's index, so the new place has to
            // be stored first.
            owner.currentArrowIndex = place;
            owner.OnIndexChanged();
        });
    }

    public void ShowText(string text)
    {
        UiObject words = Info.GetChild("n0")!;
        words.Text = text.Trim();
        // The height is read after the text is set and capped: words 200 high give 200, words 500
        // high give 340.
        Info.Height = Math.Min(words.Height, HighestText);
    }

    public void SetOperaAndMessageInfo(bool hasModelInfo) => Info.IsVisible = hasModelInfo;
}
