/*
 * Reads the same pointer as EventController but keeps its own state, start point and queues, so
 * handlers registered here follow their own rules. OnLateUpdate calls UpdateEvent, which passes
 * the step to Follow; the methods below it change the state and keep calls, and finalExec then
 * runs them. Timers, thresholds and the test for covering UI are borrowed from EventController
 * through Main. Its timers are therefore counted in the update of that controller and not here.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// A second pass over one finger, late in the frame, when the model has moved. Its moves come on every frame that the
/// finger is held, its clicks only after short presses, and a double tap takes its first click back.
/// </summary>
public sealed class LateFrameEventController : BaseController
{
    /// <summary>
    /// Both passes put their timers in one queue and cancel them by name, so these names must
    /// differ from those of EventController.
    /// </summary>
    private const string longPressTimerName = "LONGPRESSTIMER_LateFrame";
    private const string doubleClickTimerName = "DOUBLECLICKTIMER_LateFrame";
    /// <summary>
    /// In seconds; the longest press that still counts as a click.
    /// </summary>
    private const float oneClickThrohold = 0.6f;

    private double FirstClickDownTime;
    private Vector3 lastMovePodition;
    /// <summary>
    /// Judged anew only in frames with input, so a timer that fires uses the value of the last such
    /// frame.
    /// </summary>
    private WINDOWS_MODE isInModelWin;

    public static LateFrameEventController Instance => World.Current.Single<LateFrameEventController>();

    public EventExeQueue<Vector3, object?> onefingerLongPressEventQueue { get; } = new();

    public EventExeQueue<Vector3, object?> onefingerDownEventQueue { get; } = new();

    public EventExeQueue<Vector3, object?> oneClickEventQueue { get; } = new();

    /// <summary>
    /// The first click has been sent before a second tap can be known; handlers undo its effect
    /// here.
    /// </summary>
    public EventExeQueue<Vector3, object?> CancelOneClickEventQueue { get; } = new();

    public EventExeQueue<Vector3, object?> douleClickEventQueue { get; } = new();

    public EventExeQueue<Vector3, Vector3> onefingerMoveEventQueue { get; } = new();

    public EventExeQueue<Vector3, Vector3> onefingerLongPressMoveEventQueue { get; } = new();

    public EventExeQueue<Vector3, Vector3> onefingerUpEventQueue { get; } = new();

    public EventExeQueue<Vector3, object?> onefingerLongPressEndEventQueue { get; } = new();

    public EventExeQueue<Vector3, object?> onefingerLeftTapEventQueue { get; } = new();

    public EventExeQueue<Vector3, object?> onefingerRightTapEventQueue { get; } = new();

    public Vector3 FirstTouchLocation { get; private set; }

    public OneFingerState oneFingerState { get; private set; }

    private static EventController Main => EventController.Instance;

    public override void OnLateUpdate() => UpdateEvent();

    public void UpdateEvent()
    {
        // The mouse is followed only while no finger touches the screen.
        if (OneFinger.IsTouch || (World.Current.Input.Touches.Count == 0 && OneFinger.IsLeftButtonUsed))
        {
            QualityManager.SetAppBusy();
            isInModelWin = OneFinger.ModeOf(OneFinger.Pointer);
            Follow(OneFinger.Step, OneFinger.Pointer);
        }

        // Runs without input too, since a timer may have left a long press to call.
        finalExec();
    }

    public void finalExec()
    {
        // The cache is shared with EventController, whose own finalExec empties it; this runs what
        // has been added since.
        ExeCache.finalExec();
        onefingerLongPressEventQueue.finalEXEC();
        onefingerDownEventQueue.finalEXEC();
        oneClickEventQueue.finalEXEC();
        onefingerMoveEventQueue.finalEXEC();
        onefingerLongPressMoveEventQueue.finalEXEC();
        onefingerLongPressEndEventQueue.finalEXEC();
        onefingerUpEventQueue.finalEXEC();
        // Must stay ahead of the double tap queue, so that the first click is taken back before
        // the double tap acts.
        CancelOneClickEventQueue.finalEXEC();
        onefingerLeftTapEventQueue.finalEXEC();
        onefingerRightTapEventQueue.finalEXEC();
        douleClickEventQueue.finalEXEC();
    }

    public void longPressTimerProc()
    {
        if (oneFingerState == OneFingerState.FIRSTCLICKDOWN)
        {
            oneFingerState = OneFingerState.LONGTIMECLICK;
            // This only keeps the call; the handlers run when finalExec next empties the queue.
            onefingerLongPressEventQueue.Execute(FirstTouchLocation, isInModelWin);
        }
    }

    public void doubleClickTimerProc()
    {
        if (oneFingerState == OneFingerState.FIRSTCLICKUP)
        {
            oneFingerState = OneFingerState.NULL;
        }
    }

    public override string GetSceneType() => throw new NotSupportedException();

    private void Follow(FingerStep step, Vector3 pointer)
    {
        // Ends the wait before the switch is reached, so that a press too unlike a second tap
        // matches the case for NULL and starts a new gesture.
        if (step == FingerStep.Press && oneFingerState == OneFingerState.FIRSTCLICKUP && !OneFinger.IsSecondTapAfter(FirstTouchLocation))
        {
            Main.systemTimerQueue.cancelOnetimeTimer(doubleClickTimerName);
            oneFingerState = OneFingerState.NULL;
        }

        switch (step)
        {
            case FingerStep.Press when oneFingerState == OneFingerState.FIRSTCLICKUP:
                FirstTouchLocation = pointer;
                Main.systemTimerQueue.cancelOnetimeTimer(doubleClickTimerName);
                CancelOneClickEventQueue.Execute(pointer, isInModelWin);
                douleClickEventQueue.Execute(pointer, isInModelWin);
                // The second press completes the double tap, so its release finds NULL and makes
                // no further click.
                oneFingerState = OneFingerState.NULL;
                break;
            case FingerStep.Press when oneFingerState == OneFingerState.NULL:
                Press(pointer);
                break;
            case FingerStep.Release:
                Release(pointer);
                break;
            case FingerStep.Cancel:
                // Release would turn these two states into a click or a swipe, so they are dropped
                // first. A long press keeps its state and still gets its end call.
                oneFingerState = oneFingerState is OneFingerState.FIRSTCLICKDOWN or OneFingerState.MOVING
                    ? OneFingerState.NULL
                    : oneFingerState;
                Release(pointer);
                break;
            case FingerStep.Hold:
                Hold(pointer);
                break;
        }
    }

    private void Press(Vector3 pointer)
    {
        // The state stays NULL without a down call, so this press can become neither a click nor a
        // long press.
        if (isInModelWin == WINDOWS_MODE.IN_MODEL_WIN && Main.isUiCover())
        {
            return;
        }

        FirstTouchLocation = pointer;
        onefingerDownEventQueue.Execute(pointer, isInModelWin);
        Main.systemTimerQueue.registerOnetimeTimer(longPressTimerName, Main.longPressThrohold, longPressTimerProc);
        kelto_log.kelto_write_log("one finger push down!!!");
        FirstClickDownTime = World.Current.Clock.GameTime;
        oneFingerState = OneFingerState.FIRSTCLICKDOWN;
    }

    private void Release(Vector3 pointer)
    {
        // Kept in every state, also for a press that covering UI or a double tap has taken.
        onefingerUpEventQueue.Execute(pointer, isInModelWin);
        Main.systemTimerQueue.cancelOnetimeTimer(longPressTimerName);
        OneFingerState before = oneFingerState;
        // The state is settled before Click, which may set it to FIRSTCLICKUP. A wait already
        // running is left to its timer.
        oneFingerState = before == OneFingerState.FIRSTCLICKUP ? before : OneFingerState.NULL;
        // With the long press at its default of 1.5 seconds, a press of 0.5 gives a click, one of
        // 1.0 gives neither click nor long press, and one of 2.0 has become a long press and takes
        // the last branch.
        if (before == OneFingerState.FIRSTCLICKDOWN && World.Current.Clock.GameTime - FirstClickDownTime <= oneClickThrohold)
        {
            Click();
        }
        else if (before == OneFingerState.MOVING && OneFinger.SwipeSince(FirstTouchLocation, FirstClickDownTime) is not 0 and var way)
        {
            // A swipe is judged by both its ends, not just by where the finger left.
            isInModelWin = OneFinger.ModeOf(FirstTouchLocation, pointer);
            (way < 0 ? onefingerLeftTapEventQueue : onefingerRightTapEventQueue).Execute(pointer, isInModelWin);
        }
        else if (before is OneFingerState.LONGTIMECLICK or OneFingerState.LONGTIMEMOVING)
        {
            onefingerLongPressEndEventQueue.Execute(pointer, isInModelWin);
        }
    }

    private void Click()
    {
        oneClickEventQueue.Execute(FirstTouchLocation, isInModelWin);
        // Without a double tap handler the state stays NULL, and the next press begins a new
        // gesture at once.
        if (!douleClickEventQueue.isNULL())
        {
            float patience = OneFinger.IsTouch ? Main.doubleClickThroholdTouch : Main.doubleClickThroholdMouse;
            Main.systemTimerQueue.registerOnetimeTimer(doubleClickTimerName, patience, doubleClickTimerProc);
            oneFingerState = OneFingerState.FIRSTCLICKUP;
        }
    }

    private void Hold(Vector3 pointer)
    {
        // Comes before any test of the state or the distance, so a handler hears of a finger that
        // rests as well, with the move counted from the start of the gesture.
        onefingerMoveEventQueue.Execute(pointer, OneFinger.MoveSince(FirstTouchLocation), isInModelWin);
        bool hasMoved = Vector3.Distance(FirstTouchLocation, pointer) > Main.movedStandard;
        switch (oneFingerState)
        {
            // Leaving FIRSTCLICKDOWN rules out the click, even if the finger returns to where it
            // began.
            case OneFingerState.FIRSTCLICKDOWN when hasMoved:
                Main.systemTimerQueue.cancelOnetimeTimer(longPressTimerName);
                kelto_log.kelto_write_log("lateframe start roration!!!!!");
                oneFingerState = OneFingerState.MOVING;
                break;
            case OneFingerState.MOVING:
                onefingerMoveEventQueue.Execute(pointer, OneFinger.MoveSince(lastMovePodition), isInModelWin);
                break;
            case OneFingerState.LONGTIMECLICK when hasMoved:
                // The first move counts from the start and later ones from the last hold, so the
                // steps add up to the whole way: from x = 100, holds at 106 and 110 give 6 and 4.
                onefingerLongPressMoveEventQueue.Execute(pointer, pointer - FirstTouchLocation, isInModelWin);
                oneFingerState = OneFingerState.LONGTIMEMOVING;
                break;
            case OneFingerState.LONGTIMEMOVING:
                onefingerLongPressMoveEventQueue.Execute(pointer, pointer - lastMovePodition, isInModelWin);
                break;
        }

        // Set last, because the cases above still need the position of the previous hold.
        lastMovePodition = pointer;
    }
}
