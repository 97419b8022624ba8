using System.Collections;
using Kelto.Engine;

namespace Kelto.Drive;

/// <summary>A span of time that counts frames too, so that the program gets as far on a busy machine as on a quick one.</summary>
internal sealed class Patience(Clock clock, Func<double> time, float seconds)
{
    private const float LongestWait = 40;
    private const float SlowFrames = 12;

    private readonly double end = time() + seconds;
    private readonly long lastFrame = clock.FrameCount + (long)(seconds * SlowFrames);

    public bool IsOver => time() >= end && clock.FrameCount >= lastFrame;

    /// <summary>Waits for something, but not for ever.</summary>
    public static IEnumerator Until(Clock clock, Func<bool> holds)
    {
        var patience = new Patience(clock, () => clock.RealTime, LongestWait);
        yield return Wait.Until(() => holds() || patience.IsOver);
    }
}
