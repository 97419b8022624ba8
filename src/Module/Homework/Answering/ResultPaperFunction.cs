/*
 * Ends a paper with a page of results. SubmitAnswers marks the answers, builds the result and has
 * the subclass word its score, then RenderResultUI fills the result menu and its question numbers,
 * and a press on a number leads back to that question. Questions and results share one page, and
 * its ShowResult controller tells which of them is seen. Meanwhile the answers go into a draft,
 * which GoOn prefers to the answers of the server. The paper has to be loaded before a result can
 * be drawn.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A paper that ends with a page of results, from which each question can be reached.</summary>
public abstract class ResultPaperFunction(HomeWorkScene scene, FunctionID fid, bool defaultEventActive)
    : BasePaperUIFunctionV2(scene, fid, defaultEventActive)
{
    private const string TtlQtextUrl = "ui://718vxfvrn4cm7n";
    private const string QtTypeListUrl = "ui://718vxfvrn4cm7o";
    private const float RingLine = 24;

    private GetUserInfoData? shownResult;

    /// <summary>
    /// The key is the job id, or for work without one the word with the template's id: an empty
    /// jobId and template 7 give "template-7". It is made at construction, so Work must hold its
    /// ids by then.
    /// </summary>
    private readonly PaperDraft draft = new(scene, scene.Work.jobId.Length > 0 ? scene.Work.jobId : "template-" + scene.Work.templateId);

    protected UiComponent ResultMenu => (UiComponent)Page.GetChild("ResultMenu")!;

    /// <summary>
    /// The page's controller holds this state, so hiding the result leaves shownResult as it was.
    /// </summary>
    protected bool ShowsResult
    {
        get => Page.GetController("ShowResult")!.SelectedIndex == On;
        set => Page.SetControllerIndex("ShowResult", value ? On : Off);
    }

    /// <summary>Points as they are shown and handed in.</summary>
    protected abstract string ScoreOf(GetUserInfoData result);

    /// <summary>
    /// Called at the end of RenderResultUI, and again by a subclass when what the buttons may do
    /// has changed.
    /// </summary>
    protected abstract void SetButtonActions(GetUserInfoData result);

    public override void Exit()
    {
        // Leaving the page drops the draft, but quitting the program keeps it, so that GoOn finds
        // it at the next start.
        if (!World.Current.IsQuitting)
        {
            draft.Drop();
        }

        base.Exit();
    }

    /// <summary>Shows the answers that a killed program has left, else those that the server has.</summary>
    protected async Task GoOn(QuestionContainer questions, GetUserInfoData? stored)
    {
        // Null means that there is no draft. An empty list is a draft too and still goes before
        // the stored answers.
        List<UserOptionInfo>? left = await draft.Read();
        ShowPaper(PaperUiItem.Of(questions, left is null ? stored : new GetUserInfoData { OptionInfo = left }));
    }

    protected void DropDraft() => draft.Drop();

    protected override void SubmitAnswers()
    {
        // Marking comes first, because the result is taken from the marked paper. The score is
        // added last, since ScoreOf needs the finished result to work from.
        HomeworkMarking.ProcessQuestions(_paperUiItem!);
        GetUserInfoData result = GetUserInfoData.Of(_paperUiItem!);
        RenderResultUI(result with { score = ScoreOf(result) });
    }

    /// <summary>
    /// After a rebuild the new menu is empty, so the result is drawn again from shownResult and the
    /// state of the old menu is carried over afterwards. In this state shownResult is there,
    /// because RenderResultUI sets both together.
    /// </summary>
    protected override void GoOnFrom(UiComponent before)
    {
        base.GoOnFrom(before);
        if (ShowsResult)
        {
            RenderResultUI(shownResult!);
            PageState.Carry((UiComponent)before.GetChild("ResultMenu")!, ResultMenu);
        }
    }

    /// <summary>
    /// Keeps the draft when a question is drawn too, not only when its answer changes.
    /// </summary>
    protected override void RenderListItem(QuestionUiItem question, UiComponent item) => draft.Keep(_paperUiItem!);

    protected override void AnswerChanged(QuestionUiItem question, UiComponent item) => draft.Keep(_paperUiItem!);

    protected void Restart()
    {
        ShowsResult = false;
        ReAnswerQuestions();
    }

    protected void RenderResultUI(GetUserInfoData result)
    {
        (ShowsResult, shownResult) = (true, result);
        ResultMenu.Write("optionTitle", _paperUiItem!.PaperTitle);
        var body = (UiComponent)ResultMenu.GetChild("body")!;
        body.Write("classInfo", Work.classInfo);
        // Without a name the line stays empty instead of showing a bare label.
        body.Write("stuName", Work.stuName.Length > 0 ? "学生：" + Work.stuName : "");
        var figures = (UiComponent)body.GetChild("figures")!;
        UiRing ring = figures.GetChild<UiRing>("n3")!;
        (ring.Amount, ring.Line) = (result.Share, RingLine);
        // A share of 0.6 already counts as passed, 0.59 doesn't.
        figures.SetControllerIndex("passed", result.Share >= 0.6f ? On : Off);
        figures.Write("percentagetitle", result.accuracy);
        figures.Write("tiptitle", result.Tip);
        figures.Write("ScoreText", result.score + "分");
        figures.Write("TtlQText", $"{result.totalCount}题");
        figures.Write("WrngText", $"{result.wrongCount}题");
        SetButtonActions(result);
        PopulateQuestionList();
    }

    private void PopulateQuestionList()
    {
        var sheet = (UiList)Scrolling(ResultMenu, "n40")!;
        // A result can be drawn several times on one page. Without this the new groups would
        // follow the old ones, and no heading would count as the first.
        sheet.RemoveChildrenToPool();
        // Groups come in the order in which their style first appears. With words on 1 and 3 and a
        // model on 2, the sheet shows 1 and 3, then 2.
        foreach (IGrouping<QuestionStyle, QuestionUiItem> group in _paperUiItem!.PaperQuestionList.GroupBy(question => question.QuestionStyle))
        {
            // Must be read before the heading is added, which itself raises the count.
            bool isFirst = sheet.ChildCount == 0;
            var heading = (UiComponent)sheet.AddItemFromPool(TtlQtextUrl)!;
            heading.Text = group.Key == QuestionStyle.ModelSelection ? "3D题" : "文字题";
            heading.SetControllerIndex("legend", isFirst ? Off : On);
            AddNumbers((UiList)((UiComponent)sheet.AddItemFromPool(QtTypeListUrl)!).GetChild("n37")!, [.. group]);
        }
    }

    private void AddNumbers(UiList numbers, QuestionUiItem[] questions)
    {
        numbers.ItemRenderer = (index, cell) =>
        {
            // The cell's type tests for a missing answer first (2), because Clear marks unanswered
            // questions as wrong as well. Only answered ones are then split into wrong (1) and
            // right (0).
            QuestionUiItem question = questions[index];
            cell.Text = $"{question.Page}";
            ((UiComponent)cell).SetControllerIndex("type", !question.IsAnswered ? 2 : question.IsError ? 1 : 0);
        };
        numbers.ItemCount = questions.Length;
        // The place of the pressed cell is also the index in questions, as the renderer fills the
        // cells in that order.
        numbers.OnClickItem.Set(context => OnQuestionButtonClick(questions[numbers.GetChildIndex((UiObject)context.Data!)]));
    }

    private void OnQuestionButtonClick(QuestionUiItem question)
    {
        if (question.IsError)
        {
            EngineMessageManager.SendMessageToRn(BuryKey.num_engine_rn_error_log_access);
        }

        ShowsResult = false;
        // Page counts from 1 and GoTo from 0, so question 5 goes to 4.
        GoTo(question.Page - 1);
    }
}
