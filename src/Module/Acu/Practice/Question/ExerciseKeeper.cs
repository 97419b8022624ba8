/*
 * Writes the answers of an exercise paper into the shared ExamDefined store, in a way that depends
 * on the mode. Normally TakeJudged stores and saves each checked answer, and Submit hands the work
 * in. In Error mode TakeJudged stores nothing and Submit reports success without handing in, so
 * the paper reaches the store only in Leave.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Papers of the exercises stay with these, wrong answers in their book.</summary>
internal sealed class ExerciseKeeper(ExamOptionMode mode) : IAnswerKeeper
{
    public bool IsNewOwnPaper => false;

    public bool IsWrongOnly => mode == ExamOptionMode.Error;

    public bool WritesDown => true;

    private static ExamDefined Exercises => ExamDefined.GetInstance();

    public Task<Dictionary<int, UserSelectInfo?>> ReadLeft() => Task.FromResult<Dictionary<int, UserSelectInfo?>>([]); // they stand in the paper

    public void Submit(PaperList paper, int page, string title, Action<string> done, Action<string> failed) =>
        Guard.Follow(this, Submit(done, failed));

    public void TakeJudged(PaperList paper, QuestionUserList question)
    {
        if (!IsWrongOnly)
        {
            Exercises.UpdateErrorExamData(question, paper.Copy());
            Exercises.SaveExamData();
        }
    }

    public void Restart(PaperList paper) => Exercises.ClearQuestionRecord();

    public void Leave(PaperList paper)
    {
        Exercises.UpdateErrorExamDataByIsShowAs(paper);
        if (IsWrongOnly)
        {
            // Set before the update below, so the paper goes into the store with page 0.
            paper.questionsInfos?.page = 0;
            Exercises.UpdateErrorExamDataByPaperList(paper);
        }

        Exercises.SaveExamData();
    }

    private async Task Submit(Action<string> done, Action<string> failed)
    {
        if (IsWrongOnly)
        {
            done(""); // the book is kept on this device
            return;
        }

        // Null means accepted: done then gets an empty string, otherwise failed gets the refusal's
        // text.
        string? refusal = await Exercises.HandIn();
        (refusal is null ? done : failed)(refusal ?? "");
    }
}
