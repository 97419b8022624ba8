/*
 * Opens and builds the scene for a captured motion. The host's command reaches Open, which stores
 * the number of the motion and then changes to the scene; SceneBuild later sets up the view, its
 * function and the exit.
 */
namespace Kelto.Module;

/// <summary>Plays a motion that was captured from a film.</summary>
[SceneFor("DEEP_MOTION")]
public sealed class DeepMotionScene(string noun) : RecipeScene(noun, PPTRkeyMode.None)
{
    [HostCommand(SceneReactMessage.DeepMotion)]
    internal static void Open(EngineMessageManager host, string data)
    {
        // Set before the change of scene, so that the number is in place when the new scene is
        // built. Data that is no whole number throws here, and the scene is not changed.
        DeepMotionDefind.GetInstance().ActionId = int.Parse(data);
        host.changeSubmodel("DEEPMOTION001", AddScentType.ReplaceCurrent, PPTRkeyMode.CopyPTT);
    }

    public override void SceneBuild()
    {
        base.SceneBuild();
        var view = new DeepMotionModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place);
        view.AddMoves(RecipeParts.FarDepth);
        _ = new DeepMotionFunction(view, FunctionID.DeepMotion, true);
        AddExit(ExitMode.removeToLastPage, FunctionID.ExitSceneFunction);
    }
}
