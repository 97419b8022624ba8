/*
 * Builds and wires the message page of a motion in a landscape or a portrait form. BindPage
 * connects the series first, then the menus, then the two buttons that hide muscles. A step in the
 * series goes through GoTo to OnIndexChanged, which opens another scene instead of refreshing this
 * page. A tap on a menu fills either the text or the list of muscles and switches the SetActive
 * controller to it. Toggle works on currentModelNameList, which ChooseOneModelMenu fills, and on
 * the group states that ReceiveMessage stores.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The page: the series, the menus with a text or a list of muscles, and in landscape what hides muscles.</summary>
public partial class AnimModelMessageFunction
{
    /// <summary>
    /// Pages of the SetActive controller on the whole page; Tap and FoldText switch between them.
    /// The controller of the same name on a dot in BindTitles is a separate one.
    /// </summary>
    private const int NoArea = 0;
    private const int TextArea = 1;
    private const int LabelArea = 2;

    /// <summary>
    /// Null until the first UpdateJrRightMenuState message arrives. Until then no group counts as
    /// hidden.
    /// </summary>
    private CanvasAnimEntity? _currentAnimMenuState;

    private List<KeltoAnimDyeMenuDefinition> Groups => modelView?.GetDyeMenuDataList() ?? [];

    private static string PageForm => CareMode.IsOn ? "GuanHuai_LeftDetailMenu" : PackageName;

    protected override UIGcomponentAgent CreatePage() => isHorizontal
        ? UiManager.CreateGcomponentAgent(this, PageForm, "AnimDetailLeftMenuH", true, UIDisplayArea.Left, 30, AnchorPoint.Null)
        : UiManager.CreateGcomponentAgent(this, PageForm, "AnimModelMessagePanelV", true, UIDisplayArea.Bottom, 30, AnchorPoint.Low_Left);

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
        ui.On("firstPage", ExitScene);
        BindSeries();
        BindMenus();
        ui.On("hideChoose", () => Toggle("hideChoose", "hideOther", BuryKey.num_engine_rn_menu_hideSelect));
        ui.On("hideOther", () => Toggle("hideOther", "hideChoose", BuryKey.num_engine_rn_menu_hideOther));
        CurrentGcomponent.ChangeColor();
    }

    private void BindSeries()
    {
        // GoTo doesn't check its range, so the arrows vanish at the ends of the series: with three
        // motions the left one is missing at 0 and the right one at 2.
        ui.Show("LeftA", currentArrowIndex > 0);
        ui.Show("RightA", currentArrowIndex < animationNoneList.Count - 1);
        ui.On("LeftA", () => GoTo(currentArrowIndex - 1));
        ui.On("RightA", () => GoTo(currentArrowIndex + 1));
        // A form without AnimList must have TitleList and DotList, which show the series as pages
        // to swipe.
        if (ui.GetChild("AnimList") is not UiList list)
        {
            BindTitles((UiList)ui.GetChild("TitleList")!, (UiList)ui.GetChild("DotList")!);
            return;
        }

        list.RemoveChildrenToPool();
        for (int i = 0; i < animationNoneList.Count; i++)
        {
            // The handler runs after the loop, when i has reached the count, so each row needs its
            // own copy of the place.
            int place = i;
            var row = (UiButton)list.AddItemFromPool()!;
            row.Text = animationNoneList[i].am_name;
            row.IsSelected = i == currentArrowIndex;
            row.OnClick.Set(() => GoTo(place));
        }
    }

    /// <summary>A swipe brings the next name, and its motion when it has come to rest.</summary>
    private void BindTitles(UiList titles, UiList dots)
    {
        titles.ItemRenderer = (index, row) => ((UiComponent)row).Write("title", animationNoneList[index].am_name);
        titles.ItemCount = animationNoneList.Count;
        dots.ItemRenderer = (index, row) => ((UiComponent)row).SetControllerIndex("SetActive", index == currentArrowIndex ? 1 : 0);
        dots.ItemCount = animationNoneList.Count;
        dots.IsVisible = animationNoneList.Count > 1;
        UiScrollPane pages = titles.ScrollPane!;
        pages.IsPaged = true;
        pages.SetCurrentPageX(currentArrowIndex, false);
        // Set after the page has been placed on the current motion. A swipe that falls back to the
        // same page ends here too and is dropped by GoTo.
        pages.OnScrollEnd.Set(() => GoTo(pages.CurrentPageX));
    }

    private void GoTo(int place)
    {
        // Choosing the current motion again would otherwise reopen its scene.
        if (place != currentArrowIndex)
        {
            currentArrowIndex = place;
            OnIndexChanged();
        }
    }

    private void BindMenus()
    {
        Menus = new MenuBar(CurrentGcomponent, (UiList)ui.GetChild("MenuContentList")!);
        Menus.Clear();
        // The description comes first, even when it is empty, so it is the menu that landscape
        // opens below.
        foreach (ModelMenu menu in Groups.Select(MenuOf).Prepend(InformationMenu.Of(currentAnimData?.AmDescription ?? "")))
        {
            Menus.Add(menu, menu.res_fy_name, button => Tap(menu, button));
        }

        if (isHorizontal && Menus.Buttons.FirstOrDefault() is { DataB: MenuItemData { data: { } first } } button)
        {
            Tap(first, button);
        }
    }

    private ModelMenu MenuOf(KeltoAnimDyeMenuDefinition group)
    {
        Dictionary<string, SubmodelDefinition> rows = AnimationModelView.GetModelDicByModelList(group) ?? [];
        // Names without a record drop out here, so the lookups below can't fail. Both lists are
        // built from this array and keep the same order and length, which ShowLabels relies on
        // when it pairs them.
        string[] known = [.. group.ModelNameList.Where(rows.ContainsKey)];
        return new ModelMenu
        {
            type = MenuType.LabelList,
            res_fy_name = group.DyeName,
            content = new LabelListContent
            {
                LabelTitle = group.DyeName + "列表",
                LabelList = [.. known],
                LabelChList = [.. known.Select(name => IsMirror ? OfOtherSide(rows[name].sm_ch_name) : rows[name].sm_ch_name)],
            },
        };
    }

    private void Tap(ModelMenu menu, UiButton button)
    {
        // A second tap on the open menu keeps its button selected in landscape, where an area
        // stays open. In portrait it folds the area, and FoldText clears the choice so that the
        // next tap opens it again.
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

    private void FoldText()
    {
        ui.SetControllerIndex("SetActive", NoArea);
        ChooseMenuList(null);
    }

    private void ShowLabels(LabelListContent labels)
    {
        var list = (UiList)ui.GetChild("labelList")!;
        list.RemoveChildrenToPool();
        foreach ((string name, string chinese) in (labels.LabelList ?? []).Zip(labels.LabelChList ?? []))
        {
            var label = (UiButton)list.AddItemFromPool()!;
            label.Text = chinese;
            label.IsSelected = false;
            label.OnClick.Set(() =>
            {
                // The label acts as a plain button: its own selection is undone and the internal
                // name, not the shown one, goes to the view as a click on the model.
                label.IsSelected = false;
                SendMessageInModelView(ModelView.Id, SceneMessageCMD.ModelClick, name);
                if (!isHorizontal)
                {
                    FoldText();
                }
            });
        }
    }

    /// <summary>Hides the selected muscle or all others. At most one of the two is on; taps select nothing meanwhile.</summary>
    private void Toggle(string pressed, string other, BuryKey key)
    {
        OnMenuClick(key);
        // The button has already changed its state by the time this reads it, so isOn is the new
        // state.
        bool isOn = ((UiButton)ui.GetChild(pressed)!).IsSelected;
        bool hidesChosen = pressed == "hideChoose";
        ((UiButton)ui.GetChild(other)!).IsSelected = false;
        // With hideChoose on, the others show and the selection hides; with hideOther on, it is
        // the reverse; with the pressed button off, both show. OtherMuscles finds the state of a
        // group at DyeId - 4, so 4 is element 0. Smaller ids give a negative index, hence null,
        // and count as not hidden.
        modelView?.SetModelsVisible(OtherMuscles(), !isOn || hidesChosen);
        modelView?.SetModelsVisible(currentModelNameList, !isOn || !hidesChosen);
        SendMessageInModelView(
            FunctionID.ModelClick, isOn ? SceneMessageCMD.Model3DAnatomyClickDisable : SceneMessageCMD.Model3DAnatomyClickEnable, null);
        // The column of groups goes away while a button is on, since its buttons change the
        // visibility of the same muscles.
        SendMessageInModelView(FunctionID.MuscleAnimMenu, SceneMessageCMD.SetDyeMenuActive, !isOn);
    }

    /// <summary>Without groups that the player hides.</summary>
    private List<string> OtherMuscles() =>
    [
        .. Groups.Where(group => _currentAnimMenuState?.jrAnimBtnElements.ElementAtOrDefault(group.DyeId - 4)?.layer != JRAnimBtnElement.Hidden)
            .SelectMany(group => group.ModelNameList).Except(currentModelNameList),
    ];
}
