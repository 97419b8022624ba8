using System.Text.Json.Nodes;

namespace Kelto.Module.ClassModule;

/// <summary>Templates and works.</summary>
public sealed partial class MyClassDefined
{
    public JsonArray WorkTemplateData { get; private set; } = [];

    /// <summary>The position is the state by which the works are asked for.</summary>
    public IReadOnlyList<string> WorkStateList { get; } = ["全部", "已完成", "未完成", "已逾期"];

    /// <summary>All works of the student's class that was asked for last.</summary>
    public JsonArray classWorkList { get; private set; } = [];

    public void GetWorkTemplateList(int page, bool isPublish, bool isUpSort, Action<JsonArray> done, Action<string>? failed = null) => Get(
        HttpUtility.AppendParams(Urls.jobTemplateList, ("sort", Sort(isUpSort)), ("isPublish", isPublish ? "0" : "1")),
        answer => done(WorkTemplateData = answer.In("page").ListOf("list")),
        failed);

    /// <summary>The works of a class, for those who lead it.</summary>
    public void GetClassWorkList(int page, string classId, bool isUpSort, Action<JsonArray> done, Action<string>? failed = null) => Get(
        HttpUtility.AppendParams(Urls.jobList, ("sort", Sort(isUpSort)), ("classId", classId)),
        answer => done(answer.In("page").ListOf("list")),
        failed);

    /// <summary>The works of a class, for its students.</summary>
    public void GetWorkList(string classId, Action<JsonArray> done, Action<string>? failed = null) => Get(
        HttpUtility.AppendParams(Urls.stuJobList, ("state", "0"), ("classId", classId)),
        answer => done(classWorkList = answer.In("page").ListOf("list")),
        failed);

    /// <summary>Those of the student's works that are in a state.</summary>
    public JsonArray GetClassWorkList(string state) =>
        state == "0" ? classWorkList : [.. classWorkList.Where(work => IsIn(work, state)).Select(work => work?.DeepClone())];

    public void DeleteWorkTemplate(IEnumerable<string> ids, Action done) =>
        Delete(HttpUtility.AppendParams(Urls.jobDeleteTemplate, ("ids", Joined(ids))), done);

    public void DeleteClassWork(IEnumerable<string> ids, Action done) => Delete(Urls.deleteJob + Joined(ids), done);

    public void GetJobDetail(string workId, string classId, Action<JsonObject> done, Action<string>? failed = null) => Get(
        HttpUtility.AppendParams(Urls.jobDetail, ("id", workId), ("classId", classId)),
        answer =>
        {
            if (answer.In("data") is JsonObject work)
            {
                done(work);
            }
            else
            {
                failed?.Invoke(HttpTool.NetInterFaceErrorMsg);
            }
        },
        failed);

    public void ExtendWorkEndTime(string workId, string endTime, Action<string> done) =>
        Change(Urls.extendTime, new JsonObject { ["id"] = workId, ["endTime"] = endTime }, answer => done(TextOf(answer)));

    public void SendScoreToEmail(string classId, IEnumerable<string> workIds, string address, Action<string> done) => Change(
        Urls.exportJobScore,
        new JsonObject { ["classId"] = classId, ["jobId"] = Joined(workIds), ["toMail"] = address },
        answer => done(TextOf(answer)));

    /// <summary>The questions of a work, for one of the modes in which it can be answered.</summary>
    public void GetErrorQuestionLib(string workId, string mode, string classId, Action<JsonObject> done)
    {
        string path = HttpUtility.AppendParams(Urls.getJobDetail, ("jobId", workId), ("mode", mode), ("classId", classId));
        FormWait.Send(
            path,
            (ok, failed) => HttpTool.HttpGetWithHeaderToken(path, ok, failed),
            Own(answer => done(answer.In("data") as JsonObject ?? [])),
            SessionEnd.Tell);
    }

    public void GetErrorQuestionLib(Action<JsonArray> done) => Get(Urls.publishJobSelectClassList, answer => done(answer.ListOf("data")));

    private static string Sort(bool isUp) => isUp ? "asc" : "desc";

    /// <summary>Whether a tab shows a work; servers write its marks as true, as text or as 0 and 1.</summary>
    internal static bool IsIn(JsonNode? work, string state) => state switch
    {
        "0" => true,
        "1" => work.TextOf("isCompleted").ToBool(),
        "2" => !work.TextOf("isCompleted").ToBool(),
        "3" => work.TextOf("isOverdue").ToBool(),
        _ => false,
    };

    private static void Delete(string path, Action done) =>
        FormWait.Send(path, (ok, failed) => HttpTool.HttpDeleteWithHeaderToken(path, ok, failed), Own(_ => done()), SessionEnd.Tell);
}
