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

    public EventExeQueue<Vector3, object?> douleClickEventQueue { get; } = new();

    public EventExeQueue<Vector3, Vector3> onefingerMoveEventQueue { get; } = new();

    public EventExeQueue<Vector3, Vector3> onefingerLongPressMoveEventQueue { get; } = new();

    public EventExeQueue<Vector3, object?> onefingerLongPressEndEventQueue { get; } = new();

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
}
