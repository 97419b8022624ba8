/*
 * Checks the timers of Tick and the listener rules of CallDispatcher. The constructor ties the
 * clock to game time and then initialises Tick, so time passes only through world.Frame.Run and a
 * test can state exactly when something is due. Callbacks write into the shared list calls, which
 * shows both order and number.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class TickTests : IDisposable
{
    private readonly World world = new();
    private readonly List<string> calls = [];

    public TickTests()
    {
        world.Clock.UseSource(() => world.Clock.GameTime);
        Tick.Initialize(new SceneObject("global"));
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void EveryDueTimeoutFiresOnceTheNewestFirst()
    {
        Tick.AddTimeoutInvoke(() => calls.Add("a"), 0.5f);
        Tick.AddTimeoutInvoke(() => calls.Add("b"), 0.5f);
        Tick.AddTimeoutInvoke(() => calls.Add("c"), 0.5f);
        // A delay of 0 is not queued: the call returns 0 and the callback does not run.
        Assert.Equal(0, Tick.AddTimeoutInvoke(() => calls.Add("never"), 0));
        world.Frame.Run(0.6f);
        // A second frame past the due time shows that the timeouts are gone after firing.
        world.Frame.Run(0.6f);
        Assert.Equal(["c", "b", "a"], calls);
    }

    [Fact]
    public void FixedSecondsTellTheWholeStall()
    {
        float told = 0;
        Tick.AddFixedSecondsInvoke(seconds => told = seconds);
        world.Frame.Run(0.9f);
        Assert.Equal(0, told);
        world.Frame.Run(3);
        // The 0.9 seconds that did not fill a second are carried over, and one call reports 0.9 +
        // 3 = 3.9.
        Assert.Equal(3.9f, told, 3);
    }

    [Fact]
    public void CallbackAddedTwiceRunsOnce()
    {
        void Count() => calls.Add("frame");
        Tick.AddFrameInvoke(Count);
        // Both conversions of Count give equal delegates, which is how the second one can be
        // recognised.
        Tick.AddFrameInvoke(Count);
        world.Frame.Run(0.1f);
        Assert.Equal(["frame"], calls);
    }

    [Fact]
    public void ListenerRemovedDuringDispatchIsNotCalled()
    {
        var dispatcher = new CallDispatcher<int>();
        void Second(int value) => calls.Add("second");
        // The first listener removes the second before its turn, so the running dispatch must
        // notice the removal.
        dispatcher.AddListener("id", _ => dispatcher.RemoveListener("id", Second));
        dispatcher.AddListener("id", Second);
        dispatcher.Dispatch("id", 1);
        Assert.Empty(calls);
    }
}
