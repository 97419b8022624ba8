/*
 * Opens the model menu as an overlay on a deep copy of the given node, so that setting the
 * library's fixed modelName leaves the caller's record as it was.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>The model library, or another module with a tree of models.</summary>
public sealed class ModelMenuScene(JsonNode? baseData) : CatalogueScene("ModelMenuScene", baseData)
{
    public static void Build(JsonNode node)
    {
        JsonNode copy = node.DeepClone();
        if (copy.TextOf("type") == ModelMenuFunction.Library)
        {
            copy["modelName"] = "模型库";
        }

        SceneManagement.Open(new ModelMenuScene(copy), AddScentType.Overlay);
    }

    protected override BaseSceneFunction MakePage() => new ModelMenuFunction(this);
}
