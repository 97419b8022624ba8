/*
 * Two components count the frames they tick through and, once their interval has passed, publish
 * frames divided by elapsed seconds and start a new count. The published rate is 0 until the first
 * interval ends.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Measures the frame rate over two seconds each.</summary>
public sealed class FrameSetting : Component
{
    private const float fpsMeasuringDelta = 2;
    private float timePassed;
    private int m_FrameCount;

    public float m_FPS { get; private set; }

    public static void SettingConfig() => new SceneObject("FrameSetting").Add<FrameSetting>();

    protected override void FrameTick()
    {
        timePassed += World.Clock.FrameTime;
        m_FrameCount++;
        if (timePassed > fpsMeasuringDelta)
        {
            // Divides by the time that passed, not by 2: 121 frames in 2.02 seconds give about
            // 59.9.
            m_FPS = m_FrameCount / timePassed;
            (timePassed, m_FrameCount) = (0, 0);
        }
    }
}

/// <summary>Measures the frame rate over half seconds of real time.</summary>
public sealed class ShowFPS : Component
{
    private const double f_UpdateInterval = 0.5;
    private double f_LastInterval;
    private int i_Frames;

    public float f_Fps { get; private set; }

    /// <summary>
    /// Without this start value the first interval would also count the clock's time before this
    /// component existed.
    /// </summary>
    protected override void Started() => f_LastInterval = World.Clock.RealTime;

    protected override void FrameTick()
    {
        i_Frames++;
        double elapsed = World.Clock.RealTime - f_LastInterval;
        if (elapsed > f_UpdateInterval)
        {
            f_Fps = (float)(i_Frames / elapsed);
            (f_LastInterval, i_Frames) = (World.Clock.RealTime, 0);
        }
    }
}
