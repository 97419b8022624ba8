/*
 * Counts frames and adds up their times; once the sum passes two seconds, it writes the rate to a
 * label and starts again from zero. SettingConfig makes the scene object, and Created builds the
 * canvas and the label that Show needs.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Shows the frame rate in the upper left corner, measured over two seconds each.</summary>
public sealed class FrameSetting : Component
{
    private const float fpsMeasuringDelta = 2;

    private CanvasText? label;
    private float timePassed;
    private int m_FrameCount;

    public float m_FPS { get; private set; }

    public static void SettingConfig() => new SceneObject("FrameSetting").Add<FrameSetting>();

    protected override void Created()
    {
        Object.Add<CanvasSurface>().Order = short.MaxValue;
        label = new SceneObject("Label", Object).Add<CanvasText>();
        label.Rect.SetSize(new Vector2(200));
        label.Rect.SetPivot(PivotPresets.TopLeft);
        label.Rect.SetAnchor(AnchorPresets.TopLeft);
        (label.FontSize, label.Colour, label.TakesTouches) = (32, new Colour(1, 0.5f, 0), false);
        Show();
    }

    protected override void FrameTick()
    {
        timePassed += World.Clock.FrameTime;
        m_FrameCount++;
        if (timePassed > fpsMeasuringDelta)
        {
            // Dividing by the time really passed allows for the overshoot of the last frame: 121
            // frames in 2.02 seconds give 59.9.
            m_FPS = m_FrameCount / timePassed;
            (timePassed, m_FrameCount) = (0, 0);
            Show();
        }
    }

    private void Show() => label!.Text = "FPS: " + m_FPS.ToString("0.#");
}
