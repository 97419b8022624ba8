/*
 * Holds what the page is about to publish, checks it and sends it. Setters store a value and
 * mostly add a flag to _dirty; the page calls UpdateView each update, which takes the flags,
 * clears them and passes them to the view. The questions arrive later than their template, through
 * a request whose answer counts only if no newer template was set. Publish asks Obstacle first,
 * sends the body, and on success Published remembers what was sent, so that the same work isn't
 * sent to the same class twice from this page.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// One bit for each part of the page, so several changes between two updates combine into one
/// value.
/// </summary>
[Flags]
public enum EnumPublishJobDirty
{
    None = 0,
    JobTemplate = 1,
    JobName = 2,
    PublishClass = 4,
    EndTime = 8,
    QuestionList = 16,
    /// <summary>
    /// The sum of the bits above, 1 + 2 + 4 + 8 + 16; a new flag has to be added here too, or the
    /// first showing leaves it out.
    /// </summary>
    All = 31,
}

/// <summary>Shows those fields anew that have changed.</summary>
public interface IPublishJobView
{
    void UpdateView(PublishJobFguiFunction model, EnumPublishJobDirty dirty);
}

/// <summary>What will be published. The page shows changes in the next frame.</summary>
public sealed class PublishJobFguiFunction(BaseKeltoScene scene) : PageFunction(scene, "PublishJob", "publishJob")
{
    /// <summary>
    /// Used for the field on the page and for the request alike; a change for the eye also changes
    /// what the server gets.
    /// </summary>
    private const string TimeForm = "yyyy-MM-dd HH:mm:ss";

    /// <summary>Template, name and class of what this page has published.</summary>
    private readonly HashSet<(string Template, string Name, string Class)> published = [];

    /// <summary>
    /// Starts with all flags, so the first update fills every field.
    /// </summary>
    private EnumPublishJobDirty _dirty = EnumPublishJobDirty.All;
    private JsonObject? _jobTemplate;
    private JsonArray _publishClass = [];
    private DateTime? _endTime;
    private QuestionNode _questionData = new();
    private string _jobName = "";
    /// <summary>
    /// Number of the latest request for questions; answers to earlier ones are recognised by it.
    /// </summary>
    private int templateQuestions;

    public bool LockJobTemplate { get; private set; }

    public bool LockPublishClass { get; private set; }

    public string JobTemplateName => _jobTemplate.TextOf("templateName");

    public string JobName
    {
        get => _jobName;
        // Sets no flag: the name comes from the input, which already shows it, and so isn't
        // written back while the user types.
        set => _jobName = value;
    }

    public IEnumerable<string> PublishClassNames => _publishClass.Select(static known => known.TextOf("className"));

    public JsonArray PublishClassData => _publishClass;

    /// <summary>None until a time was chosen.</summary>
    public DateTime? ChosenEnd => _endTime;

    public string EndTime => _endTime?.ToString(TimeForm, CultureInfo.InvariantCulture) ?? "";

    public QuestionNode Questions => _questionData;

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        // Puts template id, name, end time and class names into one text that reflects the present
        // entries. It is a function, so it can be evaluated again after they change; Published
        // calls TakeAsSaved once they are sent.
        Scene.Holds(() => string.Join('\n', [_jobTemplate.TextOf("id"), _jobName, EndTime, .. PublishClassNames]));
    }

    public void InitWithJobTemplate(JsonObject template)
    {
        LockJobTemplate = true;
        SetJobTtemplate(template);
    }

    public void InitWithPublishClass(JsonObject classInfo)
    {
        LockPublishClass = true;
        // A JSON node can have only one parent; a class still inside another array would make the
        // new array throw, so a clone goes in.
        SetPublishClass([classInfo.DeepClone()]);
    }

    public void UpdateView(IPublishJobView view)
    {
        EnumPublishJobDirty dirty = _dirty;
        // Cleared before the view is called, so a flag set while the view updates stays for the
        // next frame instead of being wiped.
        _dirty = EnumPublishJobDirty.None;
        if (dirty != EnumPublishJobDirty.None)
        {
            view.UpdateView(this, dirty);
        }
    }

    public void SetJobTtemplate(JsonObject template)
    {
        (_jobTemplate, _questionData) = (template, new QuestionNode()); // those of another template mustn't stand there
        _dirty |= EnumPublishJobDirty.JobTemplate | EnumPublishJobDirty.QuestionList;
        // If template A is request 1 and B is set before its answer comes, the counter stands at
        // 2; A's answer still carries 1 and is dropped, so B never shows A's questions.
        int asked = ++templateQuestions;
        TemplateDetails.Ask(
            template,
            text =>
            {
                if (asked == templateQuestions)
                {
                    _questionData = QuestionNode.FromGroups(Json.Read(text).In("data").ListOf("questions"));
                    UpdateQuestionData();
                }
            },
            SessionEnd.Tell);
    }

    public void SetPublishClass(JsonArray classes)
    {
        // Keeps the array itself, not a copy.
        _publishClass = classes;
        _dirty |= EnumPublishJobDirty.PublishClass;
    }

    /// <summary>A time that has passed would make the work overdue at once.</summary>
    public void SetEndTime(DateTime time)
    {
        // The present moment itself is refused too. After a refusal the earlier choice stays and
        // no flag is set.
        if (time <= DateTime.Now)
        {
            HttpTool.ToastMsg("截止时间要晚于现在");
            return;
        }

        _endTime = time;
        _dirty |= EnumPublishJobDirty.EndTime;
    }

    /// <summary>
    /// Also called when a group is folded, as the rows on show have to be built anew then.
    /// </summary>
    public void UpdateQuestionData() => _dirty |= EnumPublishJobDirty.QuestionList;

    public void Publish()
    {
        // Nothing is sent while there is an obstacle; the user sees the first one found.
        if (Obstacle() is { } obstacle)
        {
            HttpTool.ToastMsg(obstacle);
            return;
        }

        (string, string, string)[] sent = [.. _publishClass.Select(KeyOf)];
        var body = new JsonObject
        {
            ["templateId"] = _jobTemplate.TextOf("id"),
            ["templateName"] = JobTemplateName,
            ["jobName"] = _jobName,
            ["classId"] = string.Join(',', _publishClass.Select(static known => known.TextOf("id"))),
            ["endTime"] = EndTime,
        };
        // The keys and the body are fixed before sending, so changes made while the request runs
        // affect neither what is sent nor what is remembered as published.
        string path = NewNetInterface.Tarvonic.publishJob;
        FormWait.Send(path, (done, failed) => HttpTool.HttpPostWithHeaderToken(path, done, failed, body.ToJsonString()), _ => Published(sent), SessionEnd.Tell);
    }

    /// <summary>
    /// The name is trimmed, so a space at its end doesn't make it another work. Template, name and
    /// class must all match for a repeat.
    /// </summary>
    private (string Template, string Name, string Class) KeyOf(JsonNode? ofClass) => (_jobTemplate.TextOf("id"), _jobName.Trim(), ofClass.TextOf("id"));

    /// <summary>
    /// The reason not to publish, or null if there is none; the order decides which is told first.
    /// The end time is checked again because it may have passed since it was chosen. One class
    /// already served stops the whole publication: after sending to A, an attempt with A and B is
    /// refused with A's name.
    /// </summary>
    private string? Obstacle() =>
        _jobTemplate is null ? "请选择作业模板"
        : _publishClass.Count == 0 ? "发布班级不能为空"
        : _jobName.Trim().Length == 0 ? "作业名称不能为空"
        : _endTime is null ? "请选择截止时间"
        : _endTime <= DateTime.Now ? "截止时间要晚于现在"
        : _publishClass.FirstOrDefault(known => published.Contains(KeyOf(known))) is { } served ? $"{served.TextOf("className")}已经有这份作业"
        : null;

    private void Published((string, string, string)[] sent)
    {
        // Remembered first, so a second press with the same entries is refused while the page
        // stays open.
        published.UnionWith(sent);
        Scene.TakeAsSaved();
        kelto_log.kelto_write_log("发布成功");
        // Several classes get a window that lists them; a single one gets a window whose first
        // action leaves the page. Both offer Share.
        if (_publishClass.Count > 1)
        {
            PopWindowTest.ShowListWindow(_publishClass, null, Share);
            return;
        }

        PopWindowTest.ShowReleaseDownWindow(
            () =>
            {
                kelto_log.kelto_write_log("返回班级");
                PortraitPage.Leave(this);
                HttpTool.ToastMsg("发布成功");
            },
            Share);
    }

    /// <summary>Words for the students' group.</summary>
    private void Share()
    {
        kelto_log.kelto_write_log("分享到微信");
        // Built from the fields as they stand when the user shares, with the end time to the
        // minute.
        Clipboard.Text = $"作业“{_jobName.Trim()}”已发布到{string.Join('、', PublishClassNames)}，请在{_endTime:yyyy-MM-dd HH:mm}前完成。";
        HttpTool.ToastMsg("作业通知已复制，粘贴到微信发给学生", 3);
    }
}
