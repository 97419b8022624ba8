/*
 * Checks the member pages by using them as a user would: a page is opened by package and
 * component, its parts are tapped or pulled, and then lists, tips or the number of requests are
 * compared. Faults can be tied to a path, so one kind of request fails while the rest of the page
 * keeps working. Settle, Until and extra frames stand between an input and its check, because
 * answers arrive later. Values that a page reads on opening, such as planDetailParam, have to be
 * set before Open.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;
using static Kelto.Module.Tests.PageHands;

namespace Kelto.Module.Tests;

/// <summary>The pages of the tab "我的", with a server that answers, refuses or is gone.</summary>
public class MemberPageTests
{
    /// <summary>One pixel.</summary>
    private const string Photo =
        "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==";

    [Fact]
    public void Guests_get_help_without_a_login()
    {
        using var server = new RunningServer(withPages: true);
        UiComponent home = Page<HomeNavFgui>(server);
        // The second tab holds the member page, which a guest can open as well.
        Tap(server, ((UiList)home.GetChild("_tabList")!).GetChildAt(1));
        var entries = (UiComponent)Below<MineDragFgui>(home).GetChild("_btnGroupC")!;
        Tap(server, entries.Children.First(entry => entry.Text == "帮助与反馈"));
        Page<WebViewPanel>(server);
        // The help opens over the home, so leaving it must bring the home back without a login in
        // between.
        Leave(server);
        Page<HomeNavFgui>(server);
    }

    /// <summary>
    /// The two ways lie on either side of the distance at which letting go reloads the page.
    /// </summary>
    [Theory]
    [InlineData(175, false)]
    [InlineData(300, true)]
    public void Pulled_down_far_enough_the_page_asks_for_news(int way, bool asks)
    {
        using var server = new RunningServer(withPages: true);
        Tap(server, ((UiList)Page<HomeNavFgui>(server).GetChild("_tabList")!).GetChildAt(1));
        // Requests made by opening the page must be over before they are counted, or a late one
        // would look like the result of the pull.
        server.Settle();
        int before = Requests(server, "getMsgList");
        PullDown(server, way);
        server.Settle();
        Assert.Equal(asks, Requests(server, "getMsgList") > before);
    }

    [Fact]
    public void Feedback_with_two_photos_arrives_and_a_photo_that_failed_doesnt()
    {
        using var server = new RunningServer(withPages: true);
        Open(server, "Feedback(KF)", "Feedback");
        FeedbackFgui page = Page<FeedbackFgui>(server);
        var photos = (UiList)page.GetChild("n11")!;
        // The list has one tile more than photos, for adding the next one: 2 after the first
        // photo, still 2 after the failed upload and 3 after the second good one.
        foreach ((string fault, int tiles) in new[] { ("", 2), ("500", 2), ("", 3) })
        {
            // The tile for adding is the last one, so its index moves with the number of photos.
            Photograph(server, fault, photos.GetChildAt(photos.ChildCount - 1));
            Assert.Equal(tiles, photos.ItemCount);
        }

        page.GetChild("n6")!.Text = "图片可以再大一些";
        page.GetChild("n17")!.Text = "13820465678";
        Tap(server, page, "n18");
        server.Until(() => TipDialog.Instance!.TipToastStr == "提交反馈成功!", "the thanks");
        Page<HomeNavFgui>(server);
        // The message centre is loaded afresh, which proves that the feedback reached the server
        // and was not merely accepted by the form.
        server.Await(MessageCenterDefined.Instance.HasMsg);
        Assert.Equal("图片可以再大一些", MessageCenterDefined.Instance.replyObj["list"]![0]!["content"]!.ToString());
    }

    [Fact]
    public void A_head_that_failed_to_arrive_leaves_the_old_one()
    {
        using var server = new RunningServer(withPages: true);
        Register(server);
        Open(server, "KFPersonInfoPage", "PersonInfoPage");
        PesonInfoContent content = Below<PesonInfoContent>(Page<PersonInfoFgui>(server));
        Photograph(server, "500", content.GetChild("_headSelectBtn")!);
        // A failed upload must not leave a pending change, or saving the form would replace the
        // old head.
        Assert.Empty(content.Changes());
        Photograph(server, "", content.GetChild("_headSelectBtn")!);
        // The same button works again after the failure, and the head is the one change noted.
        Assert.Equal("mbHeadUrl", Assert.Single(content.Changes()).Key);
    }

    [Fact]
    public void What_is_no_picture_is_not_sent()
    {
        using var server = new RunningServer(withPages: true);
        Open(server, "KFPersonInfoPage", "PersonInfoPage");
        string file = Path.Combine(server.World.Folders.Writable, "photo.png");
        // The name says picture and the content does not, so the refusal has to come from looking
        // at the bytes.
        File.WriteAllText(file, "no picture");
        // Queued before the tap, because the file chooser takes its answer from here.
        SystemServices.Current.NextChoices.Enqueue([file]);
        Tap(server, Below<PesonInfoContent>(Page<PersonInfoFgui>(server)).GetChild("_headSelectBtn")!);
        server.Until(() => TipDialog.Instance!.TipToastStr.Contains("不是图片"), "the note");
        Assert.Equal(0, Requests(server, "mbFile/upload"));
    }

    [Fact]
    public void A_form_is_sent_once_however_often_it_is_tapped()
    {
        using var server = new RunningServer(withPages: true);
        // Set before the page opens, so that the form with a password is shown.
        LoginPageMgr._CodeType = CodeType.PASS;
        Open(server, "Login(KF)", "login_code");
        LoginByCodeRollFgui form = Below<LoginByCodeRollFgui>(Page<LoginByCodeFgui>(server));
        foreach ((string field, string text) in new[] { ("_acc", "13820465678"), ("_pas", "abc12345") })
        {
            UiInput input = ((GInput)form.GetChild(field)!)!;
            // Inserted as typed input into the inner field instead of being assigned as text.
            input.Insert(text);
        }

        Tap(server, form.GetChild("_agree")!, new System.Numerics.Vector2(24, 44));
        // The delay keeps the first request open while the second tap arrives; with a quick answer
        // the two taps might not overlap.
        server.Ask("trial/fault?path=login&kind=delay&ms=900");
        Tap(server, form, "_btnLogin");
        Tap(server, form, "_btnLogin");
        server.Until(() => TipDialog.Instance!.TipToastStr == "账号或密码错误", "the refusal");
        // A second request could still be on its way when the refusal shows, so some frames pass
        // before counting.
        server.World.Frame.RunMany(10);
        Assert.Equal(1, Requests(server, "member/login"));
    }

    [Fact]
    public void The_switches_of_this_device_show_without_a_server()
    {
        using var server = new RunningServer(withPages: true);
        server.World.Settings.Set("PrintLog", "True");
        // Switched off before the page is built, so the switch seen below can come from the saved
        // setting alone.
        server.SwitchOff();
        Make(server, () =>
        {
            SceneSettingScene.Build();
            return true;
        });
        SceneSettingFgui page = Page<SceneSettingFgui>(server);
        Assert.True(((UiButton)page.GetChild("log")!).IsSelected);
        Tap(server, page, "confirm");
        server.Until(() => TipDialog.Instance!.TipToastStr == HttpTool.NetErrorMsg, "the reason");
        // After the failed confirmation the same page must still be open, so nothing chosen there
        // is lost.
        Assert.Same(page, Page<SceneSettingFgui>(server));
    }

    [Fact]
    public void Reports_come_ten_at_a_time_and_a_failed_page_can_be_asked_for_again()
    {
        using var server = new RunningServer(withPages: true);
        SignInAsSample(server);
        Open(server, "KFBodyScorePage", "BodyScorePage");
        BodyScoreFgui page = Page<BodyScoreFgui>(server);
        var list = (UiList)page.GetChild("_appraise")!;
        // The first page of ten has to be complete before more is asked for.
        server.Until(() => list.ItemCount == 10, "the first reports");
        // The sample has 13 reports. The failed request leaves 10, and the next one must ask for
        // the same page again to reach 13; had the failure moved the page number on, the last
        // three would be missing.
        foreach ((string fault, int count) in new[] { ("500", 10), ("", 13) })
        {
            if (fault.Length > 0)
            {
                server.Ask("trial/fault?path=appraise&kind=" + fault);
            }

            page.LoadMoreData();
            server.Settle();
            Assert.Equal(count, list.ItemCount);
        }
    }

    [Fact]
    public void A_collected_plan_is_found_again()
    {
        using var server = new RunningServer(withPages: true);
        Register(server);
        // The first round finds the plan uncollected and taps the star; the second opens the page
        // anew and must find that choice kept by the server.
        foreach (string expected in new[] { "收藏", "已收藏" })
        {
            // Set again in each round, since the page takes the plan to show from this static
            // value.
            Make(server, () => CustomPlanMgr.planDetailParam = new JsonObject { ["id"] = 3 });
            Open(server, "CustomPlan", "PlanDetail");
            PlanDetail page = Page<PlanDetail>(server);
            server.Settle();
            UiObject star = page.GetChild("collectBtn")!;
            Assert.Equal(expected, star.Text);
            Tap(server, star);
            server.Settle();
            Leave(server);
        }
    }

    [Fact]
    public void A_plan_that_is_no_longer_collected_leaves_the_favourites()
    {
        using var server = new RunningServer(withPages: true);
        Register(server);
        Make(server, () => CustomPlanMgr.planDetailParam = new JsonObject { ["id"] = 3 });
        // Collected without the page, so that the favourites have one row from the start.
        CustomPlanMgr.addCollect(new() { ["planId"] = "3" }, null);
        server.Settle();
        Open(server, "MyCollection", "MyCollectionPage");
        var list = (UiList)Page<MyCollectionFgui>(server).GetChild("_list")!;
        server.Until(() => list.ItemCount == 1, "the plan");

        Tap(server, list.GetChildAt(0));
        PlanDetail plan = Page<PlanDetail>(server);
        server.Settle();
        // The plan was collected, so this tap takes it back.
        Tap(server, plan, "collectBtn");
        server.Settle();
        Leave(server);
        server.Settle();
        // The favourites page was never closed, so it must have renewed its list on coming back to
        // the front.
        Assert.Empty(list.Children);
    }

    [Theory]
    [InlineData("MyCollection", "MorePage", "_list", "hot/list")]
    [InlineData("KFBodyScorePage", "BodyScorePage", "_appraise", "appraise/pageList")]
    public void An_empty_answer_empties_the_list(string package, string component, string name, string path)
    {
        using var server = new RunningServer(withPages: true);
        SignInAsSample(server);
        // Tells the shared list page which kind of entries to load, so it has to be set before
        // that page opens.
        HomePageMgr._title = HomePageFgui.Hot;
        Open(server, package, component);
        UiList? list = null;
        // The page type differs between the rows, so the list is looked up by name. It is looked
        // up anew on each turn, as page and list may not exist yet.
        server.Until(() => (list = FrontPage()?.GetChild(name) as UiList) is { ChildCount: > 0 }, "the rows");
        server.Settle();

        // Asked for after the list has settled, so the reload below meets it and not a request
        // from opening the page. The path keeps it away from other requests.
        server.Ask($"trial/fault?path={path}&kind=norows");
        // 300 is far enough to trigger a reload. The old rows must go although the answer brings
        // none to replace them.
        PullDown(server, 300);
        server.Settle();
        Assert.Empty(list!.Children);
    }

    [Fact]
    public void A_plan_is_shared_as_an_address_without_the_session()
    {
        using var server = new RunningServer(withPages: true);
        Register(server);
        Make(server, () => CustomPlanMgr.planDetailParam = new JsonObject { ["id"] = 3 });
        Open(server, "CustomPlan", "PlanDetail");
        PlanDetail page = Page<PlanDetail>(server);
        server.Settle();
        Tap(server, page, "navBar", "_rightItem");
        server.Until(() => TipDialog.Instance!.TipToastStr == "已复制链接", "the note");
        Assert.StartsWith("http", Clipboard.Text);
        // The address is meant for others, so it must not carry the member's token.
        Assert.DoesNotContain("token", Clipboard.Text);
    }

    /// <summary>
    /// The unit decides the wording: with 秒 a hold of 5 is left out. Parts that are zero drop out
    /// while the spaces between them stay, so the last row gives two spaces.
    /// </summary>
    [Theory]
    [InlineData("次秒", 10, 5, 30, "次数：10次  保持：5秒  休息：30秒 ")]
    [InlineData("秒", 20, 5, 0, "秒数：20秒   ")]
    [InlineData("次", 0, 0, 0, "  ")]
    public void An_action_tells_its_effort(string unit, int count, int hold, int rest, string expected) => Assert.Equal(
        expected,
        PlanDetail.Effort(new JsonObject { ["unitType"] = unit, ["unitNum"] = count, ["keepTimes"] = hold, ["breakTime"] = rest }));

    /// <summary>
    /// Takes the home first and then lays the page over it, so that leaving the page leads back
    /// there.
    /// </summary>
    private static void Open(RunningServer server, string package, string component)
    {
        Page<HomeNavFgui>(server);
        Make(server, () =>
        {
            BaseHevoFguiScene.Goto(package, component, AddScentType.Overlay);
            return true;
        });
    }

    /// <summary>
    /// Gives null while any link of the chain is missing, which lets a wait call it before the page
    /// is built.
    /// </summary>
    private static UiComponent? FrontPage() =>
        SceneManagement.instance.getCurrentScene()?.UiManager.UIPageRoot?.Children.OfType<UiComponent>().FirstOrDefault();

    private static void Register(RunningServer server)
    {
        // The number has to be set first, because Register itself is given just the code and the
        // password.
        LoginSystem.Instance.SetPhoneNum("13820465678");
        LoginSystem.Instance.Register("123456", "abc12345", null);
        server.Until(() => !UserSystem.Instance.IsTourists, "the member");
    }

    /// <summary>She has reports and answers already; a new account has none.</summary>
    private static void SignInAsSample(RunningServer server)
    {
        // No callback is passed, so the wait watches the user's state instead.
        LoginSystem.Instance.LoginByVerificationCode("13900000104", "123456", null);
        server.Until(() => !UserSystem.Instance.IsTourists, "the member");
    }

    /// <summary>Taps what asks for a picture and waits until the server has it, or hasn't.</summary>
    private static void Photograph(RunningServer server, string fault, UiObject button)
    {
        if (fault.Length > 0)
        {
            server.Ask("trial/fault?path=mbFile/upload&kind=" + fault);
        }

        string file = Path.Combine(server.World.Folders.Writable, "photo.png");
        File.WriteAllBytes(file, Convert.FromBase64String(Photo));
        // Queued before the tap, which opens the file chooser.
        SystemServices.Current.NextChoices.Enqueue([file]);
        // Counted first, so the wait below looks for this upload and not an earlier one.
        int before = Requests(server, "mbFile/upload");
        Tap(server, button);
        // The request is counted when the server has it, but the page is still busy with the
        // answer until the waiting cover is gone; both conditions are needed.
        server.Until(() => Requests(server, "mbFile/upload") > before && !UiRoot.Current.IsModalWaiting, "the upload");
        server.World.Frame.RunMany(5);
    }
}
