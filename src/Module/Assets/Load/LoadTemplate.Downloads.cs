/*
 * Fetches the files of a request one after another and then has BuildLists prepare the loading.
 * CreatDownloadData sets the list and the byte totals, and DownloadThenLoad starts the DownloadAll
 * routine, which ends early on a stop or on the first failure. It shares loadState, StopFlag,
 * LoadFinished and emergency_fun with the item loading, where a workDownloadItem that isn't null
 * keeps new work from starting.
 */
using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The files that a request lacks, fetched one by one before its assets are loaded.</summary>
public sealed partial class LoadTemplate
{
    private List<DownloadFileInfo> downloadList = [];
    private DownloadFileInfo? workDownloadItem;
    private long NeedTotalDownloadSize;
    private long DownloadedSize;
    private bool CancelDownloadFlag;

    public bool checkIsAssetBundle(string name) => theFileInfolist.Exists(file => file.assetName == name);

    public string GetAbPathByFileName(string name) =>
        theFileInfolist.Find(file => file.assetName == name) is { } file
            ? Kelto_DirFiles.GetAbPathByDownLoadFileInfo(file)
            : "";

    /// <summary>
    /// Does nothing outside the DOWNLOADING state. The flags are polled: Download aborts its
    /// request when it next looks, and DownloadAll begins no further file.
    /// </summary>
    public void CancelDownload()
    {
        if (loadState == LOAD_STATE.DOWNLOADING)
        {
            Log.Info("CancelDownload...");
            clearDownloading(workDownloadItem?.KeltoScene);
            CancelDownloadFlag = StopFlag = true;
            StopedExeFun = null;
        }
    }

    public void clearDownloading(BaseKeltoScene? scene)
    {
        Log.Info("ClearDownload...");
        downloadList.RemoveAll(file => file.KeltoScene == scene);
    }

    public void CreatDownloadData(List<DownloadFileInfo> list)
    {
        // A copy, because DownloadAll empties the list as it goes and the caller's must stay
        // whole.
        downloadList = [.. list];
        NeedTotalDownloadSize = list.Sum(file => file.Size);
        DownloadedSize = 0;
    }

    private void DownloadThenLoad(bool showsPanel)
    {
        LoadFinished = false;
        if (downloadList.Count == 0)
        {
            BuildLists();
            return;
        }

        loadState = LOAD_STATE.DOWNLOADING;
        if (showsPanel)
        {
            ShowPanel(0, LOAD_STATE.DOWNLOADING);
        }

        Run(DownloadAll());
    }

    private IEnumerator DownloadAll()
    {
        while (downloadList.Count > 0 && !StopFlag)
        {
            DownloadFileInfo file = workDownloadItem = downloadList[0];
            // Off the list before the wait, so clearDownloading affects waiting files alone;
            // workDownloadItem remembers this one.
            downloadList.RemoveAt(0);
            // Stays null on success, since Download calls back on failure alone.
            LOAD_STATE? failure = null;
            yield return Download(file, state => failure = state);
            workDownloadItem = null;
            if (failure is { } state)
            {
                FailDownload(file, state);
                yield break;
            }

            DownloadedSize += file.Size;
        }

        if (!EndStop())
        {
            BuildLists();
        }
    }

    /// <summary>
    /// If EndStop reports no stop, the request is cleared and its callback dropped, so the
    /// requester isn't told of completion. The error stays on the panel while waiting work gets its
    /// turn.
    /// </summary>
    private void FailDownload(DownloadFileInfo file, LOAD_STATE state)
    {
        loadState = LOAD_STATE.WAIT;
        if (!EndStop())
        {
            ClearAll(file.KeltoScene);
            emergency_fun = null;
        }

        ShowPanel(Percent, state);
        RunWaitingWork();
    }

    /// <summary>The file appears at its place only when it is whole; an archive is unpacked there.</summary>
    private IEnumerator Download(DownloadFileInfo file, Action<LOAD_STATE> fail)
    {
        bool isArchive = file.Type == "zip";
        // For destPath "x/model" the archive is saved as "x/model.zip", unpacked into "x/model"
        // and then deleted, even if unpacking failed.
        string target = isArchive ? file.destPath + ".zip" : file.destPath;
        using WebRequest request = WebRequest.Get(file.Url);
        request.SaveTo = target;
        request.Accepts = KeltoAssetDownloader.IsNoPage;
        request.Send();
        float shown = 0;
        while (!request.IsDone)
        {
            if (CancelDownloadFlag)
            {
                request.Abort();
            }
            else if (request.Progress > shown + 0.01f)
            {
                shown = request.Progress;
                // With 300 of 1000 bytes fetched and a file of 200 half done, this is 400 and the
                // bar shows 0.4. Steps of 0.01 or less aren't shown.
                long done = DownloadedSize + (long)(file.Size * shown);
                ShowPanel(NeedTotalDownloadSize > 0 ? (float)done / NeedTotalDownloadSize : 0, LOAD_STATE.DOWNLOADING);
            }

            yield return null;
        }

        if (!request.IsOk)
        {
            Log.Info($"file download failed:{target}: {request.Failure ?? request.Status.ToString()}");
            fail(KeltoAssetDownloader.StateOf(request));
        }
        else if (isArchive)
        {
            bool isUnpacked = false;
            yield return Kelto_DirFiles.unZipDir(target, file.destPath, isWhole => isUnpacked = isWhole);
            Kelto_DirFiles.DelFile(target);
            if (!isUnpacked)
            {
                fail(LOAD_STATE.DOWNLOADERROR1);
            }
        }
    }
}
