namespace Kelto.Module;

/// <summary>Judges and logs the end of a single file's download.</summary>
internal static class DownloadEnd
{
    /// <summary>Sizes count only where the server told one.</summary>
    public static bool IsWhole(DownloadFileCompletedArgs end)
    {
        bool isWhole = end.State == CompletedState.Succeeded
            && (end.BytesTotal <= 0 || end.BytesReceived == end.BytesTotal);
        kelto_log.kelto_write_log(isWhole
            ? $"completed file percent:{end.DownloadProgress}, bytes:{end.BytesReceived}::{end.BytesTotal}"
            : $"download fail:{end.DownloadProgress}");
        return isWhole;
    }
}
