namespace Kelto.Module;

/// <summary>Stands in for a content scene that is still to be built: the model can be seen and turned.</summary>
[StandIn]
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
[StandIn]
public abstract class PendingPageScene(string noun) : PageScene(noun, "")
{
    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        SceneManagement.SendEndTitleMsg();
    }

    protected override BaseSceneFunction MakePage() => new PendingPage(this, FunctionID.LeftMenu, true);
}
