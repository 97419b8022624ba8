using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Shows content that has no scene of its own over the base of the stack: its models, which gestures move, and the
/// standing canvas with the way back. It ends when a scene comes over it.
/// </summary>
internal sealed class OlderView
{
    private const string BackStep = "OlderView";
    private const string Tray = "OlderTray";
    private const string CleanScreen = "OlderCleanScreen";
    private const string Pens = "OlderPens";
    private const string Selection = "OlderSelection";
    private const float Depth = -4.5f;

    private readonly HashSet<string> backSteps = [];

    public static OlderView Current => World.Current.Single<OlderView>();

    /// <summary>The view ends; its parts are still there.</summary>
    public event Action? Closes;

    public bool IsOpen { get; private set; }

    private static SceneManagement Stack => SceneManagement.instance;

    public void Open(kevr_noun row)
    {
        ThemeController.instance?.SetCustomThemConfig();
        if (!IsOpen)
        {
            IsOpen = true;
            Stack.SystemSceneQueue.FirstOrDefault()?.Owner = UserSystem.Instance.Owner;
            TouchController.instance.Init();
            ModelClickController.instance?.SetClickActive(true);
            TakeBackKey(BackStep, Leave);
            TakeBackKeyForSelection();
            TakeBackKeyWhile(CleanScreen, () => UIFunction.instance is { isMan: true }, () => UIFunction.instance?.ClearBtnClick(null));
            TakeBackKeyWhile(Tray, () => OlderCanvas.Current.IsTrayOpen, OlderCanvas.Current.CloseTray);
            TakeBackKeyWhile(Pens, () => dramline.instance is { IsOpen: true }, () => UIFunction.instance?.EnterOrExitprintingModel(false));
            EventController.Instance.onefingerDownEventQueue.addController(Tray, CloseTray, WINDOWS_MODE.IN_MODEL_WIN);
        }

        OlderCanvas.Current.Open(row.nounName, Leave);
    }

    public void Close()
    {
        if (!IsOpen)
        {
            return;
        }

        IsOpen = false;
        Closes?.Invoke();
        EventController.Instance.onefingerDownEventQueue.removeController(Tray, CloseTray);
        OlderFocus.Stop();
        Stack.Older.ResetOlderModes();
        OlderScenes.CloseMenus();
        OlderCanvas.Current.Close();
        TouchController.instance.close();
        CameraSynchronization.instance?.SetLittleMapState(false);
        ModelControll.instance?.ClearOldFrameworkScene();
        LoadTemplate.instance.UnloadOldView();
        ModelClickController.instance?.SetClickActive(true);
        Stack.ClearCurrentMainScene();
        Stack.ClearCurrentSubScene();
        foreach (string step in backSteps)
        {
            Stack.SystemSceneQueue[0].PhysicalReturnUpdate(step, null, false, false);
        }

        backSteps.Clear();
    }

    /// <summary>The back key first does this.</summary>
    public void TakeBackKey(string step, Action action)
    {
        backSteps.Add(step);
        Stack.SystemSceneQueue.FirstOrDefault()?.TakeBackKey(step, action);
    }

    /// <summary>What is selected is let go, as by a tap beside the model, before the view is left.</summary>
    public void TakeBackKeyForSelection() => TakeBackKeyWhile(
        Selection, () => ModelControll.instance is { selection_scene_model_name.Count: > 0 } or { is_multi_Mode: true }, LetGo);

    public void FreeBackKey(string step) => Stack.SystemSceneQueue.FirstOrDefault()?.FreeBackKey(step);

    /// <summary>The content's own pose, or all of it in the middle.</summary>
    public static void Place(kevr_noun row)
    {
        if (LoadTemplate.instance.modelParent is not { } parts)
        {
            return;
        }

        TouchController.instance.SetTransformRotateAround(parts.Place, Depth);
        TouchController.instance.ResetObject();
        if (camera_params.Read(row.camera_params) is null)
        {
            parts.Place.Position += new Vector3(0, 0, Depth) - Middle();
        }
    }

    /// <summary>Of the parts that the content shows.</summary>
    private static Vector3 Middle()
    {
        IEnumerable<MeshRenderer> shown = ModelControll.instance?.currentModelData.Values
            .SelectMany(part => part.Object.AllBelow<MeshRenderer>(alsoOff: true)) ?? [];
        Box all = shown.Aggregate(Box.Empty, (box, part) => box.With(part.WorldBox));
        return all.IsEmpty ? new Vector3(0, 0, Depth) : all.Centre;
    }

    private static void LetGo()
    {
        if (ModelControll.instance is { is_multi_Mode: true })
        {
            UIFunction.instance?.OpenMultiChoose(false);
        }
        else
        {
            ModelClickController.instance?.singleClick(null);
        }
    }

    /// <summary>A finger beside it closes it.</summary>
    private static void CloseTray(Vector3 point) => OlderCanvas.Current.CloseTray();

    /// <summary>The back key closes this whenever it is open.</summary>
    public void TakeBackKeyWhile(string step, Func<bool> isOpen, Action close)
    {
        backSteps.Add(step);
        Stack.SystemSceneQueue.FirstOrDefault()?.TakeBackKeyWhile(step, isOpen, close);
    }

    public void Leave()
    {
        Close();
        EngineMessageManager.SendMessageToRn(FrameWorkMessage.BackHome, "");
    }
}
