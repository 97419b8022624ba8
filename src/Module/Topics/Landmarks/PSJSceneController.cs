/*
 * Builds the scene of the skin regions around one PSJModelView, to which the menus and tools are
 * then attached. A touch goes from PSJClickFunction to the view, which sends the row it found to
 * FunctionID.BZJG, the id that the BZJGMenuFunction is given here.
 */
namespace Kelto.Module;

/// <summary>The regions of the skin and their nerves.</summary>
[SceneFor("PSJ")]
public sealed class PSJSceneController(string noun, PPTRkeyMode mode) : RecipeScene(noun, mode)
{
    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    protected override LoadEnding Ending => LoadEnding.EndTitle;

    public override void SceneBuild()
    {
        base.SceneBuild();
        CheckType("Scene error :the nonu is not a Isolate type!", "PSJ");
        var view = new PSJModelView(this, SceneNoun, FunctionID.PSJ, RecipeParts.Place);
        // Only the noun PSJFB001 hides the part controls.
        _ = new LeftMenuFunction(view, FunctionID.LeftMenu, true, false) { isHidePartUI = SceneNoun == "PSJFB001" };
        view.AddEmptyLayerMenu();
        view.AddMoves();
        view.AddPens();
        view.AddAR();
        view.AddGifShare();
        _ = new PSJClickFunction(view, FunctionID.PSJ, true);
        view.AddMessage();
        _ = new BZJGMenuFunction(view, FunctionID.BZJG, true) { currentMessageMode = BZJGMenuFunction.MessageMode.simple };
        AddExit(ExitMode.removeToLastPage);
        view.AddPaintMapInMolk();
    }
}
