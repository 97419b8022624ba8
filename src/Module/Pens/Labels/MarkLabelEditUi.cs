/*
 * Runs the bar that is shown while labels are made. Begin binds the buttons to the given function
 * and paints the current state, so it has to run before a button is tapped. The side, the turning
 * of the model and the unsaved changes are kept in the label function; the bar flips them there
 * and repaints from them. Saving opens the note editor with the mark's data, and leaving is sent
 * as a message to the scene, after a question if there are changes.
 */
using System.Net.NetworkInformation;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The bar for new labels: on which side they go, another view, saving, and the way back.</summary>
public sealed class MarkLabelEditUi : Component
{
    private const int TapTip = 40;
    private const int TurnTip = 55;

    private BaseLabelFunction labelFunction = null!;

    private static MultiLanguageSystem Texts => MultiLanguageSystem.Instance;

    public void Begin(BaseLabelFunction function)
    {
        labelFunction = function;
        // Set before ShowViewState below, which paints the button and picks the tip from this
        // value.
        function.IsShiJiao = false;
        Object.IsOn = true;
        Button("Left").OnClick.Set(() => ChooseSide(true));
        Button("Right").OnClick.Set(() => ChooseSide(false));
        Button("ShiJiao").OnClick.Set(SwitchView);
        Button("Save").OnClick.Set(Save);
        Button("Save").IsInteractive = !function.isAR;
        Button("Back").OnClick.Set(Back);
        ChooseSide(function.IsLeft);
        ShowViewState();
        // Handed over as functions, so that changes, a bar that is gone and a question already
        // open are judged when they are called, not when the bar begins.
        function.GetScene().AskBeforeLeaving(
            nameof(MarkLabelEditUi), () => function.HasChanges && !Object.IsGone, Back, static () => TipDialog.Instance is { IsAsking: true });
    }

    /// <summary>The mark is on the server.</summary>
    public void SaveDone() => Leave(SceneMessageCMD.ExitByState, ExitMode.InnerEngine);

    public void SetValueOnTipText(string text) => Object.Find("Tip/TipText")!.Get<CanvasText>()!.Text = text;

    private CanvasButton Button(string name) => Object.Find("Bar/button-" + name)!.Get<CanvasButton>()!;

    private void ChooseSide(bool isLeft)
    {
        labelFunction.IsLeft = isLeft;
        OlderCanvas.Mark(Button("Left"), isLeft);
        OlderCanvas.Mark(Button("Right"), !isLeft);
    }

    /// <summary>While the model can be turned, taps make no labels. Afterwards they begin a new view, if it was turned.</summary>
    private void SwitchView()
    {
        bool isTurning = labelFunction.IsShiJiao = !labelFunction.IsShiJiao;
        if (!isTurning)
        {
            // Runs before taps are registered again, so that the next label already finds the view
            // for the turned model.
            labelFunction.JudgeAndCreateNewMarkView();
        }

        labelFunction.SetModelOperator(isTurning);
        labelFunction.RegisterEditModeEvent(!isTurning);
        labelFunction.RegisterCancelLineEvent(isTurning);
        ShowViewState();
    }

    private void ShowViewState()
    {
        OlderCanvas.Mark(Button("ShiJiao"), labelFunction.IsShiJiao);
        SetValueOnTipText(Texts.GetTxtContent(labelFunction.IsShiJiao ? TurnTip : TapTip));
    }

    private void Save()
    {
        // The checks stop at the first that fails: network, at least one label, login. If the
        // login check returns true, nothing is sent now; Save is its callback and would pass
        // through all the checks again.
        if (!NetworkInterface.GetIsNetworkAvailable())
        {
            TipDialog.Instance?.ShowTipToast("当前功能需要联网才能使用", 3);
        }
        else if (labelFunction.MarkCount == 0)
        {
            TipDialog.Instance?.ShowTipDialog(0, Texts.GetTxtContent(12), Texts.GetTxtContent(37), Texts.GetTxtContent(14), "", null, null);
        }
        else if (!CommonWeChatLoginFguiScene.MakeSureLoginState(false, Save))
        {
            MarkerEntity mark = BaseMarkerFunction.GetMarkerData(labelFunction.ModelView);
            mark.btnType = "标记";
            labelFunction.SendMessageInModelView(FunctionID.NoteEdit, SceneMessageCMD.OpenNode, mark);
        }
    }

    private void Back()
    {
        if (!labelFunction.HasChanges)
        {
            Leave();
            return;
        }

        TipDialog.Instance?.ShowTipDialog(
            1, Texts.GetTxtContent(12), Texts.GetTxtContent(54), Texts.GetTxtContent(14), Texts.GetTxtContent(15), Leave, null);
    }

    private void Leave()
    {
        // EditLabelMode leaves in the same way as SaveDone; any other mode leaves only the current
        // state.
        if (labelFunction.CurrentLabelMode == LabelMode.EditLabelMode)
        {
            Leave(SceneMessageCMD.ExitByState, ExitMode.InnerEngine);
        }
        else
        {
            Leave(SceneMessageCMD.ExitCurrentState, null);
        }
    }

    private void Leave(SceneMessageCMD command, object? way) =>
        labelFunction.SendMessageInScene(FunctionID.ExitFunction, command, way);
}
