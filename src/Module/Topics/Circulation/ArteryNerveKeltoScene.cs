namespace Kelto.Module;

/// <summary>The vessels and nerves that supply a structure.</summary>
public sealed class ArteryNerveKeltoScene : RecipeScene
{
    private readonly ArteryNerveModelView _arteryNerveModelView;
    private readonly string title;

    public ArteryNerveKeltoScene(
        string noun, string sceneType, AnatomyModelView? parent, XGSJContent content, string muscles)
        : base(noun, sceneType, PPTRkeyMode.None)
    {
        title = content.title;
        _arteryNerveModelView = ViewOf(this, sceneType, parent, content, muscles);
    }

    protected override SceneTheme Theme => SceneTheme.Always;

    internal static ArteryNerveModelView ViewOf(
        BaseKeltoScene scene, string sceneType, AnatomyModelView? parent, XGSJContent content, string muscles)
    {
        string others = string.IsNullOrWhiteSpace(content.moedl_list) ? "" : "," + content.moedl_list;
        return new ArteryNerveModelView(scene, RecipeParts.Place, parent, content.highModelName + others, sceneType, content, muscles);
    }

    public override void SceneBuild()
    {
        base.SceneBuild();
        _arteryNerveModelView.AddFourControls();
        _arteryNerveModelView.AddTeachingTrio();
        _arteryNerveModelView.AddMessage().PreSetOnlyText(title);
        AddExit(ExitMode.remove);
        _arteryNerveModelView.AddAR();
    }
}
