namespace Kelto.Module;

/// <summary>Plays a motion that was captured from a film.</summary>
[SceneFor("DEEP_MOTION")]
public sealed class DeepMotionScene(string noun) : RecipeScene(noun, PPTRkeyMode.None)
{
    private const string Number = "DEEPMOTION001";
    private const int Unknown = -1;

    [HostCommand(SceneReactMessage.DeepMotion)]
    internal static void Open(EngineMessageManager host, string data)
    {
        int id = DeepMotionDefind.GetInstance().ActionId = int.TryParse(data, out int known) ? known : Unknown;
        FormWait.Follow(nameof(DeepMotionScene) + id, () => OpenWhenKnown(host));
    }

    private static BaseKeltoScene? CurrentPage => ScenePlaced.FindQuietly<SceneManagement>()?.CurrentPage;

    protected override SceneTheme Theme => SceneTheme.Always;

    protected override LoadEnding Ending => LoadEnding.EndTitle;

    public override void SceneBuild()
    {
        base.SceneBuild();
        var view = new DeepMotionModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place);
        view.AddMoves(RecipeParts.FarDepth);
        _ = new DeepMotionFunction(view, FunctionID.DeepMotion, true);
        AddExit(ExitMode.removeToLastPage, FunctionID.ExitSceneFunction);
    }

    /// <summary>The scene's view needs the record when it is made. Without one it tells the user; who has gone on meanwhile isn't called back.</summary>
    private static async Task OpenWhenKnown(EngineMessageManager host)
    {
        BaseKeltoScene? page = CurrentPage;
        if (await DeepMotionDefind.GetInstance().Fetch() && CurrentPage == page)
        {
            host.changeSubmodel(Number, AddScentType.ReplaceCurrent, PPTRkeyMode.CopyPTT);
        }
    }
}
