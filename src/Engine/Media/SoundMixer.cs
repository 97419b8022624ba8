namespace Kelto.Engine;

/// <summary>Adds up what sounds at the moment. The window's sound device asks for it on a thread of its own.</summary>
internal sealed class SoundMixer
{
    private readonly List<SoundVoice> voices = [];
    private readonly Lock voicesLock = new();

    /// <summary>True once anything has sounded; the device is opened no sooner.</summary>
    public bool IsNeeded { get; private set; }

    /// <summary>Nothing sounds at the moment.</summary>
    public bool IsSilent
    {
        get
        {
            lock (voicesLock)
            {
                return voices.Count == 0;
            }
        }
    }

    /// <summary>A device plays what is mixed.</summary>
    public bool IsHeard { get; set; }

    public void Add(SoundVoice voice)
    {
        lock (voicesLock)
        {
            IsNeeded = true;
            if (!voices.Contains(voice))
            {
                voices.Add(voice);
            }
        }
    }

    public void Remove(SoundVoice voice)
    {
        lock (voicesLock)
        {
            voices.Remove(voice);
        }
    }

    /// <summary>Fills the block with pairs of samples.</summary>
    public void Mix(Span<float> block)
    {
        block.Clear();
        lock (voicesLock)
        {
            for (int i = voices.Count - 1; i >= 0; i--)
            {
                if (!voices[i].AddTo(block))
                {
                    voices.RemoveAt(i);
                }
            }
        }
    }
}

/// <summary>One sound among those that are mixed.</summary>
internal abstract class SoundVoice
{
    /// <summary>From 0 to 1.</summary>
    public volatile float Volume = 1;

    /// <summary>Adds the next samples; false when there is nothing left.</summary>
    public abstract bool AddTo(Span<float> block);
}

/// <summary>Plays a clip from some place on.</summary>
internal sealed class ClipVoice(SoundClip clip) : SoundVoice
{
    private int at;

    public bool IsLooping { get; set; }

    public float Time
    {
        get => at / (2f * SoundClip.Rate);
        set => at = Math.Clamp((int)(value * SoundClip.Rate) * 2, 0, clip.Samples.Length);
    }

    public override bool AddTo(Span<float> block)
    {
        short[] samples = clip.Samples;
        float loud = Volume / short.MaxValue;
        int next = at;
        for (int i = 0; i < block.Length; i++)
        {
            if (next >= samples.Length)
            {
                if (!IsLooping || samples.Length == 0)
                {
                    break;
                }

                next = 0;
            }

            block[i] += samples[next++] * loud;
        }

        at = next;
        return IsLooping || next < samples.Length;
    }
}
