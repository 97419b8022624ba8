using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The input layer. Once a frame it counts the timers, turns what fingers, mouse and keys do into gestures, and then
/// runs the handlers of all of them in a fixed order.
/// </summary>
public sealed partial class EventController : BaseController
{
    private readonly Queue<Action> SystemActionQuene = [];

    public static EventController Instance => World.Current.Single<EventController>();

    public TimerQueue systemTimerQueue { get; } = new();

    public KeyEventExeQueue systemKeyEventQueue { get; } = new();

    /// <summary>Whether this frame's event lies in the part of the screen that shows the model.</summary>
    public WINDOWS_MODE isInModelWin { get; private set; }

    /// <summary>Runs when the back key goes down.</summary>
    public Action? EscapeAction { get; set; }

    private static InputState Input => World.Current.Input;

    /// <summary>Adds a task; one runs each frame, after the input handling.</summary>
    public void AddATaskTOSystem(Action task) => SystemActionQuene.Enqueue(task);

    public override void OnUpdate()
    {
        UpdateEvent();
        if (SystemActionQuene.TryDequeue(out Action? task))
        {
            World.Current.Frame.IsHurried = true;
            task();
        }
    }

    public void UpdateEvent()
    {
        systemTimerQueue.updateCount(World.Current.Clock.FrameTime);
        if (Input.IsAnythingHeld)
        {
            CheckAnyTouch();
        }

        if (Input.WasKeyPressed(Key.Escape) && !systemKeyEventQueue.IsTaken && EscapeAction is { } back)
        {
            Guard.Run("back key", back);
        }

        switch (Input.Touches.Count)
        {
            case 0:
                FollowMouseAndKeys();
                break;
            case 1:
                MarkBusy(OneFinger.Pointer);
                EventTouchOneFingerProc();
                break;
            default:
                FollowFingers();
                break;
        }

        finalExec();
    }

    public override string GetSceneType() => throw new NotSupportedException();

    private void MarkBusy(params ReadOnlySpan<Vector3> points)
    {
        QualityManager.SetAppBusy();
        isInModelWin = OneFinger.ModeOf(points);
    }

    private void FollowFingers()
    {
        MarkBusy([.. Input.Touches.Select(touch => new Vector3(touch.Position, 0))]);
        if (oneFingerState == OneFingerState.FIRSTCLICKDOWN)
        {
            oneFingerState = OneFingerState.NULL;
            systemTimerQueue.cancelOnetimeTimer(longPressTimerName);
        }

        if (Input.Touches.Count == 2)
        {
            EventTouchTwoFingerProc();
        }
        else if (Input.Touches.Count == 4)
        {
            EventTouchFourFingerProc();
        }
    }

    private void FollowMouseAndKeys()
    {
        EndCrossedGestures();
        if (OneFinger.IsLeftButtonUsed)
        {
            MarkBusy(OneFinger.Pointer);
            EventTouchOneFingerProc();
        }
        else if ((Input.IsButtonHeld(1) || Input.WasButtonReleased(1)) && !Input.IsButtonHeld(0))
        {
            MarkBusy(OneFinger.Pointer);
            mouseRightKeyProc();
        }
        else if (Input.IsButtonHeld(0) && Input.IsButtonHeld(1))
        {
            MarkBusy(OneFinger.Pointer);
            lastMovePodition = OneFinger.Pointer; // the drag that goes on must not jump
        }
        else if (Input.Wheel != 0)
        {
            MarkBusy(OneFinger.Pointer);
            if (Input.WheelSteps != 0 && (isInModelWin != WINDOWS_MODE.IN_MODEL_WIN || !isUiCover()))
            {
                MouseRollWheelQueue.Execute(OneFinger.Pointer, isInModelWin);
            }
        }
        else if (Input.KeysPressed.Count > 0)
        {
            MarkBusy(OneFinger.Pointer);
            systemKeyEventQueue.Execute();
        }
    }
}
