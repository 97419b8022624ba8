/*
 * Stands between an acupuncture scene and the bar at the bottom. Messages come in through Init and
 * ReceiveMessage and become calls of pEWABottomManager, often with their data packed as JSON; the
 * bar answers through the callbacks set in BaseAwake, which act on the view and send messages to
 * the other menus. The last selection is kept so that SaveMenuStates and RestoreMenuStates can
 * show it again. The canvas lies in front of the pages, and goes behind them while the
 * cross-section is open.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Turns the messages of an acupuncture scene into calls of the bar, and remembers the last one for undo.</summary>
public sealed class CanvasPEWABottom : BasePanel
{
    private const string NeiBuXunXingString = "NeiBuXunYingRecordEvent";
    private const int OverPages = 10;
    private const int BehindPages = -5;
    private const float CameraDistance = 0.35f;

    private ACUModelView? acuModelView;
    private SceneMessageCMD lastCmd;
    private object? lastPara;
    /// <summary>
    /// True while RestoreMenuStates replays a message, which keeps ReceiveMessage from remembering
    /// it as new.
    /// </summary>
    private bool isRecording;
    /// <summary>
    /// Whether the bar's menus were on when teaching began, so that its end doesn't bring up menus
    /// that were off before.
    /// </summary>
    private bool hadMenus;

    public PEWABottomControll pEWABottomManager { get; private set; } = null!;

    public override void BaseAwake()
    {
        base.BaseAwake();
        pEWABottomManager = Object.GetOrAdd<PEWABottomControll>();
        pEWABottomManager.PoumianOpenEvent = OnPoumianInit;
        pEWABottomManager.PoumianCloseEvent = OnPoumianClose;
        pEWABottomManager.SetNeiBuXunXingEvent = NeibuxunxingMessageEvent;
        pEWABottomManager.JinZhenAnimBtnEvent = JinZhenAnimBtnEvent;
        Object.OnClick("Top/Help", () => EngineMessageManager.SendMessageToRn(SceneInnerMessage.showHelp, ""));
        Object.OnClick("Top/Setting", () => EngineMessageManager.SendMessageToRn(SceneInnerMessage.Setting, ""));
        SetCanvasOrder(true);
    }

    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        if (!isResume && data is object?[] { Length: 3 } values)
        {
            acuModelView = values[0] as ACUModelView;
            Object.Find("Top/Name")?.Get<CanvasText>()?.Text = acuModelView?.Scene.tempNoun?.nounName ?? "";
            ReceiveMessage((SceneMessageCMD)values[1]!, values[2]);
        }
    }

    public override void SetDepth()
    {
        base.SetDepth();
        // The order is worked out from whether the section is open, so a depth update agrees with
        // what OnPoumianInit or OnPoumianClose has set.
        SetCanvasOrder(!pEWABottomManager.PouMianContent.active);
    }

    public override void ReceiveMessage(SceneMessageCMD cmd, object? para)
    {
        // Selections alone are remembered here; undo, reset or font messages leave the last
        // selection in place for SaveMenuStates.
        if (!isRecording && cmd is SceneMessageCMD.AcuLineSelect or SceneMessageCMD.AcuQiuSelect or SceneMessageCMD.AcuPaiSelect
            or SceneMessageCMD.GDFCSelect or SceneMessageCMD.AcuBJDSelect)
        {
            Remember(cmd, para);
        }

        // Any other command switches the voice state off before it is handled. A React Native
        // message is left out, since it may be the fayindown that ReadingEnded answers below.
        if (cmd != SceneMessageCMD.ReactNativeMessage)
        {
            pEWABottomManager.SetVoiceState(false, "");
        }

        switch (cmd)
        {
            case SceneMessageCMD.OpenTeach or SceneMessageCMD.CloseTeach:
                PouMianOnTeachUiState(cmd == SceneMessageCMD.OpenTeach);
                break;
            case SceneMessageCMD.UnDo when para is EventRecord { type: NeiBuXunXingString, data: bool wasShown }:
                // The record holds the state that was set, so undo shows its opposite: a recorded
                // true gives ShowNeiBuXunXing(false). That method sends no record, so undoing
                // isn't itself a new step.
                ShowNeiBuXunXing(!wasShown);
                break;
            case SceneMessageCMD.ReDo when para is EventRecord { type: NeiBuXunXingString, data: bool isShown }:
                ShowNeiBuXunXing(isShown);
                break;
            case SceneMessageCMD.Reset:
                pEWABottomManager.clearAllData();
                break;
            case SceneMessageCMD.AcuLineSelect when para is not null:
                pEWABottomManager.selectLineName(new JsonObject { ["AcuMessage"] = para.ToString() });
                break;
            case SceneMessageCMD.AcuQiuSelect when para is string sphere:
                ShowAcuBottomMessage(sphere);
                break;
            case SceneMessageCMD.AcuPaiSelect when para is SceneObject plate:
                // The plate is turned into the first sphere of its parent's acuParentCtrl, so that
                // plates and spheres go through the same lookup.
                ShowAcuBottomMessage(plate.Parent?.Get<acuParentCtrl>()?.qiu.FirstOrDefault()?.Name ?? "");
                break;
            case SceneMessageCMD.AcuOutAnim:
                pEWABottomManager.JinZhenAnimMenu?.Choose(false);
                break;
            case SceneMessageCMD.GDFCSelect:
                pEWABottomManager.handleBoneSize(new JsonObject { ["boneSize"] = NameOf(para) });
                break;
            case SceneMessageCMD.AcuBJDSelect:
                pEWABottomManager.handerBZGD(new JsonObject { ["jiegoubiaozhi"] = NameOf(para) });
                break;
            case SceneMessageCMD.SetAcu3DRightMenuState when AcuMenuState.Read(para) is { state: true }:
                ShowNeiBuXunXing(false);
                break;
            case SceneMessageCMD.SetNeiBuXunXing when para is bool isOn:
                // Unlike ShowNeiBuXunXing this changes the bar's item and leaves the model as it
                // is.
                SetNeiBuxunxingUI(isOn);
                break;
            case SceneMessageCMD.ReactNativeMessage
                when para is RnEngineMessage { MessageType: SceneReactMessage.fayindown }
                    && acuModelView?.Scene.GetSceneState() == KeltoSceneState.Run:
                pEWABottomManager.ReadingEnded();
                break;
            case SceneMessageCMD.ChangeInfoFontSize:
                pEWABottomManager.SetFontScale();
                break;
        }
    }

    public RecordMenuStateData SaveMenuStates() =>
        new() { MenuId = FunctionID.AcuBottomMenu, Data = new RecordMenuData { cmd = lastCmd, para = lastPara } };

    /// <summary>What it shows now; <see cref="SceneMessageCMD.Close"/> when another panel tells about the scene.</summary>
    public void Remember(SceneMessageCMD cmd, object? para) => (lastCmd, lastPara) = (cmd, para);

    /// <summary>Shows again what it showed then; that is no new message.</summary>
    public void RestoreMenuStates(RecordMenuStateData record)
    {
        if (record.Data is RecordMenuData state)
        {
            isRecording = true;
            ReceiveMessage(state.cmd, state.para);
            isRecording = false;
            // Remembered after the replay, because the flag kept the replay from storing it. This
            // also keeps commands that ReceiveMessage doesn't count as selections, such as Close.
            Remember(state.cmd, state.para);
        }
    }

    public void CloseNeiBuxunxing()
    {
        // An item that is missing or already off is passed over, so no step is recorded when
        // nothing changes.
        if (pEWABottomManager.XunxingMenuItem is { isChoosed: true } item)
        {
            item.Choose(false);
            NeibuxunxingMessageEvent(false);
        }
    }

    private static string NameOf(object? mark) => (mark as SceneObject)?.Name ?? mark?.ToString() ?? "";

    private void Send(FunctionID source, FunctionID target, SceneMessageCMD cmd, object? para) =>
        acuModelView?.SendMessageInModelView(source, target, cmd, para, false);

    private void ShowAcuBottomMessage(string name)
    {
        // Both lookups must succeed: the point in the current view, then its row by the sphere's
        // name. Otherwise the bar keeps what it shows.
        if (acuModelView?.LineManager.GetACUPointInfo(name) is not { } point
            || KeltoAcuSubmodelDefined.GetSubModelByQiu(point.theQiu.Name) is not { } row)
        {
            return;
        }

        SceneObject? needle = point.parentCtrl.zhen.FirstOrDefault();
        if (needle is null)
        {
            Log.Info("meiyouzhen");
        }

        // AcuMessage is JSON written as text inside the outer object. Without a needle on the
        // model, notpoint is true and zhen comes from the row.
        pEWABottomManager.handleAcu(new JsonObject
        {
            ["notpoint"] = needle is null,
            ["AcuMessage"] = new JsonObject { ["name"] = row.name, ["code"] = row.code, ["zhen"] = needle?.Name ?? row.zhen }.ToJsonString(),
        });
    }

    private void NeibuxunxingMessageEvent(bool active)
    {
        acuModelView?.LineManager.ShowNeiBuXunXing(active);
        Send(
            FunctionID.AcuBottomMenu, FunctionID.All_Exclude_Myself, SceneMessageCMD.RecordOneEvent,
            new EventRecord(FunctionID.AcuBottomMenu, NeiBuXunXingString, active));
    }

    private void ShowNeiBuXunXing(bool isShown)
    {
        acuModelView?.LineManager.ShowNeiBuXunXing(isShown);
        SetNeiBuxunxingUI(isShown);
    }

    private void SetNeiBuxunxingUI(bool isShown) => pEWABottomManager.XunxingMenuItem?.Choose(isShown);

    private void JinZhenAnimBtnEvent(bool active) => acuModelView?.LineManager.LetNeedleIn();

    /// <summary>While somebody draws on the section, only the section is left.</summary>
    private void PouMianOnTeachUiState(bool isTeaching)
    {
        PouMianContent section = pEWABottomManager.PouMianContent;
        // The scroll view tells whether the change was already made. A first OpenTeach finds it
        // on, notes the menus and hides everything; a second finds it off and is ignored, so
        // hadMenus isn't overwritten with false. CloseTeach acts when the view is off, and brings
        // the menus back if they were on.
        if (section.active && section.ScrollView.IsOn == isTeaching)
        {
            section.ScrollView.IsOn = !isTeaching;
            section.BackBtn?.IsOn = !isTeaching;
            SceneObject menus = pEWABottomManager.BottomMenu;
            hadMenus = isTeaching ? menus.IsOn : hadMenus;
            menus.IsOn = !isTeaching && hadMenus;
        }
    }

    private void OnPoumianInit()
    {
        // The panel's name is on the ignore list while the section is open, and OnPoumianClose
        // takes it off again; the two must stay paired.
        acuModelView?.Scene.UiManager.IgnoreHideUiList.Add(Object.Name);
        Send(FunctionID.PouMianMenu, FunctionID.All_Exclude_Myself, SceneMessageCMD.ShowPouMian, null);
        SetCanvasOrder(false);
    }

    private void OnPoumianClose()
    {
        acuModelView?.Scene.UiManager.IgnoreHideUiList.Remove(Object.Name);
        Send(FunctionID.PouMianMenu, FunctionID.All_Exclude_Myself, SceneMessageCMD.ClosePouMian, null);
        SetCanvasOrder(true);
    }

    private void SetCanvasOrder(bool overFgui) =>
        SetCanvasCameraMode(overFgui ? SurfaceMode.Front : SurfaceMode.Camera, overFgui ? OverPages : BehindPages, CameraDistance);
}
