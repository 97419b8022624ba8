using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// All that is heard in a training: the cues of the session's timeline, and beside them reminders, counts and music.
/// It lies on an object of the template "TrainController".
/// </summary>
[InTemplates]
public sealed class AudioPlayer : Component
{
    /// <summary>Between a cue outside the timeline and what follows it.</summary>
    public const float CuePause = 0.1f;

    [NotCopied]
    private CueSequence? pad;

    private CueShelf shelf = new();

    public static AudioPlayer? Instance => World.Current.Objects.Find(nameof(AudioPlayer))?.Get<AudioPlayer>();

    public SoundSource? CueAudio { get; set; }

    public SoundSource? RemindAudio { get; set; }

    public SoundSource? CountAudio { get; set; }

    public SoundSource? BgAudio { get; set; }

    /// <summary>The cues of a session with what they start.</summary>
    public CueSequence Pad => pad ??= new CueSequence(CueAudio is { } voice ? new SourceVoice(voice) : null);

    /// <summary>What is said before an action of so many passes.</summary>
    public CueList CountClips { get; } = new("times", 100);

    /// <summary>What is said before an action of so many seconds.</summary>
    public CueList TimeClips { get; } = new("seconds", 100);

    public CueList CountNumClips { get; } = new("number", 99);

    public SoundClip? StartClip => shelf["start"];

    public SoundClip? FirstClip => shelf["first"];

    public SoundClip? RestClip => shelf["rest"];

    public SoundClip? RestEndClip => shelf["restend"];

    public SoundClip? DoneClip => shelf["done"];

    public SoundClip? LastClip => shelf["last"];

    public SoundClip? NextClip => shelf["next"];

    public SoundClip? PauseClip => shelf["pause"];

    public SoundClip? PlayClip => shelf["play"];

    public SoundClip? Didi => shelf["tick"];

    public SoundClip? CountDownAudio => shelf["countdown"];

    /// <summary>A numbered cue, if the session's preparation has read it.</summary>
    public SoundClip? Clip(CueList list, int number) => number >= 1 && number <= list.Count ? shelf[list.Name(number)] : null;

    /// <summary>Reads what a session needs: the cues that all have in common, and some numbered ones.</summary>
    public async Task Prepare(IEnumerable<string> numbered)
    {
        string[] common = ["start", "first", "rest", "restend", "done", "last", "next", "pause", "play", "tick", "countdown", "music"];
        await shelf.Prepare(common.Concat(numbered));
        if (BgAudio.Alive() is { } music)
        {
            music.Clip = shelf["music"];
        }
    }

    /// <summary>Lets the sounds of the last session go.</summary>
    public void Release()
    {
        Pad.Clear();
        shelf = new CueShelf();
    }

    public void Play(double time)
    {
        Pad.Stop();
        Pad.Time = time;
        Pad.Play();
    }

    public double Pause()
    {
        Pad.Pause();
        return Pad.Time;
    }

    public void RemindAudioPlay(SoundClip? clip) => Start(RemindAudio, clip);

    public void RemindAudioStop() => RemindAudio.Alive()?.Stop();

    public void CountAudioPlay(SoundClip? clip) => Start(CountAudio, clip);

    public void CountAudioStop() => CountAudio.Alive()?.Stop();

    public void BgPlay() => BgAudio.Alive()?.Play();

    public void BgPause() => BgAudio.Alive()?.Pause();

    public void BgStop() => BgAudio.Alive()?.Stop();

    /// <summary>Only the music; what is spoken stays.</summary>
    public void MuteAudioSource(bool isMuted)
    {
        if (BgAudio.Alive() is { } music)
        {
            music.IsMuted = isMuted;
        }
    }

    protected override void Destroyed() => pad?.Dispose();

    private static void Start(SoundSource? voice, SoundClip? clip)
    {
        if (clip is not null && voice.Alive() is { } source)
        {
            source.Clip = clip;
            source.Play();
        }
    }
}
