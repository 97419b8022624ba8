namespace Kelto.Content;

/// <summary>Sources that the program reads as they stand.</summary>
public static class PlainFiles
{
    private static readonly string[] folders = ["ui", "server", "Exam"];

    public static void Copy(string root, string target)
    {
        foreach (string folder in folders)
        {
            CopyFolder(root, target, folder);
        }

        File.Copy(Path.Combine(root, "content/GameData.txt"), Path.Combine(target, "GameData.txt"), overwrite: true);
    }

    /// <summary>Puts a folder of the sources in the place of the copy made before.</summary>
    public static void CopyFolder(string root, string target, string folder)
    {
        string from = Path.Combine(root, "content", folder);
        string to = Path.Combine(target, folder);
        if (Directory.Exists(to))
        {
            Directory.Delete(to, recursive: true);
        }

        foreach (string file in Directory.Exists(from) ? Directory.GetFiles(from, "*", SearchOption.AllDirectories) : [])
        {
            string copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }
}
