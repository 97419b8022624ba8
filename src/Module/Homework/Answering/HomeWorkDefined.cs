using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Which homework is asked for, and what its pages need of the server. Whoever opens one fills the ids; its scene then
/// takes them with it (<see cref="Take"/>), so that another homework, opened over it, changes nothing there.
/// </summary>
public sealed class HomeWorkDefined
{
    private const string Template = "-1";
    private QuestionContainer? questions;

    public string jobId { get; set; } = "";

    public string classId { get; set; } = "";

    /// <summary>"1" test, "2" practice, "3" wrong answers, "4" learning by heart; else a template is shown.</summary>
    public string JobMode { get; set; } = Template;

    public string templateId { get; set; } = "";

    public string classInfo { get; private set; } = "";

    public string stuName { get; private set; } = "";

    public int HomeworkCompleted { get; set; }

    public static HomeWorkDefined GetInstance() => World.Current.Single<HomeWorkDefined>();

    /// <summary>The homework page that opens next shows this work.</summary>
    public void AskForWork(string job, string ofClass, string mode)
    {
        Exit(); // an earlier wish may never have been opened
        (jobId, classId, JobMode) = (job, ofClass, mode);
    }

    /// <summary>The homework page that opens next shows this template.</summary>
    public void AskForTemplate(string id)
    {
        Exit();
        templateId = id;
    }

    /// <summary>Hands over what was asked for, and is free for the next.</summary>
    public HomeWorkDefined Take()
    {
        var own = (HomeWorkDefined)MemberwiseClone();
        Exit();
        return own;
    }

    public void Exit()
    {
        questions = null;
        (jobId, classId, templateId, JobMode, HomeworkCompleted) = ("", "", "", Template, 0);
    }

    /// <summary>Fetches the questions once. Exactly one of the three follows.</summary>
    /// <param name="exceed">The time for this homework is over.</param>
    public void GetOnlineHomeWorkData(Action<QuestionContainer> callBack, Action exceed, Action<string> failed)
    {
        kelto_log.kelto_write_log("jobid:" + jobId);
        Fetch(
            $"/v1/app/job/getQuestionsByMode?jobId={Escaped(jobId)}&mode={Escaped(JobMode)}&classId={Escaped(classId)}&token={Token}",
            answer => answer.In("data"),
            found =>
            {
                if (found.jobName.Length == 0)
                {
                    exceed();
                    return;
                }

                callBack(found);
            },
            failed);
    }

    public void GetTemplateWorkData(Action<QuestionContainer> callBack, Action<string> failed)
    {
        kelto_log.kelto_write_log("templateId:" + templateId);
        Fetch(
            $"/v1/app/joblibrarydetails/getTemplateQuestionBank?token={Token}&templateId={Escaped(templateId)}",
            answer => answer, callBack, failed);
    }

    /// <summary>Fetches the answers that were handed in, and with them the questions of an overdue homework.</summary>
    public void GetQuestionInfoToEngine(Action<GetUserInfoData> callback, Action<string> failed) => HttpTool.HttpGetWithoutToken(
        $"/v1/app/answersheet/getAnswer?token={Token}&jobId={Escaped(jobId)}&classId={Escaped(classId)}",
        text => callback(GetUserInfoData.Read(Json.Read(text).In("data"))), // without data nothing was handed in yet
        Told(failed));

    /// <summary>Hands the answers in. Success gets the whole answer.</summary>
    public void SendQuestionInfoToBe(SaveUserData userData, Action<string> success, Action<string> error)
    {
        var body = new JsonObject
        {
            ["token"] = HttpTool.GetToken(), ["jobId"] = userData.jobId, ["classId"] = userData.classId,
            ["submitStatus"] = userData.submitStatus, ["content"] = userData.content, ["score"] = userData.score,
        };
        Tick.StartRoutineInvoke(HttpTool.HttpCommitRequest(
            "/v1/app/answersheet/submitAnswer", success, error, TokenLocation.Header, UrlType.JiePou, HttpRequestType.POST,
            body.ToJsonString(), null));
    }

    /// <summary>Confirms a template.</summary>
    /// <returns>None when all went well, else the reason.</returns>
    public async Task<string?> VerifyHomework(SaveUserData userData)
    {
        var body = new JsonObject { ["templateId"] = templateId, ["score"] = userData.score, ["content"] = userData.content };
        JsonAnswer answer = await HttpHelper.HTTPJsonPost(Api.BaseUrlJiePou + "v1/app/answersheet/verifyHomework", body.ToJsonString(), HttpHelper.LongPatience);
        if (answer.Read() is not { } result)
        {
            kelto_log.error_log("核实作业" + answer.Text);
            return "网络异常,提交失败";
        }

        kelto_log.kelto_write_log("核实作业" + answer.Text);
        return result.IsSuccess() ? null : answer.Refusal();
    }

    private static string Token => Escaped(HttpTool.GetToken());

    private static string Escaped(string value) => Uri.EscapeDataString(value);

    private static Action<string> Told(Action<string> failed) => reason =>
    {
        kelto_log.error_log(reason);
        failed(reason);
    };

    private void Fetch(string address, Func<JsonNode?, JsonNode?> part, Action<QuestionContainer> done, Action<string> failed)
    {
        if (questions is { } known)
        {
            done(known);
            return;
        }

        HttpTool.HttpGetWithoutToken(
            address,
            text =>
            {
                QuestionContainer found = questions = QuestionContainer.Read(part(Json.Read(text)));
                (classInfo, stuName) = (found.classInfo, found.studentName);
                done(found);
            },
            Told(failed));
    }
}
