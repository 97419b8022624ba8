/*
 * Builds a scene in which questions are answered on a model. SceneBuild creates the model view
 * first, since the mask and the ModelOperationFunciton are attached to it, then the controller and
 * the page. These parts talk through scene messages addressed by FunctionID, so the ids given here
 * must match those the senders use.
 */
namespace Kelto.Module;

/// <summary>Questions that are answered by picking a structure on the model.</summary>
public sealed class ModelExamScene(string noun, PPTRkeyMode pptRkeyMode, ExamOptionMode mode) : RecipeScene(noun, pptRkeyMode)
{
    private AnatomyModelView? _modelView;

    public ExamOptionMode curExamOptionMode { get; } = mode;

    protected override SceneTheme Theme => SceneTheme.Always;

    protected override string StartLine => "models scene  init.";

    public override void SceneBuild()
    {
        base.SceneBuild();
        // The same SceneType goes to the ModelOperationFunciton below, which builds its
        // PickedStructure from it.
        _modelView = PickedStructure.IsLandmark(SceneType)
            ? new BzjgXtModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place)
            : new ChallengeGameModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place, 0, 0, 0, 0);
        _modelView.AddFourControls();
        _ = new MaskFunction(_modelView, FunctionID.ExamOption, AcuQiuMenuListType.Default, true, false);
        _ = new ExamOptionControllerFunction(this, FunctionID.ExamOptionController, true);
        _ = new ModelExamUIFunction(this, FunctionID.ExamOption, curExamOptionMode, true);
        _ = new ModelOperationFunciton(_modelView, FunctionID.AcuExamOperation, SceneType, curExamOptionMode, true);
        AddExit(ExitMode.remove, FunctionID.ExitSceneFunction);
    }
}
