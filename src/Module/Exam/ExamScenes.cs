/*
 * Each page of the exercises is a scene that puts itself together in SceneBuild: the base builds
 * first, then the functions are created with the scene as their owner, and the exit comes last.
 * The menu entry is handed from the chapters to the wrong answers and to the question page, so
 * that all of them know their bank. The pages share their papers through ExamDefined, not through
 * the scenes.
 */
namespace Kelto.Module;

/// <summary>A page of exercises; each knows the catalogue entry that it was opened for.</summary>
public abstract class ExercisePageScene(string noun, string sceneType, MenuData data)
    : RecipeScene(noun, sceneType, PPTRkeyMode.None)
{
    public MenuData data { get; } = data;

    protected override string StartLine => "Search scene  init.";
}

/// <summary>The chapters of a question bank.</summary>
public sealed class ExamScene(string noun, string sceneType, MenuData data) : ExercisePageScene(noun, sceneType, data)
{
    public override void SceneBuild()
    {
        base.SceneBuild();
        // The result is dropped on purpose: the function gets the scene in its constructor and is
        // reached by its FunctionID.
        _ = new ChapterFunction(this, FunctionID.Exam, data, true);
        AddExit(ExitMode.removeToModelLib, FunctionID.ExitSceneFunction);
    }

    public override void Exit()
    {
        base.Exit();
        // Only the chapter page ends the shared exercises; the pages laid over it still work on
        // them and leave them alone.
        ExamDefined.GetInstance().Exit();
    }
}

/// <summary>The chapters with questions that were answered wrongly.</summary>
public sealed class ErrorChapterScene(string noun, string sceneType, MenuData data)
    : ExercisePageScene(noun, sceneType, data)
{
    public override void SceneBuild()
    {
        base.SceneBuild();
        _ = new ErrorChapterFunction(this, FunctionID.ErrorExam, data, true);
        AddExit(ExitMode.remove, FunctionID.ExitSceneFunction);
    }
}

/// <summary>Answering the questions of a chapter.</summary>
public sealed class ExamOptionScene(string noun, string sceneType, MenuData data, ExamOptionMode mode)
    : ExercisePageScene(noun, sceneType, data)
{
    public ExamOptionMode curExamOptionMode { get; } = mode;

    public override void SceneBuild()
    {
        base.SceneBuild();
        // The controller holds the paper and the UI function shows it; they talk by messages under
        // these two ids.
        _ = new ExamOptionControllerFunction(this, FunctionID.ExamOptionController, true);
        _ = new ExamOptionUIFunction(this, FunctionID.ExamOption, curExamOptionMode, true);
        AddExit(ExitMode.remove, FunctionID.ExitSceneFunction);
    }
}
