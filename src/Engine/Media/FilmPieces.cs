using System.Net.Http.Headers;

namespace Kelto.Engine;

/// <summary>
/// Fetches a film from the web piece by piece: first what its readers wait for, then what they will want soon. What has come
/// is kept in a file as long as the film is open, so that it needn't come again.
/// </summary>
internal sealed class FilmPieces : IDisposable
{
    private const int PieceSize = 256 * 1024;

    /// <summary>So much is fetched before it is wanted: a minute of most films.</summary>
    private const int MostAhead = 64;

    private const int SecondsUntilNextTry = 2;

    private readonly WebDoor door;
    private readonly string address;
    private readonly FileStream file;
    private readonly bool[] isThere;
    private readonly Dictionary<object, int> wanted = [];
    private readonly CancellationTokenSource closed = new();
    private TaskCompletionSource change = new();

    private FilmPieces(WebDoor door, string address, string folder, long length)
    {
        (this.door, this.address, Length) = (door, address, length);
        isThere = new bool[(length + PieceSize - 1) / PieceSize];
        Directory.CreateDirectory(folder);
        file = new FileStream(
            Path.Combine(folder, $"{Guid.NewGuid():N}.film"), FileMode.CreateNew, FileAccess.ReadWrite, FileShare.Read, 1, FileOptions.DeleteOnClose);
    }

    public long Length { get; }

    /// <summary>What has come, as shares of the whole film.</summary>
    public IEnumerable<(double From, double To)> Fetched
    {
        get
        {
            for (int i = 0; i < isThere.Length; i++)
            {
                int first = i;
                while (i < isThere.Length && isThere[i])
                {
                    i++;
                }

                if (i > first)
                {
                    yield return ((double)first / isThere.Length, (double)i / isThere.Length);
                }
            }
        }
    }

    /// <summary>None for a server that doesn't give out single pieces.</summary>
    public static async Task<FilmPieces?> Open(WebDoor door, string address, string folder)
    {
        using WebRequest first = await Ask(door, address, 0, CancellationToken.None).ConfigureAwait(false);
        if (first.Failure is not null)
        {
            throw new IOException($"The film's server doesn't answer: {first.Failure}");
        }

        if (first.Status != 206 || !ContentRangeHeaderValue.TryParse(first.AnswerHeaders.GetValueOrDefault("Content-Range"), out var range)
            || range.Length is not > 0)
        {
            return null;
        }

        var pieces = new FilmPieces(door, address, folder, range.Length.Value);
        pieces.Take(0, first.Bytes);
        Guard.Follow(pieces, Task.Run(pieces.Fetch));
        return pieces;
    }

    /// <summary>Waits for the bytes at a place.</summary>
    /// <param name="reader">Each has a place of its own, until it leaves.</param>
    public async Task<int> Read(object reader, long at, Memory<byte> into)
    {
        int piece = (int)(at / PieceSize);
        while (true)
        {
            Task next;
            lock (wanted)
            {
                if (wanted.GetValueOrDefault(reader, -1) != piece)
                {
                    wanted[reader] = piece;
                    Tell();
                }

                next = change.Task;
            }

            if (Volatile.Read(ref isThere[piece]))
            {
                break;
            }

            await next.WaitAsync(closed.Token).ConfigureAwait(false);
        }

        int most = (int)Math.Min(into.Length, Math.Min(Length, (piece + 1L) * PieceSize) - at);
        return await RandomAccess.ReadAsync(file.SafeFileHandle, into[..most], at, closed.Token).ConfigureAwait(false);
    }

    public void Leave(object reader)
    {
        lock (wanted)
        {
            wanted.Remove(reader);
        }
    }

    public void Dispose()
    {
        closed.Cancel();
        file.Dispose();
    }

    private static async Task<WebRequest> Ask(WebDoor door, string address, long from, CancellationToken stop)
    {
        WebRequest request = WebRequest.Get(address);
        request.Headers.Add(("Range", $"bytes={from}-{from + PieceSize - 1}"));
        await using (stop.Register(request.Abort))
        {
            await door.Send(request).ConfigureAwait(false);
        }

        return request;
    }

    private async Task Fetch()
    {
        try
        {
            while (true)
            {
                Task next;
                int piece;
                lock (wanted)
                {
                    (next, piece) = (change.Task, MostUrgent());
                }

                if (piece < 0)
                {
                    await next.WaitAsync(closed.Token).ConfigureAwait(false);
                    continue;
                }

                using WebRequest answer = await Ask(door, address, (long)piece * PieceSize, closed.Token).ConfigureAwait(false);
                if (answer.Status != 206 || !Take(piece, answer.Bytes))
                {
                    await Task.Delay(TimeSpan.FromSeconds(SecondsUntilNextTry), closed.Token).ConfigureAwait(false);
                }
            }
        }
        catch (Exception end) when (closed.IsCancellationRequested && end is OperationCanceledException or ObjectDisposedException)
        {
            // The film has been closed.
        }
    }

    /// <summary>The missing piece that comes soonest after a place where somebody reads; -1 when enough is there.</summary>
    private int MostUrgent()
    {
        for (int ahead = 0; ahead < MostAhead; ahead++)
        {
            foreach (int place in wanted.Values)
            {
                if (place + ahead < isThere.Length && !isThere[place + ahead])
                {
                    return place + ahead;
                }
            }
        }

        return -1;
    }

    /// <summary>False for a piece that isn't whole.</summary>
    private bool Take(int piece, byte[] bytes)
    {
        long at = (long)piece * PieceSize;
        if (bytes.Length != Math.Min(PieceSize, Length - at))
        {
            return false;
        }

        RandomAccess.Write(file.SafeFileHandle, bytes, at);
        Volatile.Write(ref isThere[piece], true);
        lock (wanted)
        {
            Tell();
        }

        return true;
    }

    private void Tell()
    {
        TaskCompletionSource told = change;
        change = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        told.SetResult();
    }
}
