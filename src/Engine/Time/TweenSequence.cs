namespace Kelto.Engine;

/// <summary>Tweens one after the other or at given times; more can join while it runs. It ends with the last of them.</summary>
public sealed class TweenSequence : IPending
{
    private readonly List<(float At, Func<Tween> Begin)> waiting = [];
    private readonly List<Tween> running = [];
    private readonly Tween clock;
    private Action? completed;
    private float end;
    private float now;

    /// <param name="target">When it goes, the sequence ends silently.</param>
    public TweenSequence(object? target = null)
    {
        World world = World.Current;
        clock = Tween.Start(target, float.MaxValue, _ => Advance(world.Clock.FrameTime));
    }

    public bool IsDone => clock.IsDone;

    /// <summary>Starts a tween of this length when all before it are done.</summary>
    public TweenSequence Append(float seconds, Func<Tween> begin) => Insert(end, seconds, begin);

    /// <summary>Starts a tween of this length at a time counted from the sequence's start.</summary>
    public TweenSequence Insert(float at, float seconds, Func<Tween> begin)
    {
        waiting.Add((at, begin));
        end = Math.Max(end, at + seconds);
        return this;
    }

    public TweenSequence Then(Action action)
    {
        completed += action;
        return this;
    }

    private void Advance(float seconds)
    {
        // What has ended in the frame before has had its say by now, and may have added more.
        running.RemoveAll(tween => tween.IsDone);
        foreach ((float At, Func<Tween> Begin) step in waiting.Where(step => step.At <= now).OrderBy(step => step.At).ToArray())
        {
            waiting.Remove(step);
            running.Add(step.Begin());
        }

        now += seconds;
        if (running.Count == 0 && waiting.Count == 0)
        {
            clock.Kill();
            completed?.Invoke();
        }
    }
}
