/*
 * Opens a category as a page of its own over the current one. Build wraps the category in a scene,
 * the scene makes the function, and the panel reads both title and contents from the function's
 * data. The entries aren't in that data: the content_grid asks the server for them.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.P_DROV;

/// <summary>The contents of one category of acupuncture.</summary>
public sealed class AcuChapterScene(JsonNode? baseData) : CatalogueScene(nameof(AcuChapterScene), baseData)
{
    public static void Build(JsonNode item) => SceneManagement.Open(new AcuChapterScene(item), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new AcuChapterFunction(this);
}

public sealed class AcuChapterFunction(AcuChapterScene scene) : CatalogueFunction(scene, "ChapterFrameV", FunctionID.All)
{
    public override string PageName => BaseData.TextOf("fy_name");
}

[CustomGComponent("Chapter", "ChapterFrameV")]
public sealed class AcuChapterFgui : GPanel<AcuChapterFunction>
{
    [BindingPath]
    private readonly TopBar _topBar = null!;

    [BindingPath]
    private readonly UiGraph load = null!;

    public override void DoTopAdapter(float height) => _topBar.DoTopAdapter(height);

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        _topBar.Title = BindingFunction.PageName;
        _topBar.OnBackClick.Set(BindingFunction.ExitScene);
        // The grid comes from another package, so it is created here and takes the place of the
        // load graph before it gets its data.
        var content = (content_grid)UiPackage.Create("Chapter_DROV", "ChapterStyle_jlxt")!;
        load.ReplaceBy(content);
        content.InitData(BindingFunction.BaseData);
    }
}
