/*
 * An answer moves between unchecked and checked through IsShowAs: Check sets it for an answered
 * question, AnswerChanged clears it, and both then call RefreshItem. RenderListItem reads the flag
 * to choose between offering the check and showing the answer. Wrongly answered questions go
 * through the same steps and differ only in the notice for an empty paper.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Each answer is checked on the spot.</summary>
public class PracticeModeFunction(HomeWorkScene scene, FunctionID fid, bool defaultEventActive)
    : SelfCheckFunction(scene, fid, defaultEventActive)
{
    protected override string ViewName => "PracticeMode";

    protected override void RenderListItem(QuestionUiItem question, UiComponent item)
    {
        // Cancelling a pick on the model clears UserSelects but leaves IsShowAs as it was, so the
        // flag alone doesn't prove that there is a checked answer.
        bool isChecked = question is { IsShowAs: true, IsAnswered: true };
        item.Show("confirm", true);
        StepButton(item, "confirm", "核对答案", !isChecked, !isChecked, () => Check(question));
        (item.GetChild("btnNext") as UiComponent)?.SetControllerIndex("step", isChecked ? On : Off);
        item.Show("Prompts", question.IsOnModel, mayLack: true);
        item.On("Prompts", () => ShowTipEvent(question), mayLack: true);
        if (isChecked)
        {
            ShowAnswer(question, item);
        }
    }

    /// <summary>A changed answer must be checked anew.</summary>
    protected override void AnswerChanged(QuestionUiItem question, UiComponent item)
    {
        question.IsShowAs = false;
        RefreshItem();
    }

    private void Check(QuestionUiItem question)
    {
        if (!question.IsAnswered)
        {
            HttpTool.ToastMsg("请先选择答案");
            return;
        }

        question.IsShowAs = true;
        RefreshItem();
        if (CurrentItem is { } item && Scrolling(item, "answer") is { } answer)
        {
            answer.Parent?.ScrollPane?.ScrollToView(answer, animated: true);
        }
    }
}

/// <summary>The same with the questions that were answered wrongly.</summary>
public sealed class WrongQuestionModeFunction(HomeWorkScene scene, FunctionID fid, bool defaultEventActive)
    : PracticeModeFunction(scene, fid, defaultEventActive)
{
    /// <summary>
    /// ShowPaper takes these texts when PaperQuestionList is empty.
    /// </summary>
    protected override (string Title, string Reason) EmptyNotice => ("没有错题", "提交作业后，答错的题目会出现在这里");
}
