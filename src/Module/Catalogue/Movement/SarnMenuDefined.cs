using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Asks the server for exercises, yoga poses and the filters above them.</summary>
public sealed partial class SarnMenuDefined : SingletonBase<SarnMenuDefined>
{
    /// <summary>The page that is asked for next, the first being 1.</summary>
    public int page { get; set; } = 1;

    public int limit { get; } = 20;

    /// <summary>The filters as they go into the address, each led by "&".</summary>
    public string filterParams { get; set; } = "";

    /// <summary>The parts of the chosen muscle.</summary>
    public string selectMuscle { get; set; } = "";

    private static CorvalisUrl Urls => NewNetInterface.Corvalis;

    /// <summary>A new page starts without the choices of the last visit.</summary>
    public void Reset() => (page, filterParams, selectMuscle) = (1, "", "");

    public void RequestListData(string subscript, Action<string> done, Action<string> failed) => HttpTool.HttpGetWithUrlToken(
        $"{Urls.sportList}&page={page}&limit={limit}&amType={Uri.EscapeDataString(subscript)}{filterParams}&muscles={Uri.EscapeDataString(selectMuscle)}",
        done, failed);

    /// <summary>All poses come at once.</summary>
    public void RequestYogaListData(string filters, Action<string> done, Action<string> failed) =>
        HttpTool.HttpGetWithUrlToken($"{Urls.yogaAnimationList}&page=1&limit=1000{filters}", done, failed);

    public void GetFilterData(string modelName, Action<JsonArray> result) =>
        GetFilters(modelName, answer => answer.ListOf("treeList"), result);

    /// <summary>Here the filters lie below the first entry.</summary>
    public void GetYogaFilterData(string modelName, Action<JsonArray> result) =>
        GetFilters(modelName, answer => answer.ListOf("treeList").FirstOrDefault().ListOf("children"), result);

    private static void GetFilters(string modelName, Func<JsonNode?, JsonArray> find, Action<JsonArray> result) =>
        HttpTool.HttpGetWithUrlToken(
            $"{Urls.tabMenu}&module={Uri.EscapeDataString(modelName)}", answer => result(find(Json.Read(answer))), kelto_log.error_log);
}
