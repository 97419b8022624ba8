using System.Diagnostics;

namespace Kelto.Engine;

/// <summary>The program's time. The real time comes from outside, so that tests can set it.</summary>
public sealed class Clock
{
    private readonly Stopwatch watch = Stopwatch.StartNew();
    private Func<double>? realTime;
    private Func<DateTime>? utcNow;

    /// <summary>Seconds of game time at the start of this frame.</summary>
    public double GameTime { get; private set; }

    /// <summary>Seconds that this frame covers.</summary>
    public float FrameTime { get; private set; }

    /// <summary>How much quicker than the real time the game time runs; for walks through what takes long.</summary>
    public float Speed { get; set; } = 1;

    public long FrameCount { get; private set; }

    /// <summary>Seconds since the program began, read now.</summary>
    public double RealTime => realTime?.Invoke() ?? watch.Elapsed.TotalSeconds;

    public DateTime UtcNow => utcNow?.Invoke() ?? DateTime.UtcNow;

    /// <summary>Replaces the machine's clock, for tests.</summary>
    public void UseSource(Func<double>? seconds, Func<DateTime>? utc = null)
    {
        realTime = seconds;
        utcNow = utc;
    }

    internal void Advance(float seconds)
    {
        FrameTime = seconds * Speed;
        GameTime += FrameTime;
        FrameCount++;
    }
}
