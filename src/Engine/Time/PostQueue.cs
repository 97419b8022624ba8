using System.Collections.Concurrent;

namespace Kelto.Engine;

/// <summary>
/// Work for the main thread. Awaited results come back through here too, always after the code that
/// set them has finished.
/// </summary>
public sealed class PostQueue : SynchronizationContext
{
    private readonly World world;
    private readonly ConcurrentQueue<(SendOrPostCallback Work, object? State)> queue = new();

    internal PostQueue(World world) => this.world = world;

    public void Add(Action work) => Post(static state => ((Action)state!)(), work);

    public override void Post(SendOrPostCallback d, object? state) => queue.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state) =>
        throw new NotSupportedException("Nothing may wait for the main thread.");

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Runs code as the main thread does, so that what it awaits comes back in a frame.</summary>
    public void Call(Action work)
    {
        SynchronizationContext? before = Current;
        SetSynchronizationContext(this);
        try
        {
            work();
        }
        finally
        {
            SetSynchronizationContext(before);
        }
    }

    /// <summary>Runs what is waiting; what that adds waits for the next frame.</summary>
    internal void Run()
    {
        for (int left = queue.Count; left > 0 && queue.TryDequeue(out var item); left--)
        {
            Guard.Run("posted work", () => item.Work(item.State));
        }

        world.Enter();
    }
}
