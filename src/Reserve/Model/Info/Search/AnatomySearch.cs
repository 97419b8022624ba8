/*
 * Fetches hot words, word suggestions and search results over HTTP and counts clicks, for editions
 * that supply only addresses, a version and the care mark. Hot words and click counts pass the raw
 * answer or error to the caller and carry the app's version in their headers. Suggestions and
 * results carry the search version and are parsed here; when they fail, the callback gets an empty
 * list, so a caller can't tell a failure from a search without hits.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The online search that the anatomy editions share; they differ in their addresses.</summary>
public abstract class AnatomySearch : ISearchInterface
{
    protected abstract string HotList { get; }

    /// <summary>
    /// Has to contain a query already, since "&amp;keyword=" is appended to it; the same holds for
    /// Associative and "&amp;prefix=".
    /// </summary>
    protected abstract string AddCount { get; }

    protected abstract string Associative { get; }

    protected abstract string Result { get; }

    protected abstract string SearchVersion { get; }

    protected virtual bool IsCare => false;

    /// <summary>
    /// Built anew for each request, so a change of the care setting shows in the next one.
    /// </summary>
    private Dictionary<string, string> AppHeaders => Headers(NewNetInterface.RealAppVersion);

    private Dictionary<string, string> SearchHeaders => Headers(SearchVersion);

    public void GetHotListData(Action<string> onSuccess, Action<string> onError) =>
        HttpTool.HttpGetWithoutToken(HotList, onSuccess, onError, AppHeaders);

    /// <summary>
    /// The keyword travels both in the address, escaped so that "a b" becomes "a%20b", and in the
    /// form; a form without one sends it empty in the address.
    /// </summary>
    public void CountUserClick(Dictionary<string, string> form, Action<string> onSuccess, Action<string> onError) =>
        HttpTool.HttpPostWithoutToken(
            $"{AddCount}&keyword={Uri.EscapeDataString(form.GetValueOrDefault("keyword", ""))}", onSuccess, onError, form, AppHeaders);

    /// <summary>
    /// Words that come twice are given once, and an answer without a result list gives none.
    /// </summary>
    public void GetOnlineAssociativeWordList(string keyword, SearchType type, string fyParam, Action<List<string>> callback)
    {
        // Acu adds "&scene=ACU"; a type without a scene leaves the parameter out, not empty.
        string scene = SceneOf(type) is { } kind ? "&scene=" + kind : "";
        HttpTool.HttpGetWithHeaderToken(
            $"{Associative}&prefix={Uri.EscapeDataString(keyword)}{scene}",
            answer => callback(Json.Read(answer) is { } node && node.IsSuccess()
                ? [.. (node["result"] as JsonArray ?? []).Select(Json.Text).Distinct()]
                : []),
            _ => callback([]),
            SearchHeaders);
    }

    public void GetOnlineSearchResult(
        string keyword, string fyParam, SearchType type, Action<List<SearchResDefinition>> callback)
    {
        // Asks for page 1 with a size of 100, and no later page is requested here. The time is in
        // whole seconds since 1970, in UTC.
        var query = new Dictionary<string, object?>
        {
            ["isCare"] = IsCare ? "true" : "false", ["softVersion"] = SearchVersion, ["page"] = 1, ["size"] = 100,
            ["token"] = HttpHelper.getToken(), ["keyword"] = keyword, ["business"] = NetInterface.business,
            ["appVersion"] = NewNetInterface.RealAppVersion, ["plat"] = Api.GetPlatform(),
            ["deviceId"] = Machine.Id,
            ["time"] = DateTimeOffset.UtcNow.ToUnixTimeSeconds().ToString(CultureInfo.InvariantCulture),
        };
        // The scene is called "sceneType" here, but "scene" for the suggestions.
        if (SceneOf(type) is { } scene)
        {
            query["sceneType"] = scene;
        }

        // Read unpacks in two steps: the outer answer must report success, then its "result" text
        // is decrypted and parsed once more. Anything but an array there gives an empty list.
        HttpTool.HttpGetWithHeaderToken_AES(Result, query, answer => callback(Read(answer)), _ => callback([]), SearchHeaders);
    }

    /// <summary>
    /// Null means a search over no particular scene; both callers check for it, so a new type needs
    /// an entry here only if it has a scene name.
    /// </summary>
    private static string? SceneOf(SearchType type) => type switch
    {
        SearchType.Acu => "ACU",
        SearchType.Model => "Model",
        _ => null,
    };

    /// <summary>The results come as a text that only the app can read.</summary>
    private static List<SearchResDefinition> Read(string answer) =>
        Json.Read(answer) is { } node && node.IsSuccess() && Json.Read(HttpTool.Decrypt(node.TextOf("result"))) is JsonArray results
            ? [.. results.Select(SearchResDefined.GetOnelineCorvalisSearchResultItem)]
            : [];

    private Dictionary<string, string> Headers(string version) =>
        new() { ["softVersion"] = version, ["isCare"] = IsCare ? "true" : "false" };
}

/// <summary>
/// Takes its addresses and version from the Corvalis set and keeps the care mark at its default,
/// false.
/// </summary>
public sealed class CorvalisSearchImpl : AnatomySearch
{
    private static CorvalisUrl Urls => NewNetInterface.Corvalis;

    protected override string HotList => Urls.SearchHotList;

    protected override string AddCount => Urls.SearchAddCount;

    protected override string Associative => Urls.SearchAssociative;

    protected override string Result => Urls.SearchResult;

    protected override string SearchVersion => Urls.searchAppVersion;
}

/// <summary>
/// Takes its addresses and version from the Tarvonic set and, unlike CorvalisSearchImpl, lets a
/// setting decide the care mark.
/// </summary>
public sealed class TarvonicSearchImpl : AnatomySearch
{
    private static TarvonicUrl Urls => NewNetInterface.Tarvonic;

    protected override string HotList => Urls.SearchHotList;

    protected override string AddCount => Urls.SearchAddCount;

    protected override string Associative => Urls.SearchAssociative;

    protected override string Result => Urls.SearchResult;

    protected override string SearchVersion => Urls.searchAppVersion;

    /// <summary>
    /// Only a stored 1 turns it on; it then goes as "true" into the headers and the result query.
    /// </summary>
    protected override bool IsCare => World.Current.Settings.GetInt("GuanHuai") == 1;
}
