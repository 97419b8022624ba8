/*
 * Checks how the catalogue counts the users of a template: one read serves several instances, and
 * the template is disposed once the last of them is gone. Shelf plays both the source and the
 * template, and counts reads and disposals. Create starts a load as a posted call, and Finish runs
 * frames until the loads are done, because their results arrive in a frame.
 */
namespace Kelto.Engine.Tests;

public sealed class CatalogueTests : IDisposable
{
    private readonly World world = new();
    private readonly Shelf shelf = new();

    public CatalogueTests() => Catalogue.Current.AddSource(shelf);

    public void Dispose() => world.Dispose();

    [Fact]
    public async Task TemplateIsReadOnceAndGoesWithItsLastInstance()
    {
        var parent = new SceneObject("parent");
        AssetLoad first = Create("lamp", parent);
        // Asked for while the first read is still in its delay, so both loads have to share that
        // read.
        AssetLoad second = Create("lamp");
        await Finish(first, second);
        Assert.Equal((1, 1), (shelf.Reads, Catalogue.Current.LoadedCount));
        Assert.Same(parent, first.Instance!.Parent);
        Catalogue.Current.Release(first);
        // Releasing the same load twice must count once, or the second instance would lose its
        // template here.
        Catalogue.Current.Release(first);
        world.Frame.RunMany(2);
        Assert.Null(first.Instance.Alive());
        Assert.Equal((1, 0), (Catalogue.Current.LoadedCount, shelf.Gone));
        Catalogue.Current.Release(second.Instance!);
        world.Frame.RunMany(2);
        Assert.Equal((0, 1), (Catalogue.Current.LoadedCount, shelf.Gone));
    }

    [Fact]
    public async Task LoadThatNobodyWantsAnyMoreStillEnds()
    {
        var parent = new SceneObject("parent");
        AssetLoad released = Create("lamp");
        AssetLoad orphan = Create("lamp", parent);
        Catalogue.Current.Release(released);
        // Both loads are still being read: one was given back, the other loses its parent. Each
        // must still end, with an error and no instance.
        parent.DestroyNow();
        await Finish(released, orphan);
        Assert.All([released, orphan], load => Assert.True(load.Instance is null && load.Error is not null));
        world.Frame.RunMany(2);
        Assert.Equal((0, 1), (Catalogue.Current.LoadedCount, shelf.Gone));
    }

    [Fact]
    public async Task SweepLetsGoOfTemplatesWhoseInstancesWereDestroyed()
    {
        AssetLoad load = Create("lamp");
        await Finish(load);
        load.Instance!.DestroyNow();
        // Destroying an instance directly doesn't tell the catalogue, so the template counts as
        // loaded until Sweep looks.
        Assert.Equal(1, Catalogue.Current.LoadedCount);
        Catalogue.Current.Sweep();
        Assert.Equal(0, Catalogue.Current.LoadedCount);
        Assert.Equal("There is no template 'chair'.", Create("chair").Error);
    }

    /// <summary>As the main thread does it, so that the answer comes back in a frame.</summary>
    private AssetLoad Create(string key, SceneObject? parent = null)
    {
        AssetLoad? load = null;
        world.Posts.Call(() => load = Catalogue.Current.Create(key, parent));
        return load!;
    }

    private async Task Finish(params AssetLoad[] loads)
    {
        // Gives up after 500 rounds, which is 5 seconds of game time, so a load that hangs fails
        // the assertion below instead of blocking.
        for (int i = 0; i < 500 && !loads.All(load => load.IsDone); i++)
        {
            world.Frame.Run(0.01f);
            await Task.Delay(2);
        }

        Assert.All(loads, load => Assert.True(load.IsDone));
    }

    private sealed class Shelf : ITemplateSource, ITemplate
    {
        public int Reads { get; private set; }

        public int Gone { get; private set; }

        public bool Has(string key) => key == "lamp";

        public async Task<ITemplate> Read(string key, CancellationToken stop)
        {
            // Counted before the delay, so a second read started meanwhile would show.
            Reads++;
            await Task.Delay(20, stop);
            return this;
        }

        public SceneObject Make(SceneObject? parent) => new("lamp(Clone)", parent);

        public void Dispose() => Gone++;
    }
}
