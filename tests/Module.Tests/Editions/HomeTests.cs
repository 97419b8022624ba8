using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Module.P_MOLK;
using Kelto.Ui.Toolkit;
using static Kelto.Module.Tests.PageHands;

namespace Kelto.Module.Tests;

/// <summary>The homes of the editions for students, with a server that answers or refuses.</summary>
public class HomeTests
{
    private static UiComponent Home => SceneManagement.instance.getCurrentScene()!.UiManager.UIPageRoot!;

    /// <summary>Without the subjects of the courses all other tabs are there, and the courses can be asked for again.</summary>
    [Theory]
    [InlineData(EditionIds.Tarv, typeof(P_TARV.HomePageFgui))]
    [InlineData(EditionIds.Molk, typeof(P_MOLK.HomePageFgui))]
    [InlineData(EditionIds.Drov, typeof(P_DROV.HomePageFgui))]
    public void EveryTabHasItsPageAlsoWithoutCourses(string edition, Type home)
    {
        using RunningServer server = Open(edition);
        server.Ask("trial/fault?kind=500&path=getWkTypeList");
        UiObject[] pages = [.. ((UiComponent)Below<HomeSceneFgui>(Home).GetChild("_content")!).Children];
        Assert.Equal((home, typeof(MineFgui), 3), (pages[0].GetType(), pages[2].GetType(), pages.Length));
        Assert.Equal([true, false, false], pages.Select(page => page.IsVisible));

        TapTab(server, 1);
        FailedNotice notice = ((UiComponent)pages[1]).GetChild<FailedNotice>("_failed")!;
        Assert.Equal([false, true, false], pages.Select(page => page.IsVisible));
        Assert.True(notice.IsVisible);
        Tap(server, notice, "button");
        server.Settle();
        Assert.True(((UiList)((UiComponent)pages[1]).GetChildByPath("Tabbar/ListContent")!).ItemCount > 5);
    }

    [Fact]
    public void TheMenuLeavesOutWhatTheBuildLacks()
    {
        using RunningServer server = Open(EditionIds.Tarv);
        InitConfigHandler._currAppInfo = InitConfigHandler._currAppInfo! with { HiddenMenuCode = "b" };
        var function = SceneManagement.instance.getCurrentScene()!.Functions.OfType<P_TARV.HomePageFguiFunction>().Single();
        JsonArray menu = function.TakeHomeData(JsonNode.Parse("""{"homemenu":[{"packageCode":"a"},{"packageCode":"b"}]}""")!);
        Assert.Equal("a", Assert.Single(menu).TextOf("packageCode"));
    }

    [Fact]
    public void ARouteLeadsThroughTheTabsAndEndsWithItsHome()
    {
        using RunningServer server = Open(EditionIds.Molk);
        TapTab(server, 2);
        var item = new JsonObject { ["type"] = "zl", ["modelName"] = "特定穴", ["tip"] = "tab", ["subscript"] = "ACUTD001" };
        Do(server, () => MoLkHomeDefined.Instance.HomeTabJumpUtil(item));
        server.Settle();
        Assert.True(Below<P_MOLK.HomePageFgui>(Home).IsVisible);
        Assert.Contains("特定穴", Parts(Home).OfType<UiButton>().Where(tab => tab.IsSelected).Select(tab => tab.Text));

        Do(server, () => SceneManagement.Open(new TestPage("other"), AddScentType.ExittoNull));
        server.Until(() => HomeRouteDefined.HomeRoute is null, "the end of the home");
        Do(server, () => MoLkHomeDefined.Instance.HomeTabJumpUtil(item));
        server.Until(() => SceneManagement.instance.getCurrentScene()?.SceneNoun == "ACUTD001", "the content itself");
    }

    [Fact]
    public void OnlyOurOwnPagesLearnWhoTheMemberIs()
    {
        using RunningServer server = Open(EditionIds.Tarv, "13900000001");
        foreach ((string address, bool isOurs) in new[] { ("http://kelto.localhost/kelto-html/", true), ("https://example.com/a", false) })
        {
            Do(server, () => HomeBanners.JumpUtilForBanner("1", "web", address, new JsonObject { ["title"] = "活动" }));
            var page = (WebViewPageScene)SceneManagement.instance.getCurrentScene()!;
            Assert.Equal((isOurs, isOurs), (page.WebURL.Contains("13900000001"), page.WebURL.Contains("token=")));
            Leave(server);
        }
    }

    [Fact]
    public void TheChoiceOfFeaturesHasItsLimitsAndIsKept()
    {
        using RunningServer server = Open(EditionIds.Molk, "13900000001");
        UtilityPanelSceneFgui page = OpenEditor(server);
        Tap(server, page, "editorbtn");
        UiList chosen = Below<UtilityPanelCenter>(page).GetChild<UiList>("_commonUseList")!;
        UiComponent[] others = [.. Parts(page).OfType<UiComponent>().Where(part => part.ResourceUrl.EndsWith("/Feature") && part.GetController("editor")!.SelectedIndex == 1)];
        others.Take(5).ToList().ForEach(feature => Press(server, feature));
        Assert.Equal((10, "最多可添加10个内容,超出部分先移除再添加"), (chosen.ItemCount, TipDialog.Instance!.TipToastStr));
        while (chosen.ItemCount > 1)
        {
            Press(server, (UiComponent)chosen.GetChildAt(0));
        }

        Press(server, (UiComponent)chosen.GetChildAt(0));
        Assert.Equal((1, "需要至少保留一个哦~"), (chosen.ItemCount, TipDialog.Instance!.TipToastStr));
        string? last = chosen.GetChildAt(0).Text;
        Tap(server, page, "save");
        server.Settle();
        Tap(server, page, "back");
        server.World.Frame.RunMany(60);
        Assert.Equal([last], Below<jp_used>(Home).GetChild<UiList>("_contentList")!.Children.Select(feature => feature.Text));
    }

    [Fact]
    public void ChoosingFeaturesWithoutAServerSaysSoAndLeadsBack()
    {
        using RunningServer server = Open(EditionIds.Molk);
        BaseKeltoScene home = SceneManagement.instance.getCurrentScene()!;
        server.Ask("trial/fault?kind=500&path=usedList");
        UtilityPanelSceneFgui page = OpenEditor(server);
        Assert.True(page.GetChild("_failed")!.IsVisible);
        Tap(server, page, "back");
        server.Until(() => SceneManagement.instance.getCurrentScene() == home, "the home");
    }

    [Theory]
    [InlineData("肌骨超声")]
    [InlineData("特定穴")]
    public void AFeatureTappedAmongAllShowsItsPlaceOnTheHome(string name)
    {
        using RunningServer server = Open(EditionIds.Molk);
        BaseKeltoScene home = SceneManagement.instance.getCurrentScene()!;
        UiComponent feature = Parts(OpenEditor(server)).OfType<UiComponent>().First(part => part.ResourceUrl.EndsWith("/Feature") && part.Text == name);
        Do(server, () => feature.DispatchEvent("click"));
        server.Until(() => SceneManagement.instance.getCurrentScene() == home, "the home");
        server.Settle();
        Assert.Contains(name, Parts(Home).OfType<UiButton>().Where(tab => tab.IsSelected).Select(tab => tab.Text));
    }

    [Theory]
    [InlineData(true, "刷新成功")]
    [InlineData(false, HttpTool.NetErrorMsg)]
    public void PullingTheHomeTellsWhatHasCome(bool isOnline, string note)
    {
        using RunningServer server = Open(EditionIds.Tarv);
        if (!isOnline)
        {
            server.SwitchOff();
        }

        PullDown(server, 700);
        server.Until(() => TipDialog.Instance!.TipToastStr is { Length: > 0 }, "the note");
        server.World.Frame.RunMany(60);
        Assert.Equal(note, TipDialog.Instance!.TipToastStr);
    }

    [Theory]
    [InlineData(23, 1, "23:00-01:00")]
    [InlineData(0, 1, "23:00-01:00")]
    [InlineData(1, 2, "01:00-03:00")]
    [InlineData(22, 12, "21:00-23:00")]
    public void TheDialKnowsTheDoubleHour(int hour, int period, string range) =>
        Assert.Equal((period, range), (zl_dv_12jl.PeriodOf(hour), zl_dv_12jl.RangeOf(hour)));

    [Theory]
    [InlineData("13912345678", "139****5678")]
    [InlineData("10086", null)]
    [InlineData("", null)]
    public void ANumberIsShownInPartOrNotAtAll(string phone, string? shown) => Assert.Equal(shown, MinePartMember.Mask(phone));

    [Fact]
    public void TheSixContentsOpenedLastAreThereAfterARestart()
    {
        using var world = new World();
        P_TARV.HistoryDataProxy history = P_TARV.HistoryDataProxy.Instance;
        void Add(int number) => history.Add(new JsonObject { ["struct_name"] = $"{number}", ["first_icon_url"] = "a.png" });
        string Names() => string.Concat(history.Get().Select(record => record.TextOf("struct_name")));
        Enumerable.Range(1, 7).ToList().ForEach(Add);
        Add(4);
        history.Add(new JsonObject { ["struct_name"] = "no picture" });
        Assert.Equal("476532", Names());
        history.Load();
        Assert.Equal("765432", Names()); // coming back to a content moves it for now only
        File.WriteAllText(P_TARV.HistoryDataProxy.FilePath, "[{");
        history.Load();
        Assert.Equal("", Names());
    }

    private static RunningServer Open(string edition, string member = "")
    {
        var server = new RunningServer(withPages: true, edition: edition);
        if (member.Length > 0)
        {
            Do(server, () => LoginSystem.Instance.LoginByVerificationCode(member, "123456", EditionHome.Open));
            server.Until(() => !UserSystem.Instance.IsTourists, "the member");
            server.World.Frame.RunMany(60);
        }

        server.Settle();
        return server;
    }

    private static void Do(RunningServer server, Action action) => Make(server, () =>
    {
        action();
        return true;
    });

    private static void TapTab(RunningServer server, int tab)
    {
        Tap(server, ((UiList)Below<HomeSceneFgui>(Home).GetChild("_tabBar")!).GetChildAt(tab));
        server.Settle();
    }

    private static UtilityPanelSceneFgui OpenEditor(RunningServer server)
    {
        Tap(server, Below<jp_used>(Home), "_btnEditor");
        UtilityPanelSceneFgui page = Page<UtilityPanelSceneFgui>(server);
        server.Settle();
        return page;
    }

    /// <summary>The mark at a feature's corner; it may lie out of view.</summary>
    private static void Press(RunningServer server, UiComponent feature) => Do(server, () => feature.GetChild("mark")!.DispatchEvent("click"));
}
