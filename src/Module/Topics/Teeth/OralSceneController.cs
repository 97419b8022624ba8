/*
 * Builds the scene for the anatomy of the mouth, opened by a noun or from a bookmark. SceneBuild
 * gets the view from MakeOralView and then adds the menus, pens, notes and search around it.
 * FilterOralMenus adds the message panel and decides which menus are taken out of it. Both static
 * helpers get the scene or view as an argument and keep no state, so another scene can use them
 * with its own.
 */
namespace Kelto.Module;

/// <summary>The anatomy of the mouth, from content or from a saved view.</summary>
[SceneFor("Oral")]
[MarkSceneFor("Oral")]
public sealed class OralSceneController : BookmarkScene
{
    public OralSceneController(string noun, PPTRkeyMode mode)
        : base(noun, mode)
    {
    }

    public OralSceneController(MarkerEntity mark, PPTRkeyMode mode)
        : base(mark, mode)
    {
    }

    public override void SceneBuild()
    {
        base.SceneBuild();
        FullAnatomyModelView view = MakeOralView(this, Bookmark);
        _ = new LeftMenuFunction(view, FunctionID.LeftMenu, true, pptRkeyMode == PPTRkeyMode.None);
        view.AddRecord();
        FilterOralMenus(view);
        _ = new TopParentChildLevelMenuFunction(view, FunctionID.TopParentMenu, true);
        view.AddPenPanel(with3DBrush: true);
        _ = new TeachPenFuction(view, FunctionID.TeachPen, false);
        _ = new CursorModeFunction(view, FunctionID.CursorMode, false);
        _ = new SplitModeFunction(view, FunctionID.SpliteMode, false);
        view.AddPaintMapInMolk();
        view.AddGifShare();
        view.AddLayerMenu("MODELS");
        view.AddNotes(Bookmark);
        _ = new PreSelectionFunction(view, FunctionID.PreSelectionFunction, true);
        view.AddSearch();
        AddExit(ExitMode.removeToLastPage);
    }

    /// <summary>The view with its controls and the figure, as the scan-model scene has it too.</summary>
    internal static FullAnatomyModelView MakeOralView(RecipeScene scene, MarkerEntity? mark)
    {
        // Another scene type is only logged; the build goes on with it.
        if (scene.SceneType != "MODELS")
        {
            kelto_log.kelto_write_log("Scene error :the nonu is not a models type!");
        }

        // With a mark the view is built from what was saved and takes the scene's own mode;
        // without one it is built from the scene's noun.
        FullAnatomyModelView view = mark is not null
            ? new FullAnatomyModelView(scene, mark, FunctionID.ModelView_Anatomy, RecipeParts.Place, scene.pptRkeyMode)
            : new FullAnatomyModelView(scene, scene.SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place, true);
        view.NoModelTipState = NoModelTipState.Show;
        view.AddFiveControls();
        view.AddAR();
        RecipeParts.AddFigure(scene);
        return view;
    }

    internal static void FilterOralMenus(FullAnatomyModelView view)
    {
        ModelMessageFunction message = view.AddMessage();
        // A view without a noun fails this comparison too, so the filter below gets a noun that is
        // not null. KEVR0001 alone takes the filter of ModelsKeltoScene; the rest lose the menus
        // GN, LS and DL.
        if (view._kevrNoun?.nounNo == "KEVR0001")
        {
            ModelsKeltoScene.FilterMenus(message.Filter, view._kevrNoun);
        }
        else
        {
            message.SetRemoveMenus(["GN", "LS", "DL"]);
        }
    }
}
