using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>Keeps saved views beside the pictures that stand for them.</summary>
public static class CopyBookMark
{
    /// <summary>None, with a line in the log, for a missing or broken record.</summary>
    public static ShotItem? GetPPTLocalData(string path)
    {
        try
        {
            if (File.Exists(path))
            {
                return JsonHelper.Read<ShotItem>(File.ReadAllText(path));
            }

            kelto_log.error_log("not found PPTLocalData " + path);
        }
        catch (Exception failure) when (failure is JsonException or IOException or UnauthorizedAccessException)
        {
            kelto_log.error_log($"{path} can't be read: {failure.Message}");
        }

        return null;
    }

    /// <summary>A record that can't be kept is fetched again the next time.</summary>
    public static void SaveLocalMarkData(string filePath, ShotItem item)
    {
        kelto_log.error_log("SaveLocalMarkData   filePath :" + filePath);
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(filePath)!);
            File.WriteAllText(filePath, JsonSerializer.Serialize(item));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            kelto_log.error_log($"{filePath} can't be written: {failure.Message}");
        }
    }

    /// <summary>Names the picture that is to stand for the present view. The slides themselves are made elsewhere.</summary>
    public static string copyToPPT()
    {
        string name = ConstPrefixPPTSave.PREFIX_MARK + Guid.NewGuid();
        return Path.Combine(World.Current.Folders.Writable, "image", name + ".png");
    }
}
