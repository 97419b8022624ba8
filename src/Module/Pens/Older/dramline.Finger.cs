using System.Numerics;

namespace Kelto.Module;

/// <summary>How a pen gets the finger, and how it gives it back.</summary>
public sealed partial class dramline
{
    private const string BeginName = "LightPenBeginDraw";
    private const string DrawName = "LightPenInDrawing";
    private const string EndName = "LightPenEndDraw";
    private const string WipeTimer = "ClearOnOneSeconds";

    private Vector3 lastPosition;

    private static EventController Input => EventController.Instance;

    /// <param name="pen">None lets go.</param>
    /// <param name="isAlone">Nobody else hears of the finger.</param>
    private void Hold(IPen? pen, bool isAlone)
    {
        Input.onefingerDownEventQueue.removeFilter(BeginName);
        Input.onefingerMoveEventQueue.removeFilter(DrawName);
        Input.onefingerUpEventQueue.removeFilter(EndName);
        Input.onefingerDownEventQueue.removeController(BeginName, Begin);
        Input.onefingerMoveEventQueue.removeController(DrawName, Draw);
        Input.onefingerUpEventQueue.removeController(EndName, End);
        Input.systemTimerQueue.cancelCycletimeTimer(WipeTimer);
        held = pen;
        if (pen is null)
        {
            return;
        }

        Input.onefingerDownEventQueue.addController(BeginName, Begin, WINDOWS_MODE.FULLSCREEN);
        Input.onefingerMoveEventQueue.addController(DrawName, Draw, WINDOWS_MODE.FULLSCREEN);
        Input.onefingerUpEventQueue.addController(EndName, End, WINDOWS_MODE.FULLSCREEN);
        if (isAlone)
        {
            Input.onefingerDownEventQueue.addFilter(BeginName);
            Input.onefingerMoveEventQueue.addFilter(DrawName);
            Input.onefingerUpEventQueue.addFilter(EndName);
        }
    }

    /// <summary>A light that goes on and on is wiped each second.</summary>
    private void Begin(Vector3 position)
    {
        held?.BeginDraw(position);
        if (held == light)
        {
            Input.systemTimerQueue.registerCycletimeTimer(WipeTimer, 1, () => light.BeginDraw(lastPosition));
        }

        lastPosition = position;
    }

    private void Draw(Vector3 position, Vector3 delta)
    {
        lastPosition = position;
        held?.InDrawing(position, delta);
    }

    private void End(Vector3 position)
    {
        Input.systemTimerQueue.cancelCycletimeTimer(WipeTimer);
        held?.EndDraw(position);
    }
}
