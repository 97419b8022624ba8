/*
 * Assembles the scene of a scanned model: the base build runs first, then the oral view is made,
 * and the menus, tools and points are attached to that view. The created functions are not kept
 * here; the points and the list of marks reach each other by messages to their FunctionID.
 */
namespace Kelto.Module;

/// <summary>A scanned model with its marks.</summary>
[SceneFor("ScanModel")]
public sealed class ScanModelScene(string noun, PPTRkeyMode mode) : RecipeScene(noun, mode)
{
    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    protected override string StartLine => "models scene  init.";

    public override void SceneBuild()
    {
        base.SceneBuild();
        FullAnatomyModelView view = OralSceneController.MakeOralView(this, null);
        _ = new AcuLeftMenuFunction(view, FunctionID.AcuLeftMenu, AcuLeftType.JML, true, pptRkeyMode == PPTRkeyMode.None)
        {
            Lowered = 88,
        };
        OralSceneController.FilterOralMenus(view);
        _ = new TopParentChildLevelMenuFunction(view, FunctionID.TopParentMenu, true);
        view.AddPenPanel(with3DBrush: true);
        _ = new TeachPenFuction(view, FunctionID.TeachPen, false);
        _ = new CursorModeFunction(view, FunctionID.CursorMode, false);
        _ = new PreSelectionFunction(view, FunctionID.PreSelectionFunction, true);
        _ = new SplitModeFunction(view, FunctionID.SpliteMode, false);
        view.AddPaintMapInMolk();
        _ = new ZSMXPointFunction(view, FunctionID.ZSMXPointFunction, true);
        // Registered as ScanModel, the id to which ZSMXPointUIPanel sends a tapped mark. Under
        // another id the list would no longer follow taps on the points.
        _ = new ZSMXRightMenuFunction(view, FunctionID.ScanModel, true);
        view.AddGifShare();
        view.AddLayerMenu("MODELS");
        view.AddSearch();
        AddExit(ExitMode.removeToLastPage);
    }
}
