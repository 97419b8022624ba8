namespace Kelto.Engine;

/// <summary>Writes files so that nobody ever sees half of one.</summary>
public static class SafeFile
{
    /// <summary>So much is left to everything else.</summary>
    private const long SpareBytes = 64 * 1024 * 1024;
    private const int NoSpace = 28;
    private const int QuotaReached = 122;
    private const int WindowsDiskFull = unchecked((int)0x80070070);
    private const int WindowsHandleDiskFull = unchecked((int)0x80070027);

    /// <summary>Writes beside the target, then puts the whole file in its place.</summary>
    public static void Write(string path, ReadOnlySpan<byte> bytes, bool ownerOnly = false)
    {
        string beside = UnfinishedFile.For(path);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (ownerOnly && !OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        try
        {
            using (var file = new FileStream(beside, options))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true); // else a power cut may leave an empty file in its place
            }

            File.Move(beside, path, overwrite: true);
        }
        finally
        {
            File.Delete(beside);
        }
    }

    /// <summary>Whether something failed since there is no room left.</summary>
    public static bool IsDiskFull(Exception failure) =>
        failure is IOException { HResult: NoSpace or QuotaReached or WindowsDiskFull or WindowsHandleDiskFull };

    /// <summary>Raises the error of a full disk before so many bytes fill it.</summary>
    public static void MakeSureOfRoom(string folder, long bytes)
    {
        Directory.CreateDirectory(folder);
        if (new DriveInfo(Path.GetFullPath(folder)).AvailableFreeSpace - SpareBytes < bytes)
        {
            throw new IOException($"{bytes} bytes find no room in {folder}", OperatingSystem.IsWindows() ? WindowsDiskFull : NoSpace);
        }
    }

    public static void Write(string path, string text, bool ownerOnly = false) =>
        Write(path, System.Text.Encoding.UTF8.GetBytes(text), ownerOnly);
}
