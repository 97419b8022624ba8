/*
 * Offers the tools of the motion that is showing: lists of muscles to dye and of planes to show,
 * the arrow, the pens, and a mode that hides the other panels. A KFV2Data message brings the
 * motion, from which ShowRow rebuilds both lists and enables only the tools that have something to
 * show. Clicks on rows and buttons go out as messages to the model view or the scene. The lists'
 * selected rows are the only record of what is switched on, so PrepareNewForm copies them over
 * when the form is rebuilt.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The tools of a moving joint: dyed muscles, planes, the arrow, the pen, and a view without menus.</summary>
public sealed class KFLeftMenuFunction(BaseModelView view, FunctionID fid, bool active) : BaseModelFunction(view, fid, active)
{
    private const string Package = "KFV2";
    private const string suoduanjiurl = "ui://qfrkbiupl1vvx";
    private const string yanchangjiurl = "ui://qfrkbiupl1vv12";
    private const string guanzhuangmianurl = "ui://qfrkbiupl1vv16";
    private const string shizhuangmianurl = "ui://qfrkbiupl1vv15";
    private const string shuipingmianurl = "ui://qfrkbiupl1vv18";

    /// <summary>
    /// Kept from UiInstance because SwitchSimple has to name this panel when it hides or shows the
    /// others.
    /// </summary>
    private string ComponentName = "";
    private UIGcomponentAgent CurrentGcomponent = null!;
    /// <summary>
    /// The motion that the lists were last filled from, null when there is none; PrepareNewForm
    /// fills the new lists from it.
    /// </summary>
    private kevr_kf_anim_info? shown;

    private UiComponent Page => CurrentGcomponent.TargetPanel;

    public override void UiInstance(bool isHorizontal)
    {
        ComponentName = isHorizontal ? "KFV2LeftMenu_H" : "KFV2LeftMenu_V";
        CurrentGcomponent = UiManager.CreateGcomponentAgent(
            this, Package, ComponentName, true, isHorizontal ? UIDisplayArea.Null : UIDisplayArea.Left, 20,
            isHorizontal ? AnchorPoint.Null : AnchorPoint.UP_Left);
    }

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        Page.Write("sceneName", GetScene().tempNoun?.nounName, mayLack: true);
        Page.On("back", Back);
        Page.On("arrow", () =>
        {
            ClosePopOuts();
            ShowArrow(Button("arrow").IsSelected);
        });
        Page.On("MuscleColor", () => Open("MuscleColorList", "GuideList"));
        Page.On("guide", () => Open("GuideList", "MuscleColorList"));
        Page.On("teach", Teach);
        Page.On("simple", SwitchSimple);
        CurrentGcomponent.ChangeColor();
    }

    /// <summary>The same tools are on, and an open list stays open.</summary>
    public override Action? PrepareNewForm()
    {
        // Held here because Page reads the current component anew at each use and may give another
        // form by the time the action below runs.
        UiComponent before = Page;
        (bool[] muscles, bool[] planes) = (Chosen("MuscleList"), Chosen("guideList"));
        (int openMuscles, int openPlanes) = (PageOf("MuscleColorList"), PageOf("GuideList"));
        return () =>
        {
            // The rows must exist before they can be selected, and Fill makes them unselected. The
            // two list pages are set after the general state is carried over, so that the values
            // saved here are the ones that stand.
            FillLists(shown);
            Choose("MuscleList", "MuscleColor", muscles);
            Choose("guideList", "guide", planes);
            PageState.Carry(before, Page);
            Page.SetControllerIndex("MuscleColorList", openMuscles);
            Page.SetControllerIndex("GuideList", openPlanes);
            CurrentGcomponent.ChangeColor();
        };
    }

    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd == SceneMessageCMD.CancelSelect)
        {
            ClosePopOuts();
        }
        else if (cmd == SceneMessageCMD.KFV2Data)
        {
            ShowRow(para as kevr_kf_anim_info);
        }
    }

    public void Back() => SendMessageInScene(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null);

    /// <summary>
    /// Splits at commas and drops empty entries, so "a,,b" gives two names and an empty text gives
    /// an empty list.
    /// </summary>
    private static List<string> Names(string list) => [.. list.Split(',', StringSplitOptions.RemoveEmptyEntries)];

    private UiButton Button(string name) => (UiButton)Page.GetChild(name)!;

    private void ShowArrow(bool isShown) => SendMessageInModelView(FunctionID.All, SceneMessageCMD.KFShowArrow, isShown);

    /// <summary>
    /// Page 0 of both controllers means closed.
    /// </summary>
    private void ClosePopOuts()
    {
        Page.SetControllerIndex("MuscleColorList", 0);
        Page.SetControllerIndex("GuideList", 0);
    }

    /// <summary>
    /// Flips between page 0 and page 1, since 1 - 0 = 1 and 1 - 1 = 0, so a second click closes the
    /// list again. The other list is closed in either case, which keeps the two from being open
    /// together.
    /// </summary>
    private void Open(string list, string other)
    {
        UiController controller = Page.GetController(list)!;
        controller.SelectedIndex = 1 - controller.SelectedIndex;
        Page.SetControllerIndex(other, 0);
    }

    private void Teach()
    {
        Button("teach").IsSelected = false; // the pens have a key of their own to close them
        // The order counts: the view and then the scene's other functions are told to close before
        // the teach panel is asked for. This menu is left out of the second message.
        SendMessageInModelView(FunctionID.All, SceneMessageCMD.CloseTeach, null);
        SendMessageInScene(FunctionID.All_Exclude_Myself, SceneMessageCMD.CloseOtherFunction, null);
        SendMessageInScene(FunctionID.Teach, SceneMessageCMD.ShowTeachPanel, true);
    }

    /// <summary>Hides every page but this menu, which keeps only its own button then.</summary>
    private void SwitchSimple()
    {
        // The button's own selected state is the only memory of the mode; its panel name is passed
        // in both directions, so that this menu is the exception each time.
        bool isSimple = Button("simple").IsSelected;
        Page.SetControllerIndex("simple", isSimple ? 1 : 0);
        ClosePopOuts();
        if (isSimple)
        {
            UiManager.HideAllPanel(ComponentName);
        }
        else
        {
            UiManager.ShowAllPanel(ComponentName);
        }
    }

    /// <summary>A motion starts with its arrow shown; what it lacks is off.</summary>
    private void ShowRow(kevr_kf_anim_info? row)
    {
        shown = row;
        ClosePopOuts();
        FillLists(row);
        // The pattern also fails for a null row, so without a motion the arrow is off, just as for
        // a motion whose arrow_model is empty.
        bool hasArrow = row is { arrow_model.Length: > 0 };
        Button("arrow").IsEnabled = hasArrow;
        Button("arrow").IsSelected = hasArrow;
        // Setting the button from code is followed by a message of its own, as the view must be
        // told to draw the arrow; for a motion without one nothing is sent.
        if (hasArrow)
        {
            ShowArrow(true);
        }

        CurrentGcomponent.ChangeColor();
    }

    /// <summary>
    /// A null row makes all the names null, which empties both lists and disables their buttons.
    /// Mind the names: "guideList" is the list itself, while "GuideList", used elsewhere here, is
    /// the controller that opens it.
    /// </summary>
    private void FillLists(kevr_kf_anim_info? row)
    {
        Fill("MuscleList", "MuscleColor", DyeMuscles, (suoduanjiurl, row?.suoduanji_list, "SD"), (yanchangjiurl, row?.yanchangji_list, "YC"));
        Fill(
            "guideList", "guide", ShowPlane, (guanzhuangmianurl, row?.guanzhuangmian_model_name, ""),
            (shizhuangmianurl, row?.shizhuangmian_model_name, ""), (shuipingmianurl, row?.shuipingmian_model_name, ""));
    }

    private int PageOf(string controller) => Page.GetController(controller)!.SelectedIndex;

    /// <summary>
    /// One flag for each row in the order of the list; Choose relies on that order.
    /// </summary>
    private bool[] Chosen(string list) => [.. ((UiList)Page.GetChild(list)!).Children.Select(static row => row is UiButton { IsSelected: true })];

    private void Choose(string listName, string tool, bool[] chosen)
    {
        var list = (UiList)Page.GetChild(listName)!;
        // Pairs rows and flags by place, which fits because both forms are filled from the same
        // motion in the same order. Zip stops at the shorter of the two, so a missing row or flag
        // does no harm to the loop. Selecting a row here sends no message, as only its click
        // handler does.
        foreach ((UiButton row, bool isChosen) in list.Children.OfType<UiButton>().Zip(chosen))
        {
            row.IsSelected = isChosen;
        }

        ShowShare(list, tool);
    }

    /// <summary>
    /// One row stands for a whole group: the message lists all its muscles, with the type that
    /// FillLists gave the row, "SD" or "YC".
    /// </summary>
    private void DyeMuscles(bool isOn, string names, string type) => SendMessageInModelView(
        FunctionID.All, SceneMessageCMD.KFShowDye, new MuscleData { IsShow = isOn, Type = type, ModelList = Names(names) });

    /// <summary>
    /// The type is not used; it is there so that this method and DyeMuscles both fit the act
    /// parameter of Fill.
    /// </summary>
    private void ShowPlane(bool isOn, string names, string type) => SendMessageInModelView(
        FunctionID.All, SceneMessageCMD.KFShowGuide, new GuideData { IsShow = isOn, ModelList = Names(names) });

    /// <summary>A row for each thing that the motion has; the tool's ground fills with the share that is shown.</summary>
    private void Fill(string listName, string tool, Action<bool, string, string> act, params ReadOnlySpan<(string Url, string? Names, string Type)> things)
    {
        var list = (UiList)Page.GetChild(listName)!;
        // Rows go back to the pool and may be handed out again below, so the loop sets both their
        // selected state and their click handler afresh.
        list.RemoveChildrenToPool();
        foreach ((string url, string? names, string type) in things)
        {
            // The names are tested first, so nothing is taken from the pool for a thing that the
            // motion lacks.
            if (!string.IsNullOrEmpty(names) && list.AddItemFromPool(url) is UiButton row)
            {
                row.IsSelected = false;
                row.OnClick.Set(() =>
                {
                    act(row.IsSelected, names, type);
                    ShowShare(list, tool);
                });
            }
        }

        list.ResizeToFit();
        // A tool without rows cannot be clicked, and so its empty list cannot be opened.
        Button(tool).IsEnabled = list.ChildCount > 0;
        ShowShare(list, tool);
    }

    private void ShowShare(UiList list, string tool)
    {
        // One selected row of two gives 0.5, which fills 40 of a button 80 high. The cast keeps
        // the division from being done in whole numbers, and an empty list gives 0 instead of
        // dividing by zero.
        float share = list.ChildCount == 0 ? 0 : list.Children.OfType<UiButton>().Count(row => row.IsSelected) / (float)list.ChildCount;
        UiButton button = Button(tool);
        button.GetChild("level")!.Height = button.Height * share;
    }
}
