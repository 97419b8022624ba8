using System.Text;

namespace Kelto.Module;

/// <summary>Versions, and the file in which the program's version is kept.</summary>
public static partial class PublicTools
{
    private static readonly byte[] versionHead = [0, 1, 0, 0, 0, 255, 255, 255, 255, 1, 0, 0, 0, 0, 0, 0, 0, 6, 1, 0, 0, 0];
    private const byte VersionEnd = 11;

    /// <summary>Compares three parts, the first that differs decides; false when one is no number.</summary>
    public static bool version_is_larger(string left, string right)
    {
        string[] ours = left.Split('.');
        string[] theirs = right.Split('.');
        for (int i = 0; i < 3; i++)
        {
            if (i >= ours.Length || i >= theirs.Length
                || !int.TryParse(ours[i], out int our) || !int.TryParse(theirs[i], out int their))
            {
                return false;
            }

            if (our != their)
            {
                return our > their;
            }
        }

        return false;
    }

    /// <summary>Weighs the three parts by 100, 10 and 1.</summary>
    public static bool isNoLowerTargetVersion(string version, string target) => Weigh(version) >= Weigh(target);

    public static bool save_version_to_file(string path, string text)
    {
        try
        {
            using var writer = new BinaryWriter(File.Create(path), Encoding.UTF8);
            writer.Write(versionHead);
            writer.Write(text);
            writer.Write(VersionEnd);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            kelto_log.kelto_write_log(failure.Message);
            kelto_log.kelto_write_log(failure.StackTrace);
            return false;
        }
    }

    /// <summary>None when the file is missing or holds something else.</summary>
    public static string? read_version_from_file(string path)
    {
        try
        {
            using var reader = new BinaryReader(File.OpenRead(path), Encoding.UTF8);
            return reader.ReadBytes(versionHead.Length).SequenceEqual(versionHead) ? reader.ReadString() : null;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or FormatException)
        {
            return null;
        }
    }

    private static int Weigh(string version)
    {
        int[] parts = [.. version.Split('.').Take(3).Select(int.Parse)];
        return (parts[0] * 100) + (parts[1] * 10) + parts[2];
    }
}
