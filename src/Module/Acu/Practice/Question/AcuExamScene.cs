namespace Kelto.Module;

/// <summary>Works through an acupuncture paper of the exercises: all its questions ask where a point lies.</summary>
public sealed class AcuExamScene(string noun, ExamOptionMode mode) : RecipeScene(noun, PPTRkeyMode.CopyPTT)
{
    private ACUModelView? modelView;

    public ExamOptionMode curExamOptionMode { get; } = mode;

    protected override string StartLine => "models scene  init.";

    protected override SceneTheme Theme => SceneTheme.Always;

    public override void SceneBuild()
    {
        base.SceneBuild();
        modelView = new ACUModelView(
            this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place,
            additionalEmergencyList: PracticeModels.Exam, additionalHideModelList: PracticeModels.Hidden);
        _ = new ModelClickFunction(modelView, FunctionID.ModelClick, false);
        modelView.AddMessage(active: false);
        modelView.AddMoves();
        _ = new CursorModeFunction(modelView, FunctionID.CursorMode, true) { IsAtEdge = true };
        AddExit(ExitMode.remove, FunctionID.ExitSceneFunction);
        _ = new ExamOptionControllerFunction(this, FunctionID.ExamOptionController, true);
        _ = new AcuExamUIFunction(this, FunctionID.ExamOption, QuestionType.AcuPuncture, "", curExamOptionMode, true)
        {
            Keeper = new ExerciseKeeper(curExamOptionMode),
        };
        _ = new AcuExamOperationFunction(modelView, FunctionID.AcuExamOperation, curExamOptionMode, true);
        _ = new RightMenu3D(modelView, FunctionID.RightMenu, false, RightMenu3D.MenuType.EmptyLayer, RightMenu3D.MenuLayout.AcuExam);
        _ = new ACUExamToolFunction(modelView, FunctionID.AcuExamTool, true);
    }
}
