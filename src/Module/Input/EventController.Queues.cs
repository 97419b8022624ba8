/*
 * Holds the queues that the gesture code fills while it reads the input, and empties them once a
 * frame. UpdateEvent calls finalExec last, so the order of the lines there, and not the order of
 * the Execute calls, decides which handlers run first. A handler that causes an event for a later
 * queue is still answered in the same pass; one for its own or an earlier queue waits for the
 * next.
 */
using System.Numerics;

namespace Kelto.Module;

/// <summary>The queues of named handlers, one for each gesture.</summary>
public sealed partial class EventController
{
    public EventExeQueue<Vector3, object?> onefingerLongPressEventQueue { get; } = new();

    public EventExeQueue<Vector3, object?> onefingerDownEventQueue { get; } = new();

    public EventExeQueue<Vector3, Vector3> twofingerDownEventQueue { get; } = new();

    public EventExeQueue<Vector3, object?> oneClickEventQueue { get; } = new();

    public EventExeQueue<Vector3, object?> oneNormalClickEventQueue { get; } = new();

    /// <summary>
    /// Whether it has handlers also decides if Click waits for a second tap at all.
    /// </summary>
    public EventExeQueue<Vector3, object?> douleClickEventQueue { get; } = new();

    public EventExeQueue<Vector3, Vector3> onefingerMoveEventQueue { get; } = new();

    public EventExeQueue<Vector3, Vector3> onefingerLongPressMoveEventQueue { get; } = new();

    public EventExeQueue<Vector3, object?> onefingerLongPressEndEventQueue { get; } = new();

    /// <summary>
    /// The one-finger code passes the point alone, which reaches only handlers with one argument.
    /// </summary>
    public EventExeQueue<Vector3, Vector3> onefingerUpEventQueue { get; } = new();

    public EventExeQueue<Vector3, Vector3> twofingerUpEventQueue { get; } = new();

    public EventExeQueue<Vector3, Vector3> twofingerPanEventQueue { get; } = new();

    public EventExeQueue<Vector3, float> twofingerZoomEventQueue { get; } = new();

    public EventExeQueue<MultifingersPosition, object?> fourfingerBoomEventQueue { get; } = new();

    public EventExeQueue<Vector3, object?> mouseRightKeyDownEventQueue { get; } = new();

    public EventExeQueue<Vector3, object?> MouseRollWheelQueue { get; } = new();

    public EventExeQueue<Vector3, object?> onefingerLeftTapEventQueue { get; } = new();

    public EventExeQueue<Vector3, object?> onefingerRightTapEventQueue { get; } = new();

    public EventExeQueue<Vector3, object?> UIClickDownEventQueue { get; } = new();

    /// <summary>Runs the calls of this frame, whatever order their gestures were noticed in.</summary>
    public void finalExec()
    {
        // Comes before the queues, so that what a due timer puts into them still runs in this
        // frame.
        ExeCache.finalExec();
        onefingerLongPressEventQueue.finalEXEC();
        onefingerDownEventQueue.finalEXEC();
        // On a release the up call is kept before the clicks, yet the click handlers run first.
        oneNormalClickEventQueue.finalEXEC();
        oneClickEventQueue.finalEXEC();
        douleClickEventQueue.finalEXEC();
        onefingerMoveEventQueue.finalEXEC();
        onefingerLongPressMoveEventQueue.finalEXEC();
        onefingerLongPressEndEventQueue.finalEXEC();
        onefingerUpEventQueue.finalEXEC();
        twofingerPanEventQueue.finalEXEC();
        twofingerZoomEventQueue.finalEXEC();
        fourfingerBoomEventQueue.finalEXEC();
        twofingerDownEventQueue.finalEXEC();
        twofingerUpEventQueue.finalEXEC();
        mouseRightKeyDownEventQueue.finalEXEC();
        MouseRollWheelQueue.finalEXEC();
        onefingerLeftTapEventQueue.finalEXEC();
        onefingerRightTapEventQueue.finalEXEC();
        UIClickDownEventQueue.finalEXEC();
    }
}
