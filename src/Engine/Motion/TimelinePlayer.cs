namespace Kelto.Engine;

/// <summary>Plays a timeline. Its tracks act on the objects that they bring, or on others that are bound to them.</summary>
[InTemplates]
public sealed class TimelinePlayer : Component
{
    private readonly Dictionary<int, SceneObject?> bound = [];
    private double time;
    private bool isPaused;
    private bool isFresh;
    private bool mustShow;

    public Timeline? Timeline { get; set; }

    public bool PlaysOnStart { get; set; }

    public TimelineWrap Wrap { get; set; }

    /// <summary>1 is the speed at which it was made.</summary>
    public double Speed { get; set; } = 1;

    public bool IsPlaying { get; private set; }

    public double Duration => Timeline?.Duration ?? 0;

    /// <summary>Seconds. A new time shows in the same frame while the player plays or pauses.</summary>
    public double Time
    {
        get => time;
        set
        {
            time = Math.Max(0, value);
            mustShow = true;
            isFresh = true;
        }
    }

    public IReadOnlyList<TimelineTrack> Outputs => Timeline?.Tracks ?? [];

    /// <summary>Lets a track act on another object, also one of another template.</summary>
    public void Bind(int output, SceneObject? target) => bound[output] = target;

    public SceneObject? BoundTo(int output) =>
        (bound.TryGetValue(output, out SceneObject? other) ? other : Outputs[output].Target).Alive();

    /// <summary>Plays from the current time; from the start when it had come to its end.</summary>
    public void Play()
    {
        if (IsPlaying)
        {
            return;
        }

        time = time >= Duration && !isFresh ? 0 : time;
        if (!isPaused)
        {
            ForEachClip(static (clip, target) => clip.Begin(target));
        }

        (IsPlaying, isPaused, isFresh) = (true, false, true);
    }

    /// <summary>Holds the time and shows it, also when the player had stopped by itself.</summary>
    public void Pause()
    {
        if (!IsPlaying || mustShow)
        {
            Evaluate();
        }

        (IsPlaying, isPaused) = (false, true);
        ForEachClip(static (clip, target) => clip.Halt(target));
    }

    public void Resume() => Play();

    /// <summary>The pose stays, the time goes back to the start.</summary>
    public void Stop()
    {
        Finish();
        time = 0;
    }

    /// <summary>Shows the current time without playing.</summary>
    public void Evaluate()
    {
        mustShow = false;
        double duration = Duration;
        double now = Math.Min(time, duration);
        ForEachClip((clip, target) => clip.Show(target, now, isLast: now >= duration));
    }

    protected internal override void SwitchedOn() => World.Single<MotionStep>().Add(this);

    protected internal override void SwitchedOff() => World.Single<MotionStep>().Remove(this);

    protected internal override void Started()
    {
        if (PlaysOnStart)
        {
            Play();
        }
    }

    internal void Advance(float seconds)
    {
        if (!IsPlaying)
        {
            if (isPaused && mustShow)
            {
                Evaluate();
                ForEachClip(static (clip, target) => clip.Halt(target));
            }

            return;
        }

        // The moment from which it plays is shown once before time goes on.
        time += isFresh ? 0 : seconds * Speed;
        isFresh = false;
        if (time >= Duration && Wrap == TimelineWrap.Loop && Duration > 0)
        {
            time %= Duration;
        }

        Evaluate();
        if (time >= Duration)
        {
            time = Duration;
            if (Wrap == TimelineWrap.None)
            {
                Finish();
            }
        }
    }

    private void Finish()
    {
        ForEachClip(static (clip, target) => clip.Halt(target));
        (IsPlaying, isPaused, isFresh) = (false, false, false);
    }

    private void ForEachClip(Action<TimelineClip, SceneObject?> act)
    {
        for (int i = 0; i < Outputs.Count; i++)
        {
            SceneObject? target = BoundTo(i);
            foreach (TimelineClip clip in Outputs[i].Clips)
            {
                Guard.Run(clip, () => act(clip, target));
            }
        }
    }
}
