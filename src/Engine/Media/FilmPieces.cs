using System.Net.Http.Headers;

namespace Kelto.Engine;

/// <summary>
/// Fetches a film from the web piece by piece: first what its readers wait for, then what they will want soon. What has come
/// is kept in a file as long as the film is open, so that it needn't come again. The file takes its whole room at the
/// beginning, so the disk can't fill up later; in a longer film the piece farthest from all readers makes way.
/// </summary>
internal sealed class FilmPieces : IDisposable
{
    private const int PieceSize = 256 * 1024;

    /// <summary>So much is fetched before it is wanted: a minute of most films.</summary>
    private const int MostAhead = 64;

    /// <summary>So much is kept at a time: 256 MB.</summary>
    private const int MostKept = 1024;

    /// <summary>A terabyte.</summary>
    private const long LongestFilm = 1L << 40;

    private const int SecondsUntilNextTry = 2;
    private const int NothingThere = 416;

    private readonly WebDoor door;
    private readonly string address;
    private readonly FileStream file;
    private readonly int[] slots; // where in the file each piece lies, -1 for one that isn't there
    private readonly int[] kept; // the piece in each slot
    private readonly Dictionary<object, int> wanted = [];
    private readonly CancellationTokenSource closed = new();
    private TaskCompletionSource change = new();
    private int used;
    private int end; // no piece from here on: the film is shorter than its server has said

    private FilmPieces(WebDoor door, string address, string folder, long length, int mostKept)
    {
        (this.door, this.address, Length) = (door, address, length);
        end = (int)((length + PieceSize - 1) / PieceSize);
        slots = new int[end];
        Array.Fill(slots, -1);
        kept = new int[Math.Min(slots.Length, mostKept)];
        long room = Math.Min(length, (long)kept.Length * PieceSize);
        SafeFile.MakeSureOfRoom(folder, room);
        file = new FileStream(Path.Combine(folder, $"{Guid.NewGuid():N}.film"), new FileStreamOptions
        {
            Mode = FileMode.CreateNew,
            Access = FileAccess.ReadWrite,
            BufferSize = 0,
            Options = FileOptions.DeleteOnClose,
            PreallocationSize = room,
        });
    }

    public long Length { get; }

    /// <summary>What has come, as shares of the whole film.</summary>
    public IEnumerable<(double From, double To)> Fetched
    {
        get
        {
            for (int i = 0; i < slots.Length; i++)
            {
                int first = i;
                while (i < slots.Length && slots[i] >= 0)
                {
                    i++;
                }

                if (i > first)
                {
                    yield return ((double)first / slots.Length, (double)i / slots.Length);
                }
            }
        }
    }

    /// <summary>None for a server that doesn't give out single pieces as they are asked for, and on a full disk.</summary>
    public static async Task<FilmPieces?> Open(WebDoor door, string address, string folder, int mostKept = MostKept)
    {
        using WebRequest first = await Ask(door, address, 0, CancellationToken.None).ConfigureAwait(false);
        if (first.Failure is not null)
        {
            throw new IOException($"The film's server doesn't answer: {first.Failure}");
        }

        if (first.Status != 206 || RangeOf(first) is not { Length: > 0 and long length })
        {
            return null;
        }

        if (length > LongestFilm)
        {
            throw new InvalidDataException($"No film is {length} bytes long."); // decoders would look for its end for ever
        }

        if (first.Bytes.Length != Math.Min(PieceSize, length))
        {
            return null;
        }

        FilmPieces pieces;
        try
        {
            pieces = new FilmPieces(door, address, folder, length, mostKept);
        }
        catch (IOException problem)
        {
            Log.Warning($"The film is played without being kept: {problem.Message}");
            return null;
        }

        pieces.Take(0, first.Bytes);
        Guard.Follow(pieces, Task.Run(pieces.Fetch));
        return pieces;
    }

    /// <summary>Waits for the bytes at a place.</summary>
    /// <param name="reader">Each has a place of its own, until it leaves.</param>
    public async Task<int> Read(object reader, long at, Memory<byte> into)
    {
        int piece = (int)(at / PieceSize);
        int slot;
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

                (next, slot) = (change.Task, slots[piece]);
                if (slot < 0 && piece >= end)
                {
                    throw new IOException("The film has ended.");
                }
            }

            if (slot >= 0)
            {
                break; // and stays, as long as its reader wants it
            }

            await next.WaitAsync(closed.Token).ConfigureAwait(false);
        }

        int most = (int)Math.Min(into.Length, Math.Min(Length, (piece + 1L) * PieceSize) - at);
        long place = ((long)slot * PieceSize) + (at % PieceSize);
        return await RandomAccess.ReadAsync(file.SafeFileHandle, into[..most], place, closed.Token).ConfigureAwait(false);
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
        request.TakesPartOnly = true;
        request.Headers.Add(("Range", $"bytes={from}-{from + PieceSize - 1}"));
        await using (stop.Register(request.Abort))
        {
            await door.Send(request).ConfigureAwait(false);
        }

        return request;
    }

    private static ContentRangeHeaderValue? RangeOf(WebRequest answer) =>
        ContentRangeHeaderValue.TryParse(answer.AnswerHeaders.GetValueOrDefault("Content-Range"), out var range) ? range : null;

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
                if (answer.Status == NothingThere || RangeOf(answer)?.To < Math.Min(Length, (piece + 1L) * PieceSize) - 1)
                {
                    EndBefore(piece);
                }
                else if (answer.Status != 206 || !Take(piece, answer.Bytes))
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
                if (place + ahead < end && slots[place + ahead] < 0)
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
        if (bytes.Length != Math.Min(PieceSize, Length - ((long)piece * PieceSize)))
        {
            return false;
        }

        int slot = used < kept.Length ? used++ : FreeSlot();
        RandomAccess.Write(file.SafeFileHandle, bytes, (long)slot * PieceSize);
        lock (wanted)
        {
            (slots[piece], kept[slot]) = (slot, piece);
            Tell();
        }

        return true;
    }

    private void EndBefore(int piece)
    {
        Log.Warning($"{address} is shorter than its server has said.");
        lock (wanted)
        {
            end = piece;
            Tell();
        }
    }

    private int FreeSlot()
    {
        lock (wanted)
        {
            int farthest = kept.MaxBy(piece => wanted.Values.Select(place => Math.Abs(place - piece)).DefaultIfEmpty(piece).Min());
            int slot = slots[farthest];
            slots[farthest] = -1;
            return slot;
        }
    }

    private void Tell()
    {
        TaskCompletionSource told = change;
        change = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        told.SetResult();
    }
}
