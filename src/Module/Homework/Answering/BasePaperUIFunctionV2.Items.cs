/*
 * Shows one question at a time as the single item of ExercisesList. ShowItem replaces the item,
 * sizes it and calls Fill, which lays out either text options or the model prompt and then sets
 * the step buttons. A tap on an option updates the question's UserSelects, has the paper processed
 * and calls AnswerChanged. RefreshItem fills the same item again without replacing it.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The question on the page: in words with its options, or a part to pick.</summary>
public abstract partial class BasePaperUIFunctionV2
{
    private const float Faded = 0.35f;
    /// <summary>
    /// FadeSteps dims these by name and passes over any that the item lacks.
    /// </summary>
    private static readonly string[] steps = ["btnPrev", "confirm", "btnNext"];

    /// <summary>
    /// The list holds one item at most, so the first child is the question; null means none is
    /// shown.
    /// </summary>
    protected UiComponent? CurrentItem => ExercisesList.ChildCount > 0 ? (UiComponent)ExercisesList.GetChildAt(0) : null;

    /// <summary>What scrolls lies one deeper than the buttons, in one column or two.</summary>
    protected static UiObject? Scrolling(UiComponent item, string name) =>
        item.GetChildByPath("body/" + name) ?? item.GetChildByPath("side/" + name);

    /// <summary>
    /// An item without this button is left alone. Fill may run repeatedly on one item, so the click
    /// is put with Set on each pass.
    /// </summary>
    protected static void StepButton(UiComponent item, string name, string title, bool isEnabled, bool isNextStep, Action click)
    {
        if (item.GetChild(name) is UiComponent button)
        {
            button.Text = title;
            button.SetControllerIndex("enableCtrl", isEnabled ? On : Off);
            button.SetControllerIndex("step", isNextStep ? On : Off);
            button.IsTouchable = isEnabled;
            button.OnClick.Set(click);
        }
    }

    /// <summary>An answer has changed.</summary>
    protected virtual void AnswerChanged(QuestionUiItem question, UiComponent item)
    {
    }

    /// <summary>
    /// Keeps the item and its scroll position, where ShowItem starts afresh.
    /// </summary>
    protected void RefreshItem()
    {
        if (CurrentItem is { } item && CurrentQuestion is { } question)
        {
            Fill(question, item);
        }
    }

    /// <summary>The buttons rest while the model shows a hint.</summary>
    private void FadeSteps(bool isResting)
    {
        foreach (string name in steps)
        {
            CurrentItem?.GetChild(name)?.Alpha = isResting ? Faded : 1;
        }
    }

    /// <summary>A page of its own for each question, so that each begins at its top.</summary>
    private void ShowItem()
    {
        // The old item must go first, since CurrentItem takes the child at index 0.
        ExercisesList.RemoveChildrenToPool();
        // Needs a current question. Kind and orientation give the resource name: a model question
        // on an upright page uses "ModelV".
        string kind = CurrentQuestion!.IsOnModel ? "Model" : "Words";
        var item = (UiComponent)ExercisesList.AddItemFromPool($"ui://ClassQuizPage/{kind}{(IsHorizontal ? "H" : "V")}")!;
        // Comes after the item is added, because PlaceQuestion sizes CurrentItem along with the
        // list.
        PlaceQuestion();
        Fill(CurrentQuestion, item);
        foreach (string part in new[] { "body", "side" })
        {
            // An item from the pool may still be scrolled as its last question left it.
            item.GetChild<UiComponent>(part)?.ScrollPane?.PosY = 0;
        }
    }

    /// <summary>The question fills the page, or the panel below or beside the model.</summary>
    private void PlaceQuestion()
    {
        if (CurrentQuestion is { } question && Page.GetChild(question.IsOnModel ? "modelPlace" : "wordsPlace") is { } place)
        {
            ExercisesList.SetPosition(place.X, place.Y);
            ExercisesList.SetSize(place.Width, place.Height);
            CurrentItem?.SetSize(place.Width, place.Height);
        }
    }

    private void Fill(QuestionUiItem question, UiComponent item)
    {
        if (question.IsOnModel)
        {
            SetModelSelectionUI(question, item);
        }
        else
        {
            SetTextChoiceUI(question, item);
        }

        // Off on the first page, index 0. The page number is read when the button is clicked, not
        // when it is filled.
        StepButton(item, "btnPrev", "上一题", _currentPage > 0, false, () => GoTo(_currentPage - 1));
        // On the last question the same button hands in the answers instead of moving on.
        StepButton(item, "btnNext", IsLast ? LastStep : "下一题", true, true, IsLast ? SubmitAnswers : () => GoTo(_currentPage + 1));
        item.Show("confirm", false);
        item.Show("Prompts", false, mayLack: true);
        // Runs last, so what it sets on the item is not overwritten by the defaults above.
        RenderListItem(question, item);
    }

    private void SetTextChoiceUI(QuestionUiItem question, UiComponent item)
    {
        Scrolling(item, "title")!.Text = question.Title;
        Scrolling(item, "answer")!.IsVisible = false;
        var options = (UiList)Scrolling(item, "optionList")!;
        options.Selection = question.ChoiceType == ChoiceType.MultipleChoice ? UiSelection.MultipleBySingleTap : UiSelection.Single;
        options.ItemRenderer = (at, option) => ShowOption((UiButton)option, question.OptionList[at], question);
        // Set after the renderer and the selection mode, so both are in place when rows are made.
        options.ItemCount = question.OptionList.Count;
        options.OnClickItem.Set(context => ClickQuestOptionItem(question, (UiButton)context.Data!, item));
    }

    private void ShowOption(UiButton option, string entry, QuestionUiItem question)
    {
        // The whole entry stays in Text because a click reads it back from there as the answer.
        option.Text = entry;
        // An entry needs at least two characters, or the slice throws. "A.Heart" gives the letter
        // "A." and the words "Heart".
        option.Write("letter", entry[..2]);
        option.Write("words", entry[2..]);
        option.IsTouchable = CanAnswer;
        // Restores an earlier choice when the question is shown again; no list means nothing was
        // chosen.
        option.IsSelected = question.UserSelects?.Contains(entry) ?? false;
        option.SetControllerIndex("result", Off);
    }

    private void SetModelSelectionUI(QuestionUiItem question, UiComponent item)
    {
        item.Write("TipText", question.Title);
        var picked = (UiComponent)item.GetChild("answer")!;
        picked.SetControllerIndex("state", question.IsAnswered ? On : Off);
        // Three cases: empty while unanswered, the picked structure's name where names may be
        // shown, otherwise only that something is picked. The index relies on an answered question
        // having at least one entry.
        picked.Write("3DTip", !question.IsAnswered ? "" : MayNamePicks ? "已选择：" + NameOf(question.UserSelects![0]) : "已选择，可以改选");
    }

    private void ClickQuestOptionItem(QuestionUiItem question, UiButton option, UiComponent item)
    {
        string entry = option.Text ?? "";
        List<string> chosen = question.UserSelects ??= [];
        // A single choice loses all earlier entries, a multiple choice only the tapped one, so no
        // entry stands twice. With A and B chosen, tapping B off leaves A; in a single choice,
        // tapping C after A leaves C.
        chosen.RemoveAll(known => known == entry || question.ChoiceType == ChoiceType.SingleChoice);
        // The button already carries its new state here, so an option that was tapped off is not
        // added again.
        if (option.IsSelected)
        {
            chosen.Add(entry);
        }

        // Comes before AnswerChanged, so an override finds the paper already processed with the
        // new answer.
        HomeworkMarking.ProcessQuestions(_paperUiItem!);
        AnswerChanged(question, item);
    }
}
