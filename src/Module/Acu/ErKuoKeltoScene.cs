/*
 * Assembles the ear scene: after the base build, SceneBuild creates one model view and attaches
 * the controls, menus and tools to it, then sets how the scene is left.
 */
namespace Kelto.Module;

/// <summary>The outline of the ear with its points.</summary>
[SceneFor("ACU_ERKUO")]
public sealed class ErKuoKeltoScene(string noun, PPTRkeyMode mode) : RecipeScene(noun, mode)
{
    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    protected override string StartLine => "models scene  init.";

    public override void SceneBuild()
    {
        base.SceneBuild();
        var view = new FullAnatomyModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place, true);
        view.AddFiveControls();
        // The last argument is true only in mode None; a scene opened in any other mode passes
        // false.
        _ = new AcuLeftMenuFunction(view, FunctionID.AcuLeftMenu, AcuLeftType.erkuo, true, pptRkeyMode == PPTRkeyMode.None);
        view.AddRightMenu(RightMenu3D.MenuType.noLayer);
        view.AddPenPanel(with3DBrush: false);
        view.AddRecord();
        _ = new TeachPenFuction(view, FunctionID.TeachPen, false);
        view.AddSearch();
        view.AddMessage();
        AddExit(ExitMode.removeToLastPage); // no bar takes the back key here
    }
}
