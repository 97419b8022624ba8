/*
 * Checks how raw mouse and touch events become clicks, drags, long presses, swipes, zooms and
 * pans, and when a touch counts as covered by the interface. The constructor builds a world of
 * 1000 by 800, starts the event controller and registers handlers that write names into one shared
 * list. The helpers add events and run a frame, so time moves on with each step. Tests compare the
 * whole list in order, and clear it when a second sequence must be judged alone.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;
using Xunit;

namespace Kelto.Module.Tests;

public sealed class EventControllerTests : IDisposable
{
    private const float FrameSeconds = 0.02f;
    private readonly World world = new(new WorldOptions { ScreenWidth = 1000, ScreenHeight = 800 });
    private readonly List<string> heard = [];

    /// <summary>
    /// The double tap is not heard from the start; tests that need it register it themselves before
    /// they tap.
    /// </summary>
    public EventControllerTests()
    {
        var global = new SceneObject("Global");
        Tick.Initialize(global);
        SystemManager.Initialize(global);
        EventController events = EventController.Instance;
        events.Enter();
        Listen(events.onefingerDownEventQueue, "down");
        Listen(events.oneClickEventQueue, "click");
        Listen(events.onefingerLongPressEventQueue, "long");
        Listen(events.onefingerLongPressEndEventQueue, "longEnd");
        Listen(events.onefingerLeftTapEventQueue, "left");
        Listen(events.mouseRightKeyDownEventQueue, "right");
        // This queue carries two vectors, whereas Listen takes queues of a vector and an object,
        // so it needs a handler of its own. The same goes for the three below.
        events.onefingerUpEventQueue.addController("up", _ => heard.Add("up"), WINDOWS_MODE.IN_MODEL_WIN);
        // Only the horizontal part of the way is noted, so a vertical drag would read as "move 0".
        events.onefingerMoveEventQueue.addController("move", (_, way) => heard.Add($"move {way.X}"), WINDOWS_MODE.IN_MODEL_WIN);
        events.twofingerPanEventQueue.addController("pan", (_, _) => heard.Add("pan"), WINDOWS_MODE.IN_MODEL_WIN);
        events.twofingerZoomEventQueue.addController(
            "zoom", (middle, spread) => heard.Add($"zoom {middle.X} {spread}"), WINDOWS_MODE.IN_MODEL_WIN);
    }

    [Fact]
    public void A_still_press_is_a_click_and_a_moved_one_a_drag()
    {
        Mouse(InputKind.ButtonPressed, 500, 400);
        Mouse(InputKind.PointerMoved, 504, 400); // stands still within four pixels
        Mouse(InputKind.ButtonReleased, 504, 400);
        Assert.Equal(["down", "click", "up"], heard);

        heard.Clear();
        Mouse(InputKind.ButtonPressed, 500, 400);
        // Ten pixels are past the limit for standing still. The first move reports the whole way
        // from the press, 10, and the next only what was added since, 513 - 510 = 3.
        Mouse(InputKind.PointerMoved, 510, 400);
        Mouse(InputKind.PointerMoved, 513, 400);
        // No event arrives in this frame, yet the drag goes on and reports a move of 0, which the
        // expected list includes.
        world.Frame.Run(FrameSeconds);
        Mouse(InputKind.ButtonReleased, 513, 400);
        Assert.Equal(["down", "move 10", "move 3", "move 0", "up"], heard);
    }

    /// <summary>Who has tapped one thing may drag at another at once.</summary>
    [Fact]
    public void A_quick_touch_elsewhere_begins_anew()
    {
        Listen(EventController.Instance.douleClickEventQueue, "double");
        Tap();
        // The press is 200 pixels from the tap at 500, so although it follows at once it gets its
        // own "down" and can start a drag, even with a double tap handler registered.
        Mouse(InputKind.ButtonPressed, 700, 400);
        Mouse(InputKind.PointerMoved, 710, 400);
        Assert.Equal(["down", "click", "up", "down", "move 10"], heard);
    }

    [Fact]
    public void The_second_tap_is_only_a_double_tap()
    {
        Listen(EventController.Instance.douleClickEventQueue, "double");
        Tap();
        // Coming straight after the first at the same place, this tap leaves "double" and no
        // second "down click up".
        Tap();
        Assert.Equal(["down", "click", "up", "double"], heard);

        heard.Clear();
        Tap();
        // After these 25 frames the next tap is too late to form a pair, so both count as single
        // taps.
        world.Frame.RunMany(25);
        Tap();
        Assert.Equal(["down", "click", "up", "down", "click", "up"], heard);
    }

    [Fact]
    public void Holding_still_is_a_long_press_and_no_click()
    {
        Mouse(InputKind.ButtonPressed, 500, 400);
        world.Frame.RunMany(100);
        Mouse(InputKind.ButtonReleased, 500, 400);
        Assert.Equal(["down", "long", "longEnd", "up"], heard);
    }

    /// <summary>Another window has the mouse from now on, so its release never comes.</summary>
    [Theory]
    [InlineData(0, "down", "up")]
    [InlineData(1)]
    public void Losing_the_focus_lets_go_without_a_click(int button, params string[] expected)
    {
        // For button 1 the expected list is empty: a right press cut off by the loss of focus
        // leaves neither "right" nor "pan".
        world.Input.Add(new InputEvent(InputKind.ButtonPressed) { Number = button, Point = new Vector2(500, 400) });
        world.Frame.Run(FrameSeconds);
        world.Input.Add(new InputEvent(InputKind.FocusLost));
        world.Frame.Run(FrameSeconds);
        // If the press were still taken as held, this move of 100 pixels would be heard as a drag
        // or a pan.
        Mouse(InputKind.PointerMoved, 600, 400);
        Assert.Equal(expected, heard);
        Assert.False(world.Input.IsAnythingHeld);
    }

    [Fact]
    public void A_quick_flat_drag_is_also_a_swipe()
    {
        Mouse(InputKind.ButtonPressed, 500, 400);
        // The pointer goes 100 pixels to the left and only 10 in height within one frame. The
        // press, the drag and the release are heard as well, so the test looks for "left" among
        // the notes instead of comparing the whole list.
        Mouse(InputKind.PointerMoved, 400, 410);
        Mouse(InputKind.ButtonReleased, 400, 410);
        Assert.Contains("left", heard);
    }

    [Fact]
    public void Two_fingers_zoom_against_and_pan_with_each_other()
    {
        Touches(InputKind.TouchBegan, 400, 600);
        // The fingers part from 200 to 210 pixels about an unmoved middle, (395 + 605) / 2 = 500,
        // which gives "zoom 500 10". In the next step both go 10 to the right and stay 210 apart,
        // which gives "pan".
        Touches(InputKind.TouchMoved, 395, 605);
        Touches(InputKind.TouchMoved, 405, 615);
        Touches(InputKind.TouchEnded, 405, 615);
        Assert.Equal(["zoom 500 10", "pan"], heard);
    }

    [Fact]
    public void The_right_button_clicks_or_pans()
    {
        Mouse(InputKind.ButtonPressed, 500, 400, 1);
        Mouse(InputKind.ButtonReleased, 500, 400, 1);
        Mouse(InputKind.ButtonPressed, 500, 400, 1);
        // Moving 10 pixels turns the second right press into a pan, so its release adds no further
        // "right".
        Mouse(InputKind.PointerMoved, 500, 410);
        Mouse(InputKind.ButtonReleased, 500, 410, 1);
        Assert.Equal(["right", "pan"], heard);
    }

    /// <summary>Pens draw under panels, except at the screen's edge, and never under a page.</summary>
    [Fact]
    public void Panels_leave_the_middle_of_the_screen_to_the_pens()
    {
        CanvasSurface panel = new SceneObject("panel").Add<CanvasSurface>();
        panel.Object.Add<CanvasTouches>();
        new SceneObject("ground", panel.Object).Add<CanvasBox>().Rect.Fill();
        // With a margin of 100, a touch at (150, 150) is free although the panel fills the screen,
        // while one at (50, 50) is near enough to the edge to be covered.
        EventController.Instance.SetSpecialWindowForPenDraw(true, 100);
        Assert.Equal([false, true], ((float[])[150, 50]).Select(IsCovered));
        var page = new UiComponent { IsOpaque = true };
        page.SetSize(UiRoot.Current.Width, UiRoot.Current.Height);
        UiRoot.Current.AddChild(page);
        // The panel is switched off so that only the page can cover the point, and it must do so
        // even at 150.
        panel.Object.IsOn = false;
        Assert.True(IsCovered(150));

        // The question is asked while the finger is down. The finger is then lifted and two frames
        // run, so that the next call starts with nothing held.
        bool IsCovered(float place)
        {
            world.Input.Add(new InputEvent(InputKind.TouchBegan) { Number = 1, Point = new Vector2(place) });
            world.Frame.Run(FrameSeconds);
            bool isCovered = EventController.Instance.isUiCover();
            world.Input.Add(new InputEvent(InputKind.TouchEnded) { Number = 1, Point = new Vector2(place) });
            world.Frame.RunMany(2);
            return isCovered;
        }
    }

    public void Dispose() => world.Dispose();

    private void Listen(EventExeQueue<Vector3, object?> queue, string name) =>
        queue.addController(name, _ => heard.Add(name), WINDOWS_MODE.IN_MODEL_WIN);

    private void Tap()
    {
        Mouse(InputKind.ButtonPressed, 500, 400);
        Mouse(InputKind.ButtonReleased, 500, 400);
    }

    private void Mouse(InputKind kind, float x, float y, int button = 0)
    {
        world.Input.Add(new InputEvent(kind) { Number = button, Point = new Vector2(x, y) });
        world.Frame.Run(FrameSeconds);
    }

    /// <summary>
    /// Both events are queued before the single frame, so the fingers change together and are never
    /// seen one at a time.
    /// </summary>
    private void Touches(InputKind kind, float first, float second)
    {
        world.Input.Add(new InputEvent(kind) { Number = 1, Point = new Vector2(first, 400) });
        world.Input.Add(new InputEvent(kind) { Number = 2, Point = new Vector2(second, 400) });
        world.Frame.Run(FrameSeconds);
    }
}
