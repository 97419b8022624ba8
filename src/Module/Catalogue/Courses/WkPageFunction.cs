using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The home of the micro-courses: a page with recommendations, then a list for each subject. Homes take it into one of
/// their tabs; it is hidden until they show it.
/// </summary>
public sealed class WkPageFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive, int selectedTab)
    : BaseSceneFunction(scene, fid, defaultEventActive), IRoute, IOldFguiProvider
{
    private const string Recommendations = "首页";
    private bool isHorizontal;
    private SwipePages pages = null!;
    private ServerContent? subjects;

    public string Title { get; init; } = "微课";

    /// <summary>The tabs in their order; the first one usually stands for the recommendations.</summary>
    public List<string> TabList { get; set; } = [];

    /// <summary>
    /// Whether a home shows the page among its own bars. It then has one form, and the server names the subjects when the
    /// page is first seen.
    /// </summary>
    public bool IsInsideShell { get; init; }

    /// <summary>Whether the recommendations come before the subjects that the server names.</summary>
    public bool HasRecommendations { get; init; }

    /// <summary>The page stands.</summary>
    public event Action<UiComponent>? OnWkFguiInstance;

    private UiComponent Page => _uiAgent!.TargetPanel;

    private UiComponent NavBar => (UiComponent)Page.GetChild("NavBar")!;

    public override void UiInstance(bool isHorizontal)
    {
        this.isHorizontal = isHorizontal && !IsInsideShell;
        _uiAgent = IsInsideShell
            ? PortraitPage.Create(this, "WkPackage", "WkPageV")
            : UiManager.CreateGcomponentAgent(
                this, "WkPackage", isHorizontal ? "WkPage" : "WkPageV", false, UIDisplayArea.Null, 20, AnchorPoint.Null);
        Page.GetChild("TitleBg")?.Height = TopAdapter.GetHeight();
        BindBar();
        BindPages();
        _uiAgent.ChangeColor();
        UiDisplay(false);
        OnWkFguiInstance?.Invoke(Page);
    }

    public override void UiDisplay(bool visible)
    {
        base.UiDisplay(visible);
        if (visible && IsInsideShell && subjects is null)
        {
            subjects = new ServerContent(
                Page, (done, failed) => HttpTool.HttpGetWithHeaderToken(NetInterface.WKTabList, done, failed), TakeSubjects);
            subjects.Load();
        }
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd == SceneMessageCMD.GHomePage && para is bool isShown)
        {
            UiDisplay(isShown);
        }
    }

    /// <summary>A tab past the end counts as the first one.</summary>
    public IEnumerator AsyncGoto(JsonNode? routeData)
    {
        yield return Wait.Until(() => pages.Pages.Count > 0 || Page.IsDisposed);
        JsonNode? condition = RouteDataUtility.GetRouteCondition(routeData);
        string last = condition is JsonObject entry ? Json.Text(entry.LastOrDefault().Value) : Json.Text((condition as JsonArray)?.LastOrDefault() ?? condition);
        pages.GoTo(int.TryParse(last, out int tab) && tab < pages.Pages.Count ? tab : 0, isAnimated: true);
    }

    public IEnumerator Provide()
    {
        while (_uiAgent is null)
        {
            yield return null;
        }

        yield return Page;
    }

    public void BackBtn() => SceneManagement.instance.RemoveScene();

    private void BindBar()
    {
        NavBar.Write("Title", Title);
        NavBar.On("RightTitle", WkMyListScene.BuildMyWk);
        NavBar.On("BackImage", BackBtn);
        NavBar.Show("BackImage", isHorizontal);
    }

    private void BindPages()
    {
        pages = new SwipePages((UiList)Page.GetChildByPath("Tabbar/ListContent")!, (UiComponent)Page.GetChild("ViewPager")!)
        {
            OnShown = Request, ShowTab = ShowTab,
        };
        pages.Fill(TabList, MakePage, selectedTab);
    }

    private bool TakeSubjects(JsonNode answer)
    {
        IEnumerable<string> names = answer.ListOf("wkTypeList").Select(Json.Text);
        TabList = [.. (HasRecommendations ? names.Prepend(Recommendations) : names).Distinct()];
        pages.Fill(TabList, MakePage, selectedTab);
        return TabList.Count > 0;
    }

    private static void ShowTab(UiComponent tab, string title, bool isSelected)
    {
        tab.Write("Text", title);
        tab.Write("selectText", title);
        tab.GetController("TabbarSelect")!.SelectedPage = isSelected ? "selected" : "default";
    }

    private UiComponent MakePage(int index)
    {
        string component = index == 0 && TabList[0] == Recommendations ? "WkRecommend" : "WkListView";
        return (UiComponent)UiPackage.Create("WkPackage", isHorizontal ? component : component + "V")!;
    }

    /// <summary>Each page asks once; later only when it is pulled.</summary>
    private void Request(int index)
    {
        switch (pages.Pages[index])
        {
            case WkRecommend page:
                page.InstanceRequest();
                break;
            case WkListView page:
                page.InstanceRequest(TabList[index]);
                break;
        }
    }
}
