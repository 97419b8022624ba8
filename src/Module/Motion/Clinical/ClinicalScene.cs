/*
 * Assembles the scene for a clinical animation around one model view. The view is made first
 * because the controls, message panel and bottom menu all attach to it. They work together by
 * messages through that view: a choice in the bottom menu reaches ClinicalModelView as
 * ClinicalChangeAnim.
 */
namespace Kelto.Module;

/// <summary>An animation for clinical teaching.</summary>
[SceneFor("LCJP_ANIMATION")]
public sealed class ClinicalScene(string noun, PPTRkeyMode mode) : RecipeScene(noun, mode)
{
    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    protected override LoadEnding Ending => LoadEnding.EndTitle;

    protected override string StartLine => "models scene  init.";

    public override void SceneBuild()
    {
        base.SceneBuild();
        var view = new ClinicalModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place, pptRkeyMode);
        view.AddFourControls().IgnoreAnimPlayClick = true;
        new ClinicalModelMessageFunction(view, FunctionID.ClinicalModelMessageFunction, true)
            .PreSetSceneMenu(NounNo, NounName, ModeChooseType.SimpleAllMenu);
        _ = new ClinicalModelBottomMenuFunction(view, FunctionID.ClinicalModelBottomMenuFunction, true);
        view.AddTeachingTrio().isShowSimpleBtn = true;
        AddExit(ExitMode.removeToLastPage);
    }
}
