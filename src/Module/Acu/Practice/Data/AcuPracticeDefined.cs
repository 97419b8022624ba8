/*
 * Sends the practice's requests through HttpTool and holds the state that its scenes share. Most
 * lists are fetched through Ask, which logs errors, and turned into objects by Read; both kinds of
 * submission meet in Submit, which builds one form body. The methods that open a paper set
 * CurrentPaperList, CurrentKind and userSelectMap, and UpdatePaperProgress later writes into that
 * same paper. Replies arrive in callbacks, so the state may have changed between a request and its
 * answer.
 */
using System.Text.Json;

namespace Kelto.Module;

/// <summary>The practice's way to the server, and what outlives its scenes: the paper on display with its saved answers.</summary>
public sealed partial class AcuPracticeDefined : SingletonBase<AcuPracticeDefined>
{
    /// <summary>The edition of acupuncture, by which the server keeps its records in every build.</summary>
    private const string Business = "DROV";

    /// <summary>The home page shows the library of wrong questions.</summary>
    public bool isErrorLib { get; set; }

    /// <summary>A saved own paper is open.</summary>
    public bool isUpdateExercises { get; set; }

    /// <summary>The home page's tab.</summary>
    public PracticeType GlobPracticeType { get; set; }

    /// <summary>The saved answers of the current paper by question. After a redo none is left under its key.</summary>
    public Dictionary<int, UserSelectInfo?> userSelectMap { get; private set; } = [];

    /// <summary>
    /// Null until a paper is opened. SetPaper replaces the whole object, so a reference kept from
    /// before belongs to the former paper.
    /// </summary>
    public PaperList? CurrentPaperList { get; internal set; }

    /// <summary>
    /// Set together with CurrentPaperList, and to be read instead of isErrorLib once a paper is
    /// open, since the home page may change that flag.
    /// </summary>
    public PaperKind CurrentKind { get; internal set; }

    public void GetAcuPracticeChapterData(QuestionType type, bool errorSectionsOnly, Action<AcuChapterList> onSuccess, Action<string>? onError = null) => Ask(
        $"{NetInterface.getChapterList}?type={type}&errorSectionsOnly={errorSectionsOnly}",
        text =>
        {
            kelto_log.kelto_write_log($"获取{type}章节数据: {text}");
            onSuccess(Read<AcuChapterList>(text));
        },
        onError);

    public void GetChooseAcuPoint(QuestionType type, Action<ChooseAcuPoint> onSuccess, Action<string>? onError = null) => Ask(
        $"{NetInterface.getChooseAcuPoint}?questionType={type}",
        text =>
        {
            kelto_log.kelto_write_log($"获取{type}章节数据: {text}");
            onSuccess(Read<ChooseAcuPoint>(text));
        },
        onError);

    /// <summary>
    /// Hands on the raw text, because OpenChapter reads the questions and the saved answers out of
    /// the same reply.
    /// </summary>
    public void GetQuetionList(int chapterId, Action<string> onSuccess, Action<string>? onError = null) =>
        Ask($"{NetInterface.getQuetionList}?chapterId={chapterId}", onSuccess, onError);

    /// <param name="onError">Gets a message that the user has seen already.</param>
    public void SubmitAnswer(SystemSubmitAnswer answer, Action<string>? onSuccess, Action<string>? onError = null) =>
        Submit(answer, ("chapterId", $"{answer.chapterId}"), "1", onSuccess, onError);

    /// <summary>
    /// Own papers are known by name and source "2", chapters by chapterId and source "1";
    /// HistoryPracticeList.answerSource uses the same two numbers.
    /// </summary>
    public void SubmitMyAnswer(MySubmitAnswer answer, Action<string>? onSuccess, Action<string>? onError = null) =>
        Submit(answer, ("name", answer.name), "2", onSuccess, onError);

    /// <summary>
    /// The list lies under "page" in the reply. Without that member an empty HistoryPageData is
    /// passed on, whose list is null, so receivers must allow for it.
    /// </summary>
    public void GetUesrQuestionListPage(
        QuestionType type, int page, int limit, bool errorSectionsOnly, Action<HistoryPageData> onSuccess, Action<string>? onError = null) => Ask(
        $"{NetInterface.userQuetionList}?type={type}&page={page}&limit={limit}&errorSectionsOnly={errorSectionsOnly}&business={Business}",
        text => onSuccess(Read<HistoryPageData>(Json.Read(text).In("page")?.ToJsonString() ?? "{}")),
        onError);

    /// <summary>
    /// The body is a plain JSON array, for example ["7","9"].
    /// </summary>
    public void SendDeleteRequestToServer(IEnumerable<string> ids, Action<string> onSuccess, Action<string> onError) =>
        HttpTool.HttpPostWithUrlToken(NetInterface.batchDeleteUserQuestion, onSuccess, onError, JsonSerializer.Serialize(ids));

    public void GetUserPracitceDetail(string id, Action<string> onSuccess, Action<string> onError) =>
        HttpTool.HttpGetWithUrlToken(NetInterface.getUserTestDetail + id, onSuccess, onError);

    /// <summary>
    /// The record goes into the address and the question ids into the body as a JSON array, for
    /// example [3,8].
    /// </summary>
    public void GetUserQuestionList(string id, IEnumerable<int> ids, Action<string> onSuccess, Action<string> onError) =>
        HttpTool.HttpPostWithUrlToken($"{NetInterface.getUserQuestionList}?id={id}", onSuccess, onError, JsonSerializer.Serialize(ids));

    /// <summary>Notes how far the user has come.</summary>
    public void UpdatePaperProgress(int index)
    {
        kelto_log.kelto_write_log($"UpdatePaperProgress:{index}");
        // Does nothing without a paper or its progress. Here surplusProgress is the number of
        // answered questions, whereas in AcuPracticeContentData it is the page; the page is kept
        // in page, counted from 0.
        if (CurrentPaperList is { questionsInfos: { } progress } paper)
        {
            (progress.surplusProgress, progress.isprogress, progress.page) = (paper.CountAnswered(), true, index);
        }
    }

    /// <summary>
    /// Logs the message first, so an error leaves a trace also when the caller gave no onError.
    /// </summary>
    private static void Ask(string address, Action<string> onSuccess, Action<string>? onError = null) =>
        HttpTool.HttpGetWithUrlToken(address, onSuccess, message =>
        {
            kelto_log.kelto_write_log(message);
            onError?.Invoke(message);
        });

    /// <summary>
    /// Text that parses to null becomes an empty object, so the callbacks needn't test for null,
    /// though its members may be null.
    /// </summary>
    private static T Read<T>(string text)
        where T : class, new() => ExamJson.Parse<T>(text) ?? new T();

    /// <summary>
    /// Business and source are taken from the constant and the parameter; what the answer holds in
    /// business and answerSource is not sent.
    /// </summary>
    private static void Submit(
        PracticeSubmission answer, (string Key, string Value) what, string source, Action<string>? onSuccess, Action<string>? onError)
    {
        var body = new Dictionary<string, string>();
        // The key is left out for a new record rather than sent empty; with it the record of that
        // id is replaced.
        if (answer.id.Length > 0)
        {
            body["id"] = answer.id;
        }

        body[what.Key] = what.Value;
        // The form holds only strings, so the list of answers travels as JSON text within one
        // field.
        body["content"] = ExamJson.Write(answer.content);
        body["appId"] = answer.appId;
        body["business"] = Business;
        body["answerSource"] = source;
        body["type"] = answer.type;
        body["submitType"] = answer.submitType;
        HttpTool.HttpPostWithHeaderToken(NetInterface.submitAnswer, onSuccess, onError, body);
    }
}
