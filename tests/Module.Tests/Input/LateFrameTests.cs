/*
 * Checks the gestures of the late frame controller, whose rules differ from those of the event
 * controller: it can take a click back, reports moves at once and keeps a long press alive under a
 * second finger. The constructor registers the common handlers on an InputStage; tests add the
 * cancel, double and move handlers only where they need them.
 */
using Kelto.Engine;
using Xunit;

namespace Kelto.Module.Tests;

public sealed class LateFrameTests : IDisposable
{
    private readonly InputStage stage = new();
    private readonly LateFrameEventController late = LateFrameEventController.Instance;

    public LateFrameTests()
    {
        stage.Listen(late.onefingerDownEventQueue, "down");
        stage.Listen(late.oneClickEventQueue, "click");
        stage.Listen(late.onefingerLongPressEventQueue, "long");
        stage.ListenUp(late.onefingerUpEventQueue);
    }

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(0.3f, "down click up")]
    [InlineData(0.7f, "down up")]
    public void Only_a_short_press_is_a_click(float held, string heard)
    {
        stage.Mouse(InputKind.ButtonPressed);
        // One frame is taken off because the release runs a frame of its own. For 0.3 that is 0.28
        // of waiting plus 0.02. A press of 0.7 is too long for a click and still too short for
        // "long".
        stage.Wait(held - InputStage.FrameSeconds);
        stage.Mouse(InputKind.ButtonReleased);
        Assert.Equal(heard, stage.News());
    }

    [Fact]
    public void The_second_tap_takes_the_first_click_back()
    {
        stage.Listen(late.CancelOneClickEventQueue, "cancel");
        stage.Listen(late.douleClickEventQueue, "double");
        stage.Tap();
        // The second press alone is enough: "cancel" and "double" come before any release, and no
        // second "down" is heard.
        stage.Mouse(InputKind.ButtonPressed);
        Assert.Equal("down click up cancel double", stage.News());
    }

    [Fact]
    public void A_quick_touch_elsewhere_is_a_tap_of_its_own()
    {
        stage.Listen(late.douleClickEventQueue, "double");
        stage.Tap();
        stage.Mouse(InputKind.ButtonPressed, 700);
        stage.Mouse(InputKind.ButtonReleased, 700);
        Assert.Equal("down click up down click up", stage.News());
    }

    [Fact]
    public void Moves_come_from_the_press_on_and_twice_after_the_threshold()
    {
        late.onefingerMoveEventQueue.addController(
            "move", (_, way) => stage.Heard.Add($"{way.X}"), WINDOWS_MODE.IN_MODEL_WIN);
        stage.Mouse(InputKind.ButtonPressed);
        stage.Mouse(InputKind.PointerMoved, 503);
        stage.Mouse(InputKind.PointerMoved, 510);
        // The first number of each move is the way from the press: 3, 10 and 12. Once the
        // threshold has been passed a second call adds the step since the last frame, here 512 -
        // 510 = 2, which makes the notes "12 2".
        stage.Mouse(InputKind.PointerMoved, 512);
        Assert.Equal("down 3 10 12 2", stage.News());
    }

    [Fact]
    public void A_second_finger_leaves_the_long_press_running()
    {
        stage.Fingers(InputKind.TouchBegan, 500);
        // With the event controller a second finger ends the chance of a long press; here the wait
        // of 1.6 seconds must still bring "long".
        stage.Fingers(InputKind.TouchBegan, 500, 700);
        stage.Wait(1.6f);
        Assert.Equal("down long", stage.News());
    }

    [Fact]
    public void A_cancelled_finger_is_no_click()
    {
        stage.Fingers(InputKind.TouchBegan, 500);
        // The finger neither moved nor stayed long, so a normal end would be a click; being
        // cancelled leaves only "up".
        stage.Fingers(InputKind.TouchCancelled, 500);
        Assert.Equal("down up", stage.News());
        stage.Tap();
        Assert.Equal("down click up", stage.News());
    }
}
