using System.Numerics;

namespace Kelto.Module;

/// <summary>Sets of functions that many recipes share, always in the same order.</summary>
internal static class RecipeParts
{
    public const float NearDepth = -4.5f;
    public const float FarDepth = -12.5f;

    /// <summary>Where a scene's main view stands.</summary>
    public static Vector3 Place { get; } = new(0, 0, NearDepth);

    public static bool IsMolkEdition => InitConfigHandler._currApp == EditionIds.Molk;

    /// <summary>Click, rotation, zoom and pan.</summary>
    public static ModelClickFunction AddFourControls(this BaseModelView view)
    {
        var click = new ModelClickFunction(view, FunctionID.ModelClick, true);
        view.AddMoves();
        return click;
    }

    /// <summary>The same with <see cref="ModelSelectFunction"/> after the click.</summary>
    public static void AddFiveControls(this BaseModelView view)
    {
        _ = new ModelClickFunction(view, FunctionID.ModelClick, true);
        _ = new ModelSelectFunction(view, FunctionID.ModelSelect, true, false);
        view.AddMoves();
    }

    public static void AddMoves(this BaseModelView view, float depth = NearDepth)
    {
        _ = new RotationFunction(view, FunctionID.Rotation, true);
        _ = new ZoomFunction(view, FunctionID.Zoom, true, depth);
        _ = new PanFunction(view, FunctionID.Pan, true);
    }

    /// <summary>The pen and its panel.</summary>
    public static void AddPens(this BaseModelView view, bool with3DBrush = false)
    {
        _ = new TeachPenFuction(view, FunctionID.TeachPen, false);
        view.AddPenPanel(with3DBrush);
    }

    public static void AddPenPanel(this BaseModelView view, bool with3DBrush) =>
        _ = new TeachPanelFunction(view, FunctionID.Teach, true, with3DBrush, -1);

    /// <summary>The pen, its panel and the teaching bar.</summary>
    public static TeachSubSceneFunction AddTeachingTrio(this BaseModelView view)
    {
        view.AddPens();
        return view.AddTeachingBar();
    }

    public static TeachSubSceneFunction AddTeachingBar(this BaseModelView view, int order = 30) =>
        new(view, FunctionID.TeachSubScene, true, order);

    public static void AddAR(this BaseModelView view) => _ = new ARFunction(view, FunctionID.ARSlam, true);

    public static void AddGifShare(this BaseModelView view) =>
        _ = new GIFShareFunction(view, FunctionID.GIFShareFunction, false);

    public static void AddPaintMapInMolk(this BaseModelView view)
    {
        if (IsMolkEdition)
        {
            _ = new PaintMapFunction(view, FunctionID.PaintMap, false);
        }
    }

    public static ModelMessageFunction AddMessage(this BaseModelView view, bool active = true) =>
        new(view, FunctionID.ModelMessage, active);

    public static void AddSearch(this BaseModelView view) =>
        _ = new ModelSearchFunction(view, FunctionID.SearchFunction, true);

    /// <summary>One for each view; the pens' panel asks for it too.</summary>
    public static void AddRecord(this BaseModelView view)
    {
        if (!view.Functions.Exists(function => function is RecordFunction))
        {
            _ = new RecordFunction(view, FunctionID.Record, true, true);
        }
    }

    public static RightMenu3D AddRightMenu(this BaseModelView view, RightMenu3D.MenuType type) =>
        new(view, FunctionID.RightMenu, true, type, RightMenu3D.MenuLayout.Default);

    /// <summary>A right menu without layers, for views of one topic.</summary>
    public static void AddEmptyLayerMenu(this BaseModelView view) =>
        view.AddRightMenu(RightMenu3D.MenuType.EmptyLayer).isEnableRightMenuBtn = true;

    public static void AddTopicMenus(this BaseModelView view)
    {
        view.AddEmptyLayerMenu();
        _ = new LeftMenuFunction(view, FunctionID.LeftMenu, true, false) { isHidePartUI = true };
    }

    /// <summary>The little body that turns with the view.</summary>
    public static void AddFigure(BaseKeltoScene scene)
    {
        var figure = new XiaoRenModelView(scene, "XIAOREN", FunctionID.ModelView_XiaoRenView, 0, -0.25f, -0.78f, 0, 0, 0, 0);
        _ = new XiaoRenFunction(figure, FunctionID.XiaoRen, true);
    }

    /// <summary>The layer menu shows only for whole bodies that are not on the list of exceptions.</summary>
    public static void AddLayerMenu(this BaseModelView view, params ReadOnlySpan<string> layerTypes)
    {
        BaseKeltoScene scene = view.Scene;
        if (SceneManagement.LayerUseNounList.Contains(scene.SceneNoun)
            || !layerTypes.Contains(scene.tempNoun?.sceneType ?? ""))
        {
            view.AddRightMenu(RightMenu3D.MenuType.noLayer);
            return;
        }

        view.AddRightMenu(RightMenu3D.MenuType.Layer);
        _ = new LayerFunction(view, FunctionID.Layer, false);
    }

    /// <summary>Notes of a saved view, or a new note by a signed-in user.</summary>
    public static void AddNotes(this BaseModelView view, MarkerEntity? mark)
    {
        if (mark is not null)
        {
            _ = new NoteEditFunction(view, mark, FunctionID.NoteEdit, FolderType.Note, false);
            _ = new MyNoteReadFunction(view, mark, FunctionID.NoteRead, true);
        }
        else if (UserStateS.instance.GetState(UserState.UserStatusNormal))
        {
            _ = new NoteEditFunction(view, FunctionID.NoteEdit, FolderType.Note, false);
        }
    }
}
