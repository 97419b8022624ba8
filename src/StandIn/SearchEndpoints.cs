using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>Suggestions, hot words and the recognition of a searched text.</summary>
internal static class SearchEndpoints
{
    private const int MostSuggestions = 20;

    public static void Map(WebApplication app, Sample sample)
    {
        app.OnGet("/v5/app/search/searchSuggestV5", ask =>
        {
            JsonObject seed = sample.Seed("search");
            string[] found = Find(seed, ask["keywordPrefix"]);
            return Answer.Ok(new
            {
                result = new { status = found.Length > 0 ? 0 : 1 },
                suggestList = found,
                randoms = found.Length > 0 ? null : seed["hotkeyword"],
            });
        });
        app.OnGet("/common/app/search/suggest", ask => Answer.Ok(new { result = Find(sample.Seed("search"), ask["keyword"]) }));
        app.OnGet("/v5/app/search/report", _ => Answer.Ok());
        app.OnGet("/common/app/search/hotKeyword", _ => Hot(sample));
        app.OnGet("/", _ => Hot(sample));
        app.OnPost("/common/app/search/addhotKeyword", _ => Answer.Ok());
        app.OnGet("/v5/app/search/ocr", ask => Recognise(sample, ask["key"]));
    }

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
