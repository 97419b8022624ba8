namespace Kelto.Engine;

/// <summary>Tweens one after the other or at given times; more can join while it runs.</summary>
public sealed class TweenSequence : IPending
{
    private readonly List<(float At, Action Begin)> steps = [];
    private readonly Tween clock;
    private float end;
    private float now;
    private bool isOver;

    public TweenSequence(object? target = null)
    {
        World world = World.Current;
        clock = Tween.Start(target, float.MaxValue, _ => Advance(world.Clock.FrameTime));
    }

    public bool IsDone => isOver || clock.IsDone;

    private Action? Completed { get; set; }

    /// <summary>Starts a tween of this length when all before it are done.</summary>
    public TweenSequence Append(float seconds, Action begin) => Insert(end, seconds, begin);

    /// <summary>Starts a tween of this length at a time counted from the sequence's start.</summary>
    public TweenSequence Insert(float at, float seconds, Action begin)
    {
        steps.Add((at, begin));
        end = Math.Max(end, at + seconds);
        return this;
    }

    public TweenSequence Then(Action completed)
    {
        Completed += completed;
        return this;
    }

    public void Kill() => clock.Kill();

    private void Advance(float seconds)
    {
        now += seconds;
        foreach ((float At, Action Begin) step in steps.Where(step => step.At <= now).OrderBy(step => step.At).ToArray())
        {
            steps.Remove(step);
            step.Begin();
        }

        if (now >= end && steps.Count == 0)
        {
            isOver = true;
            clock.Kill();
            Completed?.Invoke();
        }
    }
}
