/*
 * Puts together the functions of one practice paper: the model view, an operation that fits the
 * kind of question, the page, its controller and the tools. Functions register under a FunctionID
 * and reach each other by messages to that number, not by references. The kind of question and the
 * mode come in through the constructor and are handed on from here, so that page and operation
 * agree on the kind.
 */
namespace Kelto.Module;

/// <summary>Works through one paper of the practice.</summary>
public sealed class AcuPracticeScene(string noun, QuestionType questionType, string id, ExamOptionMode mode) : RecipeScene(noun, PPTRkeyMode.CopyPTT)
{
    private const int PenWith3DBrush = 2;
    private AcuPracticeModelView? modelView;

    public QuestionType _questionType { get; } = questionType;

    public ExamOptionMode curExamOptionMode { get; } = mode;

    /// <summary>The record that the paper continues; empty for a new one.</summary>
    public string _id { get; } = id;

    protected override string StartLine => "models scene  init.";

    protected override SceneTheme Theme => SceneTheme.Always;

    public override void SceneBuild()
    {
        base.SceneBuild();
        // Must exist before the operation, the menu and the tools, which are built on it.
        modelView = new AcuPracticeModelView(
            this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place,
            additionalEmergencyList: PracticeModels.Practice, additionalHideModelList: PracticeModels.Hidden);
        _ = new ModelClickFunction(modelView, FunctionID.ModelClick, false);
        modelView.AddMessage(active: false);
        modelView.AddMoves();
        AddOperation(modelView);
        // The page's Leave sends ExitCurrentState to this number.
        AddExit(ExitMode.remove, FunctionID.ExitSceneFunction);
        // The page gets the scene instead of the model view; it learns of needles and placed
        // points from messages only.
        _ = new AcuExamUIFunction(this, FunctionID.ExamOption, _questionType, _id, curExamOptionMode, true);
        _ = new AcuExamOptionControllerFunction(this, FunctionID.ExamOptionController, true);
        _ = new RightMenu3D(modelView, FunctionID.RightMenu, false, RightMenu3D.MenuType.EmptyLayer, RightMenu3D.MenuLayout.AcuExam);
        _ = new AcuPracticeToolFunction(modelView, FunctionID.AcuExamTool, _questionType, true);
        modelView.AddRecord();
    }

    /// <summary>Every kind takes the same number, so that the page reaches it in the same way.</summary>
    private void AddOperation(AcuPracticeModelView view)
    {
        // A kind without a case here gets no operation, and the page's messages to
        // AcuExamOperation would find nobody to judge an answer. A new kind therefore needs its
        // own case under the same number.
        switch (_questionType)
        {
            case QuestionType.AcuPuncture:
                _ = new CursorModeFunction(view, FunctionID.CursorMode, true) { IsAtEdge = true };
                _ = new AcuExamOperationFunction(view, FunctionID.AcuExamOperation, curExamOptionMode, true);
                break;
            case QuestionType.AcuPoint:
                _ = new CursorModeFunction(view, FunctionID.CursorMode, true) { IsAtEdge = true };
                _ = new AcuPracticeOperationFunction(view, FunctionID.AcuExamOperation, curExamOptionMode, true);
                break;
            case QuestionType.AcuMeridian:
                // Drawing runs in Normal whatever mode the scene was given. The touch area exists
                // for this kind alone; the page hides it while its notice is shown.
                _ = new AcuMeridianFunction(view, FunctionID.AcuExamOperation, ExamOptionMode.Normal, true);
                _ = new AcuTouchAreaFunction(view, FunctionID.AcuTouchArea, true);
                _ = new AcuPracticeTeachPanelFunction(view, FunctionID.AcuPraciticeTeach, true, true, PenWith3DBrush);
                _ = new TeachPenFuction(view, FunctionID.TeachPen, false);
                break;
        }
    }
}
