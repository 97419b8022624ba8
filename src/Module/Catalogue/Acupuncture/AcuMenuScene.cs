using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>The library of acupoints or that of diseases, by the category of its entry.</summary>
public sealed class AcuMenuScene(JsonNode? baseData) : CatalogueScene("AcuMenuScene", baseData)
{
    public static void Build(JsonNode data) => SceneManagement.Open(new AcuMenuScene(data), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new AcuMenuFunction(this);
}

public sealed class AcuMenuFunction(AcuMenuScene scene) : CatalogueFunction(scene, "Chapter6V", FunctionID.AcuMenuFunction)
{
    private const string Acupoints = "ACU_LIB";

    public void RequestModelLibData(Action<string> done, Action<string> failed) => HttpTool.HttpGetWithUrlToken(
        $"{NewNetInterface.PewaInland.getacuPointData}&category={Uri.EscapeDataString(BaseData.TextOf("category"))}", done, failed);

    /// <summary>Opens a meridian, an acupoint on its meridian, or the text on a disease.</summary>
    /// <param name="group">The group in which the entry stands; none for a group itself.</param>
    /// <param name="data">What was tapped.</param>
    public void GotoModelScene(JsonNode? group, JsonNode data)
    {
        if (data.TextOf("category") != Acupoints)
        {
            var disease = (JsonObject)data.DeepClone();
            (disease["diseaseNo"], disease["modelName"]) = (data.TextOf("no"), data.TextOf("name"));
            AcuDiseaseScene.Build(disease);
        }
        else if (data.TextOf("type") == "view")
        {
            DvHomeDefined.Instance.GotoView("", data.TextOf("no"), "");
        }
        else
        {
            DvHomeDefined.Instance.GotoSingleAcu("", group.TextOf("no"), data.TextOf("no"));
        }
    }
}
