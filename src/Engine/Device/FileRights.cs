using System.Runtime.InteropServices;

namespace Kelto.Engine;

/// <summary>Who may read what the program writes.</summary>
public static partial class FileRights
{
    private const uint OfOthers = 0b111_111;

    /// <summary>
    /// From now on only the user, wherever this program and those that it starts write a file: photos, notes and the
    /// session are nobody else's. Windows does so by itself in the user's folders.
    /// </summary>
    public static void KeepToOwner()
    {
        if (!OperatingSystem.IsWindows())
        {
            _ = Mask(OfOthers);
        }
    }

    [LibraryImport("libc", EntryPoint = "umask")]
    private static partial uint Mask(uint rights);
}
