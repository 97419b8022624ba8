/*
 * Builds the paper on display and then calls start with the view that asks it. OpenChapter and
 * OpenRecord fetch from the server, let ReadSaved fill userSelectMap and join answers to
 * questions, and let Asked narrow the result for the library of wrong questions; OpenChosen has
 * its questions at hand. SetPaper comes before start in all three, so that the scene finds
 * CurrentPaperList and CurrentKind in place. They share the counter opening: raising it makes
 * replies to earlier requests stale, and these end in failed.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Three ways to a paper: a chapter, a saved own paper, chosen acupoints.</summary>
public sealed partial class AcuPracticeDefined
{
    private const string Right = "1";

    /// <summary>Only the paper asked for last opens: a late answer would put its questions into the scene of another one.</summary>
    private int opening;

    /// <summary>Opens a paper that was put together.</summary>
    /// <param name="appId">The view in which it is asked.</param>
    /// <param name="typeName">Its kind as users know it, if it has one of its own.</param>
    /// <param name="recordId">Empty for a new paper.</param>
    internal delegate void Start(string appId, string typeName, string recordId);

    internal void OpenChapter(AcuPracticeChapterData chapter, QuestionType type, Start start, Action failed)
    {
        (int asked, bool isWrongOnly) = (++opening, isErrorLib);
        // The number and the library flag are taken before the request. If this call asks as 5 and
        // another opening raises the counter to 6 before the reply, 5 differs from 6 and the reply
        // is dropped.
        GetQuetionList(chapter.chapterId, text =>
        {
            if (asked != opening)
            {
                failed();
                return;
            }

            // Must stay behind the check above, since ReadSaved replaces userSelectMap, which
            // belongs to the paper opened last.
            SavedAnswers saved = ReadSaved(Json.Read(text));
            List<QuestionUserList> questions = Asked(saved, isWrongOnly);
            if (type == QuestionType.AcuMeridian)
            {
                // Only the question lets go of its answer, so the course is drawn anew; the entry
                // in userSelectMap stays.
                questions.ForEach(question => question.userSelectInfo = null);
            }

            // The lines below rely on this call: it creates the CurrentPaperList that gets the
            // chapter's id and name.
            SetPaper(questions, chapter.appId ?? "", saved.Page, new PaperKind(PracticeType.System_Practice, false, isWrongOnly));
            (CurrentPaperList!.chapter_id, CurrentPaperList.name) = (chapter.chapterId, chapter.chapterName);
            start(chapter.appId ?? "", chapter.type ?? "", saved.Id);
        }, _ => failed());
    }

    /// <summary>
    /// Needs two requests in a row: the detail yields the ids of the questions, and these fetch the
    /// questions with their answers. An error in either ends in Fail.
    /// </summary>
    internal void OpenRecord(HistoryPracticeList record, Start start, Action failed)
    {
        void Fail(string message)
        {
            kelto_log.error_log("请检查接口");
            failed();
        }

        (int asked, bool isWrongOnly) = (++opening, isErrorLib);
        string id = record.id ?? "";
        GetUserPracitceDetail(id, detail =>
        {
            int[] ids = [.. EntriesOf(Json.Read(detail).In("userTestDetail")).Select(entry => entry.NumberOf("id"))];
            GetUserQuestionList(id, ids, text =>
            {
                // Comparing once, after the second reply, is enough, because nothing shared is
                // changed before this point.
                if (asked != opening)
                {
                    failed();
                    return;
                }

                isUpdateExercises = true;
                SavedAnswers saved = ReadSaved(Json.Read(text));
                // An empty list can't name a view. In the library this happens when every answer
                // of the record has the status "1", as Asked then leaves nothing.
                if (Asked(saved, isWrongOnly) is not [var first, ..] questions)
                {
                    failed();
                }
                else
                {
                    // The first question's app_id decides the view for the whole paper.
                    SetPaper(questions, first.app_id ?? "", saved.Page, new PaperKind(PracticeType.MY_Practice, true, isWrongOnly));
                    CurrentPaperList!.name = record.name;
                    start(first.app_id ?? "", "", id);
                }
            }, Fail);
        }, Fail);
    }

    /// <summary>
    /// Works without a request, so start runs before this method returns. Its record id is empty,
    /// because nothing has been saved yet.
    /// </summary>
    internal void OpenChosen(IReadOnlyCollection<AcuQuestionsList> chosen, Start start)
    {
        // Returns before the counter is raised, so an opening that still waits for its reply stays
        // valid. It also guards questions[0] below.
        if (chosen.Count == 0)
        {
            HttpTool.ToastMsg("没有选择题目");
            return;
        }

        opening++;
        isUpdateExercises = false;
        userSelectMap = [];
        List<QuestionUserList> questions = [.. chosen.Select(question => question.ToQuestion(null))];
        // A question that was chosen twice keeps a single key; Add would throw on the second one.
        questions.ForEach(question => userSelectMap.TryAdd(question.id, null));
        SetPaper(questions, questions[0].app_id ?? "", 0, new PaperKind(PracticeType.MY_Practice, false, false));
        start(questions[0].app_id ?? "", "", "");
    }

    /// <summary>The answers of a record, also when they came as a text.</summary>
    internal static IEnumerable<JsonNode?> EntriesOf(JsonNode? record) => record.In("content") as JsonArray ?? [];

    /// <summary>
    /// Gives null for an entry without userSelect, which ReadSaved then leaves out of the map. The
    /// status is read from the entry itself, not from its userSelect.
    /// </summary>
    internal static UserSelectInfo? ReadAnswer(JsonNode? entry)
    {
        if (entry.In("userSelect") is not { } answer)
        {
            return null;
        }

        // The invariant culture reads "1.5" as 1.5 also where a comma is the decimal sign. Missing
        // or unreadable numbers become 0.
        float Value(string name) => float.TryParse(answer.TextOf(name), CultureInfo.InvariantCulture, out float value) ? value : 0;
        return new UserSelectInfo
        {
            userSelectTextArray = [.. answer.ListOf("userSelectTextArray").Select(Json.Text)],
            isError = answer.TextOf("isError").ToBool(),
            isShowAs = answer.TextOf("isShowAs").ToBool(),
            correctZhenIndex = answer.NumberOf("correctZhenIndex"),
            correctNeedleDepth = Value("correctNeedleDepth"),
            correctNeedleRotation = Value("correctNeedleRotation"),
            score = answer.NumberOf("score"),
            questionStatus = entry.TextOf("questionStatus"),
        };
    }

    /// <summary>All questions, or in the library those that were answered wrongly, without their answers.</summary>
    private static List<QuestionUserList> Asked(SavedAnswers saved, bool isWrongOnly)
    {
        if (!isWrongOnly)
        {
            return saved.Questions;
        }

        // Unanswered questions are not counted as wrong: of one with status "1", one with another
        // status and one without an answer, only the second is kept.
        List<QuestionUserList> wrong = saved.Questions.FindAll(question => question.userSelectInfo is { } answer && answer.questionStatus != Right);
        wrong.ForEach(question => question.userSelectInfo = null);
        return wrong;
    }

    /// <summary>Takes the saved answers over and joins them with their questions.</summary>
    private SavedAnswers ReadSaved(JsonNode? answer)
    {
        userSelectMap = [];
        JsonNode? record = answer.In("userAnswer");
        int page = 0;
        foreach (JsonNode? entry in EntriesOf(record))
        {
            // The last entry that tells its progress wins: 3, then none, then 5 gives page 5.
            // Without any it is page 0.
            page = entry.TextOf("surplusProgress").Length > 0 ? entry.NumberOf("surplusProgress") : page;
            if (ReadAnswer(entry) is { } known)
            {
                userSelectMap[entry.NumberOf("id")] = known;
            }
        }

        // The map has to be complete here. A question without a saved answer gets null, and one
        // with an answer gets the result of Copy, not the map's own entry.
        List<QuestionUserList> questions =
        [
            .. answer.ListOf("questionList").Select(question => Read<AcuQuestionsList>(question?.ToJsonString() ?? "{}"))
                .Select(question => question.ToQuestion(userSelectMap.GetValueOrDefault(question.id)?.Copy())),
        ];
        return new SavedAnswers(questions, record.TextOf("id"), page);
    }

    /// <summary>
    /// Limits the page to the questions there are: page 7 of 5 questions becomes 4. The inner Max
    /// keeps the upper limit at 0 for an empty list, where Math.Clamp would throw on a limit of -1.
    /// </summary>
    private void SetPaper(List<QuestionUserList> questions, string appId, int page, PaperKind kind)
    {
        CurrentKind = kind;
        CurrentPaperList = new PaperList
        {
            questionLists = questions,
            questionsInfos = new QuestionsInfo { app_id = appId, page = Math.Clamp(page, 0, Math.Max(0, questions.Count - 1)) },
        };
    }

    private sealed record SavedAnswers(List<QuestionUserList> Questions, string Id, int Page);
}
