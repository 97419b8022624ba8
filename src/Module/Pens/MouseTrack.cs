using System.Numerics;

namespace Kelto.Module;

/// <summary>A light whose trail is wiped each second while the finger stays down.</summary>
/// <param name="hand">Holds the light.</param>
/// <param name="name">Tells its timer from those of others.</param>
internal sealed class MouseTrack(IPenHand hand, string name) : IPen
{
    private readonly LightPen light = new(hand);
    private readonly string timer = "ClearOnOneSeconds" + name;
    private Vector3 last;

    private static TimerQueue Timers => EventController.Instance.systemTimerQueue;

    public void BeginDraw(Vector3 position)
    {
        last = position;
        light.BeginDraw(position);
        Timers.registerCycletimeTimer(timer, 1, () => light.BeginDraw(last));
    }

    public void InDrawing(Vector3 position, Vector3 delta)
    {
        last = position;
        light.InDrawing(position, delta);
    }

    public void EndDraw(Vector3 position) => Timers.cancelCycletimeTimer(timer);

    public void SetVisible(bool isVisible)
    {
        if (!isVisible)
        {
            Clear();
        }
    }

    public void Clear()
    {
        Timers.cancelCycletimeTimer(timer);
        light.Clear();
    }
}
