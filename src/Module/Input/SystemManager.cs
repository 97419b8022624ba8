using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The pump on the global object: it gives entered controllers their turn every frame and passes on the program's
/// pause, back, home and quit.
/// </summary>
public sealed class SystemManager : Component
{
    private sealed class Shared
    {
        public SystemManager? Instance { get; set; }

        public SceneObject? GlobalSceneObject { get; set; }

        public Action? InitComplete { get; set; }

        public Action<bool>? GamePause { get; set; }

        public Action? GameBack { get; set; }

        public Action? HomeBack { get; set; }

        public Action? GameQuit { get; set; }
    }

    /// <summary>Once, inside <see cref="Initialize"/>.</summary>
    public static event Action? OnInitComplete
    {
        add => Kept.InitComplete += value;
        remove => Kept.InitComplete -= value;
    }

    public static event Action<bool>? OnGamePause
    {
        add => Kept.GamePause += value;
        remove => Kept.GamePause -= value;
    }

    /// <summary>"Back" where there is no scene to go back from.</summary>
    public static event Action? OnGameBack
    {
        add => Kept.GameBack += value;
        remove => Kept.GameBack -= value;
    }

    public static event Action? OnHomeBack
    {
        add => Kept.HomeBack += value;
        remove => Kept.HomeBack -= value;
    }

    public static event Action? OnGameQuit
    {
        add => Kept.GameQuit += value;
        remove => Kept.GameQuit -= value;
    }

    public event Action? OnUpdate;

    public event Action? OnLateUpdate;

    public static SystemManager Instance => Kept.Instance!;

    /// <summary>Carries what lives as long as the program.</summary>
    public static SceneObject? GlobalSceneObject => Kept.GlobalSceneObject;

    /// <summary>The parent of panels that belong to no scene.</summary>
    public static SceneObject? RootUI => UIManager.UIParent;

    private static Shared Kept => World.Current.Single<Shared>();

    public static void Initialize(SceneObject obj)
    {
        Kept.GlobalSceneObject = obj;
        obj.Layer = Layers.Number("IgnoreRender");
        Kept.Instance = obj.Add<SystemManager>();
        Kept.InitComplete?.Invoke();
    }

    /// <summary>However often a panel shows itself, it listens once.</summary>
    public static void SetSingleHomeBackEvent(Action onHomeBack, bool isAnd)
    {
        OnHomeBack -= onHomeBack;
        if (isAnd)
        {
            OnHomeBack += onHomeBack;
        }
    }

    public static void DispatchGamePause(bool paused) => Guard.Call(Kept.GamePause, paused);

    public static void DispatchGameBack() => Guard.Call(Kept.GameBack);

    public static void DispatchGameHome() => Guard.Call(Kept.HomeBack);

    public static void DispatchGameQuit()
    {
        SceneManagement.instance.enterState(SceneState.Idle);
        Guard.Call(Kept.GameQuit);
    }

    public void DispatchUpdate() => Guard.Call(OnUpdate);

    public void DispatchLateupdate() => Guard.Call(OnLateUpdate);

    protected override void Created()
    {
        World.PauseChanged += DispatchGamePause;
        World.Quit += DispatchGameQuit;
    }

    protected override void FrameTick() => DispatchUpdate();

    protected override void LateTick() => DispatchLateupdate();

    protected override void Destroyed()
    {
        World.PauseChanged -= DispatchGamePause;
        World.Quit -= DispatchGameQuit;
        if (World.TrySingle(out DBUtils? database))
        {
            database.CloseAllDB();
        }
    }
}
