using System.Net;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Downloads one file at a time in the background and tries again after a failure. With a cache it goes on
/// where a broken download stopped; without one it fetches the whole file each time. Only <see cref="HttpDownLoad"/> and its
/// twin use it, which nothing starts: content comes through <see cref="KeltoAssetDownloader"/>.
/// </summary>
public sealed partial class FileDownloader(IDownloadCache? downloadCache) : IFileDownloader
{
    private readonly ManualResetEventSlim readyToDownload = new(true);
    private readonly CookieContainer cookies = new();
    private CancellationTokenSource stop = new();
    private bool disposed;
    private int attemptNumber;

    public FileDownloader()
        : this(null)
    {
    }

    public event EventHandler<DownloadFileCompletedArgs>? DownloadFileCompleted;

    public event EventHandler<DownloadFileProgressChangedArgs>? DownloadProgressChanged;

    public IDnsFallbackResolver? DnsFallbackResolver { get; set; }

    public TimeSpan DelayBetweenAttempts { get; set; } = TimeSpan.FromSeconds(3);

    public TimeSpan SafeWaitTimeout { get; set; } = TimeSpan.FromSeconds(15);

    /// <summary>A transfer on which nothing comes for so long has failed.</summary>
    public TimeSpan SourceStreamReadTimeout { get; set; } = TimeSpan.FromSeconds(5);

    /// <summary>How many failures in a row without progress are forgiven.</summary>
    public int MaxAttempts { get; set; } = 60;

    public long BytesReceived { get; private set; }

    public long TotalBytesToReceive { get; private set; }

    public DateTime DownloadStartTime { get; private set; }

    public bool UseCaching => downloadCache is not null;

    public void DownloadFileAsync(Uri source, string destinationPath) =>
        Start(new Job(source, destinationPath, UseFileNameFromServer: false));

    public void DownloadFileAsyncPreserveServerFileName(Uri source, string destinationDirectory) =>
        Start(new Job(source, Path.Combine(destinationDirectory, Guid.NewGuid().ToString()), UseFileNameFromServer: true));

    public void CancelDownloadAsync() => stop.Cancel();

    public void DeleteDownloadedFile() => FileHelpers.TryFileDelete(localFileName);

    /// <summary>Gives a finished file the server's name; a file in its way goes, or the new one gets a folder of its own.</summary>
    public static string ApplyNewFileName(string oldFilePath, string? newFileName)
    {
        string? folder = Path.GetDirectoryName(oldFilePath);
        if (string.IsNullOrEmpty(folder) || !PlainName.Is(newFileName) || newFileName == Path.GetFileName(oldFilePath))
        {
            return oldFilePath;
        }

        string target = Path.Combine(folder, newFileName!);
        if (File.Exists(target) && !FileHelpers.TryFileDelete(target))
        {
            target = Path.Combine(Directory.CreateDirectory(Path.Combine(folder, Path.GetRandomFileName())).FullName, newFileName!);
        }

        File.Move(oldFilePath, target);
        return target;
    }

    public void Dispose()
    {
        if (!disposed)
        {
            disposed = true;
            stop.Cancel();
        }
    }

    private void Start(Job job)
    {
        if (!readyToDownload.Wait(SafeWaitTimeout))
        {
            throw new InvalidOperationException("Unable to start download because another request is still in progress.");
        }

        readyToDownload.Reset();
        stop = new CancellationTokenSource();
        BytesReceived = 0;
        TotalBytesToReceive = 0;
        localFileName = "";
        attemptNumber = 0;
        DownloadStartTime = DateTime.Now;
        CancellationToken token = stop.Token;
        Guard.Follow(this, Task.Run(() => Run(job, token), CancellationToken.None));
    }

    private void Report(long received, long total)
    {
        if (received > BytesReceived)
        {
            attemptNumber = 1; // what moves has earned its tries back
        }

        BytesReceived = received;
        TotalBytesToReceive = total;
        DownloadProgressChanged?.Invoke(this, new DownloadFileProgressChangedArgs(
            DownloadFileProgressChangedArgs.PercentOf(received, total), received, total));
    }

    /// <summary>The next download may start from within the event.</summary>
    private void End(CompletedState state, Job job, string? fileName, Exception? error, bool wasCached = false)
    {
        var end = new DownloadFileCompletedArgs
        {
            State = state,
            FileName = fileName,
            FileSource = job.Source,
            Error = error,
            DownloadTime = wasCached ? TimeSpan.Zero : DateTime.Now - DownloadStartTime,
            BytesReceived = BytesReceived,
            BytesTotal = TotalBytesToReceive,
        };
        readyToDownload.Set();
        DownloadFileCompleted?.Invoke(this, end);
    }

    private sealed record Job(Uri Source, string Destination, bool UseFileNameFromServer);
}
