/*
 * Ties a job's downloader, loader and two cancel actions to the number by which
 * KeltoSceneAssetDownloadAndLoadMgr finds it; it just holds them and calls neither action itself.
 */
namespace Kelto.Module;

/// <summary>One download-and-load job of a scene.</summary>
public sealed class DownloadAndLoadMgrItem(
    string no, KeltoAssetDownloader downloader, KeltoAssetLoader loader, Action? cancelDownload, Action? cancelLoad)
{
    public string No { get; set; } = no;

    public KeltoAssetDownloader Downloader { get; set; } = downloader;

    public KeltoAssetLoader AssetLoader { get; set; } = loader;

    public Action? CancelDownloadEvent { get; set; } = cancelDownload;

    public Action? CancelLoadEvent { get; set; } = cancelLoad;
}
