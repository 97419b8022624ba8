/*
 * Builds the scene of a yoga motion: an animation view, its controls, the player panel and the
 * panel that tells about the motion. The base SceneBuild comes first, and the functions are hung
 * on the view afterwards.
 */
namespace Kelto.Module;

[SceneFor("YOGA_ANIMATION")]
public sealed class YogaMotionScene : RecipeScene
{
    public YogaMotionScene(kevr_noun row, PPTRkeyMode mode)
        : base(row, mode) =>
        CheckType("Scene error :the nonu is not a Yoga Motion type!", "YOGA_ANIMATION");

    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    protected override LoadEnding Ending => LoadEnding.HidePanel;

    protected override string StartLine => "models scene  init.";

    public override void SceneBuild()
    {
        base.SceneBuild();
        AnimationModelView view = AnimationModelView.Of(this, "");
        view.AddFourControls();
        AnimPanel.StandAbove(view.AddTeachingTrio(), view);
        _ = new AnimPanelFunction(view, FunctionID.MuscleAnimMenu, true);
        // Made after AnimPanelFunction: its PortraitPage looks through the view's functions for a
        // player and chooses another page when there is one.
        new YogaModelMessageFunction(view, FunctionID.ModelMessage, true)
            .PreSetSceneMenu(NounNo, NounName, ModeChooseType.SimpleAllMenu);
        AddExit(ExitMode.removeToLastPage);
    }
}
