/*
 * Holds what a download's events tell, how far it is and how it ended, with both percentages
 * rounded by the one PercentOf.
 */
namespace Kelto.Module;

public enum CompletedState
{
    Succeeded,
    Canceled,
    Failed,
}

/// <summary>How a download ended.</summary>
public sealed class DownloadFileCompletedArgs : EventArgs
{
    public CompletedState State { get; init; }

    public string? FileName { get; init; }

    public Uri? FileSource { get; init; }

    public Exception? Error { get; init; }

    public TimeSpan DownloadTime { get; init; }

    public long BytesReceived { get; init; }

    /// <summary>0 or less when the server did not tell it.</summary>
    public long BytesTotal { get; init; }

    /// <summary>In percent.</summary>
    public int DownloadProgress => DownloadFileProgressChangedArgs.PercentOf(BytesReceived, BytesTotal);

    /// <summary>
    /// A cached file has a time of zero and gives 0 instead of a division by it; 2048000 bytes in 2
    /// seconds give 1000.
    /// </summary>
    public int DownloadSpeedInKiloBytesPerSecond => DownloadTime <= TimeSpan.Zero || BytesReceived <= 0
        ? 0
        : (int)Math.Round(BytesReceived / 1024d / DownloadTime.TotalSeconds);
}

public sealed class DownloadFileProgressChangedArgs(int percentage, long received, long total) : EventArgs
{
    public int ProgressPercentage { get; } = percentage;

    public long BytesReceived { get; } = received;

    public long TotalBytesToReceive { get; } = total;

    /// <summary>
    /// An unknown total gives 0. Rounding lets 996 of 1000 bytes show as 100, so 100 alone doesn't
    /// prove a whole file.
    /// </summary>
    internal static int PercentOf(long received, long total) =>
        total <= 0 || received <= 0 ? 0 : (int)MathF.Round((float)received / total * 100);
}
