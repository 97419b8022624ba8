/*
 * Builds the addresses of web pages known by name and shows them in the program's web view or the
 * user's browser. The named entry points, those of the other editions included, end in Jump, which
 * looks up the path, picks the server and adds a time and, inside the program only, the session's
 * token. Callers tell Jump how to open the page, or pass null to get just the address.
 * HandleJumpUrl, HandleJumpHtmlData and HandleJumpHtml take their content directly and don't use
 * the table.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Opens the web pages that the program knows by name, inside it or in the user's browser.</summary>
public sealed partial class CommonWebJump : SingletonBase<CommonWebJump>
{
    /// <summary>
    /// Paths are appended to the server's address as they are: SportWeb if IsSport is true,
    /// otherwise Content. Callers pass the keys as page names, so changing one breaks its lookup.
    /// </summary>
    private static readonly Dictionary<string, (bool IsSport, string Path)> _otherHEVOH5Dic = new()
    {
        ["注销用户协议"] = (false, "wips_app/WIPS_CloseAccount.html"),
        ["数字教材服务协议"] = (false, "anatomy/h5/KeltoDigitalTextbooks.html"),
        ["App下载分享"] = (true, "weiChat-zaviru/index.html"),
        ["免责声明"] = (false, "wips_app/WIPS_legalNotice.html"),
        ["用户服务协议"] = (false, "wips_app/WIPS_memberAgreement.html"),
        ["隐私政策"] = (false, "wips_app/WIPS_PrivacyAgreement.html"),
        ["商务合作"] = (true, "kelto-html/#/recruting"),
        ["同柯尔托软件"] = (false, "h5/keltoApp/index.html"),
        ["帮助与反馈"] = (false, $"h5/newhelpcenter_{OwnEdition}/index.html"),
    };

    /// <summary>Stands in a path where each edition has a page of its own.</summary>
    private const string OwnEdition = "EDITION";

    /// <summary>
    /// Care mode wins over the edition. It is worked out at each jump, as the table is filled only
    /// once while the mode is read anew; a business of "Abc" leads to "newhelpcenter_abc".
    /// </summary>
    private static string Edition => CareMode.IsOn ? "guanhuai"
        : NetInterface.business == EditionIds.Hevo ? "kangfu"
        : NetInterface.business.ToLowerInvariant();

    public void HandleJumpUrl(string title, string url) => WebViewPageScene.WebViewPageLoadUrl(title, url, false);

    public void HandleJumpHtmlData(string title, string content) =>
        WebViewPageScene.WebViewPageLoadData(title, content, false);

    public void HandleJumpHtml(string title, string content) => Open(title, "html", content);

    /// <summary>The page's address; empty, and nothing opens, for an unknown name.</summary>
    public string HandleJumpWebPage(string name, bool browser)
    {
        string address = HandleHEVOJumpWebPage(name, true, browser);
        // The address may carry the token, so it is blanked before it is logged.
        kelto_log.kelto_write_log($"需要跳转H5,模块名：{name};url:{TokenInAddress.Blank(address)}");
        return address;
    }

    /// <summary>
    /// Without needAddScene nothing opens inside the program and the caller only gets the address;
    /// the browser, if asked for, opens all the same.
    /// </summary>
    public string HandleHEVOJumpWebPage(string name, bool needAddScene, bool browser) =>
        Jump(name, browser, "", needAddScene ? (title, address) => Open(title, "url", address) : null);

    /// <summary>Where there is no browser, the page opens in the program.</summary>
    public static void OpenInBrowser(string title, string address) =>
        SystemBrowser.Open(address, () => Open(title, "url", address));

    /// <summary>
    /// The text in more must be empty or start with "&amp;", because WithTime has already begun the
    /// query.
    /// </summary>
    private static string Jump(string name, bool browser, string more, Action<string, string>? open)
    {
        if (!_otherHEVOH5Dic.TryGetValue(name, out (bool IsSport, string Path) page))
        {
            kelto_log.error_log("当前分类名没有H5：" + name);
            return "";
        }

        ServerAddresses servers = ServerAddresses.Current;
        string address = WithTime((page.IsSport ? servers.SportWeb : servers.Content) + page.Path.Replace(OwnEdition, Edition));
        if (browser)
        {
            // The token stays here: the browser keeps addresses, and others may see them.
            OpenInBrowser(name, address + more);
            return address + more;
        }

        // The result looks like "index.html?v=12.5&token=abc&brand=harmony". It is returned with
        // the token, so callers must blank it before logging.
        address = $"{address}&token={Uri.EscapeDataString(HttpHelper.getToken())}{more}";
        open?.Invoke(name, address);
        return address;
    }

    /// <summary>
    /// The value changes with the clock, so a cache that goes by address doesn't bring up an older
    /// copy. The invariant culture keeps the number's form independent of the user's language.
    /// </summary>
    private static string WithTime(string address) =>
        $"{address}?v={World.Current.Clock.RealTime.ToString(CultureInfo.InvariantCulture)}";

    /// <summary>
    /// The kind is the key under which the panel receives the content: "url" for an address, "html"
    /// for a text.
    /// </summary>
    private static void Open(string title, string kind, string content) => BaseHevoFguiScene
        .Create("WebView", "WebViewPanel", new JsonObject { ["title"] = title, [kind] = content })
        .AddExitFunction()
        .Goto(AddScentType.Overlay);
}
