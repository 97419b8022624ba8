/*
 * Opens a textbook's chapter list for numbers that match TEXTBOOK_*. Open wraps the number in a
 * MenuData, and SceneBuild hands that entry to the TextBookChapterFunction, which loads the book
 * by its app_id.
 */
namespace Kelto.Module;

/// <summary>The chapters of a textbook.</summary>
public sealed class TextBookChapterScene(string noun, string sceneType, MenuData data)
    : ExercisePageScene(noun, sceneType, data)
{
    /// <summary>
    /// Only app_id is filled; the names stay empty, and the page takes its title from the loaded
    /// book.
    /// </summary>
    [ScreenFor("TEXTBOOK_*")]
    internal static TextBookChapterScene Open(string number) =>
        new("TextBookChapterScene", "TextBook", new MenuData { app_id = number });

    public override void SceneBuild()
    {
        base.SceneBuild();
        _ = new TextBookChapterFunction(this, FunctionID.Exam, data, true);
        AddExit(ExitMode.removeToModelLib, FunctionID.ExitSceneFunction);
    }

    public override void Exit()
    {
        base.Exit();
        ExamDefined.GetInstance().Exit();
    }
}
