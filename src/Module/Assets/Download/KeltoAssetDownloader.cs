using System.Collections;
using System.Globalization;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Brings files into the cache, one by one. What is there in its full length stays; without a network what is there
/// counts. A cancelled downloader stays cancelled and silent.
/// </summary>
public class KeltoAssetDownloader
{
    private const int SizeSeconds = 2;

    /// <summary>Addresses whose size the server has told in this run; those of the tables may be out of date.</summary>
    private readonly HashSet<string> measured = [];

    private CancellationTokenSource _cancellationTokenSource = new();
    private bool _cancelDownloading;
    private float _currentProgress;
    private float _currentSpeed;
    private long _expectedTotalSize;
    private long _lastFileDownloadedSize;
    private long _lastUpdatedDownloadSize;
    private double _lastUpdateTime;

    /// <summary>One file is in the cache.</summary>
    public event Action<DownloadFileInfo>? OnSingleFileDownloadCompleted;

    /// <summary>Only when every file is.</summary>
    public event Action? OnAllFilesDownloadCompleted;

    public event Action<float>? OnDownloadProgressChanged;

    /// <summary>Downloaded and total KB, KB a second, progress.</summary>
    public event Action<float, float, float, float>? OnDownloadStatusChanged;

    public event Action<LOAD_STATE, float>? OnDownloadError;

    private static double Now => World.Current.Clock.RealTime;

    public IEnumerator DownloadFiles(List<DownloadFileInfo> files)
    {
        _currentProgress = 0;
        _expectedTotalSize = _lastUpdatedDownloadSize = _lastFileDownloadedSize = 0;
        _lastUpdateTime = Now;
        measured.Clear();
        yield return MeasureAll(files);
        DownloadFileInfo[] missing = [.. files.Where(file => !IsWhole(file, measured.Contains(file.Url)))];
        _expectedTotalSize = missing.Sum(file => file.Size);
        foreach (DownloadFileInfo file in files)
        {
            if (_cancelDownloading)
            {
                yield break;
            }

            if (missing.Contains(file))
            {
                yield return DownloadFileInternal(file.Url, file.destPath, file.Size, _cancellationTokenSource.Token);
                if (_cancelDownloading || !File.Exists(file.destPath))
                {
                    yield break;
                }

                _lastFileDownloadedSize += file.Size;
                UpdateProgressForCompletedFile();
            }

            OnSingleFileDownloadCompleted?.Invoke(file);
        }

        if (!_cancelDownloading)
        {
            OnAllFilesDownloadCompleted?.Invoke();
        }
    }

    public void CancelDownloads()
    {
        kelto_log.kelto_write_log("KeltoAssetDownloader------CancelDownloads");
        _cancelDownloading = true;
        _cancellationTokenSource.Cancel();
        _cancellationTokenSource = new CancellationTokenSource();
    }

    /// <summary>Calls back with the size that the server tells, and whether the server was out of reach.</summary>
    public IEnumerator GetFileSize(string url, Action<long, bool> onSizeReceived) =>
        ReadSize(AskSize(url), onSizeReceived);

    /// <summary>The file stands at its path only when it has arrived whole.</summary>
    public IEnumerator DownloadFileInternal(string url, string filepath, long fileSize, CancellationToken token)
    {
        using WebRequest request = WebRequest.Get(url);
        request.SaveTo = filepath;
        request.Accepts = IsNoPage;
        request.Send();
        while (!request.IsDone)
        {
            if (token.IsCancellationRequested)
            {
                request.Abort();
                yield break;
            }

            UpdateOverallProgress(request.Progress, fileSize);
            yield return null;
        }

        if (token.IsCancellationRequested)
        {
            yield break;
        }

        bool isShort = request.IsOk && measured.Contains(url) && request.BytesReceived < fileSize;
        if (!request.IsOk || isShort)
        {
            kelto_log.error_log($"下载错误: {request.Failure ?? request.Status.ToString()}, URL: {url},"
                + $"request.isNetworkError:{request.Failure is not null} request.isHttpError：{request.Failure is null}");
            if (isShort)
            {
                CleanupIncompleteFile(filepath);
            }

            if (!File.Exists(filepath)) // an earlier copy serves
            {
                Report(isShort ? LOAD_STATE.DOWNLOADERROR2 : StateOf(request));
            }
        }
    }

    public void CleanupIncompleteFile(string filepath) => Kelto_DirFiles.DelFile(filepath);

    /// <summary>Networks that want a login give their own page in the place of any file.</summary>
    internal static bool IsNoPage(string file)
    {
        using var reader = new StreamReader(file);
        char[] start = new char[64];
        int length = reader.Read(start);
        return !start.AsSpan(0, length).TrimStart().StartsWith("<");
    }

    /// <summary>Why a file didn't come.</summary>
    internal static LOAD_STATE StateOf(WebRequest failed) => failed.Failure switch
    {
        null => LOAD_STATE.DOWNLOADERROR1,
        "DiskFull" => LOAD_STATE.DISKFULL,
        _ => LOAD_STATE.DOWNLOADERROR2,
    };

    private static WebRequest AskSize(string url) => new WebRequest("HEAD", url) { TimeoutSeconds = SizeSeconds }.Send();

    private static IEnumerator ReadSize(WebRequest request, Action<long, bool> onSizeReceived)
    {
        yield return request;
        long size = 0;
        if (request.IsOk && request.AnswerHeaders.TryGetValue("Content-Length", out string? length))
        {
            _ = long.TryParse(length, CultureInfo.InvariantCulture, out size);
        }

        onSizeReceived(size, !request.IsOk);
    }

    /// <summary>A file whose size is known must have it; any other counts as it is.</summary>
    private static bool IsWhole(DownloadFileInfo file, bool isMeasured)
    {
        var cached = new FileInfo(file.destPath);
        return cached.Exists && (!isMeasured || cached.Length == file.Size);
    }

    /// <summary>Asks for all sizes together, so that a slow server makes the user wait once.</summary>
    private IEnumerator MeasureAll(List<DownloadFileInfo> files)
    {
        WebRequest[] requests = [.. files.Select(file => AskSize(file.Url))];
        for (int i = 0; i < files.Count && !_cancelDownloading; i++)
        {
            DownloadFileInfo file = files[i];
            yield return ReadSize(requests[i], (size, _) =>
            {
                if (size > 0)
                {
                    file.Size = size;
                    measured.Add(file.Url);
                }
            });
        }
    }

    private void Report(LOAD_STATE state)
    {
        if (!_cancelDownloading)
        {
            OnDownloadError?.Invoke(state, _currentProgress);
        }
    }

    private void UpdateOverallProgress(float fileProgress, long fileSize)
    {
        long done = _lastFileDownloadedSize + (long)(fileSize * fileProgress);
        double elapsed = Now - _lastUpdateTime;
        bool isFirstSecond = _lastUpdatedDownloadSize == 0 && elapsed > 0.1;
        if (elapsed > 1 || isFirstSecond)
        {
            _currentSpeed = (float)((done - _lastUpdatedDownloadSize) / elapsed / 1024);
        }

        if (elapsed > 1)
        {
            _lastUpdatedDownloadSize = done;
            _lastUpdateTime = Now;
        }

        ShowProgress(done);
    }

    private void UpdateProgressForCompletedFile() => ShowProgress(_lastFileDownloadedSize);

    private void ShowProgress(long done)
    {
        _currentProgress = _expectedTotalSize > 0 ? (float)done / _expectedTotalSize : 0;
        if (!_cancelDownloading)
        {
            OnDownloadProgressChanged?.Invoke(_currentProgress);
            OnDownloadStatusChanged?.Invoke(done / 1024f, _expectedTotalSize / 1024f, _currentSpeed, _currentProgress);
        }
    }
}
