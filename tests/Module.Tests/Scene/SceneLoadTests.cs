/*
 * Checks how SceneLoad brings in the files of a page: which it lists as missing, how it unpacks
 * archives, and how it ends when something fails. Load makes a SceneLoad from a page and a view
 * with download entries, and Finish reports the files as arrived without any transfer, so a test
 * first writes to Cache what the server would have sent. The test framework makes a new instance
 * for each test, so each has its own program, and Dispose also runs that program's check for wrong
 * message loads.
 */
using System.IO.Compression;
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Tests;

public sealed class SceneLoadTests : IDisposable
{
    private readonly RunningProgram program = new();

    /// <summary>
    /// One path with two uses: the archive arrives as a file of this name, and after unpacking a
    /// folder stands in its place.
    /// </summary>
    private string Cache => Path.Combine(program.World.Folders.Writable, "V1__pieces");

    public void Dispose() => program.Dispose();

    /// <summary>
    /// Sizes and speed come in KB and are divided by 1024: 512 gives 0.5MB and 1536 gives 1.5MB/s.
    /// A speed of 800 stays below 1024 and is told in KB/s.
    /// </summary>
    [Theory]
    [InlineData(512, 2048, 1536, "文件仅需下载一次：0.5MB/2MB，<color=#FE7701>网速：1.5MB/s</color>")]
    [InlineData(512, 2048, 800, "文件仅需下载一次：0.5MB/2MB，<color=#FE7701>网速：800KB/s</color>")]
    public void TheTipTellsSizeAndSpeed(float done, float total, float speed, string tip) =>
        Assert.Equal(tip, SceneLoad.DownloadTip(done, total, speed));

    [Fact]
    public void AnArchiveIsWholeBeforeAnythingLoadsAndIsFetchedOnce()
    {
        var packed = new MemoryStream();
        // The archive's directory is written when the zip is disposed, so the bytes may be taken
        // only after this block.
        using (var zip = new ZipArchive(packed, ZipArchiveMode.Create, leaveOpen: true))
        {
            using Stream into = zip.CreateEntry("a/piece.txt").Open();
            into.WriteByte(65);
        }

        File.WriteAllBytes(Cache, packed.ToArray());
        bool isLoaded = false;
        // Looks for the piece at the moment of the call, so a callback that came before the
        // unpacking would leave isLoaded false.
        SceneLoad load = Load("pieces", Cache, () => isLoaded = File.Exists(Path.Combine(Cache, "a/piece.txt")));
        program.Post(() => Finish(load));
        program.Until(() => isLoaded, "the load");
        Assert.False(File.Exists(Cache + ".zip"));
        Assert.Empty(Load("pieces", Cache, () => { }).Files);
    }

    [Fact]
    public void ABrokenArchiveEndsTheLoadAndIsFetchedAgain()
    {
        File.WriteAllText(Cache, "no archive");
        bool isLoaded = false;
        SceneLoad load = Load("pieces", Cache, () => isLoaded = true);
        program.Post(() => Finish(load));
        program.Until(() => load.IsOver, "the failure");
        Assert.False(isLoaded);
        // Covers file and folder alike. If either stayed behind, the next load could take it for
        // finished content and not fetch it again.
        Assert.False(Path.Exists(Cache));
        Assert.Single(Load("pieces", Cache, () => { }).Files);
    }

    [Fact]
    public void AnArchiveThatVanishedEndsTheLoadWithALine()
    {
        // Nothing was written to Cache, so the load finds no file when it is told that all have
        // arrived.
        SceneLoad load = Load("pieces", Cache, () => { });
        program.Post(() => Finish(load));
        Assert.True(load.IsOver);
        Assert.Contains(program.World.Log.Errors, line => line.Contains(nameof(FileNotFoundException)));
    }

    [Fact]
    public void AServerThatTellsNoLengthsStillServes()
    {
        program.World.SetSingle<WebDoor>(new NoLengths());
        bool isLoaded = false;
        // With the type "txt" the file is not unpacked, so Cache itself must exist as a file.
        SceneLoad load = Load("model", Cache, () => isLoaded = File.Exists(Cache), type: "txt");
        program.Post(() =>
        {
            load.Start("1", []);
            load.Run();
        });
        program.Until(() => isLoaded, "the load");
        Assert.False(ProductLoadingManager.IsProgressShow);
    }

    [Fact]
    public void ASceneWithShortNotesLeavesNoPanelBehind()
    {
        program.Post(() => ProductLoadingManager.CurrentLoadingStyle = LoadingStyle.Simple);
        program.Post(() => ProductLoadingManager.CurrentLoadingStyle = LoadingStyle.Default);
        Assert.DoesNotContain(program.World.Objects.AllComponents<LoadPanelItem>(), panel => panel.Object.IsOnInTree);
    }

    [Fact]
    public void FilesNeverLeaveTheFolderAndComeOnce()
    {
        Assert.Empty(Load("evil", program.World.Folders.Writable + "/../evil", () => { }).Files);
        // This path begins with the same text as the folder's but lies beside it, so comparing
        // plain beginnings would let it through.
        Assert.Empty(Load("evil", program.World.Folders.Writable + "-other/evil", () => { }).Files);
        SceneLoad twice = Load("ok", Cache, () => { }, copies: 2);
        Assert.Single(twice.Files);
    }

    [Fact]
    public void TheUserCanLeaveAContentWhoseFilesDoNotCome()
    {
        program.AddNouns(["MODELS"]);
        // AddNouns leaves secondLoad empty. This gives the content something to fetch, which the
        // test network refuses to deliver.
        program.Post(() => DBUtils._DBInstance.ExecuteSqls(
            [new SqlStatement("update kevr_noun set secondLoad = 'Yoga_ShangZhi' where nounNo = 'T_MODELS'")]));
        program.Post(() => EngineMessageManager.Instance.changeSubmodel("T_MODELS", AddScentType.Overlay, PPTRkeyMode.CopyPTT));
        SceneObject? Leave() => program.World.Objects.AllComponents<CanvasButton>()
            .FirstOrDefault(button => button.Object is { Name: "Leave", IsOnInTree: true })?.Object;
        program.Until(() => Leave() is not null, "the way out");
        program.World.Frame.RunMany(5);
        Vector3[] corners = Leave()!.Get<CanvasRect>()!.Corners;
        // Corners 0 and 2 lie opposite each other, so their mean is the centre of the button.
        Vector3 middle = (corners[0] + corners[2]) / 2;
        // Press and release get frames of their own, so the button sees them one after the other.
        foreach (InputKind kind in (InputKind[])[InputKind.TouchBegan, InputKind.TouchEnded])
        {
            program.World.Input.Add(new InputEvent(kind) { Number = 1, Point = new Vector2(middle.X, middle.Y) });
            program.World.Frame.RunMany(3);
        }

        Assert.False(ProductLoadingManager.IsProgressShow);
        program.Until(() => program.Scenes == "Launch:Back home:Run", "the page before");
    }

    /// <summary>The downloader finds the files in place, as after a finished transfer.</summary>
    private static void Finish(SceneLoad load) => load.FilesArrived();

    private SceneLoad Load(string name, string path, Action loaded, int copies = 1, string type = "zip") => program.Make(() =>
    {
        var page = new TestPage("page");
        var view = new NullModelView(page, "none", 0, 0, 0, 0);
        for (int i = 0; i < copies; i++)
        {
            view.downloadList.Add(new DownloadFileInfo { assetName = name, destPath = path, Type = type });
        }

        return new SceneLoad(page, [view], loaded);
    });

    private sealed class NoLengths : WebDoor
    {
        protected override Task Fetch(WebRequest request)
        {
            if (request.SaveTo is { } file)
            {
                File.WriteAllText(file, "all of it");
            }

            request.Reply(200, []);
            return Task.CompletedTask;
        }
    }
}
