namespace Kelto.Module;

/// <summary>
/// Stands in for a content scene that is still to be built: the model can be seen and turned. A search for this class
/// shows what is still to come.
/// </summary>
public abstract class PendingScene(string noun, PPTRkeyMode mode = PPTRkeyMode.CopyPTT) : RecipeScene(noun, mode)
{
    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    protected override LoadEnding Ending => LoadEnding.EndTitle;

    public override void SceneBuild()
    {
        base.SceneBuild();
        var view = new FullAnatomyModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place, false);
        view.AddFiveControls();
        _ = new PendingMenu(view, FunctionID.LeftMenu, true);
        AddExit(ExitMode.removeToLastPage);
    }
}

/// <summary>Stands in for a page that is still to be built. It can be left again.</summary>
public abstract class PendingPageScene(string noun) : BaseKeltoScene(noun, "")
{
    public override void SceneBuild()
    {
        base.SceneBuild();
        _ = new PendingPage(this, FunctionID.LeftMenu, true);
        _ = new ExitSceneFunction(this, FunctionID.ExitFunction, true, ExitMode.removeToLastPage);
    }

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        SceneManagement.SendEndTitleMsg();
    }
}
