using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Progress and answers of the current paper, the book of wrong answers, and the answer sheet.</summary>
public sealed partial class ExamDefined
{
    internal const string Submitted = "提交成功";

    /// <summary>The paper of the book that was opened last.</summary>
    private PaperList? review;

    /// <summary>Whether the current paper is one of the book, which may have been read anew since. The server knows nothing of these.</summary>
    internal bool IsReview => CurrentPaperList is not null && CurrentPaperList == review;

    public void UpdatePaperProgress(int page)
    {
        kelto_log.kelto_write_log($"UpdatePaperProgress:{page}");
        if (CurrentPaperList is { questionsInfos: { } progress } paper)
        {
            (progress.surplusProgress, progress.isprogress, progress.page) = (paper.CountAnswered(), true, page);
        }
    }

    /// <summary>Writes a question's state into the current paper.</summary>
    public void UpdateQuestionState(QuestionUserList question)
    {
        if (CurrentPaperList?.Question(question.id) is not { } stored)
        {
            kelto_log.error_log($"更新题目有误，请检查  目前入参：id:{question.id} title:{question.title}");
            return;
        }

        (stored.parent_id, stored.app_id, stored.questionType, stored.img) = (question.parent_id, question.app_id, question.questionType, question.img);
        (stored.correct, stored.level, stored.title, stored.type) = (question.correct, question.level, question.title, question.type);
        (stored.option_a, stored.option_b, stored.option_c) = (question.option_a, question.option_b, question.option_c);
        (stored.option_d, stored.option_e, stored.question_range) = (question.option_d, question.option_e, question.question_range);
        (stored.chapter_id, stored.add_time, stored.page) = (question.chapter_id, question.add_time, question.page);
        stored.userSelectInfo = question.userSelectInfo;
    }

    /// <summary>Files a question that was answered wrongly, and takes it out once it is right.</summary>
    /// <param name="question">As it was answered.</param>
    /// <param name="paper">A copy of its paper, which the book may keep parts of.</param>
    public void UpdateErrorExamData(QuestionUserList question, PaperList paper)
    {
        if (question.userSelectInfo is not { } answer)
        {
            return;
        }

        if (!answer.isError)
        {
            ErrorExamRoot?.DeleteError(Examroot?.majorList, paper, question);
            kelto_log.kelto_write_log("回答正确");
            return;
        }

        kelto_log.kelto_write_log("回答错误");
        ErrorExamRoot ??= new ExamRoot { majorList = Examroot?.majorList is { Count: > 0 } majors ? [.. majors] : null };
        ErrorExamRoot.AddError(Examroot?.majorList, paper, question);
    }

    /// <summary>Does so for all questions of a paper.</summary>
    public void UpdateErrorExamDataByPaperList(PaperList paper)
    {
        PaperList copy = paper.Copy();
        copy.questionLists?.ForEach(question => UpdateErrorExamData(question, copy));
    }

    /// <summary>Forgets the answers that were never checked.</summary>
    public void UpdateErrorExamDataByIsShowAs(PaperList paper)
    {
        foreach (QuestionUserList question in paper.questionLists ?? [])
        {
            question.userSelectInfo = question.userSelectInfo is { isShowAs: true } answer ? answer : null;
        }

        paper.questionsInfos?.surplusProgress = paper.CountAnswered();
    }

    /// <summary>Clears the current paper for another start, on the server too.</summary>
    public void ClearQuestionRecord()
    {
        if (CurrentPaperList is not { questionLists: { } questions } paper)
        {
            return;
        }

        questions.ForEach(question => question.userSelectInfo = null);
        if (paper.questionsInfos is { } progress)
        {
            (progress.surplusProgress, progress.page, progress.isprogress) = (0, 0, false);
        }

        Guard.Follow(this, SubmitCleared());
    }

    /// <summary>Submits the current paper's answers, and says what to tell the user.</summary>
    public async Task<string> SendQuestionInfoToBe()
    {
        if (IsReview)
        {
            return Submitted; // its few questions would replace the answers of the whole paper
        }

        PaperList paper = CurrentPaperList!;
        var body = new JsonObject
        {
            ["token"] = HttpHelper.getToken(), ["chapterId"] = $"{paper.chapter_id}", ["paperId"] = $"{paper.paper_id}",
            ["version"] = $"{NetInterface.AppVersion}", ["appId"] = paper.questionsInfos?.app_id,
            ["content"] = ExamJson.Write((paper.questionLists ?? []).ConvertAll(Entry)),
        };
        JsonAnswer answer = await HttpHelper.HTTPJsonPost(Api.BaseUrlJiePou + NetInterface.PoseExamQuestion, body.ToJsonString(), HttpHelper.LongPatience);
        if (answer.Read() is not { } result)
        {
            kelto_log.kelto_write_log(answer.Text);
            return "网络异常,提交失败";
        }

        kelto_log.kelto_write_log($"提交答题结果{answer.Text}");
        if (!result.IsSuccess())
        {
            return answer.Refusal();
        }

        kelto_log.kelto_write_log("练习提交成功!------");
        return Submitted;
    }

    /// <summary>Submits them as a form, and tells what came of it, unless the session has ended.</summary>
    internal async Task<string?> HandIn()
    {
        string told = await SendQuestionInfoToBe();
        if (!SessionEnd.Is(told))
        {
            Tell(told);
        }

        return told == Submitted ? null : told;
    }

    /// <summary>Old answers that the server still has would come back with the next visit, so the user must know.</summary>
    private async Task SubmitCleared()
    {
        string told = await SendQuestionInfoToBe();
        if (told != Submitted)
        {
            Tell(SessionEnd.Reason(told));
        }
    }

    private static ContentData Entry(QuestionUserList question) =>
        question.userSelectInfo is { isShowAs: true, userSelectTextArray: { } chosen } answer
            ? new ContentData
            {
                id = question.id,
                questionStatus = answer.isError ? AnswerStatus.Wrong : AnswerStatus.Right,
                userSelect = chosen.FirstOrDefault(),
            }
            : new ContentData { id = question.id, questionStatus = AnswerStatus.Open };
}
