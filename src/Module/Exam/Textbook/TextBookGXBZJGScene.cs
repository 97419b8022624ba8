/*
 * Builds the scene for the bones and landmarks of a textbook chapter. SceneBuild lets the base
 * class go first, then creates the view and attaches the menus, controls, pens and exit to it, so
 * the view must exist before the rest.
 */
namespace Kelto.Module;

/// <summary>The bones of a textbook chapter.</summary>
[SceneFor("TEXTBOOK_ALL_BONE_SIGN", "TEXTBOOK_ALL_BONE_STRUCTRURE", "TEXTBOOK_ALL_BONE_Form", "TEXTBOOK_CLD")]
public sealed class TextBookGXBZJGScene(string noun) : RecipeScene(noun, PPTRkeyMode.None)
{
    protected override SceneTheme Theme => SceneTheme.Always;

    protected override string StartLine => "models scene  init.";

    public override void SceneBuild()
    {
        base.SceneBuild();
        var view = new BzjgXtModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place);
        view.AddEmptyLayerMenu();
        // This menu offers teaching, sharing and reset but no splitting; the scenes for muscle
        // ends and skin regions use it too.
        _ = new TextBookGXBzJgQzdPsjLeftMenu(view, FunctionID.LeftMenu, true);
        view.AddFourControls();
        view.AddMessage();
        // The mode is set after the constructor has run, so the constructor itself can't rely on
        // it.
        _ = new BZJGMenuFunction(view, FunctionID.BZJG, true) { currentMessageMode = BZJGMenuFunction.MessageMode.simple };
        view.AddPens();
        view.AddGifShare();
        AddExit(ExitMode.removeToLastPage);
    }
}
