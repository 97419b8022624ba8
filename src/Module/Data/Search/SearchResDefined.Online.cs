using System.Text.Json.Nodes;

namespace Kelto.Module;

public sealed partial class SearchResDefined
{
    public void GetSearchResultOnline(string keyword, Action<List<SearchResDefinition>>? callBack, string fyParam) =>
        Ask(
            $"{NetInterface.SearchResult}&keyword={Uri.EscapeDataString(keyword)}&fyParam={Uri.EscapeDataString(fyParam)}",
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
        Ask(
            $"{NetInterface.SearchResult}&keyword={Uri.EscapeDataString(keyword)}&searchType={Uri.EscapeDataString(fyParam)}",
            GetOnelineCorvalisSearchResultItem,
            callBack);

    public void GetCorvalisInnerResultOnline(string keyword, string scene, Action<List<SearchResDefinition>>? callBack) =>
        Ask(
            $"{NetInterface.SearchInnerResult}&keyword={Uri.EscapeDataString(keyword)}&scene={scene}",
            GetOnelineCorvalisSearchResultItem,
            callBack);

    public void GetCorvalisANBSResultOnline(string keyword, string fyParam, Action<List<SearchResDefinition>>? callBack) =>
        Ask(
            $"{NetInterface.SearchResult}&keyword={Uri.EscapeDataString(keyword)}"
            + (fyParam.Length > 0 ? "&scene=" + Uri.EscapeDataString(fyParam) : ""),
            GetOnelineCorvalisSearchResultItem,
            callBack);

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

    private static void Ask(
        string address,
        Func<JsonNode?, SearchResDefinition> read,
        Action<List<SearchResDefinition>>? callBack,
        Dictionary<string, string>? headers = null) =>
        HttpTool.HttpGetWithHeaderToken(
            address,
            answer => callBack?.Invoke(
                Json.Read(answer) is { } node && node.IsSuccess() ? [.. (node["result"] as JsonArray ?? []).Select(read)] : []),
            _ => callBack?.Invoke([]),
            headers);
}
