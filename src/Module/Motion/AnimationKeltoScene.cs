namespace Kelto.Module;

/// <summary>A movement with the plain gestures and nothing beside it.</summary>
public sealed class AnimationKeltoScene(string noun) : RecipeScene(noun, PPTRkeyMode.None)
{
    protected override string StartLine => "models scene  init.";

    public override void SceneBuild()
    {
        base.SceneBuild();
        AnimationModelView.Of(this, "").AddFiveControls();
        AddExit();
    }
}
