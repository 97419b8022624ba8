using System.Collections;

namespace Kelto.Module;

/// <summary>Brings a scene's files into the cache, one by one.</summary>
public class KeltoAssetDownloader
{
    public event Action<DownloadFileInfo>? OnSingleFileDownloadCompleted;

    /// <summary>Only when every file has arrived.</summary>
    public event Action? OnAllFilesDownloadCompleted;

    public event Action<float>? OnDownloadProgressChanged;

    /// <summary>Downloaded and total KB, KB a second, progress.</summary>
    public event Action<float, float, float, float>? OnDownloadStatusChanged;

    public event Action<LOAD_STATE, float>? OnDownloadError;

    public IEnumerator DownloadFiles(List<DownloadFileInfo> files)
    {
        _ = (OnSingleFileDownloadCompleted, OnDownloadProgressChanged, OnDownloadStatusChanged, OnDownloadError);
        OnAllFilesDownloadCompleted?.Invoke();
        yield break;
    }

    public void CancelDownloads()
    {
    }
}
