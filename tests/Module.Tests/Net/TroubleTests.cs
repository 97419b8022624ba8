/*
 * Brings about trouble around a running program and checks what the user gets instead: a page
 * inside the program, an offer of the browser, a notice with a button, or a refusal. Each test
 * starts its own RunningServer. The tests that need the program's own thread of work queue their
 * action on World.Posts, and Until then waits for the visible result. Where a browser is involved,
 * SystemServices.Current.OpenAddress is replaced by a lambda that records the address and whose
 * answer tells the program whether a browser took it.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

/// <summary>What users see when something around the program doesn't work.</summary>
public class TroubleTests
{
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void An_agreement_opens_in_the_program_where_no_browser_does(bool hasBrowser, bool isInside)
    {
        using var server = new RunningServer(withPages: true);
        string? address = null;
        SystemServices.Current.OpenAddress = asked =>
        {
            address = asked;
            return hasBrowser;
        };
        server.World.Posts.Add(() => CommonWebJump.Instance.HandleJumpWebPage("隐私政策", browser: true));
        server.Until(() => address is not null, "the browser");
        // Until returns as soon as the address is asked for. The further frames give the page
        // inside the program time to come up, or to come up wrongly when the browser has taken the
        // address.
        server.World.Frame.RunMany(30);

        Assert.DoesNotContain("token", address);
        Assert.Equal(isInside, SceneManagement.instance.getCurrentScene() is BaseHevoFguiScene { PackageName: "WebView" });
    }

    /// <summary>The same page with the same link, once from a stranger and once from us.</summary>
    [Fact]
    public void Only_pages_of_ours_open_the_feedback()
    {
        using var server = new RunningServer(withPages: true);
        PageHands.Page<HomeNavFgui>(server);
        // Both hosts serve the same path and both pages fire the same message, so the host is the
        // only difference. The single Feedback scene counted at the end shows that one of the two
        // was refused.
        foreach (string host in new[] { server.Address, "http://" + ServerAddresses.LocalHost })
        {
            var web = new JsonObject { ["url"] = host + "/h5/newhelpcenter_kangfu/index.html" };
            server.World.Posts.Add(() => BaseHevoFguiScene.Create("WebView", "WebViewPanel", web).Goto(AddScentType.Overlay));
            server.World.Frame.RunMany(30);
            WebViewPanel page = PageHands.Page<WebViewPanel>(server);
            UiObject? link = null;
            // The parts of the page come with its content, so they are searched anew until one has
            // a handler for links.
            server.Until(
                () => (link = PageHands.Parts(page).FirstOrDefault(part => part.OnClickLink.HasHandlers)) is not null, "the link");
            server.World.Posts.Add(() => link!.OnClickLink.Fire(WebContent.FeedbackMessage));
            server.World.Frame.RunMany(30);
        }

        PageHands.Page<FeedbackFgui>(server);
        Assert.Single(SceneManagement.instance.SystemSceneQueue, scene => scene is BaseHevoFguiScene { PackageName: "Feedback(KF)" });
    }

    [Fact]
    public async Task A_page_without_words_offers_the_browser()
    {
        using var server = new RunningServer(withPages: true);
        WebRequest upload = FormBody.Post(
            server.Address + "/app/v1/mbFile/upload", "<html><body><script>draw()</script><img src='a.png'></body></html>"u8.ToArray(), "page.html");
        await upload.SendAsync();
        // An empty jump brings up the panel first; Init then points the same panel at the uploaded
        // page, which holds only a script and a picture.
        server.World.Posts.Add(() => CommonWebJump.Instance.HandleJumpHtml("", ""));
        WebViewPanel page = PageHands.Page<WebViewPanel>(server);
        server.World.Posts.Add(() => page.Init(new JsonObject { ["url"] = Json.Read(upload.Text).TextOf("url") }));
        UiObject? button = null;
        server.Until(
            () => (button = PageHands.Parts(page).FirstOrDefault(part => part.Text == "打开浏览器")) is not null, "the offer");
        string? opened = null;
        SystemServices.Current.OpenAddress = address => (opened = address) is not null;
        PageHands.Tap(server, button!);
        server.Until(() => opened is not null, "the browser");
    }

    [Theory]
    [InlineData("401", "重新登录")]
    [InlineData("silence", "重试")]
    public void A_list_that_does_not_come_says_why(string fault, string wayOn)
    {
        using var server = new RunningServer(withPages: true);
        server.Settle(); // a refused request of the home would lead to the login page
        // The faults are set before the list is opened, as its first request could otherwise be
        // answered normally.
        for (int i = 0; i < 20; i++)
        {
            server.Ask("trial/fault?kind=" + fault);
        }

        server.World.Posts.Add(Launcher.MyCollection);
        FailedNotice? notice = null;
        // Page, list and notice may each still be missing while this polls; the null-conditional
        // chain then gives null, which the pattern rejects just like a hidden notice.
        server.Until(
            () => (notice = SceneManagement.instance.getCurrentScene()?.UiManager.UIPageRoot?.Children.OfType<MyCollectionFgui>()
                .FirstOrDefault()?.GetChild("_failed") as FailedNotice) is { IsVisible: true },
            "the notice");

        Assert.Equal(wayOn, notice!.GetChild("button")!.Text);
    }

    [Theory]
    [InlineData("cross-site", 403)]
    [InlineData("none", 200)]
    public async Task Web_pages_of_others_cannot_reach_the_sample_server(string site, int expected)
    {
        using var server = new RunningServer();
        WebRequest request = WebRequest.Get(Api.BaseUrlJiePou + "trial/reset");
        // Browsers set this header themselves: "cross-site" marks a request from a page of another
        // site, "none" one the user started directly. Nothing else differs between the two cases.
        request.Headers.Add(("Sec-Fetch-Site", site));
        await request.SendAsync();

        Assert.Equal(expected, request.Status);
    }
}
