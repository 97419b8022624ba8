using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Work on the files of users, done on another thread, one piece after the other, so that whoever reads gets what was
/// written last. The program's end waits for it.
/// </summary>
internal sealed class FileQueue : IDisposable
{
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(5);
    private Task last = Task.CompletedTask;

    public static FileQueue Current => World.Current.Single<FileQueue>();

    /// <summary>A failure is for whoever asks.</summary>
    public Task<T> Next<T>(Func<T> work)
    {
        Task<T> next = last.ContinueWith(_ => work(), CancellationToken.None, TaskContinuationOptions.None, TaskScheduler.Default);
        last = next.ContinueWith(static _ => { }, TaskScheduler.Default);
        return next;
    }

    /// <summary>The same without a result.</summary>
    public Task Next(Action work) => Next(() =>
    {
        work();
        return true;
    });

    public void Dispose() => last.Wait(patience);
}
