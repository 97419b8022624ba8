/*
 * Follows a single finger, or the left mouse button, through the states of oneFingerState.
 * UpdateEvent calls EventTouchOneFingerProc, which hands the step of the frame to the press, hold,
 * release or cancel method; these change the state and put calls in the queues, and finalExec runs
 * the handlers once the input has been read. A press leads from NULL to FIRSTCLICKDOWN, and from
 * there to a click, to MOVING, or by the timer to LONGTIMECLICK and then LONGTIMEMOVING.
 * FIRSTCLICKUP is the wait for a second tap, which ends with the next press or with its own timer.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Taps, double taps, long presses, drags and swipes.</summary>
public sealed partial class EventController
{
    private const string longPressTimerName = "LONGPRESSTIMER";
    private const string doubleClickTimerName = "DOUBLECLICKTIMER";

    private double FirstClickDownTime;
    /// <summary>
    /// The pointer at the last hold step, from which the next move is measured.
    /// </summary>
    private Vector3 lastMovePodition;

    /// <summary>In seconds.</summary>
    public float longPressThrohold { get; set; } = 1.5f;

    public float doubleClickThroholdMouse { get; set; } = 0.3f;

    public float doubleClickThroholdTouch { get; set; } = 0.3f;

    /// <summary>What moves no more than this many pixels stands still.</summary>
    public float movedStandard { get; set; } = 4;

    /// <summary>Where the gesture began.</summary>
    public Vector3 FirstTouchLocation { get; private set; }

    /// <summary>
    /// FollowFingers also sets FIRSTCLICKDOWN back to NULL when more fingers come down, so such a
    /// press yields no click.
    /// </summary>
    public OneFingerState oneFingerState { get; private set; }

    public void longPressTimerProc()
    {
        // The finger may have moved or gone in the very frame in which the time was up.
        if (oneFingerState == OneFingerState.FIRSTCLICKDOWN)
        {
            onefingerLongPressEventQueue.Execute(FirstTouchLocation, isInModelWin);
            oneFingerState = OneFingerState.LONGTIMECLICK;
        }
    }

    public void doubleClickTimerProc()
    {
        // Only a wait that still lasts is ended; a press that came first has changed the state,
        // and its gesture must go on.
        if (oneFingerState == OneFingerState.FIRSTCLICKUP)
        {
            oneFingerState = OneFingerState.NULL;
        }
    }

    private void EventTouchOneFingerProc()
    {
        switch (OneFinger.Step)
        {
            case FingerStep.Press:
                PressOneFinger(OneFinger.Pointer);
                break;
            case FingerStep.Release:
                ReleaseOneFinger(OneFinger.Pointer);
                break;
            case FingerStep.Hold:
                HoldOneFinger(OneFinger.Pointer);
                break;
            case FingerStep.Cancel:
                CancelOneFinger(OneFinger.Pointer);
                break;
        }
    }

    private void PressOneFinger(Vector3 pointer)
    {
        // A press that fails the test for a second tap ends the wait; the branches below then find
        // NULL and treat it as a new first press.
        if (oneFingerState == OneFingerState.FIRSTCLICKUP && !OneFinger.IsSecondTapAfter(FirstTouchLocation))
        {
            systemTimerQueue.cancelOnetimeTimer(doubleClickTimerName);
            oneFingerState = OneFingerState.NULL;
        }

        if (oneFingerState == OneFingerState.FIRSTCLICKUP)
        {
            FirstTouchLocation = pointer;
            systemTimerQueue.cancelOnetimeTimer(doubleClickTimerName);
            douleClickEventQueue.Execute(pointer, isInModelWin);
            // The double tap counts from its second press. With NULL here, the release that
            // follows gives neither an up call nor another click.
            oneFingerState = OneFingerState.NULL;
        }
        else if (oneFingerState == OneFingerState.NULL && isInModelWin == WINDOWS_MODE.IN_MODEL_WIN && isUiCover())
        {
            // The state stays NULL, so the holds and the release of this press reach no other
            // handlers.
            UIClickDownEventQueue.Execute(pointer, isInModelWin);
        }
        else if (oneFingerState == OneFingerState.NULL)
        {
            FirstTouchLocation = pointer;
            onefingerDownEventQueue.Execute(pointer, isInModelWin);
            systemTimerQueue.registerOnetimeTimer(longPressTimerName, longPressThrohold, longPressTimerProc);
            kelto_log.kelto_write_log("one finger push down!!!");
            FirstClickDownTime = World.Current.Clock.GameTime;
            oneFingerState = OneFingerState.FIRSTCLICKDOWN;
        }
    }

    private void ReleaseOneFinger(Vector3 pointer)
    {
        // With movedStandard at 4, a press at x = 100 released at x = 130 turns to MOVING here and
        // ends as a drag; released at x = 103 it stays FIRSTCLICKDOWN and becomes a click.
        if (oneFingerState == OneFingerState.FIRSTCLICKDOWN)
        {
            HoldOneFinger(pointer); // a quick drag may have come to its end within one slow frame
        }

        if (oneFingerState != OneFingerState.NULL)
        {
            onefingerUpEventQueue.Execute(pointer, isInModelWin);
        }

        systemTimerQueue.cancelOnetimeTimer(longPressTimerName);
        switch (oneFingerState)
        {
            case OneFingerState.FIRSTCLICKDOWN:
                Click();
                break;
            case OneFingerState.MOVING:
                EndMove(pointer);
                break;
            case OneFingerState.LONGTIMECLICK or OneFingerState.LONGTIMEMOVING:
                onefingerLongPressEndEventQueue.Execute(pointer, isInModelWin);
                oneFingerState = OneFingerState.NULL;
                break;
        }
    }

    /// <summary>
    /// A cancelled press or drag gives the up call, so that handlers of the down call can finish,
    /// but no click and no swipe. For the other states the normal release serves: a long press gets
    /// its end call, and NULL gives nothing.
    /// </summary>
    private void CancelOneFinger(Vector3 pointer)
    {
        if (oneFingerState is OneFingerState.FIRSTCLICKDOWN or OneFingerState.MOVING)
        {
            onefingerUpEventQueue.Execute(pointer, isInModelWin);
            systemTimerQueue.cancelOnetimeTimer(longPressTimerName);
            oneFingerState = OneFingerState.NULL;
        }
        else
        {
            ReleaseOneFinger(pointer);
        }
    }

    /// <summary>The click comes at once, also when a second one may follow.</summary>
    private void Click()
    {
        // FULLSCREEN as the mode of the event reaches handlers of every mode; only one tied to a
        // view still needs the point in its window.
        oneNormalClickEventQueue.Execute(FirstTouchLocation, WINDOWS_MODE.FULLSCREEN);
        oneClickEventQueue.Execute(FirstTouchLocation, isInModelWin);
        oneFingerState = OneFingerState.NULL;
        // With no double tap handler registered there is no wait, and a quick second press is a
        // new down call.
        if (!douleClickEventQueue.isNULL())
        {
            float patience = OneFinger.IsTouch ? doubleClickThroholdTouch : doubleClickThroholdMouse;
            systemTimerQueue.registerOnetimeTimer(doubleClickTimerName, patience, doubleClickTimerProc);
            oneFingerState = OneFingerState.FIRSTCLICKUP;
        }
    }

    private void EndMove(Vector3 pointer)
    {
        int swipe = OneFinger.SwipeSince(FirstTouchLocation, FirstClickDownTime);
        if (swipe != 0)
        {
            // MarkBusy judged only the pointer of this frame; a swipe is judged by both its ends.
            isInModelWin = OneFinger.ModeOf(FirstTouchLocation, pointer);
            (swipe < 0 ? onefingerLeftTapEventQueue : onefingerRightTapEventQueue).Execute(pointer, isInModelWin);
        }

        kelto_log.kelto_write_log("roration end!!!!!");
        oneFingerState = OneFingerState.NULL;
    }

    private void HoldOneFinger(Vector3 pointer)
    {
        // Measured from the start and not from the last frame, so a slow drift adds up until it
        // counts. A distance of exactly movedStandard still stands still.
        bool hasMoved = Vector3.Distance(FirstTouchLocation, pointer) > movedStandard;
        switch (oneFingerState)
        {
            case OneFingerState.FIRSTCLICKDOWN when hasMoved:
                systemTimerQueue.cancelOnetimeTimer(longPressTimerName);
                onefingerMoveEventQueue.Execute(pointer, OneFinger.MoveSince(FirstTouchLocation), isInModelWin);
                kelto_log.kelto_write_log("start roration!!!!!");
                oneFingerState = OneFingerState.MOVING;
                break;
            case OneFingerState.MOVING:
                onefingerMoveEventQueue.Execute(pointer, OneFinger.MoveSince(lastMovePodition), isInModelWin);
                break;
            case OneFingerState.LONGTIMECLICK when hasMoved:
                kelto_log.kelto_write_log("start  cursor moving!!!!!");
                // The first move covers the whole way from the start, so the pixels below the
                // threshold are not lost: from x = 100, holds at 103, 106 and 110 give no move,
                // then 6, then 4.
                onefingerLongPressMoveEventQueue.Execute(pointer, pointer - FirstTouchLocation, isInModelWin);
                oneFingerState = OneFingerState.LONGTIMEMOVING;
                break;
            case OneFingerState.LONGTIMEMOVING:
                onefingerLongPressMoveEventQueue.Execute(pointer, pointer - lastMovePodition, isInModelWin);
                break;
        }

        lastMovePodition = pointer;
    }
}
