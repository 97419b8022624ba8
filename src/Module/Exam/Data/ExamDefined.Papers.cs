/*
 * Makes a paper the current one, either from the tree with data of the server or from the book of
 * wrong answers with local data alone. For the tree, questions and saved answers are requested
 * side by side. Questions are merged first, then the answers fill the gaps. Both ways of opening
 * raise the same counter, so a slow load that was overtaken drops its result.
 */
namespace Kelto.Module;

/// <summary>Opening papers.</summary>
public sealed partial class ExamDefined
{
    /// <summary>Only the paper asked for last opens.</summary>
    private int opening;

    /// <summary>Makes a paper of the tree the current one, with the server's questions and answers.</summary>
    public void GetEachChapterData(
        string appId, string bigListName, string chapter_name, int major_id, Action<PaperList>? callback, int paperid)
    {
        // Each load keeps its own number. If paper A gets 1 and paper B then gets 2, A's late
        // reply finds 1 != 2 and changes nothing.
        int asked = ++opening;
        CurrentPaperList = Examroot?.Paper(appId, chapter_name, major_id, paperid);
        if (CurrentPaperList is not { } paper)
        {
            kelto_log.error_log($"GetEachChapterData  not found appId:{appId} chapter_name:{chapter_name} paper_id:{paperid}");
            return;
        }

        FormWait.Follow($"paper {asked}", async () =>
        {
            // Started without await, so both requests run at once. The method reads
            // CurrentPaperList before its first await; called after the questions had arrived, it
            // could ask about another paper.
            Task<GetQuestionInfoData?> asking = GetQuestionInfoToEngine();
            QuestionRoot? root = await GetQuestions(paper);
            List<ContentData>? answers = await ReadAnswers(await asking);
            // The counter alone isn't enough: Exit clears CurrentPaperList without raising it.
            if (asked != opening || CurrentPaperList != paper)
            {
                return; // the user has left, or tapped another one
            }

            if (root is not null)
            {
                // StartProgress counts the answered questions, so the new list must be in place
                // before it. The callback runs before the server's answers are merged.
                TakeQuestions(paper, root.questionList);
                StartProgress(paper, paper.CountNamed(), appId, bigListName, chapter_name);
                callback?.Invoke(paper);
            }

            // This also runs when the questions couldn't be loaded, so the answers then go to the
            // questions the paper already had.
            TakeAnswers(paper, answers);
        });
    }

    /// <summary>Makes a paper of the book the current one.</summary>
    public void GetErrorEachChapterData(
        string appId, string bigListName, string chapter_name, int major_id, Action<PaperList>? callback, int paperid)
    {
        // Raising the counter also drops a load from the tree that is still under way.
        opening++;
        // Setting review to the same paper makes IsReview true, which keeps its answers from being
        // submitted.
        CurrentPaperList = review = ErrorExamRoot?.Paper(appId, chapter_name, major_id, paperid);
        if (CurrentPaperList is not { } paper)
        {
            kelto_log.error_log($"GetErrorEachChapterData not found appId:{appId} chapter_name:{chapter_name} paper_id:{paperid}");
            return;
        }

        StartProgress(paper, paper.questionLists?.Count ?? 0, appId, bigListName, chapter_name);
        callback?.Invoke(paper);
    }

    /// <summary>What the server holds of the current paper's answers.</summary>
    public async Task<GetQuestionInfoData?> GetQuestionInfoToEngine()
    {
        // There must be a current paper when this is called. It is held in a local, so a switch
        // during the request doesn't matter.
        PaperList paper = CurrentPaperList!;
        // The token is escaped because signs such as "&" or "+" would change the query: "a+b"
        // becomes "a%2Bb".
        string address = $"{Api.BaseUrlJiePou}{NetInterface.GetExamQuestion}?token={Uri.EscapeDataString(HttpHelper.getToken())}"
            + $"&chapterId={paper.chapter_id}&paperId={paper.paper_id}&appVersion={NetInterface.AppVersion}&appId={QuestionBank.Anatomy}";
        JsonAnswer answer = await HttpHelper.HTTPJsonGet(address, HttpHelper.LongPatience);
        if (answer.Read() is not { } record)
        {
            kelto_log.error_log($"获取章节答题结果失败:{answer.Text}");
            return null;
        }

        // A refusal or empty content gives null, just like an unreadable reply, but without a log
        // entry.
        if (!record.IsSuccess() || StringUtils.isNull(record.TextOf("content")))
        {
            return null;
        }

        kelto_log.kelto_write_log(() => $"获取章节答题结果{record.ToJsonString()}");
        return new GetQuestionInfoData
        {
            appId = record.TextOf("appId"), msg = record.TextOf("msg"), code = record.NumberOf("code"),
            content = record.TextOf("content"), appVersion = record.TextOf("appVersion"),
            chapterId = record.NumberOf("chapterId"), paperId = record.NumberOf("paperId"),
        };
    }

    /// <summary>None, and the user knows why, when the server didn't give them.</summary>
    private static async Task<QuestionRoot?> GetQuestions(PaperList paper)
    {
        JsonAnswer answer = await HttpHelper.HTTPJsonGet(
            $"{Api.BaseUrlJiePou}{NetInterface.GetQuestionList}{paper.paper_id}"
            + $"&token={Uri.EscapeDataString(HttpHelper.getToken())}&version=-1",
            HttpHelper.LongPatience);
        QuestionRoot? root = answer.IsAnswered ? await ExamJson.Read<QuestionRoot>(answer.Text) : null;
        // Only code 0 counts as success. Otherwise the user sees the server's message, or the
        // network hint if there is none.
        if (root is { code: 0 })
        {
            return root;
        }

        kelto_log.error_log($"GetEachChapterData:{answer.Text}");
        Tell(root?.msg is { Length: > 0 } refusal ? refusal : NoNetwork);
        return null;
    }

    private static async Task<List<ContentData>?> ReadAnswers(GetQuestionInfoData? record)
    {
        if (record is null)
        {
            return null;
        }

        List<ContentData>? answers = await ExamJson.Read<List<ContentData>>(record.content);
        if (answers is null)
        {
            kelto_log.error_log($"反序列化失败：{record.content}");
        }

        return answers;
    }

    /// <summary>New questions take over the answers that the old ones had.</summary>
    private static void TakeQuestions(PaperList paper, List<QuestionUserList>? questions)
    {
        foreach (QuestionUserList question in questions ?? [])
        {
            // The answer on this device wins over one that came with the question. The lookup
            // needs the old list, so the loop must run before questionLists is replaced.
            question.userSelectInfo = paper.Question(question.id)?.userSelectInfo ?? question.userSelectInfo;
        }

        // An empty or missing list from the server doesn't wipe the questions the paper has.
        // Afterwards the list is never null.
        paper.questionLists = questions is { Count: > 0 } ? questions : paper.questionLists ?? [];
    }

    private static void StartProgress(PaperList paper, int count, string appId, string bankName, string chapterName)
    {
        // An existing record is reused, so its page and isprogress survive the reopening.
        QuestionsInfo progress = paper.questionsInfos ??= new QuestionsInfo();
        // Despite its name, this holds the number of answered questions, not of those left.
        progress.surplusProgress = paper.CountAnswered();
        (progress.paper_id, progress.paper_name, progress.paperlenght) = (paper.paper_id, paper.name, count);
        (progress.app_id, progress.bigListName, progress.chapter_name) = (appId, bankName, chapterName);
    }

    /// <summary>Answers of the server fill what this device doesn't know. What was answered here since then stays.</summary>
    internal static void TakeAnswers(PaperList paper, List<ContentData>? answers)
    {
        foreach (ContentData answer in answers?.Where(answer => answer is { userSelect: not null, questionStatus: not AnswerStatus.Open }) ?? [])
        {
            if (paper.Question(answer.id) is not { } question)
            {
                continue;
            }

            // Must be read before the next line, which creates the missing record and would make
            // this false.
            bool isNew = question.userSelectInfo is null;
            UserSelectInfo record = question.userSelectInfo ??= new UserSelectInfo { userSelectTextArray = [answer.userSelect!] };
            // An existing record is changed only if it is unchecked and the single choice agrees.
            // With "A" picked here, "A" and Wrong from the server mark it checked and wrong, while
            // "B" from the server leaves it unchecked.
            if (isNew || (!record.isShowAs && question.IsSingleChoice && record.userSelectTextArray?.FirstOrDefault() == answer.userSelect))
            {
                (record.isShowAs, record.isError) = (true, answer.questionStatus == AnswerStatus.Wrong); // of several choices the server knows only one
            }
        }
    }
}
