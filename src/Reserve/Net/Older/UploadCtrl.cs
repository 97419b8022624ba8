using System.Globalization;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// One resumable upload: the cloud storage client reports its progress here and asks whether to go on, on its own
/// thread.
/// </summary>
public sealed class UploadCtrl
{
    private const int Activated = 0;
    private const int Aborted = 2;
    private volatile bool _isAbort;

    public UploadCtrl(string filePath)
    {
        string ending = Path.GetExtension(filePath);
        resumePath = filePath[..^ending.Length] + ".resume";
        if (resumePath == filePath)
        {
            resumePath += ".record"; // the record must never be the user's own file
        }
    }

    /// <summary>Where the client keeps how far it came.</summary>
    public string resumePath { get; }

    /// <summary>The file's size in whole kilobytes, after the first report.</summary>
    public long PptSize { get; private set; }

    /// <summary>Ends the upload for good: how far it came is forgotten.</summary>
    public bool IsAbort
    {
        get => _isAbort;
        set
        {
            _isAbort = value;
            if (value)
            {
                Forget();
            }
        }
    }

    public int UploadControl() => IsAbort ? Aborted : Activated;

    public void UploadProgressHandler(long uploadedBytes, long totalBytes)
    {
        PptSize = totalBytes / 1024;
        double percent = uploadedBytes < totalBytes ? uploadedBytes * 100.0 / totalBytes : 100;
        string now = DateTime.Now.ToString("yyyy-MM-dd HH:mm:ss.ffff", CultureInfo.InvariantCulture);
        Log.Error(string.Create(CultureInfo.InvariantCulture, $"[{now}] [ResumableUpload] Progress: {percent,7:0.000}%")
            + (percent >= 100 ? "\n" : ""));
    }

    private void Forget()
    {
        try
        {
            File.Delete(resumePath);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{resumePath} can't be deleted: {failure.Message}");
        }
    }
}
