/*
 * Runs the column of meridian buttons beside an acupuncture model and the switch that swaps it for
 * the anatomy. Init takes the view and its settings and passes the command to ReceiveMessage,
 * which builds, resets, undoes or redoes. Each of these ends in SwitchRightMenu or in
 * RefreshRMMenuStatus, and the shared state is the view, the choice and IsAnatomy. What the user
 * switches is recorded through the view, so that it comes back later as an undo or redo message.
 * BaseAwake must have run before anything else, as it makes PEWAUI.
 */
using System.Globalization;
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The column of meridians. One is chosen at a time; the last one stays shown.</summary>
public sealed partial class CanvasPEWA : BasePanel
{
    private const string ChangeString = "ChangeMenu";
    private const string AcuSelectString = "AcuSelect";
    /// <summary>
    /// ShowArrow turns the arrow on from this count up: 11 buttons leave it off, 12 show it.
    /// </summary>
    private const int ManyButtons = 12;
    private const float CameraDistance = 0.35f;

    private PEWAUICtrl PEWAUI = null!;
    private ACUModelView? acuModelView;
    private AcuAnatomyInfo? anatomyInfo;

    private List<JLRightMenuUICtrl> Buttons => PEWAUI.jlRightMenuList;

    private UiButton AnatomyRm => Object.Shown<UiButton>("Group/AnatomyRm")!;

    public override void BaseAwake()
    {
        base.BaseAwake();
        PEWAUI = Object.GetOrAdd<PEWAUICtrl>();
        AnatomyRm.OnClick.Set(SwitchByUser);
        ShowMainPage();
        if (!Object.IsWide())
        {
            PEWAUI.rightMenuParent.Add<AboveBar>();
        }
    }

    public override void SetDepth() => SetCanvasCameraMode(SurfaceMode.Camera, -1, CameraDistance);

    /// <summary>The view, a command and what comes with it, whether the switch is offered, its captions, and whether the scene begins with the anatomy.</summary>
    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        // On resume nothing is rebuilt. Data other than exactly six values is ignored, so the view
        // and the choice stay as they were.
        if (isResume || data is not object?[] { Length: 6 } values)
        {
            return;
        }

        acuModelView = values[0] as ACUModelView;
        choice = acuModelView is null ? null : new AcuMenuChoice(acuModelView, FunctionID.AcuRightMenu, AcuSelectString);
        anatomyInfo = values[4] as AcuAnatomyInfo;
        var cmd = (SceneMessageCMD)values[1]!;
        bool beginsWithAnatomy = values[5] is true;
        // This comes before the command, because SwitchRightMenu reads whether the switch is on to
        // decide whether the group may be shown.
        OfferAnatomy(values[3] is AcuAnatomyState.SHOW && !beginsWithAnatomy);
        ReceiveMessage(cmd, values[2]);
        // Build and Reset have just gone back to the meridians without telling anybody, so the
        // anatomy is put in their place here and the other menus are told. The step is recorded
        // for Init but not for Reset.
        if (beginsWithAnatomy && cmd is SceneMessageCMD.Init or SceneMessageCMD.Reset)
        {
            SwitchRightMenu(to3DRM: true, sendMessage: true);
            if (cmd == SceneMessageCMD.Init)
            {
                Record(ChangeString, true);
            }
        }
    }

    public override void ReceiveMessage(SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.Init:
                Build();
                break;
            // The record holds the state switched to, so undo takes the opposite: a recorded true,
            // for a switch to the anatomy, gives SwitchRightMenu(false) and the meridians return.
            // Undo and redo bypass SwitchByUser, so replaying a step doesn't record another.
            case SceneMessageCMD.UnDo when para is EventRecord { type: ChangeString, data: bool wasAnatomy }:
                SwitchRightMenu(!wasAnatomy, sendMessage: true);
                break;
            case SceneMessageCMD.ReDo when para is EventRecord { type: ChangeString, data: bool isAnatomy }:
                SwitchRightMenu(isAnatomy, sendMessage: true);
                break;
            case SceneMessageCMD.UnDo when para is EventRecord { type: AcuSelectString, data: KeltoSelectClickBackEvent step }:
                // The choice takes the step back first; the buttons are then coloured from the
                // statuses it reports.
                choice?.Undo(step);
                RefreshRMMenuStatus();
                break;
            case SceneMessageCMD.ReDo when para is EventRecord { type: AcuSelectString, data: KeltoSelectClickBackEvent step }:
                choice?.Redo(step);
                RefreshRMMenuStatus();
                break;
            case SceneMessageCMD.Reset:
                Reset();
                break;
            case SceneMessageCMD.RefreshUIStatus:
                RefreshRMMenuStatus();
                break;
        }
    }

    /// <summary>The body's systems take the place of the meridians, or give it back.</summary>
    public void SwitchRightMenu(bool to3DRM, bool sendMessage)
    {
        AnatomyRm.IsSelected = false;
        AnatomyRm.Text = (to3DRM ? anatomyInfo?.ChangeStr : anatomyInfo?.DefaultStr) ?? "";
        IsAnatomy = to3DRM;
        // The buttons must be in place before this, as an empty column is kept hidden; Build
        // therefore switches last.
        PEWAUI.SetShown(!to3DRM && Buttons.Count > 0);
        Object.Find("Group/FirstPage")?.IsOn = !to3DRM; // the systems bring a way out of their own
        Object.Find("Group")!.IsOn = !to3DRM || Object.Find("Group/AnatomyRm")!.IsOn; // no empty panel
        ShowArrow();
        if (sendMessage)
        {
            Send(FunctionID.All_Exclude_Myself, SceneMessageCMD.SetAcu3DRightMenuState, new AcuMenuState(to3DRM, false).ToText());
        }
    }

    /// <summary>The body's systems stand in the place of the meridians.</summary>
    public bool IsAnatomy { get; private set; }

    /// <summary>Without the switch the meridians begin in its place.</summary>
    private void OfferAnatomy(bool isOffered)
    {
        SceneObject button = Object.Find("Group/AnatomyRm")!;
        button.IsOn = isOffered;
        if (!isOffered && !Object.IsWide())
        {
            CanvasRect column = PEWAUI.rightMenuParent.Parent!.Get<CanvasRect>()!;
            // The column takes over the Y of the hidden switch and keeps its own X, so no gap is
            // left.
            column.AnchoredPosition = column.AnchoredPosition with { Y = button.Get<CanvasRect>()!.AnchoredPosition.Y };
        }
    }

    private void Send(FunctionID target, SceneMessageCMD cmd, object? para) =>
        acuModelView?.SendMessageInModelView(FunctionID.AcuRightMenu, target, cmd, para, false);

    private void Record(string type, object data) =>
        Send(FunctionID.All_Exclude_Myself, SceneMessageCMD.RecordOneEvent, new EventRecord(FunctionID.AcuRightMenu, type, data));

    private void SwitchByUser()
    {
        if (acuModelView?.Scene.tempNoun is { } noun)
        {
            ALiLogDefined.Instance.SendALiLog(noun.sceneType, noun.nounName + "-解剖切换穴位的按钮", noun.nounNo, "");
        }

        // The new state is worked out before the switch, which overwrites IsAnatomy, and the same
        // value is then recorded for undo.
        bool toAnatomy = !IsAnatomy;
        SwitchRightMenu(toAnatomy, sendMessage: true);
        Record(ChangeString, toAnatomy);
    }

    /// <summary>In landscape the row begins with the way out.</summary>
    private void ShowMainPage() => Object.OnClick("Group/FirstPage", () => acuModelView?.Scene.SendMessageInScene(
        FunctionID.AcuRightMenu, FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null, false));

    /// <summary>Says that there are more below.</summary>
    private void ShowArrow() => PEWAUI.rightMenuParent.Parent!.Find("JianTou")?.IsOn = Buttons.Count >= ManyButtons;

    private void Build()
    {
        // Old buttons go first, so a second Init doesn't double the column. Without a view no
        // buttons are added and SwitchRightMenu hides the column.
        PEWAUI.ClearRm();
        if (acuModelView is { } view)
        {
            foreach ((string caption, KeltoAcuJlBuweiDefinition row) in AcuMenuChoice.MeridiansOf(view))
            {
                Add(row, caption);
            }

            ShowFirstState();
        }

        SwitchRightMenu(to3DRM: false, sendMessage: false);
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private void Add(KeltoAcuJlBuweiDefinition row, string caption)
    {
        // The id is passed less one, and RowOf adds the one back: JlId 5 goes in as 4 and is
        // looked up as 5.
        JLRightMenuUICtrl made = PEWAUI.InitRMPic(row.JlId - 1, row.JlNo, caption, row.Neibuxunxun, row.Yincangzhedang);
        made.Button.OnClick.Set(() => Click(made));
    }

    /// <summary>Collaterals and the meridians that they belong to are shown from the start.</summary>
    private void ShowFirstState()
    {
        bool isSystem = acuModelView?.GetMenuType() == ACUMenuType.System;
        foreach (JLRightMenuUICtrl button in Buttons)
        {
            // Outside the System menu type all buttons start black, whatever their line name.
            bool isShown = isSystem && (button.lineName.Contains("AA010") || button.lineName.Contains("JLXTLM"));
            button.SetButtonColor(isShown ? JLState.HalfBlue : JLState.Black);
        }
    }

    private void Reset()
    {
        ShowFirstState();
        SwitchRightMenu(to3DRM: false, sendMessage: false);
        PEWAUI.ScrollToFirst();
    }
}
