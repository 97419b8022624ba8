/*
 * Fetches an address into a ".temp" file beside the target and moves it into place only when it is
 * whole. DownLoad sets up a FileDownloader, whose worker-thread events are handed to the World as
 * posts. Finish runs as such a post: it calls the success callback, or removes the temporary file,
 * shows the error panel and sends DownloadCanceled.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Downloads one file and reports a failure on the loading panel. Its callbacks run on the main thread. Nothing in this
/// program downloads with it: content comes through <see cref="KeltoAssetDownloader"/>, other files through <see cref="WebRequest.SaveTo"/>.
/// </summary>
public sealed class HttpDownLoad : IDisposable
{
    private readonly World world = World.Current;
    private Action? succes_method;
    private Action? statusChanged_method;
    private string savepath = "";
    private string temppath = "";
    private FileDownloader? fileDownloader;

    /// <summary>From 0 to 1.</summary>
    public float progress { get; private set; }

    /// <summary>False when it could not be started.</summary>
    public bool DownLoad(
        string downUrl, string savePath, Action? callBack, Action? progressChanged = null, Action? postcallBack = null)
    {
        kelto_log.kelto_write_log($"-- download: {downUrl}---{savePath}");
        if (!Uri.TryCreate(downUrl, UriKind.Absolute, out Uri? source))
        {
            kelto_log.kelto_write_log("-- downalod catch error");
            // Nothing was started, so no callback will come.
            return false;
        }

        savepath = savePath;
        temppath = savePath + ".temp";
        FileHelpers.TryFileDelete(temppath);
        succes_method = callBack;
        statusChanged_method = progressChanged;
        fileDownloader = new FileDownloader { MaxAttempts = 10, SafeWaitTimeout = TimeSpan.FromSeconds(8) };
        fileDownloader.DownloadProgressChanged += (_, change) => world.Posts.Add(() =>
        {
            // Stays 0 when the server told no length, as the percentage is then 0.
            progress = change.ProgressPercentage / 100f;
            statusChanged_method?.Invoke();
        });
        fileDownloader.DownloadFileCompleted += (_, end) => world.Posts.Add(() => Finish(end));
        fileDownloader.DownloadFileAsync(source, temppath);
        kelto_log.kelto_write_log("-- downalod asy started");
        return true;
    }

    public void Stop()
    {
        // The cancelled download still completes, so a running one reaches Finish and takes its
        // failure branch.
        fileDownloader?.CancelDownloadAsync();
        fileDownloader?.Dispose();
    }

    public void Dispose()
    {
        // Posts that still wait then find no callback to call.
        succes_method = null;
        statusChanged_method = null;
        fileDownloader?.Dispose();
        fileDownloader = null;
    }

    private void Finish(DownloadFileCompletedArgs end)
    {
        // The move comes only after the size check, so a broken download leaves an older file at
        // savepath untouched.
        if (DownloadEnd.IsWhole(end) && FileHelpers.ReplaceFile(temppath, savepath))
        {
            succes_method?.Invoke();
        }
        else
        {
            FileHelpers.TryFileDelete(temppath);
            ProductLoadingManager.SetProgressPanelState(UIManager.IsHorizontal, true, -1, LOAD_STATE.LOADERROR, false, "");
            Stop();
            EngineMessageManager.SendMessageToRn(FrameWorkMessage.DownloadCanceled, "");
        }

        fileDownloader?.Dispose();
    }
}
