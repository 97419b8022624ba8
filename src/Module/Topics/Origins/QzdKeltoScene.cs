/*
 * Builds the scene of all muscle ends: after the type check it creates a QzdModelView and attaches
 * menus, tools and the exit to it.
 */
namespace Kelto.Module;

/// <summary>Where all muscles start and stop.</summary>
[SceneFor("ALL_START_STOP")]
public sealed class QzdKeltoScene(string noun, PPTRkeyMode mode) : RecipeScene(noun, mode)
{
    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    protected override LoadEnding Ending => LoadEnding.EndTitle;

    protected override string StartLine => "models scene  init.";

    public override void SceneBuild()
    {
        base.SceneBuild();
        CheckType(GXBZJGKeltoScene.WrongType, "ALL_START_STOP");
        var view = new QzdModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place);
        view.AddTopicMenus();
        view.AddFourControls();
        view.AddPens();
        view.AddMessage();
        // QzdModelView addresses its QzdSelect and ModelClick messages to StartEndPoint, so this
        // function has to be registered under that id to get the chosen rows.
        _ = new SingleQzdKeltoModelFunction(view, FunctionID.StartEndPoint, true) { currentMessageMode = MessageMode.multi };
        view.AddAR();
        view.AddGifShare();
        AddExit(ExitMode.removeToLastPage);
        view.AddPaintMapInMolk();
    }
}
