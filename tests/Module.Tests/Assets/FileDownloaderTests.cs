/*
 * Runs FileDownloader against a small test server and checks repeated tries, resuming from a
 * partial file and the choice of the file name. A test first sets how the server behaves, then
 * hands Run the call that starts the download. Run blocks until the completion event and returns
 * its arguments, after which the test looks at the file on disk and at server.Asked, the requests
 * in the order they came.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class FileDownloaderTests : IDisposable
{
    private readonly World world = new();
    private readonly SmallServer server = new();
    /// <summary>
    /// The bytes repeat after 256, and 40,000 is no multiple of that. A resumed download that began
    /// again at the first byte would therefore show up as wrong content.
    /// </summary>
    private readonly byte[] content = [.. Enumerable.Range(0, 100_000).Select(i => (byte)(i * 7))];

    public FileDownloaderTests() => server.Files["film.mp4"] = content;

    private string Folder => Directory.CreateDirectory(Path.Combine(world.Folders.Writable, "films")).FullName;

    public void Dispose()
    {
        server.Dispose();
        world.Dispose();
    }

    [Fact]
    public void A_broken_transfer_is_tried_again()
    {
        server.Breaks = 2;
        string target = Path.Combine(Folder, "a.mp4");
        DownloadFileCompletedArgs end = Run(new FileDownloader(), loader => loader.DownloadFileAsync(Source, target));
        Assert.Equal((CompletedState.Succeeded, 100), (end.State, end.DownloadProgress));
        Assert.Equal(content, File.ReadAllBytes(target));
        // Two broken transfers and the one that succeeds make three requests.
        Assert.Equal(3, server.Asked.Count);
    }

    [Fact]
    public void Without_tries_left_it_fails_and_leaves_nothing()
    {
        server.Breaks = 9;
        DownloadFileCompletedArgs end = Run(
            new FileDownloader { MaxAttempts = 1 },
            loader => loader.DownloadFileAsync(new Uri(server.Root + "missing"), Path.Combine(Folder, "a.mp4")));
        Assert.Equal(CompletedState.Failed, end.State);
        // MaxAttempts counts the repeats after the first try, so 1 leads to two requests.
        Assert.Equal(["GET missing", "GET missing"], server.Asked);
        Assert.Empty(Directory.GetFiles(Folder));
    }

    [Fact]
    public void With_a_cache_it_goes_on_where_it_stopped()
    {
        string partial = Path.Combine(Folder, "part");
        File.WriteAllBytes(partial, content[..40_000]);
        string target = Path.Combine(Folder, "a.mp4");
        DownloadFileCompletedArgs end = Run(
            new FileDownloader(new OneFile(partial)), loader => loader.DownloadFileAsync(Source, target));
        Assert.Equal(CompletedState.Succeeded, end.State);
        Assert.Equal(content, File.ReadAllBytes(target));
        // The range starts at 40000 because bytes count from 0 and the partial file holds 0 to
        // 39,999. The exact list also proves that the file isn't asked for from its beginning.
        Assert.Equal(["HEAD film.mp4", "GET film.mp4 bytes=40000-"], server.Asked);
    }

    [Theory]
    [InlineData("attachment; filename=\"lesson.mp4\"", "lesson.mp4")]
    [InlineData("attachment; filename=\"../../lesson.mp4\"", "lesson.mp4")] // never outside the folder
    [InlineData(null, "film.mp4")]
    public void The_server_names_the_file_but_not_its_folder(string? disposition, string expected)
    {
        // With no header the name comes from the address. With one, only the last part of the name
        // given may be used.
        server.Disposition = disposition;
        DownloadFileCompletedArgs end = Run(
            new FileDownloader(), loader => loader.DownloadFileAsyncPreserveServerFileName(Source, Folder));
        Assert.Equal(Path.Combine(Folder, expected), end.FileName);
        Assert.Equal(content, File.ReadAllBytes(end.FileName!));
    }

    private Uri Source => new(server.Root + "film.mp4");

    private static DownloadFileCompletedArgs Run(FileDownloader loader, Action<FileDownloader> start)
    {
        using (loader)
        {
            var end = new TaskCompletionSource<DownloadFileCompletedArgs>();
            loader.DelayBetweenAttempts = TimeSpan.FromMilliseconds(10);
            // The handler has to be in place before the start, or a quick end could be missed.
            // TrySetResult ignores a second event where SetResult would throw.
            loader.DownloadFileCompleted += (_, args) => end.TrySetResult(args);
            start(loader);
            // The wait blocks this thread for 10 seconds at most, so a download that never reports
            // its end fails the test. The short delay above keeps repeated tries well within that.
            Assert.True(end.Task.Wait(TimeSpan.FromSeconds(10)));
            return end.Task.Result;
        }
    }

    /// <summary>
    /// Answers with the same partial file whatever is asked, and keeps nothing, so a test alone
    /// decides what has already been loaded.
    /// </summary>
    private sealed class OneFile(string path) : IDownloadCache
    {
        public void Invalidate(Uri uri)
        {
        }

        public void Add(Uri uri, string fileName, IReadOnlyDictionary<string, string>? headers)
        {
        }

        public string Get(Uri uri, IReadOnlyDictionary<string, string>? headers) => path;
    }
}
