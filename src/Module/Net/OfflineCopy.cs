using System.Security.Cryptography;
using System.Text;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The last good answer of an address, for when the network is gone; it has a folder of its own.</summary>
internal static class OfflineCopy
{
    /// <summary>Readable by its end, and distinct for addresses that end alike.</summary>
    public static string PathOf(string url)
    {
        string address = url.Split('?')[0];
        string end = new([.. address[(address.LastIndexOf('/') + 1)..]
            .Where(letter => char.IsLetterOrDigit(letter) || letter is '-' or '_' or '.').TakeLast(60)]);
        string mark = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(url)))[..12];
        return Path.Combine(World.Current.Folders.Writable, "offline", $"{mark}-{end}");
    }

    /// <summary>
    /// What the answer says, or else what its copy says; none when neither can be read. The copy is replaced only
    /// by an answer that could be read.
    /// </summary>
    public static T? Read<T>(string? answer, string path, Func<string, T?> parse)
        where T : class
    {
        if (answer is not null && Try(answer, parse) is { } fresh)
        {
            Guard.Run("offline copy", () => SafeFile.Write(path, answer, ownerOnly: true)); // the answer serves without it
            return fresh;
        }

        return File.Exists(path) ? Try(File.ReadAllText(path), parse) : null;
    }

    private static T? Try<T>(string text, Func<string, T?> parse)
        where T : class
    {
        try
        {
            return parse(text);
        }
        catch (System.Text.Json.JsonException)
        {
            return null;
        }
    }
}
