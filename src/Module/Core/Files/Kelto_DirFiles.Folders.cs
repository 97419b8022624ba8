/*
 * Creates, lists, moves and deletes files and folders through the static File and Directory
 * classes, keeping no state between calls. Failures are met in three ways: some methods log them,
 * those wrapped in Quietly swallow I/O, access and argument errors, and the rest let exceptions
 * reach the caller. Find out which way a method takes before building on it, because a swallowed
 * failure can leave a folder half done without a sign.
 */
namespace Kelto.Module;

/// <summary>Folders and files on the device.</summary>
public static partial class Kelto_DirFiles
{
    public static void CreateDir(string dir)
    {
        try
        {
            Directory.CreateDirectory(dir);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or ArgumentException)
        {
            kelto_log.kelto_write_log(failure.Message);
            kelto_log.kelto_write_log(failure.StackTrace);
        }
    }

    /// <summary>
    /// A file that is already gone is no error for File.Delete, and Quietly swallows a lock or a
    /// refused access, so the caller isn't told whether the file still exists.
    /// </summary>
    public static void DelFile(string path) => Quietly(() => File.Delete(path));

    public static void RenameFile(string from, string to)
    {
        if (!File.Exists(from))
        {
            kelto_log.error_log("File not found: " + from);
            return;
        }

        try
        {
            // An existing target is replaced. ArgumentException, as for an empty target name,
            // isn't in the filter below and reaches the caller.
            File.Move(from, to, overwrite: true);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            kelto_log.error_log("Error renaming file: " + failure.Message);
        }
    }

    public static void DeleteFolder(string path) => Directory.Delete(path, recursive: true);

    public static void ClearFolder(string path) => Quietly(() =>
    {
        // Subfolders go first, then the loose files; the folder itself stays. The first failure
        // ends the whole action, so what comes after it is left in place.
        DelectDir(path);
        foreach (string file in Directory.GetFiles(path))
        {
            File.Delete(file);
        }
    });

    /// <summary>
    /// Folder and ending are both dropped, so "a/x.png" and "b/x.txt" give "x" twice.
    /// </summary>
    public static List<string> GetAllFileNameFromDir(string path) =>
        [.. Directory.EnumerateFiles(path, "*", SearchOption.AllDirectories).Select(file => Path.GetFileNameWithoutExtension(file))];

    /// <summary>
    /// A single subfolder is enough to make the result empty; only a folder without any gives the
    /// full paths of its files.
    /// </summary>
    public static List<string> GetAllDirInfoFromPath(string path) =>
        Directory.EnumerateDirectories(path).Any() ? [] : [.. Directory.GetFiles(path)];

    /// <summary>
    /// Without a subfolder, FirstOrDefault gives null, GetFileName passes it on and the result is
    /// "". The first one is whichever the file system lists first, since nothing sorts them.
    /// </summary>
    public static string GetFirstDirInDir(string path) =>
        Path.GetFileName(Directory.EnumerateDirectories(path).FirstOrDefault()) ?? "";

    public static bool if_exit_directory(string dir) => Directory.Exists(dir);

    /// <summary>The folder of a file by its name in any letter case; empty when it is not there.</summary>
    public static string findFileInPath(string path, string fileName, bool isRecursion)
    {
        SearchOption depth = isRecursion ? SearchOption.AllDirectories : SearchOption.TopDirectoryOnly;
        // The names are compared here and not by a search pattern, so letter case is ignored even
        // on a file system that tells it apart.
        string? found = Directory.EnumerateFiles(path, "*", depth).FirstOrDefault(
            file => string.Equals(Path.GetFileName(file), fileName, StringComparison.OrdinalIgnoreCase));
        return found is null ? "" : dir_from_full_path(found);
    }

    public static void DelectDirFiles(string path, IReadOnlyCollection<string>? keepNames = null)
    {
        foreach (string file in Directory.GetFiles(path))
        {
            File.Delete(file);
        }

        foreach (string folder in Directory.GetDirectories(path))
        {
            string name = Path.GetFileName(folder);
            kelto_log.kelto_write_log(name);
            // The names protect folders only; the loose files above are already deleted. With no
            // list the test reads null != true, which holds, so each folder goes.
            if (keepNames?.Contains(name) != true)
            {
                Directory.Delete(folder, recursive: true);
            }
        }
    }

    public static void DelectDir(string path)
    {
        foreach (string folder in Directory.GetDirectories(path))
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>
    /// The prefix is joined as plain text: "/a/" moves x to "/a/x", but "/a" moves it to "/ax".
    /// Directory.Move takes files as well as folders, and a failure midway leaves the earlier
    /// entries moved.
    /// </summary>
    public static void MoveDir(string path, string targetPrefix)
    {
        foreach (string entry in Directory.GetFileSystemEntries(path))
        {
            Directory.Move(entry, targetPrefix + Path.GetFileName(entry));
        }
    }

    /// <summary>Deletes the folder's files with one of these endings.</summary>
    public static void ClearFileWithSuffix(string path, IEnumerable<string> suffixes) => Quietly(() =>
    {
        // "png", ".png" and " .png " all become ".png", the form GetExtension returns. The set
        // compares exactly, so ".PNG" is not matched.
        HashSet<string> endings = [.. suffixes.Select(suffix => "." + suffix.Trim().TrimStart('.'))];
        foreach (string file in Directory.GetFiles(path).Where(file => endings.Contains(Path.GetExtension(file))))
        {
            File.Delete(file);
        }
    });

    /// <summary>
    /// Copies the files directly in the folder, not its subfolders. The target folder must exist
    /// already, or the first copy fails and Quietly ends the work.
    /// </summary>
    public static void Kelto_DirCopy(string from, string to) => Quietly(() =>
    {
        foreach (string file in Directory.GetFiles(from))
        {
            File.Copy(file, $"{to}/{Path.GetFileName(file)}", overwrite: true);
        }
    });

    public static List<string>? ReadFileWithLine(string path)
    {
        try
        {
            // Blank lines stay as empty items, so an item's index still matches its line in the
            // file.
            return [.. File.ReadAllLines(path).Select(line => line.Replace(",", "").Trim())];
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            kelto_log.kelto_write_log(failure.Message);
            kelto_log.kelto_write_log(failure.StackTrace);
            return null;
        }
    }
}
