namespace Kelto.Module;

/// <summary>A function of the scene itself: a page, a menu, the exit.</summary>
public abstract class BaseSceneFunction : BaseFunction
{
    protected BaseSceneFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
        : base(fid, defaultEventActive)
    {
        Scene = scene;
        scene.AddSceneFunction(this);
    }

    public BaseKeltoScene Scene { get; }

    /// <summary>The function's main page.</summary>
    protected UIGcomponentAgent? _uiAgent { get; set; }

    protected bool _defaultEventActive { get; set; }

    public override BaseKeltoScene GetScene() => Scene;

    public override void UiDispose()
    {
    }

    public override void EventRegister(bool enable, bool changeActive)
    {
    }

    public override void UiDisplay(bool visible)
    {
        if (visible)
        {
            _uiAgent?.Show();
        }
        else
        {
            _uiAgent?.Hide();
        }
    }

    /// <summary>Brings up a function that is not stepped by its scene.</summary>
    public virtual void Start()
    {
        if (EventActive)
        {
            EnterState(FunctionState.Init);
            EnterState(FunctionState.UIInstance);
            Open();
        }
    }

    /// <summary>Asks the scene's exit function to leave.</summary>
    public virtual void GoBack() =>
        SendMessageInScene(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null);
}
