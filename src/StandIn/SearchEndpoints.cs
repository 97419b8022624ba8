using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>Suggestions, hot words and the recognition of a searched text.</summary>
internal static class SearchEndpoints
{
    private const int MostSuggestions = 20;

    public static void Map(WebApplication app, Sample sample)
    {
        var related = new RelatedWords(Path.Combine(sample.Served, "search/words.json"));
        app.OnGet("/v5/app/search/searchSuggestV5", ask =>
        {
            string[] words = related.To(ask["keywordPrefix"], ask["resType"], !sample.Assistant.Refuses(ask["keywordPrefix"]));
            return Answer.Ok(new { result = new { status = words.Length > 0 ? 1 : 0 }, suggestList = words });
        });
        app.OnGet("/common/app/search/suggest", ask => Answer.Ok(new { result = Find(sample.Seed("search"), ask["keyword"] + ask["prefix"]) }));
        var signed = new SignedQuery(sample);
        app.OnGet("/common/v2/app/search/query", ask => signed.Read(ask) is { } query
            ? Answer.Ok(new { result = signed.Write(ask, Results(sample.Seed("search"), query)) })
            : Answer.Fail("签名错误"));
        app.OnGet("/v5/app/search/report", _ => Answer.Ok());
        app.OnGet("/common/app/search/hotKeyword", _ => Hot(sample));
        app.OnGet("/", _ => Hot(sample));
        app.OnPost("/common/app/search/addhotKeyword", _ => Answer.Ok());
        app.OnPost("/&{count}", _ => Answer.Ok()); // some clients count at the root, without a path
        app.OnGet("/v5/app/search/ocr", ask => Recognise(sample, ask["key"]));
    }

    /// <summary>What the keyword finds, of the asked kind only.</summary>
    private static JsonArray Results(JsonObject seed, JsonObject query)
    {
        string keyword = query["keyword"]?.ToString() ?? "";
        string kind = (query["sceneType"] ?? query["scene"])?.ToString() ?? "";
        IEnumerable<JsonNode> found = seed["words"]!.AsArray().Select(word => word!).Where(word =>
            keyword.Length > 0
            && word["name"]!.ToString().Contains(keyword, StringComparison.OrdinalIgnoreCase)
            && (kind.Length == 0 || kind.Equals(KindOf(word), StringComparison.OrdinalIgnoreCase)));
        return [.. found.Select(word => (JsonNode)new JsonObject
        {
            ["res_name"] = word["name"]!.ToString(),
            ["app_id"] = word["nounNo"]!.ToString(),
            ["app_name"] = word["name"]!.ToString(),
            ["res_no"] = word["nounNo"]!.ToString(),
            ["res_type"] = word["sceneType"]!.ToString(),
            ["search_type"] = KindOf(word),
        })];
    }

    private static string KindOf(JsonNode word) =>
        word["sceneType"]!.ToString().StartsWith("ACU", StringComparison.Ordinal) ? "ACU" : "Model";

    private static JsonObject Hot(Sample sample)
    {
        JsonObject seed = sample.Seed("search");
        return Answer.Ok(new { hotkeyword = seed["hotkeyword"], hotshitu = seed["hotshitu"] });
    }

    private static string[] Find(JsonObject seed, string keyword) => keyword.Length == 0
        ? []
        : [.. seed["words"]!.AsArray().Select(word => word!["name"]!.ToString())
            .Where(name => name.Contains(keyword, StringComparison.OrdinalIgnoreCase)).Take(MostSuggestions)];

    private static JsonObject Recognise(Sample sample, string text)
    {
        JsonNode? hit = sample.Seed("search")["words"]!.AsArray()
            .FirstOrDefault(word => text.Contains(word!["name"]!.ToString(), StringComparison.Ordinal));
        return hit is null ? Answer.Fail("没有找到相关内容") : Answer.Ok(new
        {
            result = new
            {
                nounNo = hit["nounNo"]!.ToString(),
                nounName = hit["name"]!.ToString(),
                sceneType = hit["sceneType"]!.ToString(),
            },
        });
    }
}
