using System.Net;
using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>Posture assessments: their kinds, the reports of each kind, and every report as a page.</summary>
internal static class ReportEndpoints
{
    private const string Reports = "/fitness/report/";

    public static void Map(WebApplication app, Sample sample)
    {
        app.OnGet("/fitness/v1/app/appraise/appraiseType", sample.ForMember((_, _) => Answer.Ok(new { data = Kinds(sample) })));
        app.OnGet("/fitness/v1/app/appraise/pageList", sample.ForMember((ask, member) => Answer.Page(Rows(sample, member, ask["type"]), ask)));
        app.OnGet("/fitness/v1/app/appraise/getPDFLink", sample.ForMember((ask, _) =>
            Answer.Ok(new { data = new { pdfLink = Link(Find(sample, ask["id"])) } })));
        app.MapGet(Reports + "{id:int}", (string id) => Find(sample, id) is { } report
            ? PageEndpoints.Page(sample, "体态评估报告", Text(report))
            : Results.NotFound());
    }

    private static IEnumerable<object> Kinds(Sample sample) => sample.Seed("reports")["appraiseType"]!.AsArray().Select(kind =>
        new { name = Of(kind!, "name"), code = Of(kind!, "code"), icon = Sample.Address(Of(kind!, "icon")) });

    /// <summary>The sample reports belong to a sample student; nobody else sees them.</summary>
    private static IEnumerable<object> Rows(Sample sample, Member member, string kind) => All(sample)
        .Where(report => Of(report, "type") == kind && Of(report, "mb_name") == member.mbName)
        .Select(report => new
        {
            id = Of(report, "id"),
            mb_name = Of(report, "mb_name"),
            appraise_name = Of(report, "appraise_name"),
            add_time = Of(report, "add_time"),
        });

    private static JsonNode? Find(Sample sample, string id) => All(sample).FirstOrDefault(report => Of(report, "id") == id);

    private static IEnumerable<JsonNode> All(Sample sample) => sample.Seed("reports")["reports"]!.AsArray().OfType<JsonNode>();

    /// <summary>Empty while the report is still being made.</summary>
    private static string Link(JsonNode? report) =>
        report is null || Of(report, "pdfLink").Length == 0 ? "" : Sample.Address(Reports + Of(report, "id"));

    private static string Text(JsonNode report)
    {
        IEnumerable<string> items = report["items"]!.AsArray().Select(item =>
            $"{Of(item!, "name")}：{Of(item!, "value")}（{Of(item!, "level")}）");
        return $"<p>{Safe(Of(report, "mb_name"))}，{Of(report, "add_time")}</p><h2>得分 {Of(report, "score")}</h2>{List(items)}"
            + $"<p>{Safe(Of(report, "summary"))}</p><h2>建议的练习</h2>"
            + List(report["exercises"]!.AsArray().Select(name => name!.ToString()))
            + $"<p>{Safe(Of(report, "note"))}</p>";
    }

    private static string List(IEnumerable<string> lines) =>
        $"<ul>{string.Concat(lines.Select(line => $"<li>{Safe(line)}</li>"))}</ul>";

    private static string Safe(string text) => WebUtility.HtmlEncode(text);

    private static string Of(JsonNode node, string key) => node[key]?.ToString() ?? "";
}
