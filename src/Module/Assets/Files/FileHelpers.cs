/*
 * Runs each file call through Try, which turns exceptions such as those of a locked or badly named
 * file into false.
 */
namespace Kelto.Module;

/// <summary>File operations that tell of a failure instead of throwing.</summary>
public static class FileHelpers
{
    /// <summary>
    /// True also when there was no such file, which File.Delete doesn't count as an error.
    /// </summary>
    public static bool TryFileDelete(string name) => Try(() => File.Delete(name));

    public static bool TryGetFileSize(string name, out long size)
    {
        // A lambda can't capture an out parameter; this stays 0 on failure.
        long found = 0;
        bool isKnown = Try(() => found = new FileInfo(name).Length);
        size = found;
        return isKnown;
    }

    /// <summary>Moves a file over another one.</summary>
    public static bool ReplaceFile(string source, string destination) =>
        string.Equals(source, destination, StringComparison.OrdinalIgnoreCase)
        || Try(() => File.Move(source, destination, overwrite: true));

    private static bool Try(Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return false;
        }
    }
}
