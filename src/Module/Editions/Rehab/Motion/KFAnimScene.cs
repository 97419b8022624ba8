/*
 * Assembles the page of one moving joint: a single model view with animation switched on, and
 * around it the functions for clicking, selecting, drawing, the three menus, the muscle message,
 * leaving and the logo. Each function gets that same view, and the menus work together by sending
 * SceneMessageCMD messages through it instead of calling one another.
 */
namespace Kelto.Module;

/// <summary>A joint that moves, with the muscles that move it.</summary>
[SceneFor("KF_V2_ANIMATION")]
public sealed class KFAnimScene(string noun, PPTRkeyMode mode) : RecipeScene(noun, mode)
{
    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    protected override LoadEnding Ending => LoadEnding.EndTitle;

    public override void SceneBuild()
    {
        base.SceneBuild();
        var view = new KFAnimModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place) { AnimationFlag = true };
        view.AddMoves();
        _ = new ModelClickFunction(view, FunctionID.ModelClick, true) { IgnoreAnimPlayClick = true };
        _ = new ModelSelectFunction(view, FunctionID.ModelSelect, true, false);
        view.AddPens();
        _ = new KFLeftMenuFunction(view, FunctionID.KFV2_LeftMenu, true);
        _ = new KFRightMenuFunction(view, FunctionID.KFV2_RightMenu, true);
        _ = new KFBottomMenuFunciton(view, FunctionID.KFV2_BottomMenu, true);
        // Created with false where the menus get true, so its panel is not active from the start
        // as theirs are.
        _ = new KFV2MessageFunction(view, FunctionID.ModelMessage, false);
        AddExit(ExitMode.removeToLastPage);
        _ = new LogoFunction(view, FunctionID.LogoFunction, true);
    }
}
