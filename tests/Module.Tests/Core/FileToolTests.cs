/*
 * Covers unpacking, the picture cache and picture compression, work that ends in a later frame and
 * reports through a callback. Each such test starts the job, stores what the callback gives in a
 * nullable local and lets RunUntil drive frames until that local is filled. Zip builds the
 * archives in memory, and OnePicture stands in for the network.
 */
using System.IO.Compression;
using System.Text;
using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class FileToolTests : IDisposable
{
    private readonly World world = new();

    /// <summary>
    /// The routines below are started through Tick, so it is initialised before any test body runs.
    /// </summary>
    public FileToolTests() => Tick.Initialize(new SceneObject("global"));

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData("a/x.txt", true)]
    [InlineData("../x.txt", false)]
    public void UnpackingStaysInsideItsFolderAndTellsHowItEnded(string entry, bool isGood)
    {
        string archive = Path.Combine(world.Folders.Temporary, "a.zip");
        string folder = Path.Combine(world.Folders.Temporary, "out");
        File.WriteAllBytes(archive, Zip(entry));
        // Null means no answer yet, which keeps a reported failure (false) apart from a callback
        // that has not come.
        bool? told = null;
        Tick.StartRoutineInvoke(Kelto_DirFiles.unZipDir(archive, folder, isWhole => told = isWhole));
        RunUntil(() => told is not null);
        Assert.Equal(isGood, told);
        // From the folder "out", the entry "../x.txt" would land exactly here, one level up.
        Assert.False(File.Exists(Path.Combine(world.Folders.Temporary, "x.txt")));
    }

    /// <summary>
    /// The two entries lie in different folders, a and b, and share only the file name x.txt; that
    /// alone must raise the exception.
    /// </summary>
    [Fact]
    public void ArchiveWithTwoFilesOfOneNameIsAnError() =>
        Assert.Throws<ArgumentException>(() => ZipUtil.UnZipBytesToFiles(Zip("a/x.txt", "b/x.txt")));

    [Fact]
    public void PictureComesFromTheCacheWhenTheServerIsOff()
    {
        var door = new OnePicture();
        world.SetSingle<WebDoor>(door);
        Assert.Equal(3, Fetch().Width);
        // From here the door still replies 200 but with no body, so a width of 3 can only come
        // from what the first fetch stored.
        door.IsOff = true;
        Assert.Equal(3, Fetch().Width);

        Texture Fetch()
        {
            Texture? got = null;
            Tick.StartRoutineInvoke(Kelto_DirFiles.DownloadImage("http://x/a.png", texture => got = texture));
            RunUntil(() => got is not null);
            return got!;
        }
    }

    [Fact]
    public void CompressedPictureFits()
    {
        // Noise hardly compresses, so the PNG of 360,000 pixel bytes starts far above the limit of
        // 40 * 1024 = 40,960 bytes. The fixed seed keeps the input the same in each run.
        var random = new Random(1);
        byte[] pixels = new byte[300 * 300 * 4];
        random.NextBytes(pixels);
        byte[] png = PictureFile.ToPng(new Texture(300, 300, pixels));
        byte[]? small = null;
        world.Posts.Call(async () => small = await new ImageCompressor().CompressImageBytesAsync(png, 40));
        RunUntil(() => small is not null);
        Assert.True(small!.Length <= 40 * 1024);
    }

    private static byte[] Zip(params string[] names)
    {
        using var memory = new MemoryStream();
        // The archive writes its directory when disposed, so this block must end before ToArray;
        // leaveOpen keeps the memory stream usable afterwards.
        using (var zip = new ZipArchive(memory, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (string name in names)
            {
                using Stream entry = zip.CreateEntry(name).Open();
                entry.Write(Encoding.UTF8.GetBytes("text"));
            }
        }

        return memory.ToArray();
    }

    /// <summary>
    /// Gives up after 500 frames, which is 5 seconds of game time. The short sleep leaves real time
    /// for work on other threads, and the closing assert turns a timeout into a failure.
    /// </summary>
    private void RunUntil(Func<bool> isMet)
    {
        for (int i = 0; i < 500 && !isMet(); i++)
        {
            world.Frame.Run(0.01f);
            Thread.Sleep(2);
        }

        Assert.True(isMet());
    }

    private sealed class OnePicture : WebDoor
    {
        public bool IsOff { get; set; }

        protected override Task Fetch(WebRequest request)
        {
            request.Reply(200, IsOff ? null : PictureFile.ToPng(new Texture(3, 2, new byte[24])));
            return Task.CompletedTask;
        }
    }
}
