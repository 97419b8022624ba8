/*
 * Keeps the state of one course between the scene's parameters, the server and the page. The
 * constructor settles wkId, RequestData fetches the course, and Take turns the answer into the
 * records that the page draws. An accepted answer is kept as text, so a page built later by
 * UiInstance in the other orientation is filled without asking the server again.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>One course: what it is about, its lessons, and courses that go with it.</summary>
public sealed class WkDetailSceneFunction : BaseSceneFunction
{
    private const int MostRecommended = 5;
    private readonly WkHistoryItem? historyItem;
    /// <summary>
    /// The accepted answer as text; null until Take has succeeded once.
    /// </summary>
    private string? course;

    public WkDetailSceneFunction(BaseKeltoScene scene, FunctionID fid)
        : base(scene, fid, true)
    {
        wkId = Parameter("wkId");
        // An explicit wkId wins; the history record is read only without one, and historyItem
        // stays null otherwise.
        if (wkId.Length == 0 && Json.Read(Parameter("historyItem")) is { } last)
        {
            historyItem = new WkHistoryItem(last);
            wkId = historyItem.courseId.ToString();
        }

        kelto_log.kelto_write_log("传过来的wkid" + wkId);
    }

    public string wkId { get; }

    public WkItem? wkDetailInfo { get; private set; }

    public List<WkItem> recommendData { get; private set; } = [];

    public List<WkChapterItem> sectionData { get; private set; } = [];

    /// <summary>The lesson that was played last, or the one to go on with.</summary>
    public WkChapterItem? playItem { get; private set; }

    public override void UiInstance(bool isHorizontal)
    {
        _uiAgent = UiManager.CreateGcomponentAgent(
            this, "WkPackage", isHorizontal ? "WkDetailPage" : "WkDetailPageV", true, UIDisplayArea.Null, 20, AnchorPoint.Null);
        UiComponent page = _uiAgent.TargetPanel;
        page.On("backButton", () => SceneManagement.instance.SceneBackProcess());
        page.DataB = this;
    }

    /// <summary>What has come serves the page's other form, too.</summary>
    public void RequestData(Action<string> done, Action<string> failed)
    {
        // The kept text goes through done just as a fresh answer would, so Take runs again and
        // builds new records.
        if (course is not null)
        {
            done(course);
            return;
        }

        HttpTool.HttpGetWithUrlToken(
            $"/v5/app/wkcourse/infoV2?plat={Api.GetPlatform()}&business={NetInterface.business}&id={Uri.EscapeDataString(wkId)}",
            done,
            failed);
    }

    /// <summary>False when the answer has no course.</summary>
    public bool Take(JsonNode answer)
    {
        if (!answer.IsSuccess() || answer.In("wkCouseInfo") is not { } course)
        {
            return false;
        }

        // The local course hides the field, hence "this". It is set after the check, so a refused
        // answer is not kept and the next RequestData asks the server.
        this.course = answer.ToJsonString();
        wkDetailInfo = new WkItem(course);
        recommendData = [.. answer.ListOf("customRecommend").Take(MostRecommended).Select(other => new WkItem(other))];
        sectionData = WkChapterItem.ReadAll(answer.ListOf("chapterList"));
        // The history names a lesson by chapterId, so the search goes through the chapters'
        // children. A playItem that is already set stays, or a second Take would replace the
        // lesson chosen since with the one from the history.
        if (historyItem is not null && playItem is null
            && sectionData.SelectMany(chapter => chapter.children).FirstOrDefault(lesson => lesson.chapterId == historyItem.chapterId) is { } last)
        {
            last.percent = historyItem.percent.ToString();
            playItem = last;
        }

        return true;
    }

    public void playVideo(WkChapterItem lesson)
    {
        playItem = lesson;
        VideoSystem.Instance.PlayVideo(lesson.contentUrl, lesson.title);
    }

    /// <summary>
    /// A missing parameter reads as empty text, which lets the constructor test Length alone.
    /// </summary>
    private string Parameter(string name) => Scene.GetPreScenePara(name)?.ToString() ?? "";
}
