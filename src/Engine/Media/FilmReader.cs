using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;

namespace Kelto.Engine;

/// <summary>Reads the pictures and the sound of a film from some second on, a little ahead of the player.</summary>
internal sealed class FilmReader : IDisposable
{
    private const int PicturesAhead = 8;

    /// <summary>Each thread of a decoder keeps pictures in the film's own size. These are quick enough for the largest films.</summary>
    private const string Threads = "4";

    /// <summary>A decoder of a large film takes hundreds of megabytes.</summary>
    private static readonly SemaphoreSlim few = new(2);
    private readonly List<Process> decoders = [];
    private readonly BlockingCollection<byte[]> waiting = new(PicturesAhead);
    private readonly ConcurrentBag<byte[]> used = [];
    private readonly ManualResetEventSlim isWanted = new();
    private readonly int pictureSize;
    private volatile bool isClosed;
    private volatile bool isRead;

    /// <param name="isPicture">Only one picture is wanted, which takes its turn.</param>
    public FilmReader(string address, FilmFacts facts, int width, int height, double from, bool isPicture)
    {
        string second = from.ToString(CultureInfo.InvariantCulture);
        (Width, Height, IsPicture) = (width, height, isPicture);
        pictureSize = width * height * 4;
        if (isPicture)
        {
            Begin(
                "film picture", ReadPictures, "-nostdin", "-v", "error", "-threads", "1", "-rw_timeout", $"{OutsideProgram.MostSilentSeconds}000000", "-ss", second, "-i", address, "-an", "-vf", $"scale={width}:{height}", "-frames:v", "1", "-pix_fmt", "rgba", "-f", "rawvideo", "-");
            return;
        }

        Begin(
            "film pictures", ReadPictures, "-nostdin", "-v", "error", "-threads", Threads, "-ss", second, "-i", address, "-an", "-vf", $"scale={width}:{height}", "-pix_fmt", "rgba", "-f", "rawvideo", "-");
        if (facts.HasSound)
        {
            Sound = new FilmVoice();
            Begin(
                "film sound", Sound.Read, "-nostdin", "-v", "error", "-ss", second, "-i", address, "-vn", "-ac", "2", "-ar", $"{SoundClip.Rate}", "-f", "s16le", "-");
        }
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Nothing follows the first picture.</summary>
    public bool IsPicture { get; }

    public FilmVoice? Sound { get; }

    /// <summary>All pictures have been taken.</summary>
    public bool IsAtEnd => isRead && waiting.Count == 0;

    /// <summary>Reads on, ahead of the player. Until then it waits with the first picture: a lesson may hold dozens of films.</summary>
    public void Go() => isWanted.Set();

    /// <summary>The next picture; false while it is not there yet.</summary>
    public bool TryTake(out byte[]? picture) => waiting.TryTake(out picture);

    /// <summary>Gives the memory of a picture back that is shown no more.</summary>
    public void GiveBack(byte[] picture) => used.Add(picture);

    public void Dispose()
    {
        Sound?.Close();
        lock (decoders)
        {
            isClosed = true;
            isWanted.Set();
            decoders.ForEach(OutsideProgram.End);
        }

        while (waiting.TryTake(out _))
        {
            // Lets a reader go on that waits for room, so that it sees the end.
        }
    }

    /// <summary>To start a decoder takes longer than a frame has time.</summary>
    private void Begin(string name, Action<Stream> read, params string[] arguments) =>
        new Thread(() => Guard.Run(name, () =>
        {
            using Turn? turn = IsPicture ? new Turn() : null;
            if (isClosed)
            {
                return;
            }

            Process decoder = OutsideProgram.Start("ffmpeg", "ffmpeg", arguments);
            Stream output = decoder.StandardOutput.BaseStream;
            decoder.ErrorDataReceived += static (_, _) => { };
            decoder.BeginErrorReadLine();
            lock (decoders)
            {
                if (isClosed)
                {
                    OutsideProgram.End(decoder);
                    return;
                }

                decoders.Add(decoder);
            }

            read(output);
        })) { IsBackground = true, Name = name }.Start();

    private sealed class Turn : IDisposable
    {
        public Turn() => few.Wait();

        public void Dispose() => few.Release();
    }

    private void ReadPictures(Stream from)
    {
        try
        {
            while (!isClosed)
            {
                byte[] picture = used.TryTake(out byte[]? old) ? old : new byte[pictureSize];
                from.ReadExactly(picture);
                waiting.Add(picture);
                if (!IsPicture)
                {
                    isWanted.Wait();
                }
            }
        }
        catch (Exception end) when (end is IOException or ObjectDisposedException or InvalidOperationException)
        {
            isRead = true;
        }
    }
}
