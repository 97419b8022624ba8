using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Asks for the models of a module and sorts them into tabs and groups.</summary>
public sealed class ModelMenuFunction(ModelMenuScene scene) : CatalogueFunction(scene, "Chapter3V", FunctionID.ModelMenuFunction)
{
    public const string Library = "3dbody";
    private const string Principles = "运动原理";

    public OrderedDictionary<string, List<JsonObject>> groups { get; private set; } = [];

    /// <summary>A module without tabs is one list.</summary>
    public bool HasTabs { get; private set; }

    private bool IsLibrary => BaseData.TextOf("type") == Library;

    public void RequestModelLibData(Action<string> done, Action<string> failed)
    {
        CorvalisUrl urls = NewNetInterface.Corvalis;
        HttpTool.HttpGetWithHeaderToken(
            IsLibrary ? urls.RT3DCorvalisModelV2 : $"{urls.treeList}&partClassify={Uri.EscapeDataString(PageName)}", done, failed);
    }

    /// <summary>False when the answer holds nothing to show.</summary>
    public bool Take(JsonNode answer)
    {
        bool hasTabs = true;
        groups = IsLibrary ? ModuleTree.ReadList(answer.ListOf("List")) : ModuleTree.ReadTree(answer.ListOf("treeList"), out hasTabs);
        HasTabs = hasTabs;
        return groups.Count > 0;
    }

    /// <summary>The groups of a tab. What opens nothing has no tile, but its group keeps its title.</summary>
    public RecordGroup[] GetFyNameChild(int index) =>
    [
        .. groups.GetAt(index).Value.Where(item => item.TextOf("type_name").Length > 0).GroupBy(item => item.TextOf("type_name"))
            .Select(type => new RecordGroup(
                new JsonObject { ["title"] = type.Key }, [.. type.Where(item => !StringUtils.isNull(item.TextOf("app_id")))])),
    ];

    /// <summary>Whether tiles look like films.</summary>
    public bool ShowsFilms => PageName == Principles;

    public void GotoModelScene(JsonObject item) => MoLkHomeDefined.Instance.GotoView(
        IsLibrary ? "3D模型库" : ShowsFilms ? "运动解剖" : PageName, item.TextOf("app_id"), item.TextOf("video_url"));
}
