namespace Kelto.Engine;

/// <summary>
/// A file that is still being written, beside the one whose place it takes when it is whole. Its name is like nobody else's:
/// the user's folder may hold things of their own, such as half a download.
/// </summary>
public static class UnfinishedFile
{
    private const string Ending = ".part";

    public static string For(string path) => $"{path}.{Guid.NewGuid():N}{Ending}";

    /// <summary>Deletes what a crash or a power cut has left in the user's folder: all that is temporary, and what is half written.</summary>
    public static void DropAll(string folder, DateTime before)
    {
        string temporary = Directory.CreateDirectory(Path.Combine(folder, Folders.TemporaryName)).FullName;
        foreach (string file in Directory.EnumerateFiles(temporary, "*", SearchOption.AllDirectories)
            .Concat(Directory.EnumerateFiles(folder, "*" + Ending, SearchOption.AllDirectories).Where(IsOne)))
        {
            if (File.GetLastWriteTimeUtc(file) < before)
            {
                File.Delete(file);
            }
        }
    }

    private static bool IsOne(string file) => Guid.TryParseExact(Path.GetFileNameWithoutExtension(file).Split('.')[^1], "N", out _);
}
