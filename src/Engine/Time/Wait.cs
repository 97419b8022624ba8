namespace Kelto.Engine;

/// <summary>What a routine yields: none waits for the next frame, these wait longer.</summary>
public static class Wait
{
    /// <summary>Until this frame has been drawn.</summary>
    public static IPending EndOfFrame { get; } = new EndOfFrame();

    /// <summary>Seconds of game time.</summary>
    public static IPending Seconds(float seconds)
    {
        Clock clock = World.Current.Clock;
        double end = clock.GameTime + seconds;
        return new Condition(() => clock.GameTime >= end);
    }

    public static IPending RealSeconds(float seconds)
    {
        Clock clock = World.Current.Clock;
        double end = clock.RealTime + seconds;
        return new Condition(() => clock.RealTime >= end);
    }

    public static IPending Until(Func<bool> condition) => new Condition(condition);

    public static IPending For(Task task) => new Condition(() => task.IsCompleted);

    private sealed class Condition(Func<bool> isMet) : IPending
    {
        public bool IsDone => isMet();
    }
}

internal sealed class EndOfFrame : IPending
{
    public bool IsDone => true;
}
