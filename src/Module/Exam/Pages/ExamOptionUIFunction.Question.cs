/*
 * Draws a text question into its list row and handles picks and the confirm button.
 * RenderListViewItem takes everything it shows from the question's userSelectInfo, so a change has
 * to reach that data before the row is drawn. Picks go to the controller as messages, while the
 * checked flag is set here. The handlers work on CurrentQuestion and CurrentItem, which both
 * follow _page, and end by rendering that row again.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A text question with its options, and its answer once it was checked.</summary>
public partial class ExamOptionUIFunction
{
    private const string QuestionWide = "ui://718vxfvrlpr11w";
    private const string QuestionHigh = "ui://718vxfvrr3ridk";

    public virtual string RenderListViewProvider(int index) => _isHorizontal ? QuestionWide : QuestionHigh;

    public virtual void RenderListViewItem(int index, UiObject row)
    {
        // A row past the end of the paper keeps what it showed, because Questions[index] would
        // throw there.
        if (index >= Questions.Count)
        {
            return;
        }

        var item = (UiComponent)row;
        QuestionUserList question = Questions[index];
        bool isSingle = question.IsSingleChoice;
        // The type label belongs to the page and not to the row, so a neighbouring row that is
        // rendered too must not overwrite it.
        if (index == _page - 1)
        {
            Page.Write("isSingleText", string.IsNullOrEmpty(question.type) ? (isSingle ? "单选" : "多选") : question.type);
        }

        Scrolling(item, "title")!.Text = $"{index + 1}.{question.title}";
        var options = (UiList)Scrolling(item, "optionList")!;
        options.Selection = isSingle ? UiSelection.Single : UiSelection.MultipleBySingleTap;
        options.OnClickItem.Set(ClickQuestOptionItem);
        // Letters are given before blank options drop out, so position and letter can differ: with
        // only option_a and option_c filled, entries[1] starts with "C.".
        string[] entries = [.. EntriesOf(question)];
        options.ItemRenderer = (at, option) => ShowOption((UiButton)option, entries[at], question);
        options.ItemCount = entries.Length;
        SetResultControl(index, item);
        RefrashChangePageBtnEvent(item, question.userSelectInfo?.isShowAs ?? false);
    }

    /// <summary>Shows the answer of a question that was checked.</summary>
    public virtual void SetResultControl(int index, UiObject row)
    {
        var item = (UiComponent)row;
        QuestionUserList question = Questions[index];
        UserSelectInfo? answer = question.userSelectInfo;
        bool isChecked = answer?.isShowAs ?? false;
        // The confirm button stays enabled after the check and only loses its highlight, which
        // RefrashChangePageBtnEvent then gives to the next button.
        StepButton(item, "confirm", null, true, !isChecked, OnClickCheckAnswerBtnEvent);
        var block = (UiComponent)Scrolling(item, "answer")!;
        block.IsVisible = isChecked;
        // The texts are written for any answer, checked or not; only the visibility above keeps
        // them hidden until the check.
        if (answer is not null)
        {
            block.SetControllerIndex("Correct", answer.isError ? On : Off);
            block.Write("n45", "正确答案:" + question.correct);
            // An entry looks like "B.words", so its first character is the letter; picks "A.x" and
            // "C.y" show as "A,C".
            block.Write("n57", "你的答案:" + string.Join(',', (answer.userSelectTextArray ?? []).Select(entry => entry[..1])));
            block.Write("n46", question.questionAnalysis);
        }
    }

    /// <summary>The options as they are shown and kept: letter, full stop, words.</summary>
    private static IEnumerable<string> EntriesOf(QuestionUserList question) =>
        new[] { question.option_a, question.option_b, question.option_c, question.option_d, question.option_e }
            .Select((words, at) => string.IsNullOrEmpty(words) ? "" : $"{(char)('A' + at)}.{words}").Where(entry => entry.Length > 0);

    private static void ShowOption(UiButton option, string entry, QuestionUserList question)
    {
        option.Text = entry;
        option.Write("letter", entry[..2]);
        option.Write("words", entry[2..]);
        // Picks are kept as the whole entry, so the text must match the stored one exactly, letter
        // and full stop included.
        option.IsSelected = question.userSelectInfo?.userSelectTextArray?.Contains(entry) ?? false;
        // The letter is searched in correct, so "AC" marks both A and C as right.
        bool isRight = question.correct?.Contains(entry[0]) ?? false;
        bool isChecked = question.userSelectInfo?.isShowAs ?? false;
        // Before the check the result is 0 for each option. With B right and C picked, a checked
        // question gives B 1, C 2 and the others 0; a right option gets 1 even when it wasn't
        // picked.
        option.SetControllerIndex("result", (isChecked, isRight, option.IsSelected) switch
        {
            (true, true, _) => 1,
            (true, false, true) => 2,
            _ => 0,
        });
    }

    /// <summary>What scrolls lies one deeper than the buttons, in one column or two.</summary>
    private static UiObject? Scrolling(UiComponent item, string name) =>
        item.GetChildByPath("body/" + name) ?? item.GetChildByPath("side/" + name);

    private void ClickQuestOptionItem(UiEventContext context)
    {
        var option = (UiButton)context.Data!;
        // Read before the message goes out, so the decision below rests on the state at the click,
        // whatever the receiver does to the answer.
        bool wasChecked = CurrentQuestion?.userSelectInfo?.isShowAs ?? false;
        SendMessageInScene(FunctionID.ExamOptionController, SceneMessageCMD.SaveUserSelect, new List<object> { option.Text ?? "", option.IsSelected });
        // Once the answer is shown, its marks and the list of picks depend on the selection, so
        // the row has to be drawn again.
        if (wasChecked && CurrentItem is { } item)
        {
            RenderListViewItem(_page - 1, item);
        }
    }

    private void OnClickCheckAnswerBtnEvent()
    {
        if (CurrentQuestion is not { } question)
        {
            return;
        }

        // A missing answer, a missing array and an empty array all fail this pattern, so nothing
        // is marked as checked without a pick.
        if (question.userSelectInfo is not { userSelectTextArray.Count: > 0 } answer)
        {
            AskForChoice();
            return;
        }

        // Set before the row is rendered, since the answer block and the option marks read this
        // flag.
        answer.isShowAs = true;
        if (curExamOptionMode == ExamOptionMode.Normal)
        {
            SendMessageInScene(FunctionID.ExamOptionController, SceneMessageCMD.CheckCorrentAnswer, null);
        }

        if (CurrentItem is { } item)
        {
            RenderListViewItem(_page - 1, item);
            // Scrolling comes after rendering, because only then is the answer block visible.
            Scrolling(item, "answer")?.Parent?.ScrollPane?.ScrollToView(Scrolling(item, "answer")!, animated: true);
        }
    }
}
