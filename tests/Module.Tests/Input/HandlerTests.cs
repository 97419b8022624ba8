/*
 * Checks the rules for handlers registered under a name: which of two with the same name counts,
 * how filters and window modes choose among them, and in what order timers and keys are served.
 * Most tests register handlers on the event controller's queues directly; the last ones go through
 * ConcreteEventController, which is given no names. An InputStage supplies the input and frames
 * and collects the notes that are compared.
 */
using System.Numerics;
using Kelto.Engine;
using Xunit;

namespace Kelto.Module.Tests;

/// <summary>Named handlers, timers and keys.</summary>
public sealed class HandlerTests : IDisposable
{
    private readonly InputStage stage = new();
    private readonly EventController events = EventController.Instance;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_first_handler_of_a_name_stays_and_a_filter_holds_back_the_others()
    {
        EventExeQueue<Vector3, object?> clicks = events.oneClickEventQueue;
        clicks.addController("a", _ => stage.Heard.Add("a"), WINDOWS_MODE.FULLSCREEN);
        // The name "a" is taken, so this handler is ignored and "other" is never heard.
        clicks.addController("a", _ => stage.Heard.Add("other"), WINDOWS_MODE.FULLSCREEN);
        clicks.addController("b", _ => stage.Heard.Add("b"), WINDOWS_MODE.FULLSCREEN);
        stage.Tap();
        // While "b" is the filter only "b" hears the tap. The three taps thus give "a b", then
        // "b", then "b" again once "a" is removed.
        clicks.addFilter("b");
        stage.Tap();
        clicks.removeFilter("b");
        // The empty handler passed here is not the one that was registered, so the removal goes by
        // the name.
        clicks.removeController("a", _ => { });
        stage.Tap();
        Assert.Equal("a b b b", stage.News());
    }

    [Theory]
    [InlineData(100, WINDOWS_MODE.OUT_MODEL_WIN)]
    [InlineData(101, WINDOWS_MODE.IN_MODEL_WIN)]
    [InlineData(500, WINDOWS_MODE.OUT_MODEL_WIN)]
    public void A_model_window_parts_taps_into_inside_and_outside(float x, WINDOWS_MODE heard)
    {
        // The window reaches from 100 to 100 + 400 = 500 across. The cases show that both edges
        // count as outside and that 101 is already inside; the height of 200 lies well within it.
        ModelDisplayWindow.set(new Vector3(100, 100, 0), 400, 300);
        ModelDisplayWindow.Open();
        foreach (WINDOWS_MODE mode in (WINDOWS_MODE[])[WINDOWS_MODE.IN_MODEL_WIN, WINDOWS_MODE.OUT_MODEL_WIN])
        {
            events.oneClickEventQueue.addController(mode.ToString(), _ => stage.Heard.Add(mode.ToString()), mode);
        }

        stage.Mouse(InputKind.ButtonPressed, x, 200);
        stage.Mouse(InputKind.ButtonReleased, x, 200);
        Assert.Equal(heard.ToString(), stage.News());
    }

    [Fact]
    public void Timers_of_one_frame_run_newest_first_and_before_keys()
    {
        TimerQueue timers = events.systemTimerQueue;
        foreach (string name in (string[])["a", "b", "c"])
        {
            timers.registerOnetimeTimer(name, 0.01f, () => stage.Heard.Add(name));
        }

        // A second timer named "a" replaces the first, so a plain "a" is missing from the notes
        // and "late a" comes last.
        timers.registerOnetimeTimer("a", 0.05f, () => stage.Heard.Add("late a"));
        events.systemKeyEventQueue.addController("k", _ => stage.Heard.Add("key"), On(Key.Space), WINDOWS_MODE.FULLSCREEN);
        // This frame of 0.02 seconds is longer than the 0.01 of "b" and "c", so they are due
        // together with the key. They run first, "c" before "b" because it was registered later.
        stage.Key(InputKind.KeyPressed, Key.Space);
        stage.Wait(0.1f);
        Assert.Equal("c b key late a", stage.News());
    }

    [Fact]
    public void A_cycle_starts_anew_with_its_whole_period()
    {
        events.systemTimerQueue.registerCycletimeTimer("tick", 0.05f, () => stage.Heard.Add("tick"));
        stage.World.Frame.RunMany(9, 0.02f); // due after 0.06, 0.12 and 0.18 seconds
        Assert.Equal("tick tick tick", stage.News());
    }

    [Fact]
    public void The_hundred_and_first_call_of_a_frame_is_dropped()
    {
        int calls = 0;
        for (int i = 0; i < 101; i++)
        {
            // Each timer needs its own name, as a repeated one would replace the earlier timer.
            // All 101 are due at once, and the later frames of the wait show that the call left
            // out is not made up for.
            events.systemTimerQueue.registerOnetimeTimer($"{i}", 0, () => calls++);
        }

        stage.Wait(0.1f);
        Assert.Equal(100, calls);
    }

    [Fact]
    public void A_combination_fires_with_its_last_key()
    {
        var undo = new TriggerKeys();
        var keys = new KeyboardKeys(Key.LeftControl);
        keys.add(Key.Z);
        undo.addOR(keys);
        events.systemKeyEventQueue.addController("undo", _ => stage.Heard.Add("undo"), undo, WINDOWS_MODE.FULLSCREEN);
        // Z was added second but is pressed first and does nothing alone; the combination fires
        // once Control joins it, so the order of pressing does not matter.
        stage.Key(InputKind.KeyPressed, Key.Z);
        Assert.Equal("", stage.News());
        stage.Key(InputKind.KeyPressed, Key.LeftControl);
        stage.Wait(0.1f);
        Assert.Equal("undo", stage.News());
    }

    [Fact]
    public void A_handler_added_again_outlives_its_own_late_removal()
    {
        ConcreteEventController names = ConcreteEventController.Instance;
        stage.Listen(events.oneClickEventQueue, "other");
        names.AddControllerWithFilter(events.oneClickEventQueue, LeftSlideEvent, WINDOWS_MODE.FULLSCREEN);
        // The removal does not work at once: the tap that follows still reaches "slide", and the
        // filter still holds back "other".
        names.RemoveController(events.oneClickEventQueue, LeftSlideEvent);
        stage.Tap();
        Assert.Equal("slide", stage.News());

        names.AddControllerWithFilter(events.oneClickEventQueue, LeftSlideEvent, WINDOWS_MODE.FULLSCREEN);
        // By now the first removal would have taken effect. The handler is still heard, because
        // adding it again called that removal off.
        stage.Wait(0.6f);
        stage.Tap();
        Assert.Equal("slide", stage.News());

        names.RemoveController(events.oneClickEventQueue, LeftSlideEvent);
        // After this wait the removal is complete, and the filter has gone with the handler, so
        // "other" hears taps again.
        stage.Wait(0.6f);
        stage.Tap();
        Assert.Equal("other", stage.News());

        void LeftSlideEvent(Vector3 point) => stage.Heard.Add("slide");
    }

    [Fact]
    public void Keys_registered_without_a_name_go_together()
    {
        ConcreteEventController names = ConcreteEventController.Instance;
        names.RegisterKeyCodeEvent(Key.F, _ => stage.Heard.Add("f"), isStartAdd: false, isAddFilter: false);
        // Here the later handler for the same key wins, unlike with addController, where the first
        // of a name stays. Only "F" is heard.
        names.RegisterKeyCodeEvent(Key.F, _ => stage.Heard.Add("F"), isStartAdd: false, isAddFilter: false);
        // A list of keys means any one of them: H alone is enough for "gh".
        names.RegisterKeyCodeEvent([Key.G, Key.H], _ => stage.Heard.Add("gh"), isStartAdd: false, isAddFilter: false);
        stage.Key(InputKind.KeyPressed, Key.F);
        stage.Key(InputKind.KeyReleased, Key.F);
        stage.Key(InputKind.KeyPressed, Key.H);
        Assert.Equal("F gh", stage.News());
        names.RemoveAllKeyEvent();
        Assert.True(events.systemKeyEventQueue.isNULL());
    }

    private static TriggerKeys On(Key key)
    {
        var trigger = new TriggerKeys();
        trigger.addOR(new KeyboardKeys(key));
        return trigger;
    }
}
