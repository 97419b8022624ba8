/*
 * Puts a titled list of courses on the screen: the base class has the common flow, its subclasses
 * the source. UiInstance creates the page, binds its bar and calls WkMyListPage.Fill with the
 * subclass's RequestData, limit and FindRows. Fill builds a ServerList and returns it; the base
 * class keeps it and hands it to the next Fill, so that a page in the other orientation continues
 * from it instead of loading afresh.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A list of courses with a title.</summary>
public abstract class BaseWkListSceneFunction(BaseKeltoScene scene, FunctionID fid, string title) : BaseSceneFunction(scene, fid, true)
{
    private ServerList? courses;

    /// <summary>How many courses a page of the answer has; 0 when they come all at once.</summary>
    protected virtual int limit => 0;

    protected abstract string ListName { get; }

    public override void UiInstance(bool isHorizontal)
    {
        _uiAgent = UiManager.CreateGcomponentAgent(
            this, "WkPackage", isHorizontal ? "WkMyList" : "WkMyListV", true, UIDisplayArea.Null, 20, AnchorPoint.Null);
        var page = (WkMyListPage)_uiAgent.TargetPanel;
        page.NavBar.Write("Title", title);
        page.NavBar.On("BackImage", () => SceneManagement.instance.SceneBackProcess());
        page.NavBar.Show("RightTitle", false);
        // The field is both handed in and replaced: null on the first call, afterwards the list of
        // the page before.
        courses = page.Fill(RequestData, limit, FindRows, courses);
    }

    protected abstract void RequestData(int page, Action<string> done, Action<string> failed);

    /// <summary>
    /// Expects the rows directly under ListName; a subclass overrides it when they lie deeper.
    /// </summary>
    protected virtual JsonArray FindRows(JsonNode answer) => answer.ListOf(ListName);
}

/// <summary>The courses of the signed-in member.</summary>
public sealed class WkMyListSceneFunction(BaseKeltoScene scene, FunctionID fid) : BaseWkListSceneFunction(scene, fid, "我的课程")
{
    /// <summary>
    /// Goes into the query and, through UiInstance, into the PageSize of the ServerList, so the two
    /// stay equal.
    /// </summary>
    protected override int limit => 20;

    protected override string ListName => "myWkList";

    protected override void RequestData(int page, Action<string> done, Action<string> failed) => HttpTool.HttpGetWithUrlToken(
        $"{NewNetInterface.Tarvonic.WKMyList}?page={page}&limit={limit}&business={NetInterface.business}", done, failed);

    /// <summary>
    /// Here myWkList is an object, and the rows are in its "list".
    /// </summary>
    protected override JsonArray FindRows(JsonNode answer) => answer.In(ListName).ListOf("list");
}

/// <summary>Further courses on trigger points; they come all at once.</summary>
public sealed class CfdMoreWkFunction(BaseKeltoScene scene, FunctionID fid, string title) : BaseWkListSceneFunction(scene, fid, title)
{
    protected override string ListName => "wkList";

    /// <summary>
    /// The query carries no page number, in keeping with the limit of 0 that this class inherits.
    /// The platform follows the orientation at the time of asking.
    /// </summary>
    protected override void RequestData(int page, Action<string> done, Action<string> failed)
    {
        CorvalisUrl urls = NewNetInterface.Corvalis;
        string platform = UIManager.IsHorizontal ? "pad" : "app";
        HttpTool.HttpGetWithUrlToken(
            $"{urls.GetCfdLessonList}?appVersion={urls.appVersion}&business={NetInterface.business}&platform={platform}", done, failed);
    }
}

[CustomGComponent("WkPackage", "WkMyList")]
[CustomGComponent("WkPackage", "WkMyListV")]
public sealed class WkMyListPage : CustomGComponent
{
    [BindingPath("NavBar")]
    private readonly UiComponent bar = null!;

    [BindingPath]
    private readonly GDataList ListView = null!;

    [BindingPath]
    private readonly FailedNotice _failed = null!;

    [BindingPath]
    private readonly UiObject _nullDataTip = null!;

    public UiComponent NavBar => bar;

    /// <param name="before">What the page's other form had.</param>
    public ServerList Fill(ServerList.Question ask, int pageSize, Func<JsonNode, JsonArray> rowsIn, ServerList? before)
    {
        ListView.SetVirtual();
        // Set before the ServerList is made, so that the first rows already find their renderer.
        ListView.OnItemRenderer = (_, record, cell) =>
        {
            var course = new WkItem((JsonObject)record!);
            CourseCell.Show(cell, course);
            cell.OpensOnTap(() => WkDetailScene.Build(course.id));
        };
        // Made anew even when there is an earlier list, because it is tied to the controls of this
        // page. Only its start differs: Load without a predecessor, GoOnFrom with one.
        var courses = new ServerList(ListView, ask)
        {
            PageSize = pageSize, RowsIn = rowsIn, Failed = _failed, Nothing = isEmpty => _nullDataTip.IsVisible = isEmpty,
        };
        if (before is null)
        {
            courses.Load();
        }
        else
        {
            courses.GoOnFrom(before);
        }

        return courses;
    }
}
