/*
 * Builds the view of the figure first, because every function added after it, from turning to the
 * film's panel, is constructed on that view.
 */
namespace Kelto.Module;

/// <summary>A film of a movement, and beside it a figure that copies the person.</summary>
[SceneFor("MotionPose")]
public sealed class MotionPoseScene(string noun) : RecipeScene(noun, PPTRkeyMode.None)
{
    public MotionPoseModelView? ModelView { get; private set; }

    protected override SceneTheme Theme => SceneTheme.Always;

    protected override LoadEnding Ending => LoadEnding.EndTitle;

    public override void SceneBuild()
    {
        base.SceneBuild();
        ModelView = new MotionPoseModelView(this, FunctionID.MotionPose, RecipeParts.Place);
        _ = new RotationFunction(ModelView, FunctionID.Rotation, true);
        _ = new ZoomFunction(ModelView, FunctionID.Zoom, true, RecipeParts.NearDepth);
        _ = new MoveFunciton(ModelView, FunctionID.Pan, true);
        _ = new ModelClickFunction(ModelView, FunctionID.ModelClick, true);
        AddExit(ExitMode.removeToLastPage);
        // Its panel receives this view together with the template, which is how the film's
        // controller reaches the figure it moves.
        _ = new MotionPoseFunction(ModelView, FunctionID.MotionPose, true);
    }
}
