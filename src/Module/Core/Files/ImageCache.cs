using System.Globalization;
using System.Text;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The pictures kept on the device, named by a hash of their address and the program's version.</summary>
internal static class ImageCache
{
    public const int TimeoutSeconds = 30;

    /// <summary>A word in the addresses of social avatars, which end in no file name; a saved setting.</summary>
    private const string AvatarMarkerKey = "AvatarMarker";

    private static string Folder => World.Current.Folders.Writable + "/image";

    private static string Version => PublicData.version.Replace(".", "");

    public static string PathOf(string url) => $"{Folder}/{Hash(url)}{Version}";

    /// <summary>Deletes what was kept before a moment, for whomever: who still needs a picture fetches it again.</summary>
    public static void Forget(DateTime before)
    {
        if (Directory.Exists(Folder))
        {
            Array.ForEach([.. Directory.GetFiles(Folder).Where(file => IsKept(Path.GetFileName(file)) && File.GetLastWriteTimeUtc(file) < before)], Kelto_DirFiles.DelFile);
        }
    }

    /// <summary>The same in every run, unlike the language's own hash of texts.</summary>
    public static int Hash(string url)
    {
        int even = 5381;
        int odd = 5381;
        for (int i = 0; i < url.Length && url[i] != 0; i++)
        {
            ref int half = ref (i % 2 == 0 ? ref even : ref odd);
            half = unchecked((half * 33) ^ url[i]);
        }

        return unchecked(even + (odd * 1566083941));
    }

    /// <summary>True for pictures that are new at each request.</summary>
    public static bool IsFresh(string url) => url.Contains("QRCode") || url.Contains("appCaptcha");

    /// <summary>What stands for a picture that didn't come.</summary>
    public static Texture Blank() => new(1, 1, new byte[4]);

    public static bool IsBlank(Texture picture) => picture is { Width: 1, Height: 1 };

    public static Texture? Read(string cached)
    {
        try
        {
            return File.Exists(cached) ? Texture.FromPicture(File.ReadAllBytes(cached)) : null;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Turns an answer into a picture and keeps it.</summary>
    public static Texture Take(string url, string cached, WebRequest request)
    {
        if (!request.IsOk)
        {
            if (Read(cached) is { } older)
            {
                return older;
            }

            kelto_log.error_log("404 Not Found : " + url);
            return Blank();
        }

        if (!IsPicture(url, request.Bytes) || Texture.FromPicture(request.Bytes) is not { } picture)
        {
            kelto_log.error_log($"not found url png : {url}  www.text{Encoding.UTF8.GetString(request.Bytes.AsSpan(0, Math.Min(200, request.Bytes.Length)))}");
            return Blank();
        }

        if (!IsFresh(url))
        {
            TryWrite(cached, url, PictureFile.ToPng(picture));
        }

        return picture;
    }

    public static void Save(string url, string targetPath, byte[] bytes)
    {
        if (IsPicture(url, bytes) && Texture.FromPicture(bytes) is { } picture)
        {
            TryWrite(targetPath, url, PictureFile.ToPng(picture));
        }
    }

    /// <summary>Somebody's own pictures may lie there, too.</summary>
    private static bool IsKept(string name) => name.EndsWith(Version, StringComparison.Ordinal)
        && int.TryParse(name[..^Version.Length], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out _);

    private static bool IsPicture(string url, byte[] bytes) =>
        bytes.AsSpan(0, Math.Min(16, bytes.Length)).IndexOf("PNG"u8) >= 0
        || url.EndsWith(".png", StringComparison.Ordinal)
        || url.EndsWith("jpg", StringComparison.Ordinal)
        || IsFresh(url)
        || (World.Current.Settings.GetText(AvatarMarkerKey) is { Length: > 0 } marker && url.Contains(marker));

    private static void TryWrite(string path, string url, byte[] bytes)
    {
        try
        {
            SafeFile.Write(path, bytes);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            kelto_log.error_log($"imagePath:{path}  url: {url}");
        }
    }
}
