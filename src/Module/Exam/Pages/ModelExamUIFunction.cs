/*
 * Adapts the question page to answers picked on the model. Paging, the result and leaving come
 * from the base class; this class draws its own row and sends page changes, checks and hint
 * requests to FunctionID.AcuExamOperation. The outcome returns through ReceiveMessage, which
 * redraws the row or frees the confirm button. Nothing here writes an answer; it is only read from
 * userSelectInfo.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Asks questions that are answered on the model. What is picked there is kept and judged by another function.</summary>
public sealed class ModelExamUIFunction(BaseKeltoScene scene, FunctionID fid, ExamOptionMode mode, bool defaultEventActive)
    : ExamOptionUIFunction(scene, fid, mode, defaultEventActive)
{
    private const float Faded = 0.35f;
    private static readonly string[] steps = ["btnPrev", "btnNext", "confirm"];

    protected override string ComponentName => _isHorizontal ? "AcuOption3D_H" : "PracticeMode_V";

    protected override string ResultName => "ResultPanel";

    protected override string QuestionKind => "3D题";

    /// <summary>
    /// Outside Normal mode the next button is therefore disabled on the last question, and the
    /// result can't be reached from it.
    /// </summary>
    protected override bool CanFinish => curExamOptionMode == ExamOptionMode.Normal;

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        // Must follow the base call, which creates listView. With touch off, a drag doesn't turn
        // the page.
        listView.ScrollPane!.IsTouchEnabled = false;
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.FirstUpdateAcuQuestion:
                TellModel(SceneMessageCMD.UpdateCurrentQuestionIndex, _page);
                break;
            // Coming in, this message means the hint is over and the buttons get their full
            // opacity back; going out, the same command starts a hint.
            case SceneMessageCMD.InteractivePrompts:
                FadeSteps(1);
                break;
            case SceneMessageCMD.CheckCorrentAnswer when CurrentItem is { } item:
                RenderListViewItem(_page - 1, item);
                break;
            // A new pick may be checked even if the question was checked before. The row isn't
            // redrawn, so the earlier verdict stays until the next check.
            case SceneMessageCMD.ResetSelectionStatus when CurrentItem is { } item:
                ShowCheckButton(item, canCheck: true);
                break;
        }
    }

    public override void RefreshVirtualList()
    {
        base.RefreshVirtualList();
        // The base class has told the controller and drawn the question by now; the model follows
        // last.
        TellModel(SceneMessageCMD.UpdateCurrentQuestionIndex, _page);
    }

    public override string RenderListViewProvider(int index) => "";

    public override void RenderListViewItem(int index, UiObject row)
    {
        if (index < Questions.Count)
        {
            var item = (UiComponent)row;
            item.Write("TipText", $"{index + 1}.请选择：{Questions[index].title}");
            item.On("Prompts", ShowAcuTipEvent);
            SetResultControl(index, item);
            RefrashChangePageBtnEvent(item, IsChecked(index));
        }
    }

    public override void SetResultControl(int index, UiObject row)
    {
        UserSelectInfo? answer = Questions[index].userSelectInfo;
        var block = (UiComponent)((UiComponent)row).GetChild("answer")!;
        block.SetControllerIndex("ShowAnswers", IsChecked(index) ? On : Off);
        block.SetControllerIndex("Correct", answer is { isError: true } ? On : Off);
        // The stored entry is "name,Chinese name", so the second part is shown: "a,b" gives "b".
        // Without an answer only the leading words remain.
        block.Write("3DTip", "当前选择的部位是" + answer?.userSelectTextArray?.FirstOrDefault()?.Split(',').ElementAtOrDefault(1));
        ShowCheckButton((UiComponent)row, !IsChecked(index));
    }

    public override void Exit()
    {
        // Runs before base.Exit, which sends the controller its closing messages.
        ExamDefined.GetInstance().UpdateErrorExamDataByIsShowAs(CurrentPaperList);
        base.Exit();
    }

    /// <summary>
    /// Stricter than the base rule: an answer that wasn't checked counts as wrong in the result.
    /// </summary>
    protected override bool IsRight(UserSelectInfo answer) => answer is { isShowAs: true, isError: false };

    private bool IsChecked(int index) => Questions[index].userSelectInfo?.isShowAs ?? false;

    /// <summary>
    /// One flag both enables and highlights the button, so unlike in a text question it is disabled
    /// after the check until something is picked again.
    /// </summary>
    private void ShowCheckButton(UiComponent item, bool canCheck) =>
        StepButton(item, "confirm", null, canCheck, canCheck, () => TellModel(SceneMessageCMD.CheckCorrentAnswer, null));

    private void ShowAcuTipEvent()
    {
        FadeSteps(Faded);
        TellModel(SceneMessageCMD.InteractivePrompts, CurrentQuestion?.correct ?? "");
    }

    private void FadeSteps(float alpha)
    {
        // This changes only the look; touch is blocked by the hint itself. Without a row in view
        // nothing happens.
        foreach (string name in steps)
        {
            CurrentItem?.GetChild(name)?.Alpha = alpha;
        }
    }

    private void TellModel(SceneMessageCMD message, object? para) => SendMessageInScene(FunctionID.AcuExamOperation, message, para);
}
