/*
 * Builds the page for one stage of a motion. The AnimationModelView is made first, because the
 * player takes its range from it and the menu its lists of muscles, dyes and systems; the exit is
 * added last.
 */
namespace Kelto.Module;

/// <summary>One stage of a motion in detail.</summary>
public sealed class MotionDetailScene(string noun, string sceneType) : RecipeScene(noun, sceneType, PPTRkeyMode.None)
{
    protected override SceneTheme Theme => SceneTheme.Always;

    protected override string StartLine => "models scene  init.";

    public override void SceneBuild()
    {
        base.SceneBuild();
        AnimationModelView view = AnimationModelView.Of(this, "");
        view.AddFourControls();
        _ = new DetailAnimationFuntion(view, FunctionID.DetailAnim, true);
        _ = new DetailRigthMeunFuntion(view, FunctionID.RightMenu, true);
        view.AddMessage(active: false);
        _ = new SceneInfoFunction(view, FunctionID.SceneInfo, true);
        _ = new TeachPenFuction(view, FunctionID.TeachPen, false);
        AddExit(ExitMode.remove);
    }
}
