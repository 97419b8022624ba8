/*
 * Builds one full anatomy view, then attaches its controls, pens, test menu, right menu and
 * message panel to it.
 */
namespace Kelto.Module;

/// <summary>A body with a menu built from the component library.</summary>
public sealed class ComLibTestScene(string noun) : RecipeScene(noun, PPTRkeyMode.None)
{
    protected override string StartLine => "models scene  init.";

    public override void SceneBuild()
    {
        base.SceneBuild();
        var view = new FullAnatomyModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place, true);
        view.AddFourControls();
        view.AddPens();
        _ = new TestBtnMenuFunction(view, FunctionID.MenuListViewFunction, true);
        // Asked for directly, without the checks on scene type and exceptions that AddLayerMenu
        // makes.
        view.AddRightMenu(RightMenu3D.MenuType.Layer);
        view.AddMessage();
        AddExit(ExitMode.showTip);
    }
}
