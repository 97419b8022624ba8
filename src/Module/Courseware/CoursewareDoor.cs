using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>Opens a courseware from a folder or an archive.</summary>
public static class CoursewareDoor
{
    /// <summary>The name of the courseware that is installed with the program.</summary>
    public const string Sample = "sample";

    private const string Failure = "课件打开失败";

    private static string Unpacked => Path.Combine(World.Current.Folders.Writable, "kelto-courseware");

    /// <param name="path">A folder, a zip file, or <see cref="Sample"/>.</param>
    public static async Task Open(string path)
    {
        try
        {
            string folder = await FolderOf(path);
            SlideDoc doc = await Task.Run(() => XmlFile.Read<SlideDoc>(Path.Combine(folder, SlideDoc.FileName)));
            if (doc.slides.Count == 0)
            {
                throw new InvalidDataException("it has no pages");
            }

            PPTGlobal.Open(folder, doc);
            SceneManagement.Open(new CoursewareScene(doc), AddScentType.Overlay);
        }
        catch (Exception problem) when (problem is IOException or InvalidDataException or UnauthorizedAccessException
            or ArgumentException or NotSupportedException) // the last two for names that no file can have
        {
            kelto_log.error_log($"The courseware {path} can't be opened: {problem.Message}");
            HttpTool.ToastMsg(SafeFile.IsDiskFull(problem) ? HttpTool.DiskFullMsg : Failure);
            ForgetUnpacked();
        }
    }

    /// <summary>Removes what was unpacked to be played: when it has ended, and at the next start if the program broke off.</summary>
    public static void ForgetUnpacked()
    {
        string folder = Unpacked;
        Guard.Follow(folder, Task.Run(() => Remove(folder)));
    }

    /// <summary>An archive is unpacked below the user's folder first; each time anew, as it may have changed.</summary>
    private static async Task<string> FolderOf(string path)
    {
        Folders folders = World.Current.Folders;
        if (path == Sample)
        {
            return folders.InPackage("courseware/sample");
        }

        if (!File.Exists(path))
        {
            return Path.GetFullPath(path);
        }

        PPTGlobal.pptStatus = PPTStatus.unziping;
        string name = Path.GetFileNameWithoutExtension(path);
        string all = Unpacked;
        string folder = Path.Combine(all, PlainName.Is(name) ? name : "lesson");
        using var panel = new UnpackProgress();
        await Task.Run(() =>
        {
            Remove(all);
            ArchiveFolder.Unpack(path, folder, panel.Tell);
        });
        return Below(folder);
    }

    private static void Remove(string folder)
    {
        if (Directory.Exists(folder))
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Who packs a folder gets an archive with the folder in it.</summary>
    private static string Below(string folder) => File.Exists(Path.Combine(folder, SlideDoc.FileName)) ? folder
        : Directory.EnumerateDirectories(folder).FirstOrDefault(static inner => File.Exists(Path.Combine(inner, SlideDoc.FileName))) ?? folder;
}
