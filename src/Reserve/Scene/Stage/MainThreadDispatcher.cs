/*
 * Queues actions and drains them in order through one coroutine that yields after each. Instance
 * finds or creates the component, Enqueue starts the coroutine when none is running, and Process
 * clears the flag once the queue is empty.
 */
using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Runs actions on the main thread, one a frame.</summary>
public sealed class MainThreadDispatcher : Component
{
    private sealed class Holder
    {
        public MainThreadDispatcher? Instance { get; set; }
    }

    private readonly Queue<Action> _actionQueue = [];
    private bool _isProcessing;

    public static MainThreadDispatcher Instance
    {
        get
        {
            Holder kept = World.Current.Single<Holder>();
            // Makes a new scene object when the kept component is gone, and remembers it for the
            // next call.
            return kept.Instance = kept.Instance.Alive()
                ?? new SceneObject(nameof(MainThreadDispatcher)).Add<MainThreadDispatcher>();
        }
    }

    public void Enqueue(Action action)
    {
        ArgumentNullException.ThrowIfNull(action);
        _actionQueue.Enqueue(action);
        // The flag keeps it to one coroutine; a second would drain the same queue and run two
        // actions a frame.
        if (!_isProcessing)
        {
            _isProcessing = true;
            Run(Process());
        }
    }

    private IEnumerator Process()
    {
        while (_actionQueue.TryDequeue(out Action? action))
        {
            Guard.Run("MainThreadDispatcher error", action);
            yield return null;
        }

        _isProcessing = false;
    }
}
