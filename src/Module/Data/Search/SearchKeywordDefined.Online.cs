using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

public sealed partial class SearchKeywordDefined
{
    private const string ReportPath = "/v5/app/search/report";

    /// <summary>The server's proposals; empty, with a status of -1, when it has no answer.</summary>
    public async Task<SearchWords> HttpGetKeyList(string keyword, string resType)
    {
        string query = $"keywordPrefix={Uri.EscapeDataString(keyword)}&resType={resType}&business={NetInterface.business}";
        JsonNode? answer = (await HttpHelper.HTTPJsonGet($"{Api.BaseUrlJiePou}v5/app/search/searchSuggestV5?{query}")).Read();
        if (!answer.IsSuccess())
        {
            return new SearchWords([], -1);
        }

        int status = answer!["result"].NumberOf("status");
        Log.Info($"resultstatus:{status}");
        List<string> words = Texts(answer["suggestList"]);
        return new SearchWords(words.Count > 0 ? words : Texts(answer["randoms"]), status);
    }

    /// <summary>Tells the server what was searched; <paramref name="type"/> is 1 when something was found, else 0.</summary>
    public IEnumerator AsyncSearchResult(string keyword, int type)
    {
        string query = $"key={Uri.EscapeDataString(keyword)}&type={type}&business={NetInterface.business}"
            + $"&appVersion={NewNetInterface.GetSearchVersion()}&plat={Api.GetPlatform()}";
        Task<JsonAnswer> report = HttpHelper.HTTPJsonGet($"{Api.BaseUrlJiePou}{ReportPath}?{query}");
        yield return Wait.For(report);
        if (report.IsCompletedSuccessfully && report.Result.Read().IsSuccess())
        {
            Log.Info("success");
        }
    }

    public void GetAssociativeWordList(string keyword, Action<List<string>>? callBack, string fyParam) =>
        Ask(
            $"{NewNetInterface.Tarvonic.SearchAssociative}&keyword={Uri.EscapeDataString(keyword)}&fyParam={Uri.EscapeDataString(fyParam)}",
            callBack,
            new Dictionary<string, string> { ["softVersion"] = NewNetInterface.GetSearchVersion() });

    public void GetCorvalisAssociativeWordList(string keyword, SearchType scope, string fyParam, Action<List<string>>? callBack)
    {
        switch (scope)
        {
            case SearchType.All:
                GetCorvalisGlobalSearchAssociativeWordList(keyword, fyParam, callBack);
                break;
            case SearchType.Model or SearchType.Acu:
                GetCorvalisInnerSearchAssociativeWordList(keyword, scope.ToString().ToLowerInvariant(), callBack);
                break;
        }
    }

    public void GetCorvalisGlobalSearchAssociativeWordList(string keyword, string fyParam, Action<List<string>>? callBack) =>
        Ask($"{NewNetInterface.Corvalis.SearchAssociative}&prefix={Uri.EscapeDataString(keyword)}&searchType={Uri.EscapeDataString(fyParam)}", callBack);

    public void GetCorvalisInnerSearchAssociativeWordList(string keyword, string scene, Action<List<string>>? callBack) =>
        Ask($"{NewNetInterface.Corvalis.SearchAssociative}&prefix={Uri.EscapeDataString(keyword)}&scene={scene}", callBack);

    public void GetCorvalisANBSSearchAssociativeWordList(string keyword, string fyParam, Action<List<string>>? callBack) =>
        Ask(
            $"{NewNetInterface.Corvalis.SearchAssociative}&prefix={Uri.EscapeDataString(keyword)}"
            + (fyParam.Length > 0 ? "&scene=" + Uri.EscapeDataString(fyParam) : ""),
            callBack);

    private static void Ask(string address, Action<List<string>>? callBack, Dictionary<string, string>? headers = null) =>
        HttpTool.HttpGetWithHeaderToken(
            address,
            answer => callBack?.Invoke(Json.Read(answer) is { } node && node.IsSuccess() ? [.. Texts(node["result"]).Distinct()] : []),
            _ => callBack?.Invoke([]),
            headers);

    private static List<string> Texts(JsonNode? list) => [.. (list as JsonArray ?? []).Select(Json.Text)];
}
