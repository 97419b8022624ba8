using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Keeps the stack of scenes on the base scene, whose scene type is "NULL" and which never goes. Everything that
/// opens or closes a screen comes here.
/// </summary>
public sealed partial class SceneManagement : Component
{
    /// <summary>A damaged stack must not keep a removal going.</summary>
    internal const int MostRemovals = 15;

    private static readonly Dictionary<KeltoSceneState, KeltoSceneState[]> validStateTransitions = new()
    {
        [KeltoSceneState.Null] = [KeltoSceneState.Init],
        [KeltoSceneState.Init] = [KeltoSceneState.Init, KeltoSceneState.UIInstanceAfter],
        [KeltoSceneState.UIInstanceAfter] = [KeltoSceneState.Run],
        [KeltoSceneState.Run] = [KeltoSceneState.Back, KeltoSceneState.Exit],
        [KeltoSceneState.Back] = [KeltoSceneState.Run],
    };

    private readonly Queue<BaseKeltoScene?> _markedScenes = [];
    private SceneState state;

    public static SceneManagement instance => ScenePlaced.Of<SceneManagement>();

    /// <summary>The stack; the base scene is first.</summary>
    public List<BaseKeltoScene> SystemSceneQueue { get; } = [];

    /// <summary>Counts only while it is in the stack.</summary>
    public BaseKeltoScene? CurrentKeltoScene { get; private set; }

    /// <summary>Scenes added while the current one was not running, oldest first.</summary>
    public List<SceneStartup> CacheSceneList { get; } = [];

    public bool IsValidStateTransition(KeltoSceneState current, KeltoSceneState next) =>
        validStateTransitions.TryGetValue(current, out KeltoSceneState[]? allowed) && allowed.Contains(next);

    /// <summary>Builds a new scene and puts it on the stack; one that can't be built leaves nothing behind.</summary>
    public static void Open(BaseKeltoScene scene, AddScentType type)
    {
        try
        {
            scene.SceneBuild();
        }
        catch
        {
            scene.End();
            instance.getCurrentScene()?.HandleCustomTheme();
            throw;
        }

        instance.AddScene(scene, type, 0);
    }

    /// <summary>Puts a scene on the stack; it waits while the current one is still starting.</summary>
    public void AddScene(BaseKeltoScene theScene, AddScentType addType, float delayTime)
    {
        if (addType != AddScentType.Popup && !LoginOver.IsOpen)
        {
            Guard.Run("older view", OlderView.Current.Close);
        }

        AvoidDoubleClick();
        BaseKeltoScene? current = getCurrentScene();
        if (current is not null && addType == AddScentType.BackGround)
        {
            SystemSceneQueue.Add(theScene);
            theScene.Start(addType);
            return;
        }

        if (current is not null && !current.isRuning())
        {
            CacheSceneList.Add(new SceneStartup(theScene, addType));
            return;
        }

        if (current is not null)
        {
            Cover(current, addType, delayTime);
        }

        SystemSceneQueue.Add(theScene);
        CurrentKeltoScene = theScene;
        theScene.Start(addType);
    }

    /// <summary>Adds the oldest waiting scene, if the current one can be covered.</summary>
    public void AddNextWaitingScene()
    {
        if (CacheSceneList.Count > 0 && (getCurrentScene()?.isRuning() ?? true))
        {
            SceneStartup next = CacheSceneList[0];
            CacheSceneList.RemoveAt(0);
            AddScene(next.Scene, next.AddType, 0);
        }
    }

    /// <summary>
    /// Takes touches off the current scene's pages for a second, or until it comes back to the front. A scene has one
    /// such guard: a new one takes the place of the last, whose end would let touches through too early.
    /// </summary>
    public void AvoidDoubleClick()
    {
        if (getCurrentScene() is not { } current)
        {
            return;
        }

        current.UiManager.SetFguiTouchEnable(false);
        EventController.Instance.systemTimerQueue.registerOnetimeTimer(GuardOf(current), 1, () =>
        {
            kelto_log.kelto_write_log("CancelAvoidDoubleClickEvent");
            if (current.GetSceneState() != KeltoSceneState.Exit)
            {
                current.UiManager.SetFguiTouchEnable(true);
            }
        });
    }

    /// <summary>The scene is in front again: every tap counts from now on.</summary>
    internal static void EndDoubleClickGuard(BaseKeltoScene scene)
    {
        EventController.Instance.systemTimerQueue.cancelOnetimeTimer(GuardOf(scene));
        scene.UiManager.SetFguiTouchEnable(true);
    }

    public void CancelAvoidDoubleClickEvent()
    {
    }

    public bool isNullScene(BaseKeltoScene? scene) => scene?.SceneType == "NULL";

    public BaseKeltoScene? getCurrentScene() =>
        CurrentKeltoScene is { } current && SystemSceneQueue.Contains(current) ? current : null;

    /// <summary>The current scene, or what its pop-up lies over.</summary>
    public BaseKeltoScene? CurrentPage => getCurrentScene() is { } current ? InView(current)[^1] : null;

    /// <summary>The scene below the current one.</summary>
    public BaseKeltoScene? getPreScene() => getCurrentScene() is { } current ? SceneBelow(current) : null;

    public BaseKeltoScene? SceneBelow(BaseKeltoScene scene)
    {
        int at = SystemSceneQueue.IndexOf(scene);
        return at > 0 ? SystemSceneQueue[at - 1] : null;
    }

    /// <summary>The uppermost scene that would lose something.</summary>
    internal BaseKeltoScene? SceneWithWork => SystemSceneQueue.FindLast(static scene => scene.HoldsWork);

    public int FindCurrentKeltoScene(BaseKeltoScene scene) => SystemSceneQueue.IndexOf(scene);

    public BaseKeltoScene? FindScene(string noun) => SystemSceneQueue.Find(scene => scene.SceneNoun == noun);

    public void SetCurrentKeltoScene(BaseKeltoScene scene) => CurrentKeltoScene = scene;

    /// <summary>Brings a waiting scene of the stack to the front.</summary>
    public bool ChangeSceneToFront(string noun)
    {
        if (SystemSceneQueue.Count < 2 || FindScene(noun) is not { } scene)
        {
            return false;
        }

        BaseKeltoScene? current = getCurrentScene();
        if (scene == current)
        {
            return true;
        }

        if (scene.GetSceneState() is not (KeltoSceneState.Back or KeltoSceneState.Init))
        {
            return false;
        }

        if (current is not null)
        {
            Guard.Run(current, current.GotoBackground);
        }

        if (scene.GetSceneState() == KeltoSceneState.Back)
        {
            scene.RestoreToFront();
        }
        else
        {
            SetCurrentKeltoScene(scene);
            scene.ContinueStart();
        }

        return true;
    }

    public bool IsIndependence(BaseKeltoScene scene) => SystemSceneQueue.IndexOf(scene) < 2;

    /// <summary>Has every page above the base take the colours of the theme.</summary>
    public void ChangeBackground(string themeName)
    {
        for (int at = SystemSceneQueue.Count - 1; at >= 1; at--)
        {
            SystemSceneQueue[at].UiManager.ChangeBackground(themeName);
        }
    }

    public void enterState(SceneState newState)
    {
        state = newState;
        kelto_log.kelto_write_log("Enten Scence state " + newState);
    }

    public SceneState getState() => state;

    private static string GuardOf(BaseKeltoScene scene) => "AddSceneDoubleClick" + scene.IndexNo;

    private void Cover(BaseKeltoScene current, AddScentType addType, float delayTime)
    {
        switch (addType)
        {
            case AddScentType.Popup:
                break;
            case AddScentType.Overlay:
                EventController.Instance.systemTimerQueue.registerOnetimeTimer(
                    "SceneDelayBackground" + current.IndexNo, delayTime, () => Guard.Each(InView(current), GoBehind));
                break;
            default:
                Guard.Each(InView(current), static scene => scene.GotoBackground());
                break;
        }
    }

    /// <summary>A scene and, below a pop-up, those that it lies over: what is seen together comes and goes together.</summary>
    private List<BaseKeltoScene> InView(BaseKeltoScene top)
    {
        List<BaseKeltoScene> seen = [top];
        while (seen[^1].StartupType == AddScentType.Popup && SceneBelow(seen[^1]) is { } below)
        {
            seen.Add(below);
        }

        return seen;
    }

    /// <summary>The scene may have gone, or come back to the front, before its timer.</summary>
    private void GoBehind(BaseKeltoScene scene)
    {
        if (scene.isRuning() && (getCurrentScene() is not { } current || !InView(current).Contains(scene)))
        {
            scene.GotoBackground();
        }
    }

    /// <summary>The scene for which others waited may have gone before it ran.</summary>
    protected override void FrameTick() => AddNextWaitingScene();

    protected override void Created()
    {
        SystemManager.OnHomeBack += ExitOldSceneOnHomeBack;
        World.KeepsWindow = new WindowCross(this).Asks;
    }

    protected override void Destroyed() => SystemManager.OnHomeBack -= ExitOldSceneOnHomeBack;
}
