using System.Numerics;

namespace Kelto.Engine;

/// <summary>
/// Plays a film into a texture that surfaces and pages can show. Its time follows the world's clock and waits
/// when pictures come late.
/// </summary>
public sealed class FilmPlayer : Component
{
    private const int MostHeight = 1080;
    private const int MostReady = 4;

    /// <summary>The decoder of a larger film takes a hundred megabytes and more, too much for one that may never play.</summary>
    private const int MostReadyPixels = 1920 * 1200;

    /// <summary>Seconds before the end at which the next pass is begun to be read.</summary>
    private const double ReadAhead = 1.2;

    /// <summary>The films that stand still and could go on at once.</summary>
    private sealed class Ready
    {
        public HashSet<FilmPlayer> Films { get; } = [];
    }

    [NotCopied]
    private FilmReader? reader;

    [NotCopied]
    private FilmReader? nextPass;

    [NotCopied]
    private FilmRelay? relay;

    [NotCopied]
    private Texture? texture;

    private string address = "";
    private int opening;
    private double readFrom;
    private int takenPictures;
    private bool playsWhenReady;
    private bool hasFinished;
    private float volume = 1;
    private bool isMuted;

    /// <summary>The film can be played.</summary>
    public event Action? Prepared;

    public event Action? FirstFrame;

    /// <summary>Each new picture, with its number.</summary>
    public event Action<int>? NewFrame;

    /// <summary>Once at the end of the film, not after a pause or a jump.</summary>
    public event Action? Finished;

    public event Action? Closing;

    public event Action<Vector2>? SizeChanged;

    /// <summary>One clear text; the player is closed then.</summary>
    public event Action<string>? Failed;

    /// <summary>Whether what was opened last can't be played.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>What was opened last; empty when nothing was.</summary>
    public string Path { get; private set; } = "";

    /// <summary>None until the film is prepared.</summary>
    public FilmFacts? Facts { get; private set; }

    /// <summary>None until the first picture.</summary>
    public Texture? Picture => texture;

    /// <summary>Pictures come as large as fits into so many pixels, so that nobody scales them again. None keeps the film's size.</summary>
    public Vector2? Frame { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Plays, but the next picture has not come yet.</summary>
    public bool IsStalled { get; private set; }

    public bool IsLooping { get; set; }

    /// <summary>The film will be started again at its end: its first pictures are read before, so that it goes on at once.</summary>
    public bool IsRepeated { get; set; }

    public double Time { get; private set; }

    public double Duration => Facts?.Duration ?? 0;

    public int FrameNumber { get; private set; } = -1;

    /// <summary>A film from the web is fetched a minute ahead of what plays, and what has come is kept while it is open.</summary>
    public bool FetchesAhead { get; set; }

    /// <summary>The seconds that are there already; none is known of a film that isn't fetched ahead.</summary>
    public IEnumerable<(double From, double To)> Fetched =>
        relay?.Fetched.Select(part => (part.From * Duration, part.To * Duration)) ?? [];

    /// <summary>The seconds that can be jumped to.</summary>
    public (double Start, double End) SeekableRange => (0, Duration);

    public float Volume
    {
        get => volume;
        set
        {
            volume = Math.Clamp(value, 0, 1);
            FollowVolume();
        }
    }

    public bool IsMuted
    {
        get => isMuted;
        set
        {
            isMuted = value;
            FollowVolume();
        }
    }

    /// <summary>Opens an address, a whole path, or a path in the installed package.</summary>
    public async void Open(string path, bool play)
    {
        Close();
        Path = path;
        playsWhenReady = play;
        int number = ++opening;
        try
        {
            bool isAddress = path.StartsWith("http", StringComparison.OrdinalIgnoreCase);
            if (isAddress && FetchesAhead && await FilmRelay.Open(World.Single<WebDoor>(), path, World.Folders.Temporary) is { } found)
            {
                if (number != opening || IsGone)
                {
                    found.Dispose();
                    return;
                }

                relay = found;
            }

            string real = relay?.Address ?? (isAddress ? await World.Single<WebDoor>().OpenAddress(path) : World.Folders.InPackage(path));
            FilmFacts facts = await FilmFacts.Read(real);
            if (number == opening && !IsGone)
            {
                address = real;
                Begin(facts);
            }
        }
        catch (Exception problem) when (problem is InvalidOperationException or InvalidDataException or IOException or HttpRequestException or System.Text.Json.JsonException)
        {
            if (number == opening)
            {
                Log.Error(problem.Message);
                HasFailed = true;
                Failed?.Invoke(problem.Message);
            }
        }
    }

    public void Play()
    {
        if (Facts is null)
        {
            playsWhenReady = Path.Length > 0;
            return;
        }

        if (hasFinished)
        {
            Seek(0);
        }

        IsPlaying = true;
        World.Single<Ready>().Films.Remove(this);
        if (reader is { IsPicture: true })
        {
            Restart(Facts);
        }

        reader?.Go();
        FollowSound();
    }

    public void Pause()
    {
        IsPlaying = playsWhenReady = false;
        FollowSound();
    }

    /// <summary>Shows the picture of another second; playing goes on from there. A film that is still opening begins there.</summary>
    public void Seek(double seconds)
    {
        Time = Math.Max(0, seconds);
        if (Facts is { } facts)
        {
            Time = Math.Min(Time, facts.Duration);
            hasFinished = false;
            Restart(facts);
        }
    }

    public void SeekToFrame(int frame) => Seek(frame / (Facts?.FrameRate ?? 1));

    public void Close()
    {
        opening++;
        if (Facts is not null)
        {
            Closing?.Invoke();
        }

        StopReading();
        ForgetNextPass();
        relay?.Dispose();
        relay = null;
        (Facts, HasFailed, IsPlaying, IsStalled, hasFinished, Time, FrameNumber) = (null, false, false, false, false, 0, -1);
    }

    protected internal override void SwitchedOff() => Pause();

    protected internal override void Destroyed()
    {
        Close();
        texture?.Dispose();
    }

    protected internal override void FrameTick()
    {
        if (Facts is not { } facts || reader is null)
        {
            return;
        }

        double wanted = IsPlaying ? Time + World.Clock.FrameTime : Time;
        int wantedPictures = (int)((wanted - readFrom) * facts.FrameRate) + 1;
        while (takenPictures < wantedPictures && reader.TryTake(out byte[]? picture))
        {
            takenPictures++;
            Show(picture!, facts);
        }

        IsStalled = takenPictures < wantedPictures && !reader.IsAtEnd;
        if (!IsStalled)
        {
            Time = Math.Min(wanted, facts.Duration);
        }

        if (IsPlaying && nextPass is null && (IsLooping || IsRepeated) && Time > facts.Duration - ReadAhead)
        {
            nextPass = Read(facts, 0, isPicture: false);
            nextPass.Go();
        }

        if (IsPlaying && reader.IsAtEnd && takenPictures <= wantedPictures)
        {
            ReachEnd();
        }
    }

    private void Begin(FilmFacts facts)
    {
        bool hasNewSize = texture is null || (texture.Width, texture.Height) != SizeOf(facts);
        Facts = facts;
        Restart(facts);
        Prepared?.Invoke();
        if (hasNewSize)
        {
            SizeChanged?.Invoke(new Vector2(facts.Width, facts.Height));
        }

        if (playsWhenReady)
        {
            Play();
        }
    }

    private (int Width, int Height) SizeOf(FilmFacts facts)
    {
        (float width, float height) = (Math.Max(1, facts.Width), Math.Max(1, facts.Height));
        float scale = Frame is { X: >= 1, Y: >= 1 } frame
            ? MathF.Min(frame.X / width, frame.Y / height)
            : MathF.Min(1, MostHeight / height);
        return (Math.Max(1, (int)MathF.Round(width * scale)), Math.Max(1, (int)MathF.Round(height * scale)));
    }

    private void Restart(FilmFacts facts)
    {
        StopReading();
        (readFrom, takenPictures) = (Time, 0);
        reader = Time == 0 && nextPass is { } ready ? ready : Read(facts, Time, !IsPlaying && !playsWhenReady && !IsReady(facts));
        if (reader == nextPass)
        {
            nextPass = null;
        }

        if (IsPlaying)
        {
            reader.Go();
        }

        FollowVolume();
        FollowSound();
    }

    /// <summary>A few films wait for their start with a decoder; the others only show a picture.</summary>
    private bool IsReady(FilmFacts facts)
    {
        HashSet<FilmPlayer> films = World.Single<Ready>().Films;
        return facts.Width * facts.Height <= MostReadyPixels && films.Count < MostReady && films.Add(this);
    }

    private FilmReader Read(FilmFacts facts, double from, bool isPicture)
    {
        (int width, int height) = SizeOf(facts);
        return new FilmReader(address, facts, width, height, from, isPicture);
    }

    private void ForgetNextPass()
    {
        nextPass?.Dispose();
        nextPass = null;
    }

    private void StopReading()
    {
        World.Single<Ready>().Films.Remove(this);
        if (reader?.Sound is { } sound)
        {
            World.Single<SoundMixer>().Remove(sound);
        }

        reader?.Dispose();
        reader = null;
    }

    private void Show(byte[] picture, FilmFacts facts)
    {
        World.Frame.MustDraw = true; // smooth also while nobody touches the program
        bool isFirst = FrameNumber < 0;
        if (texture is null || texture.Width != reader!.Width || texture.Height != reader.Height)
        {
            texture?.Dispose();
            texture = new Texture(reader!.Width, reader.Height, picture) { Name = Path };
            isFirst = true;
        }
        else
        {
            byte[] old = texture.Pixels!;
            texture.SetPixels(picture);
            reader!.GiveBack(old);
        }

        FrameNumber = (int)Math.Round(readFrom * facts.FrameRate) + takenPictures - 1;
        if (isFirst)
        {
            FirstFrame?.Invoke();
        }

        NewFrame?.Invoke(FrameNumber);
    }

    private void ReachEnd()
    {
        if (IsLooping)
        {
            Seek(0);
            return;
        }

        (hasFinished, IsPlaying) = (true, false);
        FollowSound();
        Finished?.Invoke();
    }

    private void FollowSound()
    {
        if (reader?.Sound is { } sound)
        {
            if (IsPlaying)
            {
                World.Single<SoundMixer>().Add(sound);
            }
            else
            {
                World.Single<SoundMixer>().Remove(sound);
            }
        }
    }

    private void FollowVolume()
    {
        if (reader?.Sound is { } sound)
        {
            sound.Volume = isMuted ? 0 : volume;
        }
    }
}
