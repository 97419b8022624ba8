/*
 * Builds the scene for the skin regions of a textbook chapter. SceneBuild creates a PSJModelView
 * after the base class has run, then gives it the short left menu, moves, pens, a click function
 * and a message panel, all of which take that view.
 */
namespace Kelto.Module;

/// <summary>The regions of the skin in a textbook's chapter.</summary>
[SceneFor("TEXTBOOK_PSJ")]
public sealed class TextBookPSJScene(string noun) : RecipeScene(noun, PPTRkeyMode.None)
{
    protected override SceneTheme Theme => SceneTheme.Always;

    public override void SceneBuild()
    {
        base.SceneBuild();
        var view = new PSJModelView(this, SceneNoun, FunctionID.PSJ, RecipeParts.Place);
        _ = new TextBookGXBzJgQzdPsjLeftMenu(view, FunctionID.LeftMenu, true);
        view.AddEmptyLayerMenu();
        view.AddMoves();
        view.AddPens();
        view.AddGifShare();
        _ = new PSJClickFunction(view, FunctionID.PSJ, true);
        view.AddMessage();
        // The menu begins in simple mode, as it does in the bones scene.
        _ = new BZJGMenuFunction(view, FunctionID.BZJG, true) { currentMessageMode = BZJGMenuFunction.MessageMode.simple };
        AddExit(ExitMode.removeToLastPage);
    }
}
