using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class AssetDownloaderTests : IDisposable
{
    private readonly World world = new();
    private readonly SmallServer server = new();
    private readonly List<string> heard = [];
    private long tableSize;

    public AssetDownloaderTests()
    {
        Tick.Initialize(new SceneObject("Global"));
        server.Files["a.ab"] = new byte[1000];
        server.Files["b.ab"] = new byte[2000];
    }

    public void Dispose()
    {
        server.Dispose();
        world.Dispose();
    }

    [Fact]
    public void What_is_cached_whole_is_not_fetched_again()
    {
        File.WriteAllBytes(PathOf("b.ab"), new byte[500]); // an old, shorter one
        Assert.Equal(["a.ab", "b.ab", "all"], Download("a.ab", "b.ab"));
        Assert.Equal(2000, new FileInfo(PathOf("b.ab")).Length);
        server.Asked.Clear();
        Assert.Equal(["a.ab", "b.ab", "all"], Download("a.ab", "b.ab"));
        Assert.DoesNotContain(server.Asked, line => line.StartsWith("GET"));
    }

    [Fact]
    public void A_transfer_that_breaks_off_leaves_no_file()
    {
        server.Breaks = 1;
        Assert.Equal([LOAD_STATE.DOWNLOADERROR2.ToString()], Download("a.ab"));
        Assert.False(File.Exists(PathOf("a.ab")));
    }

    [Fact]
    public void A_broken_transfer_goes_on_where_it_stopped()
    {
        server.Files["a.ab"] = [.. Enumerable.Range(0, 1000).Select(i => (byte)i)];
        server.Version = "\"1\"";
        server.Breaks = 2;
        Assert.Equal(["a.ab", "all"], Download("a.ab"));
        Assert.Equal(server.Files["a.ab"], File.ReadAllBytes(PathOf("a.ab")));
        Assert.Equal(["GET a.ab", "GET a.ab bytes=500-", "GET a.ab bytes=750-"], server.Asked.Skip(1));
    }

    [Fact]
    public void A_whole_file_counts_whatever_size_a_table_tells()
    {
        server.HidesLength = true;
        tableSize = 5000;
        Assert.Equal(["a.ab", "all"], Download("a.ab"));
        Assert.Equal(1000, new FileInfo(PathOf("a.ab")).Length);
    }

    [Fact]
    public void Without_a_network_the_cached_files_count()
    {
        File.WriteAllBytes(PathOf("a.ab"), new byte[1000]);
        server.Dispose();
        Assert.Equal(["a.ab", "all"], Download("a.ab"));
    }

    [Fact]
    public void A_cancelled_download_stays_silent()
    {
        var loader = new KeltoAssetDownloader();
        Listen(loader);
        Tick.StartRoutineInvoke(loader.DownloadFiles([Info("a.ab")]));
        loader.CancelDownloads();
        for (int i = 0; i < 50; i++)
        {
            world.Frame.Run(0.01f);
            Thread.Sleep(1);
        }

        Assert.Empty(heard);
        Assert.False(File.Exists(PathOf("a.ab")));
    }

    private string PathOf(string name) => Path.Combine(world.Folders.Writable, name);

    private DownloadFileInfo Info(string name) => new() { assetName = name, Url = server.Root + name, destPath = PathOf(name), Size = tableSize };

    private void Listen(KeltoAssetDownloader loader)
    {
        loader.OnSingleFileDownloadCompleted += file => heard.Add(file.assetName);
        loader.OnAllFilesDownloadCompleted += () => heard.Add("all");
        loader.OnDownloadError += (state, _) => heard.Add(state.ToString());
    }

    private List<string> Download(params string[] names)
    {
        heard.Clear();
        var loader = new KeltoAssetDownloader();
        Listen(loader);
        Routine run = Tick.StartRoutineInvoke(loader.DownloadFiles([.. names.Select(Info)]));
        DateTime end = DateTime.UtcNow.AddMinutes(2);
        while (!run.IsDone)
        {
            Assert.True(DateTime.UtcNow < end);
            world.Frame.Run(0.01f);
            Thread.Sleep(1);
        }

        return heard;
    }
}
