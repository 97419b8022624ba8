/*
 * Reads whole files on the calling thread and turns their bytes into UTF-8 text or a texture. The
 * readers all end in GetLocalFile, whose null for an unreadable file they pass on to the caller.
 * The package readers first build an address with InPackage.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Small files that are read at once: of the install package, or given as "file:///" addresses.</summary>
public static partial class Kelto_DirFiles
{
    private const string FileScheme = "file:///";

    public static string? GetJsonForPackageAssets(string path) => ReadJsonFromPath(InPackage(path));

    public static Texture? GetTextForPackageAssets(string path) => GetLocalImg(InPackage(path));

    /// <summary>
    /// GetString keeps a byte order mark as a character, so it is cut off here before a JSON parser
    /// meets it.
    /// </summary>
    public static string? ReadJsonFromPath(string url) =>
        GetLocalFile(url) is { } bytes ? System.Text.Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF') : null;

    public static Texture? GetLocalImg(string url) => GetLocalFile(url) is { } bytes ? Texture.FromPicture(bytes) : null;

    public static Texture? GetPkgLocalImg(string path) => GetLocalImg(FileScheme + path);

    /// <summary>None when the file can't be read.</summary>
    public static byte[]? GetLocalFile(string url)
    {
        string path = url.StartsWith(FileScheme, StringComparison.Ordinal) ? "/" + url[FileScheme.Length..].TrimStart('/') : url;
        try
        {
            return File.ReadAllBytes(path);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or ArgumentException)
        {
            kelto_log.error_log("error while reading files : " + url);
            return null;
        }
    }

    private static string InPackage(string path) => FileScheme + World.Current.Folders.InPackage(path);
}
