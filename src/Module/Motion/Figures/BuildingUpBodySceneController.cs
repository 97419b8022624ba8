/*
 * Builds the scene of an exercise shown by several figures. SceneBuild makes the view, adds its
 * controls and teaching functions, and then attaches the buttons for the figures, the message
 * panel and the exit.
 */
namespace Kelto.Module;

/// <summary>Exercises for building up the body and for recovery through sport.</summary>
[SceneFor("KF_ANIMATION", "SPORT_ANIMATION")]
public sealed class BuildingUpBodySceneController(string noun, PPTRkeyMode mode) : RecipeScene(noun, mode)
{
    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    protected override LoadEnding Ending => LoadEnding.HidePanel;

    protected override string StartLine => "models scene  init.";

    public override void SceneBuild()
    {
        base.SceneBuild();
        // BuildingUpBodyFunction sends its commands to ModelView_Anatomy, so the view has to bear
        // this id for the buttons to work.
        var view = new BuildingUpBodyModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place, "");
        view.AddFourControls();
        view.AddTeachingTrio();
        _ = new BuildingUpBodyFunction(view, FunctionID.BuildingUpBody, true);
        new YogaModelMessageFunction(view, FunctionID.ModelMessage, true)
            .PreSetSceneMenu(NounNo, NounName, ModeChooseType.SimpleAllMenu);
        AddExit(ExitMode.removeToLastPage);
    }
}
