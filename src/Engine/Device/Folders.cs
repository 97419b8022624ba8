namespace Kelto.Engine;

/// <summary>The folders of the program: what is installed, what the user owns, and what may vanish.</summary>
public sealed class Folders
{
    /// <summary>
    /// The folder within the user's that holds nothing once the program has ended. Somebody's own, which may lie beside it, would
    /// have a simpler name.
    /// </summary>
    public const string TemporaryName = "kelto-temp";

    private readonly bool isFresh;

    public Folders(string package, string? data)
    {
        isFresh = data is null;
        Package = Path.GetFullPath(package);
        Writable = Path.GetFullPath(data ?? Directory.CreateTempSubdirectory("kelto-").FullName);
        Temporary = Path.Combine(Writable, TemporaryName);
        Pictures = isFresh ? Path.Combine(Writable, "Pictures") : UsersPictures();
        try
        {
            Directory.CreateDirectory(Temporary);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            throw new InvalidOperationException($"The program can't keep its data in {Writable} ({problem.Message})", problem);
        }
    }

    public string Package { get; }

    public string Writable { get; }

    public string Temporary { get; }

    /// <summary>Where the user keeps pictures; a run without a user keeps them with its other data.</summary>
    public string Pictures { get; set; }

    public string SettingsFile => Path.Combine(Writable, "settings.json");

    private static string UsersPictures()
    {
        string pictures = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures);
        return pictures.Length > 0 ? pictures : Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
    }

    /// <summary>Removes the user's folder if it was made only for this run.</summary>
    internal void Clean()
    {
        try
        {
            if (isFresh)
            {
                Directory.Delete(Writable, recursive: true);
            }
        }
        catch (IOException)
        {
            // Something still writes there; the system empties its temporary folder some day.
        }
    }

    /// <summary>The whole path of an installed file.</summary>
    public string InPackage(string relative) => Path.Combine(Package, relative);

    /// <summary>A path below a folder; none when the name would leave it.</summary>
    public static string? Inside(string folder, string relative)
    {
        string root = Path.GetFullPath(folder) + Path.DirectorySeparatorChar;
        string whole = Path.GetFullPath(Path.Combine(root, relative.Replace('\\', '/').TrimStart('/')));
        return whole.StartsWith(root, StringComparison.Ordinal) ? whole : null;
    }
}
