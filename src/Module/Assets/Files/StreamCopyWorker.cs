/*
 * Copies a stream into another in the background and reports through two events. CopyAsync claims
 * the worker and starts Run, which closes both streams, checks the size and raises Completed;
 * meanwhile a timer calls Report. The timer's thread and the copying one share position and
 * reported, hence the Interlocked calls. ChangeState guards the life of the worker, and CopyAsync
 * works only once, so subscribe to the events before calling it.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The order matters: ChangeState takes the number before the next state as the one it must follow,
/// so Canceled (2) follows only Started (1).
/// </summary>
public enum WorkerState
{
    NotStarted,
    Started,
    Canceled,
    Finished,
}

public interface IStreamCopyWorker : IDisposable
{
    event EventHandler<StreamCopyCompleteEventArgs>? Completed;

    event EventHandler<StreamCopyProgressEventArgs>? ProgressChanged;

    long Position { get; }

    void CopyAsync(Stream source, Stream destination, long sizeInBytes);

    void Cancel();
}

public sealed class StreamCopyCompleteEventArgs(CompletedState state, Exception? exception) : EventArgs
{
    public CompletedState CompleteState { get; } = state;

    /// <summary>
    /// Null after a success and after a cancellation.
    /// </summary>
    public Exception? Exception { get; } = exception;
}

public sealed class StreamCopyProgressEventArgs(long received) : EventArgs
{
    public long BytesReceived { get; } = received;
}

/// <summary>Copies one stream into another on a pool thread, once, and tells twice a second how far it is.</summary>
public sealed class StreamCopyWorker : IStreamCopyWorker
{
    private const int DefaultBufferSize = 1024 * 1024;
    private static readonly TimeSpan reportEvery = TimeSpan.FromMilliseconds(500);

    private readonly CancellationTokenSource stop = new();
    private int workerState;
    private long position;
    private long reported;

    public event EventHandler<StreamCopyCompleteEventArgs>? Completed;

    public event EventHandler<StreamCopyProgressEventArgs>? ProgressChanged;

    /// <summary>Bytes of the destination so far, with those that were there before.</summary>
    public long Position => Interlocked.Read(ref position);

    /// <param name="source">Closed at the end.</param>
    /// <param name="destination">Closed at the end.</param>
    /// <param name="sizeInBytes">What the destination must hold at the end; 0 or less when nobody knows.</param>
    public void CopyAsync(Stream source, Stream destination, long sizeInBytes)
    {
        if (ChangeState(WorkerState.Started))
        {
            Guard.Follow(this, Task.Run(() => Run(source, destination, sizeInBytes)));
        }
    }

    /// <summary>
    /// Does nothing before CopyAsync or after the end, as only a started worker can become
    /// Canceled.
    /// </summary>
    public void Cancel()
    {
        if (ChangeState(WorkerState.Canceled))
        {
            stop.Cancel();
        }
    }

    /// <summary>
    /// Stops a running copy whatever the state says, and Completed still comes, as Canceled.
    /// </summary>
    public void Dispose() => stop.Cancel();

    /// <summary>A copy that has finished stays finished; every other state follows only the one before it.</summary>
    private bool ChangeState(WorkerState next) => next == WorkerState.Finished
        ? Interlocked.Exchange(ref workerState, (int)next) != (int)next
        : Interlocked.CompareExchange(ref workerState, (int)next, (int)next - 1) == (int)next - 1;

    private async Task Run(Stream source, Stream destination, long size)
    {
        Exception? error = null;
        try
        {
            await using (source)
            await using (destination)
            await using (var timer = new Timer(_ => Report(), null, reportEvery, reportEvery))
            {
                await Copy(source, destination).ConfigureAwait(false);
            }

            // Both streams are closed and the timer's last call is over by now, so Completed's
            // listeners may move the file. With 1000 expected, 400 old and 500 new bytes make 900
            // and fail.
            if (size > 0 && Position != size)
            {
                throw new IOException($"Stream incomplete. Expected size: {size}, actual size {Position}");
            }

            Report();
        }
        catch (Exception failure) when (failure is IOException or OperationCanceledException or ObjectDisposedException
            or HttpRequestException or TimeoutException)
        {
            error = failure;
        }

        // Read from the token, as Dispose cancels without touching workerState.
        bool isCancelled = stop.IsCancellationRequested;
        ChangeState(WorkerState.Finished);
        CompletedState state = isCancelled ? CompletedState.Canceled
            : error is null ? CompletedState.Succeeded : CompletedState.Failed;
        Completed?.Invoke(this, new StreamCopyCompleteEventArgs(state, isCancelled ? null : error));
    }

    private async Task Copy(Stream source, Stream destination)
    {
        // A file opened to append starts at its end, so a resumed copy counts the old bytes too.
        Interlocked.Exchange(ref position, destination.Position);
        byte[] buffer = new byte[DefaultBufferSize];
        int read;
        while ((read = await source.ReadAsync(buffer, stop.Token).ConfigureAwait(false)) > 0)
        {
            await destination.WriteAsync(buffer.AsMemory(0, read), stop.Token).ConfigureAwait(false);
            Interlocked.Exchange(ref position, destination.Position);
        }
    }

    private void Report()
    {
        long now = Position;
        // Exchange gives the figure reported last, so a tick without new bytes raises no event.
        if (Interlocked.Exchange(ref reported, now) != now)
        {
            ProgressChanged?.Invoke(this, new StreamCopyProgressEventArgs(now));
        }
    }
}
