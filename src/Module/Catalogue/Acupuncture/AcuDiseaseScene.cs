/*
 * Opens the page on one disease as an overlay and gives it two actions: fetching the text by the
 * entry's "diseaseNo", and searching for an acupoint that the text names. The scene carries the
 * entry and makes the function.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>How a disease is treated with acupuncture.</summary>
public sealed class AcuDiseaseScene(JsonNode? baseData) : CatalogueScene("AcuDiseaseScene", baseData)
{
    public static void Build(JsonNode data) => SceneManagement.Open(new AcuDiseaseScene(data), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new AcuDiseaseFunction(this);
}

public sealed class AcuDiseaseFunction(AcuDiseaseScene scene) : CatalogueFunction(scene, "Chapter7V", FunctionID.AcuDiseaseFunction)
{
    public void RequestModelLibData(Action<string> done, Action<string> failed) => HttpTool.HttpGetWithUrlToken(
        NewNetInterface.PewaInland.illnessDetail + Uri.EscapeDataString(BaseData.TextOf("diseaseNo")), done, failed);

    /// <summary>Opens the search with the name of an acupoint; guests log in first.</summary>
    public void GotoSearchScene(string acuName)
    {
        // A true result means that the search does not open now; the callback repeats this call
        // with the same name.
        if (!CommonWeChatLoginFguiScene.MakeSureLoginState(false, () => GotoSearchScene(acuName)))
        {
            SceneManagement.Open(new SearchScene("SearchScene", "All", null) { SearchContent = acuName }, AddScentType.Overlay);
        }
    }
}
