/*
 * Builds the scene of an animation in a fixed order: the inherited build runs first, then a view
 * made for this scene gets its controls, message handling, panel, menu, AR and exit. The
 * constructors settle beforehand what SceneBuild reads later, namely the model to highlight first
 * and the way the exit behaves. For picks between this scene and its counterpart for care mode.
 */
namespace Kelto.Module;

/// <summary>An animation of muscles, joints or the pelvis.</summary>
[SceneFor("MUSCLE_ANIMATION", "GUANJIE_ANIMATION", "GUPEN_ANIMATION")]
public sealed class MuscleMotionScene : RecipeScene
{
    private readonly string initHighJrName;
    private readonly ExitMode exitMode;

    public MuscleMotionScene(string noun, PPTRkeyMode mode)
        : base(noun, mode)
    {
        initHighJrName = "";
        exitMode = SetAnimExitMode(SceneType, mode);
        CheckType();
    }

    /// <summary>Opened from a panel: the model that was selected there is highlighted first.</summary>
    public MuscleMotionScene(string noun, string initHighJrName, PPTRkeyMode mode)
        : base(noun, mode)
    {
        this.initHighJrName = initHighJrName;
        // Set without asking SetAnimExitMode, so a scene opened this way is removed on exit
        // whatever its type and mode.
        exitMode = ExitMode.remove;
        CheckType();
    }

    /// <summary>The scene of a motion, in the form that the user has chosen.</summary>
    public static BaseKeltoScene For(string motion, string muscle) => CareMode.IsOn
        ? new MuscleMotionSceneGH(motion) { InitHighJrName = muscle }
        : new MuscleMotionScene(motion, muscle, PPTRkeyMode.CopyPTT);

    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    protected override LoadEnding Ending => LoadEnding.HidePanel;

    protected override string StartLine => "models scene  init.";

    /// <summary>
    /// The mode is tested before the type, so None gives removeToPPTPlay for any type. With
    /// CopyPTT, "GUANJIE_ANIMATION" gives remove and "GUPEN_ANIMATION" falls through to
    /// removeToLastPage.
    /// </summary>
    public static ExitMode SetAnimExitMode(string sceneType, PPTRkeyMode mode) => mode switch
    {
        PPTRkeyMode.None => ExitMode.removeToPPTPlay,
        _ when sceneType == "GUANJIE_ANIMATION" => ExitMode.remove,
        _ => ExitMode.removeToLastPage,
    };

    public override void SceneBuild()
    {
        base.SceneBuild();
        AnimationModelView view = AnimationModelView.Of(this, initHighJrName);
        view.IsIgnoreBakeMesh = SceneType == "GUPEN_ANIMATION";
        view.AddFourControls().isForbiddenAnimClickBlankPause = true;
        _ = new AnimModelMessageFunction(view, FunctionID.ModelMessage, true);
        AnimPanel.StandAbove(view.AddTeachingTrio(), view);
        _ = new AnimPanelFunction(view, FunctionID.MuscleAnimMenu, true);
        view.AddAR();
        AddExit(exitMode);
    }

    private void CheckType() => CheckType("Scene error :the nonu is not a Muscle Motion type!", "MUSCLE_ANIMATION");
}
