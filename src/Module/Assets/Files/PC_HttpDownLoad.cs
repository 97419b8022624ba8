/*
 * Fetches an address into a ".temp" file and moves it to the target once it is whole, while the
 * properties show how far it is. DownLoad hooks Show and Finish straight to a FileDownloader's
 * events, so both run on its worker threads. Finish ends with the success or the failure callback.
 * ReadableFilesize and GetLength are static and need no download.
 */
using System.Globalization;
using Kelto.Engine;

namespace Kelto.Module.PC_DownLoad;

/// <summary>
/// Downloads one file and tells readable sizes. Its callbacks run on a worker thread. Nothing in this program downloads
/// with it: content comes through <see cref="KeltoAssetDownloader"/>.
/// </summary>
public sealed class PC_HttpDownLoad
{
    private static readonly string[] units = ["B", "KB", "MB", "GB", "TB", "PB"];

    private Action? succes_method;
    private Action<Exception?>? fail_method;
    private string savepath = "";
    private string temppath = "";
    private FileDownloader? fileDownloader;

    /// <summary>From 0 to 1.</summary>
    public float progress { get; private set; }

    public string SizeReceive { get; private set; } = "";

    public long Size { get; private set; }

    public long TotalSize { get; private set; }

    public string TotalSizeToReceive { get; private set; } = "";

    public bool isStop { get; private set; }

    public bool isDone { get; set; }

    public string state { get; private set; } = "download";

    /// <summary>False when it could not be started.</summary>
    public bool DownLoad(
        string downUrl, string savePath, Action? callBack, Action<Exception?>? errorCallBack = null, string NameSubDir = "")
    {
        state = "download";
        kelto_log.kelto_write_log($"-- download: {downUrl}  {savePath}");
        if (!Uri.TryCreate(downUrl, UriKind.Absolute, out Uri? source))
        {
            return false;
        }

        savepath = savePath;
        temppath = savePath + ".temp";
        FileHelpers.TryFileDelete(temppath);
        // A null callback keeps the one from the call before, so a repeated DownLoad need not pass
        // them again.
        succes_method = callBack ?? succes_method;
        fail_method = errorCallBack ?? fail_method;
        fileDownloader = new FileDownloader { MaxAttempts = 10, SafeWaitTimeout = TimeSpan.FromSeconds(8) };
        fileDownloader.DownloadProgressChanged += (_, change) => Show(change);
        fileDownloader.DownloadFileCompleted += (_, end) => Finish(end);
        fileDownloader.DownloadFileAsync(source, temppath);
        kelto_log.kelto_write_log("-- downalod asy started");
        return true;
    }

    /// <summary>For example "1.50KB".</summary>
    public static string ReadableFilesize(double size)
    {
        int unit = 0;
        // Each step divides by 1024: 5242880 becomes 5120, then 5, and gives "5.00MB". The last
        // unit has no upper end, so 1024 PB stays "1024.00PB".
        while (size >= 1024 && unit < units.Length - 1)
        {
            size /= 1024;
            unit++;
        }

        // The invariant culture keeps the decimal point whatever the machine's language.
        return size.ToString("0.00", CultureInfo.InvariantCulture) + units[unit];
    }

    /// <summary>The size of a file on the server; -1 when it doesn't tell.</summary>
    public static async Task<long> GetLength(string url)
    {
        using var request = new WebRequest("HEAD", url);
        await request.SendAsync().ConfigureAwait(false);
        // A failed request throws; -1 is left for an answer that came without a length.
        return request.IsOk ? request.AnswerHeaders.GetContentLength() : throw new HttpRequestException(request.Failure);
    }

    public void Close()
    {
        isStop = true;
        if (fileDownloader is not null)
        {
            kelto_log.error_log("cancel download");
            // A running download then reaches Finish as Canceled and takes the failure branch.
            fileDownloader.CancelDownloadAsync();
        }
    }

    private void Show(DownloadFileProgressChangedArgs change)
    {
        progress = change.ProgressPercentage / 100f;
        Size = change.BytesReceived;
        SizeReceive = ReadableFilesize(Size);
        // 0 when the server told no length; progress then stays 0 and the text below reads
        // "0.00B".
        TotalSize = change.TotalBytesToReceive;
        TotalSizeToReceive = ReadableFilesize(TotalSize);
    }

    private void Finish(DownloadFileCompletedArgs end)
    {
        if (DownloadEnd.IsWhole(end) && FileHelpers.ReplaceFile(temppath, savepath))
        {
            succes_method?.Invoke();
        }
        else
        {
            FileHelpers.TryFileDelete(temppath);
            // Error is null after a cancellation, and also when the download succeeded but the
            // move failed, so a null here doesn't mean success.
            fail_method?.Invoke(end.Error);
        }

        fileDownloader?.Dispose();
    }
}
