using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The input layer: timers, the back key and queued tasks, once a frame.</summary>
public sealed class EventController : BaseController
{
    private readonly Queue<Action> SystemActionQuene = [];

    public static EventController Instance => World.Current.Single<EventController>();

    public TimerQueue systemTimerQueue { get; } = new();

    /// <summary>Runs when the back key goes down.</summary>
    public Action? EscapeAction { get; set; }

    /// <summary>Adds a task; one runs each frame, after the input handling.</summary>
    public void AddATaskTOSystem(Action task) => SystemActionQuene.Enqueue(task);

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
