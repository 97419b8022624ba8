/*
 * Brings the content folder up to date by running those steps whose sources differ from what their
 * stamp files record. Run takes a lock file, then hands the steps one by one to RunIfChanged,
 * which compares a Fingerprint with the stamp, builds, and stores the new stamp on success. Link
 * is separate and points a program's folder at the shared result.
 */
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
            // The call stands on the right of &=, so later steps still run after one has failed,
            // and a single run reports the failures of several steps.
            isWhole &= RunIfChanged(step);
        }

        return isWhole;
    }

    /// <summary>Lets a program find the content beside itself, without a copy.</summary>
    public void Link(string folder)
    {
        // With a separator at the end, GetDirectoryName below would return the folder itself
        // instead of its parent.
        string link = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder));
        if (new DirectoryInfo(link).LinkTarget != target)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(link)!);
            if (Directory.Exists(link))
            {
                // Not recursive: this removes a link or an empty folder, while a real folder with
                // content makes it throw.
                Directory.Delete(link);
            }
            else
            {
                File.Delete(link); // a link whose target has moved with the project counts as a file
            }

            Directory.CreateSymbolicLink(link, target);
        }
    }

    private bool RunIfChanged(Step step)
    {
        string stamp = Path.Combine(stamps, step.Name);
        // Taken before the build, so a source edited while the step runs gives a different
        // fingerprint next time. Deleting a stamp forces its step to run.
        string now = Fingerprint(step);
        if (File.Exists(stamp) && File.ReadAllText(stamp) == now)
        {
            return true;
        }

        var watch = Stopwatch.StartNew();
        try
        {
            // Failures that come from bad or missing sources become one error line, and other
            // exceptions end the run. GetBaseException also reaches a cause wrapped by a parallel
            // loop, if it is the only one. The stamp stays as it was, so the step is tried again.
            step.Build(root, target);
        }
        catch (Exception any) when (any.GetBaseException() is IOException or FormatException or InvalidDataException or KeyNotFoundException or ArgumentException)
        {
            Exception failure = any.GetBaseException();
            Console.Error.WriteLine($"content : error KELTO1: {step.Name}: {failure.Message}");
            return false;
        }

        File.WriteAllText(stamp, now);
        Console.WriteLine($"content: {step.Name} built in {watch.Elapsed.TotalSeconds:0.0} s");
        return true;
    }

    /// <summary>Names and contents of the sources, so that what one checkout has built also serves a copy of it.</summary>
    private string Fingerprint(Step step)
    {
        using var all = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (string source in step.Sources.Select(source => Path.Combine(root, source)))
        {
            IEnumerable<string> files = Directory.Exists(source)
                ? Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
                : [source];
            foreach (string file in files)
            {
                byte[] bytes = File.Exists(file) ? File.ReadAllBytes(file) : [];
                // Path and length go before the content to mark where each file begins; otherwise
                // files holding ab and c would hash like files holding a and bc. A missing source
                // counts as zero bytes.
                all.AppendData(Encoding.UTF8.GetBytes($"{Path.GetRelativePath(root, file)} {bytes.Length}\n"));
                all.AppendData(bytes);
            }
        }

        return Convert.ToHexString(all.GetHashAndReset());
    }

    /// <summary>
    /// The open handle is the lock, and Run holds it until it returns. The stamps folder must exist
    /// already: a missing folder also raises an IOException, and the loop would never end. No step
    /// may be named turn, since stamps share this folder.
    /// </summary>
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
