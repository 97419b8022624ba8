/*
 * Builds the page on which joints are bent by hand: the base build and the check of the content's
 * type come first, then one FreeAnimModelView, then the functions and menus that work on it, and
 * the exit at the end.
 */
namespace Kelto.Module;

/// <summary>Joints that the user moves freely.</summary>
[SceneFor("FREE_ANIMATION")]
public sealed class FreeAnimScene(string noun, PPTRkeyMode mode) : RecipeScene(noun, mode)
{
    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    protected override LoadEnding Ending => LoadEnding.EndTitle;

    public override void SceneBuild()
    {
        base.SceneBuild();
        CheckType("Scene error :the nonu is not a Isolate type!", "FREE_ANIMATION");
        // Each function below is handed this view, so it has to exist before them.
        var view = new FreeAnimModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place)
        {
            NoModelTipState = NoModelTipState.Show,
        };
        view.AddMoves();
        _ = new ModelClickFunction(view, FunctionID.ModelClick, true);
        _ = new ModelSelectFunction(view, FunctionID.ModelSelect, true, false);
        view.AddPens();
        _ = new FreeAnimJiZhuFunction(view, FunctionID.FreeAnim, true);
        view.AddRightMenu(RightMenu3D.MenuType.Layer);
        _ = new LayerFunction(view, FunctionID.Layer, false);
        _ = new AcuLeftMenuFunction(view, FunctionID.AcuLeftMenu, AcuLeftType.JML, true, false) { isHideHelpBtn = true };
        view.AddMessage().isHideMainPageHelpBtn = true;
        view.AddSearch();
        AddExit(ExitMode.removeToLastPage);
    }
}
