using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The loader that the older views, the model registry and the base scene share. It works on one request at a time, one
/// asset at a time; what comes meanwhile waits. What stands is in <see cref="Loaded"/>.
/// </summary>
public sealed partial class LoadTemplate : Component
{
    /// <summary>The view of the base scene, whose first load ends the start-up.</summary>
    private const string BaseView = "AAAAAA";

    public static LoadTemplate instance => ScenePlaced.Of<LoadTemplate>();

    /// <summary>Where objects without a view go.</summary>
    public SceneObject? modelParent { get; set; }

    /// <summary>Assets that stay loaded.</summary>
    public List<string> template_resident_list1 { get; set; } = [];

    /// <summary>Skins that the body-building view keeps here.</summary>
    public List<SceneObject> skin { get; } = [];

    public List<SceneObject> womanSkin { get; } = [];

    /// <summary>Requests wait until the start-up is over.</summary>
    public LOAD_PHASE loadPase { get; set; }

    public LOAD_MEMORY_SIZE loadMemorySize { get; set; } = LOAD_MEMORY_SIZE.HIIGH;

    public LOAD_STATE loadState { get; private set; } = LOAD_STATE.WAIT;

    /// <summary>Old assets stay while a slide is open.</summary>
    public bool isIgnoreUnloadAssets { get; set; }

    public bool LoadFinished { get; private set; }

    public CacheTaskQueue SystemCacheTasks { get; } = new();

    /// <summary>The views that were current when the running request had to wait.</summary>
    public OldKeltoScene? currentOldScene { get; set; }

    public float Percent { get; private set; }

    private static TimerQueue Timers => EventController.Instance.systemTimerQueue;

    public bool isBusy() => loadState != LOAD_STATE.WAIT;

    public bool getLoadReady() => loadPase == LOAD_PHASE.NORMAL;

    public void SetLoadPase(LOAD_PHASE phase) => loadPase = phase;

    /// <summary>New content has to wait: the program is starting, or a load runs.</summary>
    public bool IsNeedWaitToloadAPP()
    {
        bool mustWait = loadPase == LOAD_PHASE.INIT || loadState is LOAD_STATE.DOWNLOADING or LOAD_STATE.LOADING;
        Log.Info($"loadphase:{loadPase}     loadstate:{loadState}Cache app: {mustWait}");
        return mustWait;
    }

    public bool IsDownloadingOrLoading(BaseKeltoScene? scene) => loadState switch
    {
        LOAD_STATE.LOADING => workLoadItem is { } item && item.modelView?.Scene == scene,
        LOAD_STATE.DOWNLOADING => workDownloadItem is { } file && file.KeltoScene == scene,
        _ => false,
    };

    /// <summary>Drops what a scene still wants; calls back when the work under way has ended.</summary>
    public void StopAll(BaseKeltoScene? scene, Action? stopCompleted)
    {
        Log.Info("Stop loading...");
        bool isWorking = workLoadItem is not null || workDownloadItem is not null;
        if (workDownloadItem is { } file && file.KeltoScene == scene)
        {
            CancelDownloadFlag = true;
        }

        ClearAll(scene);
        if (isWorking)
        {
            StopedExeFun += stopCompleted;
            StopFlag = true;
        }
        else
        {
            stopCompleted?.Invoke();
        }
    }

    public void ClearAll(BaseKeltoScene? scene)
    {
        clearDownloading(scene);
        clearLoading(scene);
    }

    public void clearLoading(BaseKeltoScene? scene)
    {
        Log.Info("clearLoading...");
        clearLoadList(currentEmergencyLoadList, scene);
        clearLoadList(currentNormalLoadList, scene);
    }

    public static void clearLoadList(List<LoadListItem> list, BaseKeltoScene? scene) =>
        list.RemoveAll(item => item.modelView?.Scene == scene);

    public void testload() => HidePanel();

    public void InitModelAndShowForScene(SceneObject thing, string assetName, BaseModelView modelView) =>
        modelView.ShowModelbyAsset(thing);

    private static void HidePanel() =>
        ProductLoadingManager.SetProgressPanelState(UIManager.IsHorizontal, false, 1, LOAD_STATE.NULL, false, "");

    private void ShowPanel(float percent, LOAD_STATE state)
    {
        Percent = percent;
        ProductLoadingManager.SetProgressPanelState(UIManager.IsHorizontal, true, percent, state, false, "");
    }

    /// <summary>Ends a stop; true when one was asked for.</summary>
    private bool EndStop()
    {
        if (!StopFlag)
        {
            return false;
        }

        StopFlag = CancelDownloadFlag = false;
        loadState = LOAD_STATE.WAIT;
        Action? completed = StopedExeFun;
        StopedExeFun = null;
        Guard.Run(this, () => completed?.Invoke());
        return true;
    }
}
