namespace Kelto.Engine;

/// <summary>The folders of the program: what is installed, what the user owns, and what may vanish.</summary>
public sealed class Folders
{
    public Folders(string package, string? data)
    {
        Package = Path.GetFullPath(package);
        Writable = Path.GetFullPath(data ?? Directory.CreateTempSubdirectory("kelto-").FullName);
        Temporary = Path.Combine(Writable, "temp");
        Directory.CreateDirectory(Temporary);
    }

    public string Package { get; }

    public string Writable { get; }

    public string Temporary { get; }

    public string SettingsFile => Path.Combine(Writable, "settings.json");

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
