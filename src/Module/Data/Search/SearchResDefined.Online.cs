using System.Security.Cryptography;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

public sealed partial class SearchResDefined
{
    public void GetSearchResultOnline(string keyword, Action<List<SearchResDefinition>>? callBack, string fyParam) =>
        Ask(
            NewNetInterface.Tarvonic.SearchResult,
            new() { ["keyword"] = keyword, ["fyParam"] = fyParam },
            GetOnelinePewaSearchResultItem,
            callBack,
            new Dictionary<string, string> { ["softVersion"] = NewNetInterface.GetSearchVersion() });

    public void GetCorvalisSearchResultOnline(
        string keyword, string fyParam, SearchType scope, Action<List<SearchResDefinition>>? callBack)
    {
        switch (scope)
        {
            case SearchType.All:
                GetCorvalisGlobalResultOnline(keyword, fyParam, callBack);
                break;
            case SearchType.Model or SearchType.Acu:
                GetCorvalisInnerResultOnline(keyword, scope.ToString().ToLowerInvariant(), callBack);
                break;
        }
    }

    public void GetCorvalisGlobalResultOnline(string keyword, string fyParam, Action<List<SearchResDefinition>>? callBack) =>
        AskCorvalis(new() { ["keyword"] = keyword, ["searchType"] = fyParam }, callBack);

    public void GetCorvalisInnerResultOnline(string keyword, string scene, Action<List<SearchResDefinition>>? callBack) =>
        AskCorvalis(new() { ["keyword"] = keyword, ["scene"] = scene }, callBack);

    public void GetCorvalisANBSResultOnline(string keyword, string fyParam, Action<List<SearchResDefinition>>? callBack) =>
        AskCorvalis(fyParam.Length > 0 ? new() { ["keyword"] = keyword, ["scene"] = fyParam } : new() { ["keyword"] = keyword }, callBack);

    public static SearchResDefinition GetOnelinePewaSearchResultItem(JsonNode? item) => new()
    {
        ResName = item.PlainOf("res_name"),
        AppId = item.PlainOf("app_id"),
        AppName = item.PlainOf("app_name"),
        ResNo = item.PlainOf("res_no"),
        Classify = item.PlainOf("classify"),
        ResIcon = item.PlainOf("res_icon"),
        ResType = item.PlainOf("res_type"),
        MoudleName = item.PlainOf("moudle_name"),
        SearchType = item.PlainOf("search_type"),
    };

    /// <summary>A result may be a whole module, which brings members of its own.</summary>
    public static SearchResDefinition GetOnelineCorvalisSearchResultItem(JsonNode? item)
    {
        if (item.PlainOf("sceneType") != "module")
        {
            return GetOnelinePewaSearchResultItem(item);
        }

        var module = new ModuleResItem(item);
        return new SearchResDefinition
        {
            ResName = module.model_name,
            AppName = module.model_name,
            ResIcon = module.model_icon,
            ResType = "module",
            MoudleName = module.parent_model_name,
            SearchType = module.search_type,
            ModuleResItem = module,
        };
    }

    private static void AskCorvalis(Dictionary<string, object?> query, Action<List<SearchResDefinition>>? callBack) =>
        Ask(NewNetInterface.Corvalis.SearchResult, query, GetOnelineCorvalisSearchResultItem, callBack);

    private static void Ask(
        string path,
        Dictionary<string, object?> query,
        Func<JsonNode?, SearchResDefinition> read,
        Action<List<SearchResDefinition>>? callBack,
        Dictionary<string, string>? headers = null) =>
        HttpTool.HttpGetWithHeaderToken_AES(
            path,
            query,
            answer => callBack?.Invoke([.. Results(Json.Read(answer)).Select(read)]),
            _ => callBack?.Invoke([]),
            headers);

    /// <summary>The server enciphers them.</summary>
    private static JsonArray Results(JsonNode? answer)
    {
        if (!answer.IsSuccess() || answer.TextOf("result") is not { Length: > 0 } hidden)
        {
            return answer.ListOf("result");
        }

        try
        {
            return Json.Read(HttpTool.Decrypt(hidden)) as JsonArray ?? [];
        }
        catch (Exception failure) when (failure is CryptographicException or FormatException)
        {
            Log.Error($"The search results can't be read: {failure.Message}");
            return [];
        }
    }
}
