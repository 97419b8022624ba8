namespace Kelto.Module;

/// <summary>Downloads one file at a time. Its events come on worker threads.</summary>
public interface IFileDownloader : IDisposable
{
    event EventHandler<DownloadFileCompletedArgs>? DownloadFileCompleted;

    event EventHandler<DownloadFileProgressChangedArgs>? DownloadProgressChanged;

    IDnsFallbackResolver? DnsFallbackResolver { get; set; }

    TimeSpan DelayBetweenAttempts { get; set; }

    /// <summary>How long a new download waits for the one before.</summary>
    TimeSpan SafeWaitTimeout { get; set; }

    int MaxAttempts { get; set; }

    long BytesReceived { get; }

    long TotalBytesToReceive { get; }

    void DownloadFileAsync(Uri source, string destinationPath);

    void DownloadFileAsyncPreserveServerFileName(Uri source, string destinationDirectory);

    void CancelDownloadAsync();
}

/// <summary>Finished and unfinished files by their source.</summary>
public interface IDownloadCache
{
    void Invalidate(Uri uri);

    void Add(Uri uri, string fileName, IReadOnlyDictionary<string, string>? headers);

    string? Get(Uri uri, IReadOnlyDictionary<string, string>? headers);
}

/// <summary>Knows another address for a server whose name can't be resolved.</summary>
public interface IDnsFallbackResolver
{
    Uri? Resolve(Uri uri);
}
