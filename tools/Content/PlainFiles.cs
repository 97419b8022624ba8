using Kelto.Ui;
using SkiaSharp;
using Svg.Skia;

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

        Parallel.ForEach(Directory.GetFiles(Path.Combine(target, "ui"), "*.svg", SearchOption.AllDirectories), Record);
        File.Copy(Path.Combine(root, "content/GameData.txt"), Path.Combine(target, "GameData.txt"), overwrite: true);
    }

    /// <summary>Writes a drawing's steps beside it, which the program reads much quicker.</summary>
    private static void Record(string drawing)
    {
        using var svg = new SKSvg();
        if (!VectorPicture.TakesTint(File.ReadAllText(drawing)) && svg.Load(drawing) is { } steps)
        {
            using SKData data = steps.Serialize();
            File.WriteAllBytes(Path.ChangeExtension(drawing, RecordedPicture.Ending), data.Span);
        }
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
