/*
 * Checks how scene objects are copied, when their components are created, and that a single is
 * made once under many callers. Keeper gathers the different kinds of state a copy has to treat
 * differently, and counts its Created calls. SlowlyMade counts its constructor calls in a static
 * field, which the test sets to zero first.
 */
namespace Kelto.Engine.Tests;

public sealed class CopyTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void ACopyOfACopyIsWholeAndSharesNothingThatTheOthersGather()
    {
        var outside = new SceneObject("outside");
        Keeper first = new SceneObject("a").Add<Keeper>();
        var child = new SceneObject("b", first.Object) { IsOn = false, Layer = 3, Tag = "t" };
        first.Friends = [child, outside];
        first.Known["x"] = 1;
        // Copies twice, so that whatever goes wrong in a first copy shows in the second.
        Keeper second = first.Object.Copy().Copy().Get<Keeper>()!;
        Assert.Equal("a(Clone)(Clone)", second.Object.Name);
        SceneObject twin = second.Object.Find("b")!;
        Assert.Equal((false, 3, "t"), (twin.IsOn, twin.Layer, twin.Tag));
        // The friend inside the copied tree is replaced by its twin there; the one outside stays
        // the same object.
        Assert.Equal([twin, outside], second.Friends);
        Assert.Empty(second.Known);
        // Had the count been copied, it would have grown with each copy.
        Assert.Equal(1, second.Created_);
    }

    [Fact]
    public void AnObjectThatIsOffIsCreatedWhenItIsFirstSwitchedOn()
    {
        var off = new SceneObject("off") { IsOn = false };
        Keeper keeper = off.Add<Keeper>();
        Assert.Equal(0, keeper.Created_);
        Assert.Same(keeper, world.Objects.FindComponent<Keeper>(alsoOff: true));
        // Off and on again must not create the component a second time.
        off.IsOn = true;
        off.IsOn = false;
        off.IsOn = true;
        Assert.Equal(1, keeper.Created_);
    }

    [Fact]
    public async Task ASingleIsMadeOnceWhoeverAsks()
    {
        SlowlyMade.Count = 0;
        object[] all = await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => Task.Run(() => (object)world.Single<SlowlyMade>())));
        Assert.Single(all.Distinct());
        Assert.Equal(1, SlowlyMade.Count);
    }

    private sealed class Keeper : Component
    {
        public List<SceneObject> Friends { get; set; } = [];

        public Dictionary<string, int> Known { get; } = [];

        [field: NotCopied]
        public int Created_ { get; private set; }

        protected internal override void Created() => Created_++;
    }

    private sealed class SlowlyMade
    {
        public SlowlyMade()
        {
            Interlocked.Increment(ref Count);
            // The pause keeps the constructor running while other tasks ask, so that a second
            // construction would have time to happen.
            Thread.Sleep(20);
        }

        public static int Count;
    }
}
