using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Work on an object that may wait for its turn.</summary>
public interface IShatterTask
{
    void Run();
}

/// <summary>
/// Spreads splits over frames: all at once, or one after each pause.
/// In the program <see cref="ShatterTool"/> splits in the background.
/// </summary>
public sealed class ShatterScheduler : Component
{
    private readonly Queue<IShatterTask> tasks = new();
    private int framesSinceLastTask;

    /// <summary>Frames between two tasks; 0 runs all that wait.</summary>
    public int frameCooldown { get; set; }

    public void AddTask(IShatterTask task) => tasks.Enqueue(task);

    protected override void FrameTick()
    {
        framesSinceLastTask++;
        while (tasks.Count > 0 && framesSinceLastTask >= frameCooldown)
        {
            framesSinceLastTask = 0;
            IShatterTask task = tasks.Dequeue();
            Guard.Run(task, task.Run);
        }
    }
}
