/*
 * Runs on the frame tick to carry on unfinished group work, hand over a request that came before
 * the model stood, and turn drags and wheel turns into messages for the client. Watch and the
 * wheel branch find where a movement starts and ends. The events then go through Begin or End,
 * which send the hide or the fresh places and return the flag's new value. The flags last between
 * frames, so one movement gives one hide and one show.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Watches the mouse: while the model moves, the client's notes have to be hidden.</summary>
public sealed partial class MessageToWebInterface
{
    private const int Left = 0;
    private const int Right = 1;

    public bool IsStart { get; private set; }

    public bool IsMove { get; private set; }

    public bool isScrollStart { get; private set; }

    public bool isScroll { get; private set; }

    public Vector3 mousePos { get; private set; }

    public void MouseDragStartEvent() => IsStart = Begin(IsStart);

    public void MouseDragEndEvent() => IsStart = End();

    public void MouseMoveStartEvent() => IsMove = Begin(IsMove);

    public void MouseMoveEndEvent() => IsMove = End();

    public void MouseRollWheelStartEvent() => isScrollStart = Begin(isScrollStart);

    public void MouseRollWheelEndEvent() => isScrollStart = End();

    protected override void FrameTick()
    {
        GoOn();
        if (early is { } asked && LinkedModel.Stands)
        {
            // Cleared before the call, so that the request is handed over once and not again on
            // the next frame.
            early = null;
            CenterModelEvent(asked);
        }

        if (currentCenter.Count == 0)
        {
            return;
        }

        InputState input = World.Input;
        Watch(input, Left, IsStart, MouseDragStartEvent, MouseDragEndEvent);
        Watch(input, Right, IsMove, MouseMoveStartEvent, MouseMoveEndEvent);
        // Steps of 1, 2 and 0 in three frames send a hide, nothing, and then the places: the first
        // frame without steps ends the turn.
        if (input.WheelSteps != 0)
        {
            isScroll = true;
            MouseRollWheelStartEvent();
        }
        else if (isScroll)
        {
            isScroll = false;
            MouseRollWheelEndEvent();
        }
    }

    /// <summary>A press that stays within a pixel moves nothing.</summary>
    private void Watch(InputState input, int button, bool isMoving, Action start, Action end)
    {
        if (input.WasButtonPressed(button))
        {
            mousePos = new Vector3(input.Pointer, 0);
        }

        // After a press at (100, 100), a pointer at (101, 100) is exactly 1 away and starts
        // nothing; (101, 101) is about 1.41 away and does.
        if (input.IsButtonHeld(button) && !isMoving && Vector2.Distance(input.Pointer, new Vector2(mousePos.X, mousePos.Y)) > 1)
        {
            start();
        }
        else if (isMoving && !input.IsButtonHeld(button))
        {
            end();
        }
    }

    private bool Begin(bool hasBegun)
    {
        if (!hasBegun)
        {
            HideInfo();
        }

        return true;
    }

    private bool End()
    {
        RefrashInfos();
        return false;
    }
}
