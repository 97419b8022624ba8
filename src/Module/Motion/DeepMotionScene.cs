namespace Kelto.Module;

/// <summary>Plays a motion that was captured from a film.</summary>
public sealed class DeepMotionScene(string noun) : RecipeScene(noun, PPTRkeyMode.None)
{
    public override void SceneBuild()
    {
        base.SceneBuild();
        var view = new DeepMotionModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place);
        view.AddMoves(RecipeParts.FarDepth);
        _ = new DeepMotionFunction(view, FunctionID.DeepMotion, true);
        AddExit(ExitMode.removeToLastPage, FunctionID.ExitSceneFunction);
    }
}
