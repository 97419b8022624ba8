using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Kelto.Engine;

/// <summary>The sound of a film as it is being read.</summary>
internal sealed class FilmVoice : SoundVoice
{
    private const int BlocksAhead = 64;
    private const int BlockBytes = 16_384;
    private readonly BlockingCollection<short[]> waiting = new(BlocksAhead);
    private short[] block = [];
    private int at;
    private volatile bool isClosed;

    public void Close()
    {
        isClosed = true;
        while (waiting.TryTake(out _))
        {
            // Lets the reader go on that waits for room, so that it sees the end.
        }
    }

    public void Read(Stream from)
    {
        try
        {
            byte[] bytes = new byte[BlockBytes];
            for (int count; !isClosed && (count = from.ReadAtLeast(bytes, BlockBytes, throwOnEndOfStream: false)) > 0;)
            {
                waiting.Add(MemoryMarshal.Cast<byte, short>(bytes.AsSpan(0, count & ~3)).ToArray());
            }
        }
        catch (Exception end) when (end is IOException or ObjectDisposedException)
        {
            isClosed = true;
        }
    }

    /// <summary>Late sound leaves a gap and goes on.</summary>
    public override bool AddTo(Span<float> mixed)
    {
        float loud = Volume / short.MaxValue;
        for (int i = 0; i < mixed.Length; i++)
        {
            if (at >= block.Length)
            {
                at = 0;
                if (!waiting.TryTake(out short[]? next))
                {
                    block = [];
                    return !isClosed;
                }

                block = next;
            }

            mixed[i] += block[at++] * loud;
        }

        return !isClosed;
    }
}
