/*
 * Builds the page of AnimModelMessageFunction for landscape and upright, and handles its taps.
 * BindPage wires everything once the page exists, and runs again from the call-back of
 * PrepareNewForm, so children are looked up afresh each time. Menus go through Tap, which fills
 * and shows an area and then marks the button; FoldText undoes both. A choice in the series goes
 * through GoTo, and the two hiding buttons go through Toggle to WorkingMuscles.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The page: the series, the menus with a text or a list of muscles, and in landscape what hides muscles.</summary>
public partial class AnimModelMessageFunction
{
    /// <summary>
    /// Pages of the controller SetActive: nothing open, the text, or the list of muscles.
    /// </summary>
    private const int NoArea = 0;
    private const int TextArea = 1;
    private const int LabelArea = 2;
    private const float LongestSeries = 428;

    private static string PageForm => CareMode.IsOn ? "GuanHuai_LeftDetailMenu" : PackageName;

    protected override UIGcomponentAgent CreatePage() => isHorizontal
        ? UiManager.CreateGcomponentAgent(this, PageForm, "AnimDetailLeftMenuH", true, UIDisplayArea.Left, 30, AnchorPoint.Null)
        : UiManager.CreateGcomponentAgent(this, PageForm, "AnimDetailLeftMenuV", true, UIDisplayArea.Bottom, 30, AnchorPoint.Low_Left);

    protected override void CreateTopInfo()
    {
    }

    protected override void InitCustomCom()
    {
    }

    protected override void SetBgHeight()
    {
    }

    private void BindPage()
    {
        ui.On("firstPage", ExitScene, mayLack: true);
        TakeBackKeyForText(FoldText);
        BindSeries();
        BindMenus();
        bool isOfMuscles = GetScene().SceneType == "MUSCLE_ANIMATION";
        ui.Show("hideChoose", isOfMuscles, mayLack: true);
        ui.Show("hideOther", isOfMuscles, mayLack: true);
        ui.On("hideChoose", () => Toggle("hideChoose", "hideOther", BuryKey.num_engine_rn_menu_hideSelect), mayLack: true);
        ui.On("hideOther", () => Toggle("hideOther", "hideChoose", BuryKey.num_engine_rn_menu_hideOther), mayLack: true);
        CurrentGcomponent.ChangeColor();
    }

    private void BindSeries()
    {
        // A page without AnimList shows the series in the paged slider instead; both ways end in
        // GoTo.
        if (ui.GetChild("AnimList") is not UiList list)
        {
            ((HorizontalSliderList)ui.GetChild("ScrowChangeTitle")!).InitData(series.animationNoneList, series.currentArrowIndex, GoTo);
            return;
        }

        list.RemoveChildrenToPool();
        for (int i = 0; i < series.animationNoneList.Count; i++)
        {
            // The loop variable is shared by all the closures, so without this copy each row would
            // go to the place after the last one.
            int place = i;
            var row = (UiButton)list.AddItemFromPool()!;
            row.Text = series.animationNoneList[i].am_name;
            row.IsSelected = i == series.currentArrowIndex;
            row.OnClick.Set(() => GoTo(place));
        }

        list.FitHeight(LongestSeries);
    }

    private void GoTo(int place)
    {
        // Choosing the motion already shown must not open its scene again. OnIndexChanged reads
        // the index, so it is stored first.
        if (place != series.currentArrowIndex)
        {
            series.currentArrowIndex = place;
            OnIndexChanged();
        }
    }

    private void BindMenus()
    {
        Menus = new MenuBar(CurrentGcomponent, (UiList)ui.GetChild("MenuContentList")!);
        Menus.Clear();
        // The description comes first, then one menu for each group of muscles. Each button
        // carries its menu in DataB, where the code below and OpenAgain find it.
        foreach (ModelMenu menu in muscles.Groups.Select(MenuOf).Prepend(InformationMenu.Of(currentAnimData?.AmDescription ?? "")))
        {
            Menus.Add(menu, menu.res_fy_name, button => Tap(menu, button));
        }

        if (isHorizontal && Menus.Buttons.FirstOrDefault() is { DataB: MenuItemData { data: { } first } } button)
        {
            Tap(first, button);
        }
    }

    /// <summary>
    /// The icon pair differs only in its ending: DyeId 5 gives an_xt.png and an_xt_sel.png.
    /// </summary>
    private ModelMenu MenuOf(KeltoAnimDyeMenuDefinition group) => new()
    {
        type = MenuType.LabelList, res_fy_name = group.DyeName, content = muscles.LabelsOf(group),
        res_fy_icon_url = DyeIcons.Of(group.DyeId) + ".png", select_icon_url = DyeIcons.Of(group.DyeId) + "_sel.png",
    };

    private void Tap(ModelMenu menu, UiButton button)
    {
        // A tap on the chosen menu folds it upright; landscape keeps its area open and its button
        // on.
        if (button == choosedMenu)
        {
            button.IsSelected = true;
            if (!isHorizontal)
            {
                FoldText();
            }

            return;
        }

        switch (menu.content)
        {
            case TextContent text:
                ((UiComponent)ui.GetChild("ScrowText")!).Write("n0", text.text.Trim());
                ui.SetControllerIndex("SetActive", TextArea);
                break;
            case LabelListContent labels:
                ShowLabels(labels);
                ui.SetControllerIndex("SetActive", LabelArea);
                break;
        }

        ChooseMenuList(button);
    }

    private void OpenAgain(string? title)
    {
        // The buttons were rebuilt with the page, so the title is what identifies the menu. One
        // that is already chosen is skipped, because Tap would fold it upright.
        UiButton? button = Menus.Buttons.FirstOrDefault(button => button.Text == title);
        if (button is { DataB: MenuItemData { data: { } menu } } && button != choosedMenu)
        {
            Tap(menu, button);
        }
    }

    /// <summary>
    /// Also false when the page has no such button, so PrepareNewForm can ask on either form.
    /// </summary>
    private bool IsOn(string button) => ui.GetChild(button) is UiButton { IsSelected: true };

    private void FoldText()
    {
        ui.SetControllerIndex("SetActive", NoArea);
        ChooseMenuList(null);
    }

    private void ShowLabels(LabelListContent labels)
    {
        var list = (UiList)ui.GetChild("labelList")!;
        list.RemoveChildrenToPool();
        // The two lists are matched by position and the shorter one ends the rows. The user reads
        // the Chinese name, while the model name is what a tap sends.
        foreach ((string name, string chinese) in (labels.LabelList ?? []).Zip(labels.LabelChList ?? []))
        {
            var label = (UiButton)list.AddItemFromPool()!;
            label.Text = chinese;
            // Rows come from the pool and may still be selected from earlier use.
            label.IsSelected = false;
            label.OnClick.Set(() =>
            {
                label.IsSelected = false;
                SendMessageInModelView(ModelView.Id, SceneMessageCMD.ModelClick, name);
                if (!isHorizontal)
                {
                    FoldText();
                }
            });
        }
    }

    /// <summary>At most one of the two is on.</summary>
    private void Toggle(string pressed, string other, BuryKey key)
    {
        OnMenuClick(key);
        ((UiButton)ui.GetChild(other)!).IsSelected = false;
        // Switching the other button off is enough, because Hide settles both states. With
        // hideOther on, pressing hideChoose hides the selected muscle and brings the others back;
        // pressing it again shows the selected one too.
        muscles.Hide(currentModelNameList, pressed == "hideChoose", ((UiButton)ui.GetChild(pressed)!).IsSelected);
    }
}
