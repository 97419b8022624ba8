/*
 * Drives the emergency and normal queues of KeltoAssetLoader, and in one test LoadTemplate itself,
 * and checks what is reported and in which order. The constructor registers the test templates and
 * lets the loader's events write into the shared list heard, which the tests compare with the
 * expected sequence. Items are made by Item or queued by Add, then Run starts the queue's
 * coroutine and Wait turns the frames by hand. Nothing moves on by itself, so a test that starts
 * loading must also turn frames before it looks at results.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class AssetLoaderTests : IDisposable
{
    private readonly ModelStage stage = new();
    private readonly KeltoAssetLoader loader = new();
    private readonly AnatomyModelView view;
    private readonly List<string> heard = [];

    public AssetLoaderTests()
    {
        Catalogue.Current.AddSource(new TestTemplates());
        view = new AnatomyModelView(stage.Scene, FunctionID.ModelView_Anatomy, Vector3.Zero);
        // The name is noted first, so it is heard even if entering the item in LoadTemplate
        // throws. That entry matters to the sharing test, which unloads its items through
        // LoadTemplate and not through this loader.
        loader.OnItemLoadComplete += item =>
        {
            heard.Add(item.assetName);
            LoadTemplate.instance.AddWorkItemtoLoadedDic(item, item.sceneObject);
        };
        loader.OnLoadFailed += (item, _) => heard.Add("failed " + item.assetName);
        loader.OnEmergencyLoadComplete += () => heard.Add("urgent done");
        loader.OnNormalLoadComplete += () => heard.Add("all done");
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void An_unreadable_asset_is_told_and_the_next_one_comes()
    {
        Add(LOAD_FLAG.EMERGENCY_NOEND, "Broken", "Test");
        Run(loader.StartProcessEmergencyQueue());
        // The full sequence is compared, so this also proves that the emergency queue doesn't
        // raise the event of the normal one.
        Assert.Equal(["failed Broken", "Test", "urgent done"], heard);
    }

    [Fact]
    public void A_damaged_bundle_is_told_and_doesnt_stay_in_the_cache()
    {
        string file = Path.Combine(stage.World.Folders.Writable, "V1__bad.ab");
        File.WriteAllText(file, "half a file");
        LoadListItem bad = Item("bad", view);
        (bad.type, bad.loadPath) = (LoadListItem.AssetBundle, file);
        // The damaged item is queued ahead of Test, so Test can be heard only if the queue goes on
        // after the failure.
        loader.Enqueue(bad);
        Add(LOAD_FLAG.NORMAL_NOEND, "Test");
        Run(loader.StartProcessNormalQueue());
        Assert.Equal(["failed bad", "Test", "all done"], heard);
        Assert.False(File.Exists(file));
    }

    [Fact]
    public void An_asset_that_its_view_cant_take_keeps_no_other_from_coming()
    {
        // Handlers run in the order in which they were added, so the constructor's has already
        // noted the name when this one throws. It throws for both items, and the queue must log
        // that and still reach its end.
        loader.OnItemLoadComplete += item => Refuse(item.assetName);
        Add(LOAD_FLAG.EMERGENCY_NOEND, "Test1", "Test2");
        Run(loader.StartProcessEmergencyQueue());
        Assert.Equal(["Test1", "Test2", "urgent done"], heard);
        Assert.Contains(stage.World.Log.Errors, line => line.Contains("no room for Test1"));
    }

    /// <summary>All content that is asked for later waits for the older loader.</summary>
    [Fact]
    public void The_older_loader_ends_its_request_when_a_view_fails()
    {
        var refusing = new RefusingView(stage.Scene);
        LoadTemplate older = LoadTemplate.instance;
        older.LoadModelforView(
            [Item("Test1", refusing, LOAD_FLAG.EMERGENCY_END)], [Item("Test2", refusing, LOAD_FLAG.NORMAL_END)], [],
            () => heard.Add("urgent done"), 0);
        // The wait is bounded, so a request that never ends fails at the assertion below and
        // doesn't hang the run.
        for (int i = 0; i < 1000 && older.isBusy(); i++)
        {
            Wait(1);
        }

        Assert.False(older.isBusy());
        Assert.Equal(["urgent done"], heard);
        // One error comes from the urgent item and one from the normal item, so the failure of the
        // first must not keep the second from being tried.
        Assert.Equal(2, stage.World.Log.Errors.Count(line => line.Contains("no room for")));
    }

    [Fact]
    public void What_a_view_wants_comes_first_and_it_hears_of_it_once()
    {
        Add(LOAD_FLAG.NORMAL_NOEND, "Test1", "Test2", "Test3");
        // Test3 was queued last but must overtake the others. Its callback comes right after it,
        // before Test1, and it isn't loaded again when the queue gets to its old place.
        loader.PriorityLoadAssets(view, ["Test3"], () => heard.Add("wanted"));
        Run(loader.StartProcessNormalQueue());
        Assert.Equal(["Test3", "wanted", "Test1", "Test2", "all done"], heard);
        loader.PriorityLoadAssets(view, ["Test3"], () => heard.Add("at once"));
        // No frame is turned here: for an asset that is already loaded the callback has to run
        // inside the call.
        Assert.Equal("at once", heard[^1]);
    }

    [Fact]
    public void Cancelled_in_the_middle_it_leaves_nothing_behind()
    {
        Add(LOAD_FLAG.NORMAL_NOEND, "Test1", "Test2");
        Tick.StartRoutineInvoke(loader.StartProcessNormalQueue());
        // The test turns no frame between start and cancel, so work may still be under way. The
        // loop below gives it time to end and to be released.
        loader.CancelLoading();
        loader.ReleaseResources();
        for (int i = 0; i < 1000 && Catalogue.Current.LoadedCount > 0; i++)
        {
            Wait(1);
        }

        Assert.Equal(0, Catalogue.Current.LoadedCount);
        Assert.Empty(heard);
        Assert.Empty(view.ModelOperatorHandle!.modelParent.Children);
    }

    [Fact]
    public void Two_views_share_a_template_until_the_last_one_goes()
    {
        var other = new AnatomyModelView(stage.Scene, FunctionID.ModelView_Anatomy, Vector3.Zero);
        LoadListItem[] items = [Item("Test", view), Item("Test", other)];
        Array.ForEach(items, loader.Enqueue);
        Run(loader.StartProcessNormalQueue());
        Assert.NotSame(items[0].sceneObject, items[1].sceneObject);
        LoadTemplate.instance.UnloadSecondLoadedAsset(items[0]);
        Wait(2);
        // Two items have one template between them, so the count is 1 and not 2. It must stay 1,
        // with the second object alive, after the first item has gone.
        Assert.Equal((1, true), (Catalogue.Current.LoadedCount, items[1].sceneObject is { IsGone: false }));
        LoadTemplate.instance.UnloadSecondLoadedAsset(items[1]);
        Wait(2);
        Assert.Equal((0, false), (Catalogue.Current.LoadedCount, LoadTemplate.instance.FindAssetLoaded("Test")));
    }

    private static LoadListItem Item(string name, BaseModelView owner, LOAD_FLAG flag = LOAD_FLAG.NORMAL_NOEND) =>
        new() { assetName = name, modelView = owner, flag = flag, IsNewFramework = true };

    private void Add(LOAD_FLAG flag, params string[] names) =>
        Array.ForEach(names, name => loader.Enqueue(Item(name, view, flag)));

    private void Wait(int frames)
    {
        for (int i = 0; i < frames; i++)
        {
            stage.World.Frame.Run(0.01f);
            // The short sleep gives work on other threads real time to get on between two frames.
            Thread.Sleep(1);
        }
    }

    private void Run(System.Collections.IEnumerator steps)
    {
        Routine run = Tick.StartRoutineInvoke(steps);
        // A coroutine gets at most 1000 frames. One that gets stuck fails at the assertion after
        // the loop.
        for (int i = 0; i < 1000 && !run.IsDone; i++)
        {
            Wait(1);
        }

        Assert.True(run.IsDone);
    }

    private static void Refuse(string? name) => throw new InvalidOperationException("no room for " + name);

    private sealed class RefusingView(BaseKeltoScene scene)
        : AnatomyModelView(scene, FunctionID.ModelView_Anatomy, Vector3.Zero)
    {
        /// <summary>
        /// Throws in place of showing the asset, which puts the failure inside the view and not in
        /// an event handler.
        /// </summary>
        public override void ShowModelbyAsset(SceneObject? root) => Refuse(root?.Name);
    }
}
