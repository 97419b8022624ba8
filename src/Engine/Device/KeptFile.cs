using System.Text.Json;

namespace Kelto.Engine;

/// <summary>
/// Files with what a user has made or chosen: written whole, readable by their owner only, each with a twin. A damaged one
/// is put aside, as somebody may be able to read it, and its twin takes its place.
/// </summary>
public static class KeptFile
{
    public static void Write(string path, string text)
    {
        SafeFile.Write(path, text, ownerOnly: true);
        SafeFile.Write(TwinOf(path), text, ownerOnly: true);
    }

    public static void Delete(string path)
    {
        if (File.Exists(path))
        {
            File.Delete(path);
        }

        if (File.Exists(TwinOf(path)))
        {
            File.Delete(TwinOf(path));
        }
    }

    /// <param name="read">Raises an error for damaged content.</param>
    /// <param name="content">What the file holds, or what it held last.</param>
    /// <returns>False when there is no file, or nothing of it can be read.</returns>
    public static bool TryRead<T>(string path, Func<byte[], T> read, out T? content)
    {
        content = default;
        if (!File.Exists(path))
        {
            return false;
        }

        if (TryReadOne(path, read, out content))
        {
            return true;
        }

        Guard.Run(path, () => File.Move(path, path + ".broken", overwrite: true));
        if (!File.Exists(TwinOf(path)) || !TryReadOne(TwinOf(path), read, out content))
        {
            return false;
        }

        Guard.Run(path, () => File.Copy(TwinOf(path), path));
        return true;
    }

    private static string TwinOf(string path) => path + ".twin";

    private static bool TryReadOne<T>(string path, Func<byte[], T> read, out T? content)
    {
        try
        {
            content = read(File.ReadAllBytes(path));
            return true;
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} can't be read: {failure.Message}");
            content = default;
            return false;
        }
    }
}
