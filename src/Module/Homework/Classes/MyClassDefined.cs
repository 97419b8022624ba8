using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module.ClassModule;

/// <summary>
/// What the class pages ask the server for, and its last answers, from which the next page takes what it needs. They
/// belong to one session: the next user starts with nothing.
/// </summary>
public sealed partial class MyClassDefined : SingletonBase<MyClassDefined>
{
    private const string ChosenView = "identity";
    private readonly AnswerOrder lists = new();
    private readonly AnswerOrder infos = new();
    private string session = "";
    private string askedClass = "";

    public static new MyClassDefined Instance
    {
        get
        {
            MyClassDefined service = World.Current.Single<MyClassDefined>();
            service.ForgetOtherSession();
            return service;
        }
    }

    public JsonObject CreatedClass { get; private set; } = [];

    public JsonArray JoinClasses { get; private set; } = [];

    public JsonArray CreateClasses { get; private set; } = [];

    public JsonObject ClassInfo { get; private set; } = [];

    public JsonArray memberList { get; private set; } = [];

    /// <summary>The creator first, then the administrators.</summary>
    public JsonArray adminList { get; private set; } = [];

    public string totalNumber { get; private set; } = "";

    public JsonObject? ScanCodeClassData { get; set; }

    public Action? ScanCodeJoinClassSucess { get; set; }

    /// <summary>
    /// 0 shows the classes that the user leads, 1 those joined; kept for the next start. Until one is chosen, who has only
    /// joined classes sees these.
    /// </summary>
    public int identity
    {
        get => World.Current.Settings.GetInt(OwnParts.SettingOf(ChosenView), fallback: CreateClasses.Count == 0 && JoinClasses.Count > 0 ? 1 : 0);
        set => World.Current.Settings.Set(OwnParts.SettingOf(ChosenView), value);
    }

    private static TarvonicUrl Urls => NewNetInterface.Tarvonic;

    public void CreateClass(JsonObject form, Action done)
    {
        if (Complain(form, ("schoolName", "请选择学校"), ("className", "请输入班级名称"), ("courseName", "请输入课程名称"), ("name", "请输入创建者名称")))
        {
            Change(Urls.createClass, form, answer =>
            {
                CreatedClass = answer.In("classInfo") as JsonObject ?? [];
                done();
            });
        }
    }

    public void JoinClass(JsonObject form, Action done)
    {
        if (Complain(form, ("name", "请输入姓名")))
        {
            Change(Urls.joinClass, form, _ =>
            {
                HttpTool.ToastMsg("加入成功");
                done();
            });
        }
    }

    public void GetClassList(Action done, Action<string>? failed = null)
    {
        Func<bool> isNewest = lists.Ask();
        Get(
            Urls.classList,
            answer =>
            {
                if (isNewest())
                {
                    (JoinClasses, CreateClasses) = (answer.ListOf("joinClass"), answer.ListOf("createClass"));
                }

                done();
            },
            failed);
    }

    /// <summary>Only the class that was asked for last counts: a late answer mustn't bring back the one before.</summary>
    public void GetClassInfo(string classId, Action done, Action<string>? failed = null)
    {
        askedClass = classId;
        Func<bool> isNewest = infos.Ask();
        HttpTool.HttpPostWithHeaderToken(
            Urls.classInfo,
            Own(answer =>
            {
                if (askedClass != classId)
                {
                    return;
                }

                if (isNewest())
                {
                    TakeClass(answer, done, failed);
                }
                else
                {
                    done();
                }
            }),
            failed ?? SessionEnd.Tell,
            new JsonObject { ["classId"] = classId }.ToJsonString());
    }

    public void GetShoolList() => Get(Urls.schoolList, answer => kelto_log.kelto_write_log(answer?.ToJsonString() ?? ""));

    public void DeleteClassMember(string classId, IEnumerable<string> ids, Action done) =>
        Change(Urls.deleteClassMember, new JsonObject { ["id"] = Joined(ids), ["classId"] = classId }, _ => done());

    public void DeleteClass(string classId, Action<string> done) =>
        Change(Urls.deleteClass, new JsonObject { ["classId"] = classId }, answer => done(TextOf(answer)));

    public void ChangeClassInfo(string classId, string className, string courseName, Action<string> done) => Change(
        Urls.updateClassName,
        new JsonObject { ["classId"] = classId, ["className"] = className, ["courseName"] = courseName },
        answer => done(TextOf(answer)));

    public void ChangeMemberInfo(JsonObject member, Action<string> done) =>
        Change(Urls.updateMemberInfo, member, answer => done(TextOf(answer)));

    public void AddClassAdmin(string classId, IReadOnlyCollection<string> ids, Action<string> done) =>
        ChangeAdmins(Urls.addAdmin, classId, ids, done);

    public void RemoveClassAdmin(string classId, IReadOnlyCollection<string> ids, Action<string> done) =>
        ChangeAdmins(Urls.removeAdmin, classId, ids, done);

    public void NoticeResponse(string classId, Action<bool> done) => Get(
        HttpUtility.AppendParams(Urls.classNotice, ("classId", classId)),
        answer => done(answer.In("notice").TextOf("status") == "1"));

    public void CloseNotice(string classId, Action? done = null) =>
        Change(Urls.closeClassNotice, new JsonObject { ["classId"] = classId }, _ => done?.Invoke());

    /// <summary>Says what the first missing value is; true when all are there.</summary>
    private static bool Complain(JsonObject form, params (string Name, string Words)[] needed)
    {
        string? missing = needed.FirstOrDefault(field => string.IsNullOrWhiteSpace(form.TextOf(field.Name))).Words
            ?? (form.TextOf("identityType") == "2" && string.IsNullOrWhiteSpace(form.TextOf("studentNumber")) ? "请输入学号" : null);
        if (missing is not null)
        {
            HttpTool.ToastMsg(missing);
        }

        return missing is null;
    }

    private static string Joined(IEnumerable<string> ids) => string.Join(',', ids);

    private static string TextOf(JsonNode? answer) => answer?.ToJsonString() ?? "";

    /// <summary>Takes an answer only for the one who has asked.</summary>
    private static Action<string> Own(Action<JsonNode?> take)
    {
        string asked = UserSystem.Instance.Owner;
        return text =>
        {
            if (asked == UserSystem.Instance.Owner)
            {
                take(Json.Read(text));
            }
        };
    }

    private static void Get(string path, Action<JsonNode?> done, Action<string>? failed = null) =>
        HttpTool.HttpGetWithHeaderToken(path, Own(done), failed ?? SessionEnd.Tell);

    /// <summary>The same change isn't sent again while its answer is on the way.</summary>
    private static void Change(string path, JsonObject body, Action<JsonNode?> done) => FormWait.Send(
        path, (ok, failed) => HttpTool.HttpPostWithHeaderToken(path, ok, failed, body.ToJsonString()), Own(done), SessionEnd.Tell);

    private static void ChangeAdmins(string path, string classId, IReadOnlyCollection<string> ids, Action<string> done)
    {
        if (ids.Count == 0)
        {
            done("");
            return;
        }

        Change(path, new JsonObject { ["classId"] = classId, ["id"] = Joined(ids) }, answer => done(TextOf(answer)));
    }

    /// <summary>An answer without the class would leave pages that change a class with none.</summary>
    private void TakeClass(JsonNode? answer, Action done, Action<string>? failed)
    {
        if (answer.In("classInfo") is not JsonObject info)
        {
            failed?.Invoke(HttpTool.NetInterFaceErrorMsg);
            return;
        }

        (ClassInfo, totalNumber) = (info, answer.TextOf("totalNumber"));
        (memberList, adminList) = (answer.ListOf("memberList"), answer.ListOf("adminList"));
        done();
    }

    private void ForgetOtherSession()
    {
        string now = HttpTool.GetToken();
        if (session == now)
        {
            return;
        }

        session = now;
        (CreatedClass, ClassInfo, totalNumber) = ([], [], "");
        (JoinClasses, CreateClasses, memberList, adminList, WorkTemplateData, classWorkList) = ([], [], [], [], [], []);
        (ScanCodeClassData, ScanCodeJoinClassSucess) = (null, null);
    }
}
