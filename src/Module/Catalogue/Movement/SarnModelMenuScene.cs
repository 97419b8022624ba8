using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>The exercises of rehabilitation and sports, by filters and by muscle.</summary>
public sealed class SarnModelMenuScene(JsonNode? baseData) : CatalogueScene("SarnModelMenuScene", baseData)
{
    public static void Build(JsonNode data) => SceneManagement.Open(new SarnModelMenuScene(data), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage()
    {
        _ = new MuslceChooseMenuFunction(this, FunctionID.MuslceChooseMenuFunction, false);
        return new SarnModelMenuFunction(this);
    }
}
