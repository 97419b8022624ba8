/*
 * Reuses the chapter page for the book of wrong answers: Root points to the book, and a click
 * opens the paper in Error mode. Filling, filtering by major and folding stay those of the base.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The book of wrong answers: the papers with questions that wait to be put right.</summary>
public sealed class ErrorChapterFunction(BaseKeltoScene scene, FunctionID fid, MenuData data, bool defaultEventActive)
    : ChapterFunction(scene, fid, data, defaultEventActive)
{
    protected override string ComponentName => "Exercises_WrongQuestionlib";

    protected override ExamRoot? Root => ExamDefined.GetInstance().ErrorExamRoot;

    /// <summary>
    /// No loading here: ErrorOptionBtn has read the book before this page opens.
    /// </summary>
    public override void UiInstanceAfter() => ShowChapters();

    protected override void PrepareHead() => Page.GetChild<UiComponent>("_empty")?.On(
        "button", () => SendMessageInScene(FunctionID.ExitSceneFunction, SceneMessageCMD.ExitCurrentState, null));

    /// <summary>
    /// Counts the questions filed in the book, not CountNamed: a filed paper keeps the question_ids
    /// of the whole paper, so 2 wrong out of 50 would read as 50.
    /// </summary>
    protected override string ProgressOf(PaperList paper) =>
        IsAnatomy ? $"共{paper.questionLists?.Count}题" : $"共{paper.questionLists?.Count}道题";

    protected override void onClickItem(PaperOfBank entry) => ExamDefined.GetInstance().GetErrorEachChapterData(
        entry.Bank.app_id ?? "", entry.Bank.name ?? "", entry.Chapter, entry.Paper.major_id,
        paper => Open(paper, ExamOptionMode.Error), entry.Paper.paper_id);
}
