/*
 * Builds the scene that shows where muscles begin and end in a textbook chapter. SceneBuild runs
 * the base class, creates a QzdModelView, and then attaches the tools and the function for start
 * and end points to that same view.
 */
namespace Kelto.Module;

/// <summary>Where muscles begin and end, in a textbook's chapter.</summary>
[SceneFor("TEXTBOOK_ALL_START_STOP")]
public sealed class TextBookQzdScene(string noun) : RecipeScene(noun, PPTRkeyMode.None)
{
    protected override SceneTheme Theme => SceneTheme.Always;

    protected override string StartLine => "models scene  init.";

    public override void SceneBuild()
    {
        base.SceneBuild();
        var view = new QzdModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place);
        view.AddEmptyLayerMenu();
        _ = new TextBookGXBzJgQzdPsjLeftMenu(view, FunctionID.LeftMenu, true);
        view.AddFourControls();
        view.AddPens();
        view.AddMessage();
        // Here the messages work in multi mode, set once the function has been constructed.
        _ = new SingleQzdKeltoModelFunction(view, FunctionID.StartEndPoint, true) { currentMessageMode = MessageMode.multi };
        view.AddGifShare();
        AddExit(ExitMode.removeToLastPage);
    }
}
