/*
 * Opens the yoga poses as an overlay scene whose function passes the chosen filters to the shared
 * request service and sends a clicked pose on to its model.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>The yoga poses, by filters.</summary>
public sealed class YogaMenuScene(JsonNode? baseData) : CatalogueScene("YogaMenuScene", baseData)
{
    public static void Build(JsonNode data) => SceneManagement.Open(new YogaMenuScene(data), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new YogaModelMenuFunction(this);
}

public sealed class YogaModelMenuFunction(YogaMenuScene scene) : MovementFunction(scene, "Chapter5V", FunctionID.YogaModelMenuFunction)
{
    /// <summary>
    /// Kept in this object, not in the shared service as for exercises, so a new page starts
    /// unfiltered without a reset.
    /// </summary>
    private string chooseFilterParma = "";

    /// <summary>
    /// The page number is dropped: the service asks for page 1 with a limit of 1000, so a second
    /// call would bring the same poses again.
    /// </summary>
    protected override void RequestPage(int page, Action<string> done, Action<string> failed) =>
        SarnMenuDefined.Instance.RequestYogaListData(chooseFilterParma, done, failed);

    public override void SetFilters(string filterParams) => chooseFilterParma = filterParams;

    public override void GotoModelScene(JsonObject data) =>
        MoLkHomeDefined.Instance.GotoView("运动解剖", data.TextOf("asanaNo"), "");

    protected override void RequestFilters(Action<JsonArray> result) => SarnMenuDefined.Instance.GetYogaFilterData(PageName, result);
}

[CustomGComponent("Chapter", "Chapter5V")]
public sealed class YogaModelMenuSceneFgui() : MovementPage<YogaModelMenuFunction>("asanaName", "category", pageSize: 0);
