/*
 * Stands between the server's answer and StreamCopyWorker in a download, forward only, and gives
 * each asynchronous read its own time limit.
 */
namespace Kelto.Module;

/// <summary>Reads another stream and gives up when nothing comes for a while.</summary>
internal sealed class PatientStream(Stream source, TimeSpan patience) : Stream
{
    public override bool CanRead => true;

    public override bool CanSeek => false;

    public override bool CanWrite => false;

    public override long Length => throw new NotSupportedException();

    public override long Position
    {
        get => throw new NotSupportedException();
        set => throw new NotSupportedException();
    }

    public override async ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellationToken = default)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken);
        // The limit starts anew with each read, so a slow transfer lives on: at 5 seconds, a byte
        // every 4 seconds is enough.
        limit.CancelAfter(patience);
        try
        {
            return await source.ReadAsync(buffer, limit.Token).ConfigureAwait(false);
        }
        catch (OperationCanceledException) when (!cancellationToken.IsCancellationRequested)
        {
            // Only the elapsed limit becomes an IOException, which counts as a failure to try
            // again; the caller's own cancellation passes unchanged.
            throw new IOException("The server has stopped sending.");
        }
    }

    public override int Read(byte[] buffer, int offset, int count) => source.Read(buffer, offset, count);

    public override void Flush()
    {
    }

    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();

    public override void SetLength(long value) => throw new NotSupportedException();

    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();

    protected override void Dispose(bool disposing)
    {
        // Owns the source: closing this stream closes the server's answer as well.
        source.Dispose();
        base.Dispose(disposing);
    }
}
