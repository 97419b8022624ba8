namespace Kelto.Engine;

/// <summary>What makes a cue heard. A test gives one that only takes notes.</summary>
public interface ICueVoice
{
    /// <summary>Starts a sound some seconds after its beginning.</summary>
    void Play(object sound, double from);

    void Silence();
}

/// <summary>
/// Sounds, silences and signals one after the other, put together while the program runs. A jump forward while it
/// plays fires every signal on the way, in their order; a jump back fires none.
/// </summary>
public sealed class CueSequence : IDisposable
{
    private readonly World world = World.Current;
    private readonly Func<double> clock;
    private readonly ICueVoice? voice;
    private readonly List<(double At, Action Fire)> signals = [];
    private readonly List<Cue> cues = [];
    private double last;
    private double time;
    private int next;
    private Cue? heard;

    /// <param name="voice">None for a sequence that only sends signals.</param>
    /// <param name="clock">Seconds; by default those of the game.</param>
    public CueSequence(ICueVoice? voice = null, Func<double>? clock = null)
    {
        this.voice = voice;
        this.clock = clock ?? (() => world.Clock.GameTime);
        world.Frame.MotionDue += Step;
    }

    public bool IsPlaying { get; private set; }

    public double Duration { get; private set; }

    /// <summary>Seconds from the start.</summary>
    public double Time
    {
        get => time;
        set
        {
            if (!IsPlaying || value < time)
            {
                next = signals.FindIndex(signal => signal.At >= value) is var first and >= 0 ? first : signals.Count;
            }

            time = value;
            heard = null;
        }
    }

    public void Clear()
    {
        Stop();
        signals.Clear();
        cues.Clear();
        Duration = 0;
    }

    public void AddSound(object sound, double start, double length)
    {
        cues.Add(new Cue(sound, start, start + length));
        AddSilence(start, length);
    }

    public void AddSilence(double start, double length) => Duration = Math.Max(Duration, start + length);

    /// <summary>Signals at the same time fire in the order in which they were added.</summary>
    public void AddSignal(double at, Action fire)
    {
        int place = signals.FindLastIndex(signal => signal.At <= at) + 1;
        signals.Insert(place, (at, fire));
        next += place < next ? 1 : 0;
    }

    public void Play()
    {
        IsPlaying = true;
        last = clock();
        heard = null;
    }

    /// <summary>Holds the time; from inside a signal, the time of that signal.</summary>
    public void Pause()
    {
        IsPlaying = false;
        Hush();
    }

    public void Stop()
    {
        Pause();
        Time = 0;
    }

    public void Dispose()
    {
        world.Frame.MotionDue -= Step;
        Hush();
    }

    private void Step()
    {
        if (!IsPlaying)
        {
            return;
        }

        double now = clock();
        double before = time;
        time += now - last;
        last = now;
        while (IsPlaying && next < signals.Count && signals[next].At <= time)
        {
            (double at, Action fire) = signals[next++];
            double reached = time;
            Guard.Run("cue", fire);
            if (!IsPlaying && time == reached && at >= before)
            {
                time = at; // whatever else the frame had covered comes after the pause
            }
        }

        if (IsPlaying && time >= Duration && next == signals.Count)
        {
            IsPlaying = false;
            Hush();
            return;
        }

        Hear();
    }

    private void Hear()
    {
        Cue? due = IsPlaying ? cues.FindLast(cue => cue.Start <= time && time < cue.End) : null;
        if (due is null || due == heard)
        {
            return;
        }

        heard = due;
        voice?.Play(due.Sound, time - due.Start);
    }

    private void Hush()
    {
        heard = null;
        voice?.Silence();
    }

    private sealed record Cue(object Sound, double Start, double End);
}
