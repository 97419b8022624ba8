using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The one film of the training pages. It says when a pass has ended; whether another follows is the caller's choice.</summary>
public sealed class VideoPlayerSystem : BehaviourSingletonBase<VideoPlayerSystem>
{
    private FilmPlayer player = null!;
    private Action? refresh;
    private string url = "";

    /// <summary>The film has reached its end.</summary>
    public Action? OnFinished { get; set; }

    /// <summary>Tells the page that another film comes.</summary>
    public Action? SetMaterialDirty { get; private set; }

    /// <summary>As last set by <see cref="Mute"/>.</summary>
    public bool isMuting { get; private set; }

    /// <summary>What is open; empty once it is closed. Setting it opens a film without playing it.</summary>
    public string Url
    {
        get => url;
        set => Play(value, autoPlay: false);
    }

    /// <summary>None until the first picture has come.</summary>
    public Texture? TargetTexture => player.Picture;

    public bool IsPlaying => player.IsPlaying;

    /// <summary>The film plays, but its pictures come late.</summary>
    public bool IsWaiting => url.Length > 0 && (player.Facts is null || player.IsStalled);

    public double Time => player.Time;

    public double TotalTime => GetTimelineRange().Duration;

    public float Volume { get => player.Volume; set => player.Volume = value; }

    public bool Loop { get => player.IsLooping; set => player.IsLooping = value; }

    public void Play(string url, bool autoPlay)
    {
        this.url = url;
        player.Open(url, autoPlay);
    }

    public void Play() => player.Play();

    /// <summary>Plays the same film from its start, without a gap.</summary>
    public void PlayAgain()
    {
        player.Seek(0);
        player.Play();
    }

    public void Pause()
    {
        if (player.IsPlaying)
        {
            player.Pause();
        }
    }

    /// <summary>For a tap on the picture, which also brings the sound back.</summary>
    public void PlayOrPause()
    {
        if (isMuting)
        {
            Mute(false);
        }

        if (player.IsPlaying)
        {
            player.Pause();
        }
        else
        {
            player.Play();
        }
    }

    public void Mute(bool active) => player.IsMuted = isMuting = active;

    public void Close()
    {
        url = "";
        player.Close();
    }

    public (double Start, double Duration) GetTimelineRange() => (player.SeekableRange.Start, player.Duration);

    /// <summary>Runs a callback when the film's state changes; a later one takes its place.</summary>
    public void AddListener(Action? callback) => refresh = callback;

    public void AddMaterialDirty(Action? callback) => SetMaterialDirty = callback;

    protected override void Created()
    {
        base.Created();
        player = Object.Add<FilmPlayer>();
        player.IsRepeated = true;
        player.FirstFrame += () => refresh?.Invoke();
        player.Closing += () => refresh?.Invoke();
        player.SizeChanged += _ => refresh?.Invoke();
        player.Finished += () => OnFinished?.Invoke();
    }
}
