/*
 * Builds the scene of the nerves: after the base has set up, the model view is made, and then the
 * functions for clicks and for the panel, which both need that view.
 */
namespace Kelto.Module;

/// <summary>The nerves that leave the brain.</summary>
[SceneFor("CranialNerve")]
public sealed class CranialNerveScene(string noun, PPTRkeyMode mode) : RecipeScene(noun, mode)
{
    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    protected override LoadEnding Ending => LoadEnding.EndTitle;

    public override void SceneBuild()
    {
        base.SceneBuild();
        var view = new CranialNerveModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place);
        view.AddMoves(RecipeParts.FarDepth);
        _ = new ModelClickFunction(view, FunctionID.ModelClick, true);
        _ = new CranialNerveFunction(view, FunctionID.CranialNerve, true);
        AddExit(ExitMode.removeToLastPage);
    }
}
