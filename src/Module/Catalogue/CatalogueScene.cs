using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>A page of the catalogue. It is opened with the entry that it shows.</summary>
public abstract class CatalogueScene(string noun, JsonNode? baseData) : PageScene(noun, BaseFguiKeltoScene.SCENE_TYPE_PANEL)
{
    /// <summary>The entry belongs to the caller: pages change a copy.</summary>
    public JsonNode? BaseData { get; set; } = baseData;
}

/// <summary>Shows a page of the package "Chapter" for an entry of the catalogue.</summary>
public abstract class CatalogueFunction(CatalogueScene scene, string component, FunctionID fid)
    : PageFunction(scene, "Chapter", component, fid)
{
    public JsonObject BaseData { get; } = scene.BaseData?.DeepClone() as JsonObject ?? [];

    public virtual string PageName => BaseData.TextOf("modelName");

    public void ExitScene() => GoBack();
}
