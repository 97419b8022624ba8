using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The input layer: timers, the back key and queued tasks, once a frame.</summary>
public sealed partial class EventController : BaseController
{
    private readonly Queue<Action> SystemActionQuene = [];

    public static EventController Instance => World.Current.Single<EventController>();

    public TimerQueue systemTimerQueue { get; } = new();

    /// <summary>Runs when the back key goes down.</summary>
    public Action? EscapeAction { get; set; }

    /// <summary>Adds a task; one runs each frame, after the input handling.</summary>
    public void AddATaskTOSystem(Action task) => SystemActionQuene.Enqueue(task);

    /// <summary>The pointer is over a page or a panel.</summary>
    public bool isUiCover() => false;

    public override void OnUpdate()
    {
        systemTimerQueue.updateCount(World.Current.Clock.FrameTime);
        if (World.Current.Input.WasKeyPressed(Key.Escape))
        {
            EscapeAction?.Invoke();
        }

        ExeCache.finalExec();
        if (SystemActionQuene.TryDequeue(out Action? task))
        {
            task();
        }
    }

    public override string GetSceneType() => throw new NotSupportedException();
}
