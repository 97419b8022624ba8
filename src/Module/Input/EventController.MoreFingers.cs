/*
 * Turns the touches and the right mouse button of the current frame into events on the gesture
 * queues. Two fingers send down, zoom or pan, and up; four fingers send a single event when one
 * lifts. The right button goes from NULL through FIRSTCLICKDOWN to MOVING and shares the pan, down
 * and up queues with two fingers, but sends a click of its own if it never moved far enough. The
 * fields carry the last points and the button's state from frame to frame.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Gestures of two and four fingers, and of the right mouse button, which drags like two fingers.</summary>
public sealed partial class EventController
{
    /// <summary>
    /// Null between gestures, so that a new one doesn't start from the points of the last. It is
    /// kept up to date over panels too, which spares the model a jump once the fingers leave them.
    /// </summary>
    private (Vector2 First, Vector2 Second)? oldTwoFingerLoc;
    private Vector2[] oldFourFingers = new Vector2[4];
    private Vector3 LastMouseRightKeyLocation;
    private OneFingerState mouseRightKeyOnly;
    private bool MouseRKeyPanFlag;

    private void EventTouchTwoFingerProc()
    {
        Touch first = Input.Touches[0];
        Touch second = Input.Touches[1];
        bool isCovered = isMultiFingerUiCover();
        if (first.Phase == TouchPhase.Began || second.Phase == TouchPhase.Began)
        {
            oldTwoFingerLoc = (first.Position, second.Position);
            if (!isCovered)
            {
                twofingerDownEventQueue.Execute(new Vector3(first.Position, 0), new Vector3(second.Position, 0), isInModelWin);
            }
        }

        // Both fingers must move in the same frame. If one rests, nothing is sent and the old
        // points stay, so the next pan also covers the way skipped here.
        if (first.Phase == TouchPhase.Moved && second.Phase == TouchPhase.Moved)
        {
            MoveTwoFingers(first, second, isCovered);
        }

        if (IsLifted(first) || IsLifted(second))
        {
            oldTwoFingerLoc = null;
            if (!isCovered)
            {
                twofingerUpEventQueue.Execute(new Vector3(first.Position, 0), new Vector3(second.Position, 0), isInModelWin);
            }
        }
    }

    private static bool IsLifted(Touch touch) => touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled;

    /// <summary>Whether the second pair of points lies further apart than the first.</summary>
    private static bool IsEnlarge(Vector2 old1, Vector2 old2, Vector2 new1, Vector2 new2)
    {
        bool isLarger = Vector2.Distance(new1, new2) > Vector2.Distance(old1, old2);
        kelto_log.kelto_write_log(isLarger ? "放大手势" : "缩小手势");
        return isLarger;
    }

    /// <summary>Fingers that move against each other zoom, else they pan.</summary>
    private void MoveTwoFingers(Touch first, Touch second, bool isCovered)
    {
        (Vector2 oldFirst, Vector2 oldSecond) = oldTwoFingerLoc ?? (first.Position - first.Move, second.Position - second.Move);
        oldTwoFingerLoc = (first.Position, second.Position);
        var middle = new Vector3((first.Position + second.Position) / 2, 0);
        // Fingers now at x = 100 and 200 that moved by -5 and +5 were 90 apart and are 100 apart,
        // so the spread is 10; it is negative when they close in. Their moves multiply to -25,
        // below 0, which makes this a zoom. Moves at right angles give 0 and pan.
        float spread = Vector2.Distance(first.Position, second.Position)
            - Vector2.Distance(first.Position - first.Move, second.Position - second.Move);
        if (Vector2.Dot(first.Move, second.Move) < 0)
        {
            // Called for its log line alone; the direction reaches the handlers as the sign of the
            // spread.
            IsEnlarge(oldFirst, oldSecond, first.Position, second.Position);
            if (!isCovered)
            {
                twofingerZoomEventQueue.Execute(middle, spread, isInModelWin);
            }
        }
        else
        {
            kelto_log.kelto_write_log($"-------Move -----{spread}{isInModelWin}");
            if (!isCovered)
            {
                twofingerPanEventQueue.Execute(new Vector3((oldFirst + oldSecond) / 2, 0), middle, isInModelWin);
            }
        }
    }

    private void EventTouchFourFingerProc()
    {
        Vector2[] now = [.. Input.Touches.Select(touch => touch.Position)];
        // Each finger that lands sets the starting points anew, so the comparison begins with the
        // last landing.
        if (Input.Touches.Any(touch => touch.Phase == TouchPhase.Began))
        {
            oldFourFingers = now;
        }

        if (Input.Touches.Any(touch => touch.Phase == TouchPhase.Ended))
        {
            var gesture = new MultifingersPosition
            {
                Larger = Spread(now) > Spread(oldFourFingers),
                PositionList = [.. now.Select(point => new Vector3(point, 0))],
            };
            fourfingerBoomEventQueue.Execute(gesture, isInModelWin);
        }

        // Adds the gaps of two pairs, so it needs four touches. Gaps of 100 and 80 at the start
        // and 150 and 120 at the end give 180 against 270, which counts as larger.
        static float Spread(Vector2[] at) => Vector2.Distance(at[0], at[1]) + Vector2.Distance(at[2], at[3]);
    }

    private void mouseRightKeyProc()
    {
        Vector3 pointer = OneFinger.Pointer;
        if (Input.WasButtonPressed(1))
        {
            PressRightButton(pointer);
        }
        else if (Input.WasButtonReleased(1))
        {
            ReleaseRightButton(pointer);
        }
        else
        {
            Vector3 way = Vector3.Abs(pointer - LastMouseRightKeyLocation);
            bool hasMoved = way.X > movedStandard || way.Y > movedStandard;
            // A move beyond movedStandard on either axis starts the pan; after that even the
            // smallest step counts. LastMouseRightKeyLocation is still the point of the press at
            // the first pan, so the way up to the threshold isn't lost.
            if (mouseRightKeyOnly == OneFingerState.MOVING || (mouseRightKeyOnly == OneFingerState.FIRSTCLICKDOWN && hasMoved))
            {
                mouseRightKeyOnly = OneFingerState.MOVING;
                MouseRKeyPanFlag = true;
                twofingerPanEventQueue.Execute(LastMouseRightKeyLocation, pointer, isInModelWin);
                LastMouseRightKeyLocation = pointer;
            }
        }
    }

    /// <summary>A button's gesture ends with the button, also while the other one is held; it was no click.</summary>
    private void EndCrossedGestures()
    {
        if (Input.WasButtonReleased(0) && Input.IsButtonHeld(1) && oneFingerState != OneFingerState.NULL)
        {
            CancelOneFinger(OneFinger.Pointer);
        }

        if (Input.WasButtonReleased(1) && Input.IsButtonHeld(0) && mouseRightKeyOnly != OneFingerState.NULL)
        {
            twofingerUpEventQueue.Execute(OneFinger.Pointer, OneFinger.Pointer, isInModelWin);
            // With the state back at NULL, neither a further pan nor a click can come from this
            // press.
            mouseRightKeyOnly = OneFingerState.NULL;
        }
    }

    private void PressRightButton(Vector3 pointer)
    {
        MouseRKeyPanFlag = false;
        twofingerDownEventQueue.Execute(pointer, pointer, isInModelWin);
        if (mouseRightKeyOnly == OneFingerState.NULL)
        {
            LastMouseRightKeyLocation = pointer;
            // Panels are asked about only in IN_MODEL_WIN; in other modes the press counts even
            // over a panel. A press that is not for the model leaves the state at NULL, so it
            // can't pan or click.
            bool isForModel = isInModelWin != WINDOWS_MODE.IN_MODEL_WIN || !isUiCover();
            mouseRightKeyOnly = isForModel ? OneFingerState.FIRSTCLICKDOWN : OneFingerState.NULL;
        }
    }

    private void ReleaseRightButton(Vector3 pointer)
    {
        if (MouseRKeyPanFlag)
        {
            twofingerUpEventQueue.Execute(pointer, pointer, isInModelWin);
        }

        // The click is sent on release, since only then is it known that the press never became a
        // pan.
        if (mouseRightKeyOnly == OneFingerState.FIRSTCLICKDOWN && !Input.IsReleaseCancelled)
        {
            mouseRightKeyDownEventQueue.Execute(pointer, isInModelWin);
        }

        mouseRightKeyOnly = OneFingerState.NULL;
    }
}
