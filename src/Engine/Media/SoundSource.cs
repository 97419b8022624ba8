/*
 * Keeps a position in a clip, which FrameTick moves on by the clock's frame time, and lets a
 * ClipVoice in the world's mixer make it heard. Play makes a voice at that position; Pause takes
 * it out and drops it, so a voice exists only between the two. Volume, IsMuted and Time are kept
 * here and also written to the voice while there is one.
 */
namespace Kelto.Engine;

/// <summary>
/// Plays a clip. Its time follows the world's clock, so it tells the same with and without a sound device;
/// what is heard follows it.
/// </summary>
[InTemplates]
public sealed class SoundSource : Component
{
    private const float MostDrift = 0.15f;

    [NotCopied]
    private ClipVoice? voice;

    private SoundClip? clip;
    private float volume = 1;
    private bool isMuted;
    private float time;

    public SoundClip? Clip
    {
        get => clip;
        set
        {
            // The voice holds the old clip, and the old time may lie beyond the new clip's end, so
            // both go before the swap.
            Stop();
            clip = value;
        }
    }

    public bool IsLooping { get; set; }

    public bool IsPlaying { get; private set; }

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

    /// <summary>Seconds from the start of the clip.</summary>
    public float Time
    {
        get => time;
        set
        {
            // Without a clip the upper limit is 0, so the time stays at the start.
            time = Math.Clamp(value, 0, clip?.Length ?? 0);
            if (voice is not null)
            {
                voice.Time = time;
            }
        }
    }

    private SoundMixer Mixer => World.Single<SoundMixer>();

    /// <summary>Plays from where it was paused, else from the start.</summary>
    public void Play()
    {
        if (clip is not null && !IsPlaying)
        {
            IsPlaying = true;
            voice = new ClipVoice(clip) { Time = time, IsLooping = IsLooping };
            FollowVolume();
            Mixer.Add(voice);
        }
    }

    public void Pause()
    {
        IsPlaying = false;
        if (voice is not null)
        {
            Mixer.Remove(voice);
            voice = null;
        }
    }

    public void Stop()
    {
        Pause();
        time = 0;
    }

    /// <summary>Lets another clip sound once, beside the own one.</summary>
    public void PlayOnce(SoundClip other) => Mixer.Add(new ClipVoice(other) { Volume = isMuted ? 0 : volume });

    protected internal override void SwitchedOff() => Pause();

    protected internal override void FrameTick()
    {
        if (!IsPlaying || clip is null)
        {
            return;
        }

        time += World.Clock.FrameTime;
        if (time >= clip.Length)
        {
            if (!IsLooping)
            {
                Stop();
                return;
            }

            // The remainder keeps what the frame ran past the end: at a length of 2, a time of
            // 2.03 becomes 0.03. The lower limit avoids a remainder by zero, which would make the
            // time NaN.
            time %= MathF.Max(clip.Length, 0.001f);
        }

        // Small drift is left alone, as each correction is a jump in the sound. Drift of nearly
        // the whole length only means that one of the two has already looped: in a clip of 10
        // seconds, 0.05 against 9.98 differs by 9.93, more than 9.85, and needs no jump.
        if (voice is not null && Mixer.IsHeard && MathF.Abs(voice.Time - time) is var drift && drift > MostDrift && drift < clip.Length - MostDrift)
        {
            voice.Time = time;
        }
    }

    private void FollowVolume()
    {
        if (voice is not null)
        {
            voice.Volume = isMuted ? 0 : volume;
        }
    }
}
