using System.Net;
using System.Text;
using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>The web pages that the program opens by name: agreements, help, and what the maker offers.</summary>
internal static class PageEndpoints
{
    private static readonly Dictionary<string, string> agreements = new()
    {
        ["/wips_app/WIPS_CloseAccount.html"] = "注销用户协议",
        ["/wips_app/WIPS_legalNotice.html"] = "免责声明",
        ["/wips_app/WIPS_memberAgreement.html"] = "用户服务协议",
        ["/wips_app/WIPS_PrivacyAgreement.html"] = "隐私政策",
        ["/anatomy/h5/KeltoDigitalTextbooks.html"] = "数字教材服务协议",
        ["/weiChat-zaviru/index.html"] = "App下载分享",
        ["/kelto-html/"] = "商务合作",
        ["/h5/keltoApp/index.html"] = "同柯尔托软件",
    };

    public static void Map(WebApplication app, Sample sample)
    {
        foreach ((string path, string title) in agreements)
        {
            app.MapGet(path, () => Page(sample, title, Content(sample, title))).WithMetadata(Doorkeeper.File);
        }

        app.MapGet("/h5/newhelpcenter_{edition}/index.html", (string edition) => Page(sample, "帮助与反馈", Help(sample, edition))).WithMetadata(Doorkeeper.File);
    }

    private static string Content(Sample sample, string title) =>
        sample.Seed("pages")["pages"]!.AsArray()
            .First(page => page!["title"]!.ToString() == title)!["content"]!.ToString();

    /// <summary>What concerns every edition, and before it what only this one has.</summary>
    private static string Help(Sample sample, string edition)
    {
        var text = new StringBuilder("<p><a href=\"kelto:feedback\">遇到问题，或有好的建议？写下你的意见</a></p>");
        foreach (JsonObject entry in EditionEntries.Of(sample.Seed("pages")["help"], edition))
        {
            text.Append($"<h2>{WebUtility.HtmlEncode(entry["question"]!.ToString())}</h2>{entry["answer"]}");
        }

        return text.ToString();
    }

    public static IResult Page(Sample sample, string title, string content) => Results.Text(
        File.ReadAllText(Path.Combine(sample.Content, "server/data/page.html"))
            .Replace("{title}", WebUtility.HtmlEncode(title)).Replace("{content}", content),
        "text/html; charset=utf-8");
}
