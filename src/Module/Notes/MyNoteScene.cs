/*
 * Builds the screen registered as BookMark: the base scene first, then an active
 * MyNotePageFunction and an exit to the last page.
 */
namespace Kelto.Module;

/// <summary>The user's notes and saved views.</summary>
[ScreenFor("BookMark")]
public sealed class MyNoteScene(string noun) : RecipeScene(noun, PPTRkeyMode.None)
{
    protected override LoadEnding Ending => LoadEnding.EndTitle;

    public override void SceneBuild()
    {
        base.SceneBuild();
        _ = new MyNotePageFunction(this, FunctionID.NoteMark, true);
        AddExit(ExitMode.removeToLastPage);
    }
}
