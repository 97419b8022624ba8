/*
 * Feeds presses, drags and touches that are cancelled, overlap or end early into the shared event
 * controller, and checks which notes its handlers leave. The constructor registers the handlers on
 * an InputStage, and each test then adds input frame by frame. News returns the notes and empties
 * them, so an assertion sees only what came since the one before. Most tests finish with one more
 * plain tap, which must leave exactly "down click up".
 */
using Kelto.Engine;
using Xunit;

namespace Kelto.Module.Tests;

/// <summary>Gestures that end in another way than planned must leave the next tap whole.</summary>
public sealed class BrokenGestureTests : IDisposable
{
    private readonly InputStage stage = new();

    public BrokenGestureTests()
    {
        EventController events = EventController.Instance;
        stage.Listen(events.onefingerDownEventQueue, "down");
        stage.Listen(events.oneClickEventQueue, "click");
        stage.Listen(events.onefingerLongPressEventQueue, "long");
        stage.Listen(events.onefingerLongPressEndEventQueue, "longEnd");
        stage.ListenUp(events.onefingerUpEventQueue);
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_release_in_the_frame_in_which_the_long_press_is_due_is_a_click()
    {
        stage.Mouse(InputKind.ButtonPressed);
        // This one frame lasts 2 seconds, so the time for a long press runs out in the very frame
        // that brings the release. The expected notes hold "click" and no "long": the release
        // wins.
        stage.Mouse(InputKind.ButtonReleased, seconds: 2);
        Assert.Equal("down click up", stage.News());
        AssertNextTapIsWhole();
    }

    [Fact]
    public void A_drag_that_ends_in_the_frame_of_its_first_move_is_no_click()
    {
        stage.Mouse(InputKind.ButtonPressed);
        // The pointer jumps from 500 to 560 with the release itself, and no move event comes
        // first. The 60 pixels must therefore be noticed while the release is handled, or a click
        // would be heard.
        stage.Mouse(InputKind.ButtonReleased, 560, seconds: 0.3f);
        Assert.Equal("down up", stage.News());
        AssertNextTapIsWhole();
    }

    [Theory]
    [InlineData(500, 0)]
    [InlineData(560, 0)]
    [InlineData(500, 1.6f)]
    public void A_cancelled_finger_ends_its_gesture_without_a_click(float movedTo, float heldFor)
    {
        stage.Fingers(InputKind.TouchBegan, 500);
        stage.Fingers(InputKind.TouchMoved, movedTo);
        // Waiting 0 seconds runs no frame. Waiting 1.6 seconds is enough for the long press, which
        // is why only that case expects "long longEnd" before "up".
        stage.Wait(heldFor);
        stage.Fingers(InputKind.TouchCancelled, movedTo);
        Assert.Equal(heldFor > 0 ? "down long longEnd up" : "down up", stage.News());
        AssertNextTapIsWhole();
    }

    [Theory]
    [InlineData(InputKind.TouchEnded)]
    [InlineData(InputKind.TouchCancelled)]
    public void Two_fingers_that_leave_together_end_the_drag_that_the_first_began(InputKind end)
    {
        stage.Fingers(InputKind.TouchBegan, 500);
        stage.Fingers(InputKind.TouchMoved, 560);
        stage.Fingers(InputKind.TouchBegan, 560, 700);
        stage.Fingers(end, 560, 700);
        // The frame in which both fingers leave has already run inside Fingers. The notes are read
        // only after this further frame, so the "up" may come in either.
        stage.World.Frame.Run(InputStage.FrameSeconds);
        Assert.Equal("down up", stage.News());
        Assert.False(stage.World.Input.IsButtonHeld(0));
        AssertNextTapIsWhole();
    }

    [Fact]
    public void A_button_that_goes_up_while_the_other_is_held_ends_its_gesture()
    {
        stage.Mouse(InputKind.ButtonPressed);
        stage.Mouse(InputKind.PointerMoved, 560);
        stage.Mouse(InputKind.ButtonPressed, 560, button: 1);
        // Button 1 is still down here and the notes are read before it goes up, so the expected
        // "up" can only come from button 0.
        stage.Mouse(InputKind.ButtonReleased, 560);
        Assert.Equal("down up", stage.News());
        // Nothing may be held when the next tap starts. A note caused by this release would show
        // up in that tap's notes and fail it.
        stage.Mouse(InputKind.ButtonReleased, 560, button: 1);
        AssertNextTapIsWhole();
    }

    [Fact]
    public void A_second_finger_makes_a_press_no_click()
    {
        stage.Fingers(InputKind.TouchBegan, 500);
        stage.Fingers(InputKind.TouchBegan, 500, 700);
        stage.Fingers(InputKind.TouchEnded, 500, 700);
        // Two seconds give a late click or a long press time to appear; neither may, and no "up"
        // is expected either.
        stage.Wait(2);
        Assert.Equal("down", stage.News());
        AssertNextTapIsWhole();
    }

    [Fact]
    public void A_double_tap_is_heard_at_three_frames_a_second()
    {
        stage.Listen(EventController.Instance.douleClickEventQueue, "double");
        // The four events are queued before any frame runs and then handled in five slow frames of
        // 0.33 seconds. The second tap must leave only "double".
        foreach (InputKind kind in (InputKind[])[InputKind.ButtonPressed, InputKind.ButtonReleased, InputKind.ButtonPressed, InputKind.ButtonReleased])
        {
            stage.World.Input.Add(new InputEvent(kind) { Point = new(500, 400) });
        }

        stage.World.Frame.RunMany(5, 0.33f);
        Assert.Equal("down click up double", stage.News());
    }

    [Fact]
    public void A_handler_that_fails_stops_no_other_and_runs_once()
    {
        int calls = 0;
        // "bad" is registered between "click" and "after", so hearing "after" proves that the
        // queue goes on past the exception. The count of 1 after further frames shows that the
        // failed call is not repeated.
        EventController.Instance.oneClickEventQueue.addController("bad", _ => Fail(), WINDOWS_MODE.IN_MODEL_WIN);
        stage.Listen(EventController.Instance.oneClickEventQueue, "after");
        stage.Tap();
        stage.Wait(0.1f);
        Assert.Equal("down click after up", stage.News());
        Assert.Equal(1, calls);

        void Fail()
        {
            calls++;
            throw new InvalidOperationException("bad");
        }
    }

    private void AssertNextTapIsWhole()
    {
        stage.Tap();
        Assert.Equal("down click up", stage.News());
    }
}
