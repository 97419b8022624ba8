/*
 * Builds the whole-body view and attaches its functions, some of which depend on the scene type,
 * the edition or a saved view. SceneBuild runs the base build and then MakeView, because the
 * functions take the view they work on; FilterMenus narrows the kinds of information in the
 * message panel, and AddTools adds the drawing and cutting tools. A saved view in Bookmark decides
 * how the view is made and also steers the notes and the image import.
 */
namespace Kelto.Module;

/// <summary>The whole-body model scene, from content or from a saved view.</summary>
[SceneFor("MODELS", "KEVR_MODELS", "DetailSystem", "LCJP_MODELS")]
[MarkSceneFor("MODELS", "KEVR_MODELS", "DetailSystem", "LCJP_MODELS")]
public sealed class ModelsKeltoScene : BookmarkScene
{
    private static readonly string[] sportMenus = ["text", "SSP", "animation", "GN", "LS", "DL"];

    public ModelsKeltoScene(string noun, PPTRkeyMode mode)
        : base(noun, mode)
    {
    }

    public ModelsKeltoScene(MarkerEntity mark, PPTRkeyMode mode)
        : base(mark, mode)
    {
    }

    public override void SceneBuild()
    {
        base.SceneBuild();
        CheckType("Scene error :the nonu is not a models type!", "MODELS");
        FullAnatomyModelView view = MakeView();
        string type = view._kevrNoun?.sceneType ?? "";
        view.AddFiveControls();
        view.AddAR();
        RecipeParts.AddFigure(this);
        // The last argument is true only for a scene opened with mode None.
        _ = new LeftMenuFunction(view, FunctionID.LeftMenu, true, pptRkeyMode == PPTRkeyMode.None);
        view.AddRecord();
        FilterMenus(view.AddMessage().Filter, view._kevrNoun);
        if (type != "LCJP_MODELS")
        {
            _ = new TopParentChildLevelMenuFunction(view, FunctionID.TopParentMenu, true);
        }

        AddTools(view);
        view.AddLayerMenu("MODELS", "KEVR_MODELS");
        view.AddSearch();
        AddExit(ExitMode.removeToLastPage);
        view.AddNotes(Bookmark is { mkNo.Length: 0, note.Length: 0 } ? null : Bookmark); // a view that nobody has saved has no note
        if (type == "KEVR_MODELS")
        {
            _ = new StudyEdgeTipFunction(view, FunctionID.PPTMarkerSave, true);
        }

        // Null means no saved view, 0 a saved view without marker views; with one or more of them,
        // image import is left out.
        if (Bookmark?.markerViews.Count is null or 0)
        {
            _ = Bookmark is null
                ? new ImportImageFunction(view, FunctionID.ImportImage, true)
                : new ImportImageFunction(view, Bookmark, FunctionID.ImportImage, true);
        }
    }

    /// <summary>Which kinds of information a model's panel offers.</summary>
    internal static void FilterMenus(MenuFilter filter, kevr_noun? noun)
    {
        // The content number goes before the scene type: KEVR0001 keeps just the kinds in
        // sportMenus, even if its type is KEVR_MODELS, and the later branches are not reached.
        if (noun?.nounNo == "KEVR0001")
        {
            filter.KeepOnly(sportMenus);
        }
        else if (noun?.sceneType == "KEVR_MODELS")
        {
            filter.RemoveSingle(["175"]);
        }
        else if (noun?.sceneType == "LCJP_MODELS")
        {
            filter.KeepOnly(["text"]);
        }
        else
        {
            // Reached for plain MODELS content and also when there is no content row.
            filter.Remove(["GN", "LS", "DL"]);
        }
    }

    private static void AddTools(BaseModelView view)
    {
        view.AddPenPanel(with3DBrush: true);
        _ = new TeachPenFuction(view, FunctionID.TeachPen, false);
        _ = new CursorModeFunction(view, FunctionID.CursorMode, false);
        _ = new PreSelectionFunction(view, FunctionID.PreSelectionFunction, true);
        _ = new SplitModeFunction(view, FunctionID.SpliteMode, false);
        view.AddPaintMapInMolk();
        view.AddGifShare();
        _ = new CutFunction(view, FunctionID.Cut, true);
    }

    private FullAnatomyModelView MakeView()
    {
        // Only the saved view's constructor is given the open mode; the other one gets a last
        // argument that is false for LCJP_MODELS and true for other types.
        FullAnatomyModelView view = Bookmark is not null
            ? new FullAnatomyModelView(this, Bookmark, FunctionID.ModelView_Anatomy, RecipeParts.Place, pptRkeyMode)
            : new FullAnatomyModelView(
                this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place, SceneType != "LCJP_MODELS");
        view.NoModelTipState = NoModelTipState.Show;
        return view;
    }
}
