/*
 * Receives what was picked in the model and has the panel show it through callbacks, which are
 * skipped while unset. UiInstance creates the panel and binds it to this object; after that
 * ReceiveMessage remembers the last choice and calls the matching Show method. SaveMenuStates
 * returns that choice, and RestoreMenuStates plays it back as a message, which also serves a
 * change of form. The records and the handling of cross-sections share these fields.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>In care mode this panel takes the place of the bar: it tells about what was picked and does what its menus offer.</summary>
public partial class AcuModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : BaseModelMenuFunction(view, fid, active)
{
    /// <summary>
    /// Written into the event by NeibuxunxingMessageEvent and compared in the UnDo and ReDo cases,
    /// so both sides must use this constant.
    /// </summary>
    private const string NeiBuXunXingString = "NeiBuXunYingRecordEvent";

    private readonly ResRelationDaoImpl _relationDao = new();
    /// <summary>
    /// Captions of menu groups that Show leaves out; replaced as a whole by InitFilterList.
    /// </summary>
    private List<string> FilterMenuList = [];
    /// <summary>
    /// True from ShowPouMianMenu until GoBack. It decides what the back key does and whether a new
    /// form is prepared.
    /// </summary>
    private bool isEnterPouMian;
    private bool isChooseAcuModel;
    /// <summary>
    /// The last choice and its parameter, always written as a pair. SaveMenuStates hands them out.
    /// </summary>
    private SceneMessageCMD lastCmd;
    private object? lastPara;
    /// <summary>
    /// True while RestoreMenuStates replays a message, so that the replay does not count as a new
    /// choice.
    /// </summary>
    private bool isRecording;

    public Action<AcuModelDetailData>? ShowModelDetail { get; set; }

    public Action<bool>? SetJinZhenAnimMenu { get; set; }

    public Action<bool>? SetNeiBuxunxingUI { get; set; }

    /// <summary>The panel leaves the menus of a cross-section.</summary>
    public Action? ClosePouMian { get; set; }

    public Action? ChoosePouMianInfoMenu { get; set; }

    public Action? FayinPlayDown { get; set; }

    public Action? ForceStopPlayAudio { get; set; }

    /// <summary>Nothing is chosen any more.</summary>
    public Action? CloseSheet { get; set; }

    /// <summary>The page has its own way back, so that the menus need none.</summary>
    public bool HasTitleRow { get; set; }

    public bool isHorizontal { get; private set; }

    public UIGcomponentAgent? CurrentGcomponent { get; private set; }

    private ACUModelView? acuModelView => ModelView as ACUModelView;

    public override void UiInstance(bool isHorizontal)
    {
        this.isHorizontal = isHorizontal;
        string package = World.Current.Settings.GetInt("GuanHuai") == 1 ? "GuanHuai_LeftDetailMenu" : "LeftDetailMenu";
        // Visible at once in portrait or in care mode, but only if the function is active. Plain
        // landscape starts hidden.
        CurrentGcomponent = UiManager.CreateGcomponentAgent(
            this, package, "AcuModelMessagePanelV", (!isHorizontal || CareMode.IsOn) && EventActive,
            isHorizontal ? UIDisplayArea.Center : UIDisplayArea.Bottom, 30, isHorizontal ? AnchorPoint.Null : AnchorPoint.Low_Left);
        ((AcuModelMessageFgui)CurrentGcomponent.TargetPanel).Bind(this);
        // The condition is asked while the key is watched, so the key is taken only as long as a
        // section is open.
        GetScene().TakeBackKeyWhile("section" + IndexNo, () => isEnterPouMian, GoBack);
    }

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        if (GetScene().tempNoun?.sceneType == AcuViewCore.CutAnatomy)
        {
            InitFilterList(["进针动画", "Simulated"]);
        }

        SendMessageInModelView(FunctionID.ModelMessage, SceneMessageCMD.Close, null);
    }

    /// <summary>A cross-section stays as it is.</summary>
    public override Action? PrepareNewForm()
    {
        // Judged now, before the form changes. Init and AcuSelectModelRMUpdate are remembered too
        // but are no picks, so after them the sheet is closed instead of restored.
        bool isChosen = lastCmd is SceneMessageCMD.AcuLineSelect or SceneMessageCMD.AcuQiuSelect or SceneMessageCMD.AcuPaiSelect
            or SceneMessageCMD.GDFCSelect or SceneMessageCMD.AcuBJDSelect;
        RecordMenuStateData shown = SaveMenuStates();
        // With a section open no action is returned; otherwise the action replays the saved pick
        // on the new panel.
        return isEnterPouMian ? null : () =>
        {
            if (isChosen)
            {
                RestoreMenuStates(shown);
            }
            else
            {
                CloseSheet?.Invoke();
            }
        };
    }

    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    public void ChangeColor() => CurrentGcomponent?.ChangeColor();

    /// <summary>The panel is open to guests.</summary>
    public bool CheckLogin() => false;

    public void InitFilterList(List<string> names) => FilterMenuList = names;

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        // The alternatives all belong to one pattern, so the test of isRecording covers each of
        // them. Messages outside the list, such as UnDo or Reset, leave the remembered choice
        // alone.
        if (!isRecording && cmd is SceneMessageCMD.AcuLineSelect or SceneMessageCMD.AcuQiuSelect or SceneMessageCMD.AcuPaiSelect
            or SceneMessageCMD.GDFCSelect or SceneMessageCMD.AcuBJDSelect or SceneMessageCMD.AcuSelectModelRMUpdate or SceneMessageCMD.Init)
        {
            (lastCmd, lastPara) = (cmd, para);
        }

        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            // Needs an earlier AcuSelectModelRMUpdate. In portrait, or on a page with a title row,
            // the panel stays.
            case SceneMessageCMD.CancelSelect when isHorizontal && !HasTitleRow && isChooseAcuModel:
                isChooseAcuModel = false;
                UiDisplay(false);
                break;
            // The event holds the state that was set, so undo applies its opposite: a recorded
            // true hides the course again. Events of another type match neither case.
            case SceneMessageCMD.UnDo when para is EventRecord { type: NeiBuXunXingString, data: bool wasShown }:
                ShowInnerCourse(!wasShown);
                break;
            case SceneMessageCMD.ReDo when para is EventRecord { type: NeiBuXunXingString, data: bool isShown }:
                ShowInnerCourse(isShown);
                break;
            // Must come before the unguarded Reset, which only closes the sheet and leaves the
            // panel itself visible.
            case SceneMessageCMD.Reset when isHorizontal && !HasTitleRow:
                UiDisplay(false);
                break;
            case SceneMessageCMD.Reset:
                CloseSheet?.Invoke();
                break;
            case SceneMessageCMD.AcuLineSelect when para is not null:
                ShowMeridian(para.ToString()!);
                break;
            case SceneMessageCMD.AcuQiuSelect when para is string sphere:
                ShowPoint(sphere);
                break;
            // The parent must hold at least one sphere; the first one stands for the group.
            // Otherwise the message is ignored.
            case SceneMessageCMD.AcuPaiSelect when (para as SceneObject)?.Parent?.Get<acuParentCtrl>() is { qiu: [var first, ..] }:
                ShowPoint(first.Name);
                break;
            case SceneMessageCMD.AcuOutAnim:
                SetJinZhenAnimMenu?.Invoke(false);
                break;
            case SceneMessageCMD.GDFCSelect or SceneMessageCMD.AcuBJDSelect:
                // Takes the name of a scene object, or else the text of the parameter.
                ShowMark((para as SceneObject)?.Name ?? para?.ToString() ?? "");
                break;
            // Reacts only when the body's systems come on. The first look of a scene is not the
            // user's doing, so it is not recorded for undo.
            case SceneMessageCMD.SetAcu3DRightMenuState when AcuMenuState.Read(para) is { state: true } menus:
                LeaveInnerCourse(isRecorded: !menus.initShow);
                break;
            case SceneMessageCMD.PouMianClickRightMenu when para is JsonNode region:
                ShowRegion(region.TextOf("key1"), region.TextOf("key2"));
                break;
            case SceneMessageCMD.SetNeiBuXunXing when para is bool isOn:
                SetNeiBuxunxingUI?.Invoke(isOn);
                break;
            case SceneMessageCMD.AcuSelectModelRMUpdate or SceneMessageCMD.Init:
                // Only ever sets the flag: Init keeps its value, and CancelSelect is what clears
                // it.
                isChooseAcuModel |= cmd == SceneMessageCMD.AcuSelectModelRMUpdate;
                CloseSheet?.Invoke();
                SendMessageInModelView(FunctionID.ModelMessage, SceneMessageCMD.AcuSelectModelRMUpdate, para);
                break;
            case SceneMessageCMD.ReactNativeMessage when para is RnEngineMessage message && GetScene().GetSceneState() == KeltoSceneState.Run:
                FollowHost(message.MessageType);
                break;
        }
    }

    /// <summary>
    /// Saved under the bar's id rather than this function's own, as the events for undo are.
    /// </summary>
    public override RecordMenuStateData SaveMenuStates() =>
        new() { MenuId = FunctionID.AcuBottomMenu, Data = new RecordMenuData { cmd = lastCmd, para = lastPara } };

    public override void RestoreMenuStates(RecordMenuStateData record)
    {
        // Without a usable record, or with Close, the memory is emptied and the method ends
        // without showing the panel.
        if (record.Data is not RecordMenuData state || state.cmd == SceneMessageCMD.Close)
        {
            (lastCmd, lastPara) = (SceneMessageCMD.Close, null);
            SendMessageInModelView(FunctionID.ModelMessage, SceneMessageCMD.AcuSelectModelRMUpdate, null);
            return;
        }

        UiDisplay(true);
        isRecording = true;
        // Replaying the message runs the same lookup as a fresh pick, so the records are queried
        // again.
        ReceiveMessage(Id, state.cmd, state.para);
        isRecording = false;
        (lastCmd, lastPara) = (state.cmd, state.para);
    }

    private void FollowHost(SceneReactMessage message)
    {
        // Reached only while the scene runs, as the calling case demands. Here the end of a
        // pronunciation is passed on to the panel.
        if (message == SceneReactMessage.fayindown)
        {
            FayinPlayDown?.Invoke();
        }
        else if (message == SceneReactMessage.JlClickShouYe)
        {
            Log.Info("点击了返回");
        }
    }
}
