/*
 * Counts frames against the real-time clock and, after more than half a second, stores their rate
 * in a record held by the world, where the static property reads it.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Measures the frame rate over half seconds of real time.</summary>
public sealed class ShowFPS : Component
{
    private const double f_UpdateInterval = 0.5;

    private sealed class Measured
    {
        public float Fps { get; set; }
    }

    private double f_LastInterval;
    private int i_Frames;

    /// <summary>The last rate.</summary>
    public static float f_Fps => World.Current.Single<Measured>().Fps;

    /// <summary>
    /// Otherwise the first interval would be measured from zero on the clock.
    /// </summary>
    protected override void Started() => f_LastInterval = World.Clock.RealTime;

    protected override void FrameTick()
    {
        i_Frames++;
        double elapsed = World.Clock.RealTime - f_LastInterval;
        if (elapsed > f_UpdateInterval)
        {
            World.Single<Measured>().Fps = (float)(i_Frames / elapsed);
            (f_LastInterval, i_Frames) = (World.Clock.RealTime, 0);
        }
    }
}
