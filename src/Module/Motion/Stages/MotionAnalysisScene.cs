/*
 * Assembles the scene for nouns of type DZFX, a type the constructor has checked. The base
 * SceneBuild runs first, then the view is made, because the functions take it as their first
 * argument. The stage list and the slider never call each other; they share the view and hear of
 * each other through its messages.
 */
namespace Kelto.Module;

/// <summary>A motion shown by its stages.</summary>
[SceneFor("DZFX")]
public sealed class MotionAnalysisScene : RecipeScene
{
    public MotionAnalysisScene(string noun, PPTRkeyMode mode)
        : base(noun, mode) => CheckType("Scene error :the nonu is not a DZFX type!", "DZFX");

    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    protected override LoadEnding Ending => LoadEnding.HidePanel;

    protected override string StartLine => "models scene  init.";

    public override void SceneBuild()
    {
        base.SceneBuild();
        var view = new PhasesAnimationModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place);
        view.AddFourControls();
        _ = new StageMenuListFuction(view, FunctionID.AnimLeftMenu, true);
        _ = new StageAnimFuntion(view, FunctionID.StageAnim, true);
        _ = new RightMeunFuntion(view, FunctionID.RightMenu, true);
        view.AddMessage(active: false);
        _ = new SceneInfoFunction(view, FunctionID.SceneInfo, true);
        view.AddRecord();
        _ = new TeachPenFuction(view, FunctionID.TeachPen, false);
        AddExit(ExitMode.removeToLastPage);
    }
}
