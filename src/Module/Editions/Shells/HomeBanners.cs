/*
 * Turns a banner's type and content into a page, a scene, a home tab or the system browser. Open
 * reports the tap and then hands the record's fields to JumpUtilForBanner, which asks the
 * edition's own handler first and falls back on the shared types. Type "page" is split further by
 * its content in PageJump, and "message" fetches its text from the server before showing it.
 * Unknown values are logged as errors and open nothing.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Opens what a banner stands for. The server decides by a type and a text what that is.</summary>
public static class HomeBanners
{
    /// <summary>
    /// Title for "html" banners; "web" ones take theirs from the record.
    /// </summary>
    private const string Details = "详情";

    /// <summary>The name of the tab with the courses, which the acupuncture edition calls otherwise.</summary>
    private static string Courses => NetInterface.business == EditionIds.Drov ? "课程" : "微课";

    /// <summary>Counts the tap, then opens the banner.</summary>
    /// <param name="banner">As the server sent it.</param>
    /// <param name="openOwn">What only the running edition knows; it tells whether it did.</param>
    public static void Open(JsonNode banner, Func<string, string, bool>? openOwn = null)
    {
        // The tap is reported here alone, so callers that enter at JumpUtilForBanner, as
        // DvHomeDefined does, send no count from this class.
        CountClickBanner(banner.TextOf("type_id"));
        JumpUtilForBanner(banner.TextOf("type_id"), banner.TextOf("type"), banner.TextOf("content"), banner, openOwn);
    }

    public static void JumpUtilForBanner(
        string typeId, string type, string content, JsonNode? data, Func<string, string, bool>? openOwn = null)
    {
        kelto_log.kelto_write_log($"JumpUtilForBanner-typeId:{typeId} type:{type} content:{content}");
        // A handler that returns true ends the routing, even for a type the switch knows.
        // DvHomeDefined does so for "module", which would otherwise reach the default case and be
        // logged as unknown. Without a handler the comparison with null is false and the switch
        // decides.
        if (openOwn?.Invoke(type, content) == true)
        {
            return;
        }

        switch (type)
        {
            case "page":
                PageJump(content);
                break;
            case "WKTabList":
                // Two names make a two-step route: the first picks the home's tab, the second a
                // place within its page. With no home standing, the call does nothing.
                HomeRouteDefined.HandleHomeNavRouteByModelName(Courses, content);
                break;
            case "WKDetail":
                WkDetailScene.Build(content);
                break;
            case "html":
                OpenPage(Details, content);
                break;
            case "web":
                OpenForMember(data.TextOf("title"), content);
                break;
            case "browser":
                SystemBrowser.Open(content);
                break;
            case "message":
                MessageJump(typeId);
                break;
            case "tag":
                Launcher.Notes();
                break;
            case "exam" or "caseLib":
                break; // nothing to open yet
            default:
                Log.Error("未知的banner类型：" + type);
                break;
        }
    }

    public static void PageJump(string content)
    {
        switch (content)
        {
            case "me":
                HomeRouteDefined.HandleHomeNavRouteByModelName("我的");
                break;
            case "LevelList":
                JPChallengeScene.Build();
                break;
            case "products":
                CommonWebJump.Instance.HandleJumpWebPage("同柯尔托软件", false);
                break;
            case "task" or "caseLib":
                kelto_log.kelto_write_log("我的-任务");
                break;
            default:
                Log.Error("未知的banner类型content：" + content);
                break;
        }
    }

    /// <summary>Shows the message whose number the banner bears.</summary>
    public static void MessageJump(string typeId) => HttpTool.HttpGetWithUrlToken(
        "v1/app/msg/getMessageSingleDetail?messageId=" + Uri.EscapeDataString(typeId),
        text =>
        {
            // An answer without "detail" opens nothing.
            if (Json.Read(text).In("detail") is { } detail)
            {
                CommonWebJump.Instance.HandleJumpHtmlData(detail.TextOf("title"), detail.TextOf("content"));
            }
        },
        null);

    /// <summary>
    /// The answer is only logged. Escaping keeps an id with characters such as &amp; a single
    /// parameter.
    /// </summary>
    public static void CountClickBanner(string typeId) => HttpTool.HttpGetWithHeaderToken(
        "v1/app/combo/clickBanner?bannerId=" + Uri.EscapeDataString(typeId), _ => kelto_log.kelto_write_log("banner点击统计"), null);

    private static void OpenPage(string title, string address)
    {
        // The ending decides, in upper or lower case: "a.PNG" opens as an image, any other address
        // as a web page, and an empty one not at all.
        if (address.EndsWith(".png", StringComparison.OrdinalIgnoreCase))
        {
            ImgWebScene.Build(title, address);
        }
        else if (address.Length > 0)
        {
            CommonWebJump.Instance.HandleJumpUrl(title, address);
        }
    }

    /// <summary>Our own pages learn who the member is, others don't.</summary>
    private static void OpenForMember(string title, string address)
    {
        // The empty address is tested first, so a banner that leads nowhere doesn't send a guest
        // to the login.
        if (address.Length == 0 || CommonWeChatLoginFguiScene.MakeSureLoginState(false))
        {
            return;
        }

        string time = World.Current.Clock.RealTime.ToString(CultureInfo.InvariantCulture);
        // IsOurs must be asked before anything is appended: the token and the mobile number go
        // only into addresses that pass it, and others are opened unchanged.
        CommonWebJump.Instance.HandleJumpUrl(title, ServerAddresses.Current.IsOurs(address)
            ? HttpUtility.AppendParams(address, ("v", time), ("mobile", UserSystem.Instance.Member("mbTell")), ("token", HttpHelper.getToken()))
            : address);
    }
}
