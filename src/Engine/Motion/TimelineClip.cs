namespace Kelto.Engine;

/// <summary>Something that happens for a while on a timeline. Override only what is needed.</summary>
public abstract class TimelineClip
{
    public double Start { get; set; }

    public double Duration { get; set; }

    public double End => Start + Duration;

    internal bool IsActive { get; private set; }

    /// <summary>The timeline begins to play.</summary>
    protected virtual void TimelineStarted(SceneObject? target)
    {
    }

    /// <summary>The clip begins, or goes on after a pause.</summary>
    protected virtual void Started(SceneObject? target)
    {
    }

    /// <summary>A moment of the clip is shown.</summary>
    protected virtual void Shown(SceneObject? target, double time)
    {
    }

    /// <summary>The clip has ended or pauses.</summary>
    protected virtual void Paused(SceneObject? target)
    {
    }

    internal void Begin(SceneObject? target) => TimelineStarted(target);

    internal void Show(SceneObject? target, double timelineTime, bool isLast)
    {
        double time = timelineTime - Start;
        if (time < 0 || time > Duration || (time == Duration && !isLast))
        {
            Halt(target);
            return;
        }

        if (!IsActive)
        {
            IsActive = true;
            Started(target);
        }

        Shown(target, time);
    }

    internal void Halt(SceneObject? target)
    {
        if (IsActive)
        {
            IsActive = false;
            Paused(target);
        }
    }
}

/// <summary>Plays a recorded movement on the track's object.</summary>
[InTemplates]
public sealed class MotionUse : TimelineClip
{
    private MotionPose? pose;

    public MotionClip? Motion { get; set; }

    /// <summary>The moment of the movement at which the clip begins.</summary>
    public double From { get; set; }

    public double Speed { get; set; } = 1;

    protected override void Shown(SceneObject? target, double time)
    {
        if (Motion is not null && target is not null)
        {
            pose = pose is { } known && known.Root == target && known.Motion == Motion ? known : new MotionPose(Motion, target);
            pose.Show((float)(From + (time * Speed)));
        }
    }
}
