using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Submits papers of the practice: a chapter, a new own paper, a saved one, or wrong questions of either. What a paper is and
/// which answers it had stays with it, whatever the home page shows meanwhile.
/// </summary>
/// <param name="type">The kind of the questions.</param>
/// <param name="recordId">The record that the paper continues; empty for a new one.</param>
internal sealed class PracticeKeeper(QuestionType type, string recordId) : IAnswerKeeper
{
    private readonly PaperKind kind = Practice.CurrentKind;
    private readonly Dictionary<int, UserSelectInfo?> saved = Practice.userSelectMap;
    private readonly PracticeDraft draft = PracticeDraft.Of(type, Practice.CurrentKind, recordId, Practice.CurrentPaperList);

    public bool IsNewOwnPaper => kind is { Type: PracticeType.MY_Practice, IsUpdate: false };

    public bool IsWrongOnly => kind.IsWrongOnly;

    public bool WritesDown => false;

    private static AcuPracticeDefined Practice => AcuPracticeDefined.Instance;

    public Task<Dictionary<int, UserSelectInfo?>> ReadLeft() => draft.Read();

    public void Submit(PaperList paper, int page, string title, Action<string> done, Action<string> failed)
    {
        void Done(string answer)
        {
            draft.Drop();
            done(answer);
        }

        Send(paper, page, title, Done, failed);
    }

    public void TakeJudged(PaperList paper, QuestionUserList question) => draft.Keep(paper);

    /// <summary>Saved answers keep their keys, so that the paper's questions can be told from others.</summary>
    public void Restart(PaperList paper)
    {
        draft.Drop();
        foreach (QuestionUserList question in paper.questionLists ?? [])
        {
            question.userSelectInfo = null;
            if (saved.ContainsKey(question.id))
            {
                saved[question.id] = null;
            }
        }
    }

    public void Leave(PaperList paper)
    {
        if (!World.Current.IsQuitting)
        {
            draft.Drop();
        }
    }

    private void Send(PaperList paper, int page, string title, Action<string> done, Action<string> failed)
    {
        List<QuestionUserList> questions = paper.questionLists ?? [];
        if (kind.Type == PracticeType.System_Practice)
        {
            var chapter = new SystemSubmitAnswer { chapterId = paper.chapter_id, content = PracticeEntries.Merged(questions, saved, page, 0) };
            Practice.SubmitAnswer(Fill(chapter, paper, kind.IsWrongOnly), done, failed);
            return;
        }

        void SubmitOwn(List<AcuPracticeContentData> content) =>
            Practice.SubmitMyAnswer(Fill(new MySubmitAnswer { name = title, content = content }, paper, kind.IsUpdate), done, failed);

        if (kind is { IsUpdate: true, IsWrongOnly: true })
        {
            Practice.GetUserPracitceDetail(
                recordId, text => SubmitOwn(PracticeEntries.Renewed(questions, Json.Read(text).In("userTestDetail"))), failed);
        }
        else
        {
            SubmitOwn(kind.IsUpdate ? PracticeEntries.Merged(questions, saved, page, page) : PracticeEntries.Straight(questions, page));
        }
    }

    private T Fill<T>(T answer, PaperList paper, bool isUpdate)
        where T : PracticeSubmission
    {
        answer.id = isUpdate ? recordId : "";
        answer.appId = paper.questionsInfos?.app_id ?? "";
        answer.type = $"{type}";
        answer.submitType = kind.IsWrongOnly ? "error" : "normal";
        return answer;
    }
}
