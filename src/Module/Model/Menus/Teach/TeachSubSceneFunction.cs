/*
 * Puts the tools of a detail scene on a panel and turns clicks into messages to the scene or the
 * model view. The scene sets the options first; UiInstance then picks the component from them and
 * the window's form, and UiInstanceAfter wires the buttons and applies the options. Messages come
 * back with the chosen pen and colour, which only change the brush button. PrepareNewForm carries
 * the state of the old page to the new one when the form changes.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Which buttons the teaching menu of a detail scene has.</summary>
public enum TeachSubMenuType
{
    /// <summary>
    /// The numeric value is used as the page index of the MenuType controller, so the order here
    /// must match the component's pages.
    /// </summary>
    HaveBack,
    Default,
    HaveReset,
    HaveResetBack,
}

/// <summary>The few tools of a scene that shows a detail of another one: back, pen, reset, a picture without pages.</summary>
public class TeachSubSceneFunction(BaseModelView view, FunctionID fid, bool active, int order)
    : BaseModelFunction(view, fid, active)
{
    /// <summary>
    /// The number of the first pen's text; the others follow in the order of IconURL, so pen 2 has
    /// text 11.
    /// </summary>
    private const int FirstPenText = 9;

    private static readonly string[] IconURL = ["ui://mtsac62sl76p30", "ui://mtsac62s8drq10", "ui://mtsac62s8rse23"];

    /// <summary>Set by the scene before the page is built.</summary>
    public TeachSubMenuType menuType { get; set; } = TeachSubMenuType.HaveBack;

    public bool isShowSimpleBtn { get; set; }

    public bool isHideHelpBtn { get; set; } = true;

    /// <summary>How far the tools stand below their usual place, where others come first.</summary>
    public float Lowered { get; set; }

    protected virtual string PackageName => "firstPage";

    /// <summary>Set by scenes whose lists stand at the right: in a wide window the tools lie at the lower edge then.</summary>
    public bool isBesideLists { get; set; }

    /// <summary>
    /// Read when the panel is created and again by ShowAlone, so isBesideLists shouldn't change
    /// once the panel stands.
    /// </summary>
    protected virtual string ComponentName => (isBesideLists, isHorizontal) switch
    {
        (true, true) => "Simple_L_H",
        (true, false) => "Simple_L",
        (false, true) => "Teach_H",
        (false, false) => "Teach",
    };

    protected bool isHorizontal { get; private set; }

    protected UIGcomponentAgent? CurrentGcomponent { get; private set; }

    private UiComponent Page => CurrentGcomponent!.TargetPanel;

    public override void UiInstance(bool isHorizontal)
    {
        // Must come before the panel is created, since ComponentName depends on it.
        this.isHorizontal = isHorizontal;
        CurrentGcomponent = UiManager.CreateGcomponentAgent(
            this, PackageName, ComponentName, true, isHorizontal ? UIDisplayArea.Right : UIDisplayArea.Left, order,
            isHorizontal ? AnchorPoint.Null : AnchorPoint.UP_Left);
    }

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        UIGcomponentAgent page = CurrentGcomponent!;
        // Lowered is in the page's own units: 40 at a scale of 1.5 moves it by 60.
        Page.Y += Lowered * Page.Scale.Y;
        page.AddEvent("back", PanelEventType.Onclick, () => GetScene().SendMessageInScene(
            Id, FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null, false));
        page.AddEvent("teach", PanelEventType.Onclick, TeachFunction);
        page.AddEvent("brush", PanelEventType.Onclick, ShowBrushPanel);
        // Sent under the id of the left menu, not this function's own, so receivers see the left
        // menu as the source.
        page.AddEvent("reset", PanelEventType.Onclick, () => GetScene().SendMessageInScene(
            FunctionID.LeftMenu, FunctionID.All, SceneMessageCMD.Reset, null, false));
        // The brush starts hidden but already has the look of pen 0.
        Page.Show("brush", false);
        ReceiveBrushIconMessages(0);
        Page.SetControllerIndex("MenuType", (int)menuType);
        Page.Show("simple", isShowSimpleBtn);
        // Comes after the menu type is chosen, as it only hides the button and never shows it
        // again.
        LeaveBackToTitle();
        page.AddEvent("simple", ShowAlone);
        // Help and marking are wired in a wide window only; marking also needs one of the three
        // bone scenes.
        if (isHorizontal)
        {
            page.AddEvent("Help", PanelEventType.Onclick, ShowHelp);
            Page.Show("Help", !isHideHelpBtn);
            if (GetScene().SceneType is "BONE_Form" or "BONE_SIGN" or "BONE_STRUCTRURE")
            {
                Page.SetControllerIndex("bzjgCtrl", 1);
                page.AddEvent("mark", PanelEventType.Onclick, EnterMarking);
            }
        }
    }

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        LeaveBackToTitle(); // which may have come later
    }

    public override Action? PrepareNewForm()
    {
        // Taken now, while Page is still the old panel; inside the action Page is the new one.
        UiComponent before = Page;
        return () =>
        {
            LeaveBackToTitle();
            PageState.Carry(before, Page);
            CurrentGcomponent!.ChangeColor();
        };
    }

    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    public override void UiDispose()
    {
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        // A message whose value isn't a whole number is ignored.
        switch (cmd)
        {
            case SceneMessageCMD.ChangeBurshIcon when para is int pen:
                ReceiveBrushIconMessages(pen);
                break;
            case SceneMessageCMD.ChangeColor when para is int colour:
                ReceiveColorMessages(colour);
                break;
        }
    }

    /// <summary>Other tools close, and the panel of the pens opens.</summary>
    public void TeachFunction()
    {
        Page.Show("brush", false);
        SendMessageInModelView(FunctionID.All, SceneMessageCMD.CloseTeach, null);
        // Closing comes before opening: this message goes to all functions but this one, so sent
        // last it would reach the pens' panel too.
        GetScene().SendMessageInScene(Id, FunctionID.All_Exclude_Myself, SceneMessageCMD.CloseOtherFunction, null, false);
        GetScene().SendMessageInScene(Id, FunctionID.Teach, SceneMessageCMD.ShowTeachPanel, true, false);
    }

    /// <summary>
    /// Unlike TeachFunction it closes nothing else and leaves the brush button as it is.
    /// </summary>
    public void ShowBrushPanel() =>
        ModelView.SendMessageInModelView(ModelView.Id, FunctionID.Teach, SceneMessageCMD.ShowTeachPanel, true);

    /// <summary>Begins a mark with labels on the landmark that is shown.</summary>
    public void EnterMarking()
    {
        BaseKeltoScene scene = GetScene();
        // The view's type is tested first, so the login check runs only where marking is possible.
        // The method hands itself to that check, and on true this call ends without opening
        // anything.
        if (ModelView is not BzjgXtModelView bone || CommonWeChatLoginFguiScene.MakeSureLoginState(false, EnterMarking))
        {
            return;
        }

        // Only the report needs the noun; the marking scene opens without it.
        if (scene.tempNoun is { } noun)
        {
            ALiLogDefined.Instance.SendALiLog(scene.SceneType, $"{noun.nounName}-标记-新建标记", noun.nounNo, "");
        }

        SceneManagement.Open(
            new LabelKeltoScene(
                bone.Noun, scene.SceneType, bone, bone.GetCurSmName(), bone.GetRgb(),
                BzjgXtModelView.GetTypeBySceneType(scene.SceneType), LabelMode.EditLabelMode, false, PPTRkeyMode.CopyPTT),
            AddScentType.Overlay);
    }

    public void ShowHelp() => EngineMessageManager.SendMessageToRn(SceneInnerMessage.showHelp, "");

    public void ReceiveColorMessages(int colour)
    {
        // A colour outside the table, or a page without a brush icon, leaves all as it is.
        if (colour >= 0 && colour < PenLooks.Colours.Length && Brush?.GetChild("icon") is UiLoader icon)
        {
            icon.Colour = PenLooks.Colours[colour];
        }
    }

    public void ReceiveBrushIconMessages(int pen)
    {
        // With three icons, pens 0 to 2 are accepted; others keep the last look.
        if (pen >= 0 && pen < IconURL.Length && Brush is { } brush)
        {
            brush.Icon = IconURL[pen];
            brush.Text = MultiLanguageSystem.Instance.GetTxtContent(FirstPenText + pen);
        }
    }

    /// <summary>In portrait the row with the scene's title has a way back of its own, where this one stands.</summary>
    private void LeaveBackToTitle()
    {
        // Looks for an active message panel whose page has a firstPage child. That panel may be
        // built later than this one, so the check is repeated after loading and after a change of
        // form.
        if (!isHorizontal && UiManager.UniversalUIComponentList.Exists(static panel =>
            panel.agent is { Function: ModelMessageFunction { EventActive: true } } title && title.TargetPanel.GetChild("firstPage") is not null))
        {
            Page.Show("back", false);
        }
    }

    /// <summary>
    /// Null if the page has no such button, and both receivers check for that.
    /// </summary>
    private UiButton? Brush => Page.GetChild("brush") as UiButton;

    private void ShowAlone(int page)
    {
        // Page 0 of the simple controller is the normal state and shows the panels again; any
        // other page hides them. Both calls are given this component's name.
        if (page == 0)
        {
            UiManager.ShowAllPanel(ComponentName);
        }
        else
        {
            UiManager.HideAllPanel(ComponentName);
        }
    }
}
