using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;

namespace Kelto.Content;

/// <summary>Runs the steps whose sources have changed. Builds that run at once wait for each other.</summary>
public sealed class ContentBuild(string root)
{
    private readonly string target = Path.Combine(root, "artifacts/content");
    private readonly string stamps = Path.Combine(root, "artifacts/stamps");

    public bool Run(IEnumerable<Step> steps)
    {
        Directory.CreateDirectory(target);
        Directory.CreateDirectory(stamps);
        using FileStream turn = WaitForTurn();
        bool isWhole = true;
        foreach (Step step in steps)
        {
            isWhole &= RunIfChanged(step);
        }

        return isWhole;
    }

    /// <summary>Lets a program find the content beside itself, without a copy.</summary>
    public void Link(string folder)
    {
        string link = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder));
        if (new DirectoryInfo(link).LinkTarget != target)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(link)!);
            if (new DirectoryInfo(link).LinkTarget is not null)
            {
                Directory.Delete(link);
            }

            Directory.CreateSymbolicLink(link, target);
        }
    }

    private bool RunIfChanged(Step step)
    {
        string stamp = Path.Combine(stamps, step.Name);
        string now = Fingerprint(step);
        if (File.Exists(stamp) && File.ReadAllText(stamp) == now)
        {
            return true;
        }

        var watch = Stopwatch.StartNew();
        try
        {
            step.Build(root, target);
        }
        catch (Exception failure) when (failure is IOException or FormatException or InvalidDataException or KeyNotFoundException)
        {
            Console.Error.WriteLine($"content : error KELTO1: {step.Name}: {failure.Message}");
            return false;
        }

        File.WriteAllText(stamp, now);
        Console.WriteLine($"content: {step.Name} built in {watch.Elapsed.TotalSeconds:0.0} s");
        return true;
    }

    /// <summary>Names, sizes and times of the sources, which is quick and enough.</summary>
    private string Fingerprint(Step step)
    {
        var all = new StringBuilder();
        foreach (string source in step.Sources.Select(source => Path.Combine(root, source)))
        {
            IEnumerable<string> files = Directory.Exists(source)
                ? Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
                : [source];
            foreach (FileInfo file in files.Select(path => new FileInfo(path)))
            {
                all.Append(file.FullName).Append(file.Exists ? $"{file.Length} {file.LastWriteTimeUtc.Ticks}" : "-").Append('\n');
            }
        }

        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(all.ToString())));
    }

    private FileStream WaitForTurn()
    {
        string path = Path.Combine(stamps, "turn");
        while (true)
        {
            try
            {
                return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException)
            {
                Thread.Sleep(100);
            }
        }
    }
}
