/*
 * Runs a paper for practice. Fetch shows the questions without stored answers, and at the end
 * SubmitAnswers sends nothing but asks whether to begin anew or leave. Subclasses call ShowAnswer
 * to reveal a question's solution, which has one layout for questions on a model and another for
 * those in words.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A paper that is gone through for oneself: nothing is handed in, and at its end it can begin anew.</summary>
public abstract class SelfCheckFunction(HomeWorkScene scene, FunctionID fid, bool defaultEventActive)
    : BasePaperUIFunctionV2(scene, fid, defaultEventActive)
{
    private const int OptionRight = 1;
    private const int OptionWrong = 2;

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        // The back key closes an open dialog first. With none open, this entry leaves the key
        // alone.
        Scene.TakeBackKeyWhile($"HomeWorkDialog{IndexNo}", () => HasDialog, CloseDialog);
    }

    protected override void Fetch() =>
        Work.GetOnlineHomeWorkData(questions => ShowPaper(PaperUiItem.Of(questions, null)), ShowOverdue, ShowFailure);

    protected override void SubmitAnswers() => Ask("confirmPop", ReAnswerQuestions, Leave);

    /// <summary>Shows what is right, what was chosen and why.</summary>
    protected void ShowAnswer(QuestionUiItem question, UiComponent item)
    {
        // A model question has no option list to colour, so it gets a single line and returns
        // early.
        if (question.IsOnModel)
        {
            var picked = (UiComponent)item.GetChild("answer")!;
            picked.SetControllerIndex("state", question.IsError ? 3 : 2);
            // Only a wrong pick is named beside the right part, on a new line when horizontal and
            // after spaces otherwise. A wrong question needs at least one pick here, since the
            // first is read.
            string chosen = question.IsError ? $"{(IsHorizontal ? "\n" : "   ")}你的答案: {NameOf(question.UserSelects!.First())}" : "";
            picked.Write("3DTip", $"正确答案: {NameOf(question.Correct)}{chosen}");
            OfferAnalysis(question, item);
            return;
        }

        var block = (UiComponent)Scrolling(item, "answer")!;
        block.IsVisible = true;
        // On stands for a wrong answer here, in spite of the controller's name.
        block.SetControllerIndex("Correct", question.IsError ? On : Off);
        block.Write("n45", "正确答案: " + question.Correct);
        block.Write("n57", "你的答案: " + string.Join(", ", (question.UserSelects ?? []).Select(HomeworkMarking.Letter)));
        block.Write("n46", question.AnswerExplanation);
        foreach (UiButton option in ((UiList)Scrolling(item, "optionList")!).Children.OfType<UiButton>())
        {
            // Right options are marked whether chosen or not, wrong ones only if chosen. With "AC"
            // right and A and B chosen, A and C show as right, B as wrong and D stays plain.
            bool isRight = question.Correct.Contains(HomeworkMarking.Letter(option.Text ?? ""));
            option.SetControllerIndex("result", isRight ? OptionRight : option.IsSelected ? OptionWrong : Off);
        }
    }

    /// <summary>The explanation would cover the model, so it opens only when asked for.</summary>
    private void OfferAnalysis(QuestionUiItem question, UiComponent item)
    {
        if (question.AnswerExplanation.Length > 0)
        {
            UiController analysis = Page.GetController("analysis")!;
            ((UiComponent)Page.GetChild("analysisOver")!).Write("n47", question.AnswerExplanation);
            item.Show("confirm", true);
            // Each press flips the panel: On less 0 gives On, and On less On gives 0.
            StepButton(item, "confirm", "答案解析", true, false, () => analysis.SelectedIndex = On - analysis.SelectedIndex);
        }
    }
}
