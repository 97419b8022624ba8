using System.IO.Compression;

namespace Kelto.Module;

public static class ZipUtil
{
    /// <summary>The files of an archive by their names alone; two of one name are an error.</summary>
    public static Dictionary<string, byte[]> UnZipBytesToFiles(byte[] bytes)
    {
        using var zip = new ZipArchive(new MemoryStream(bytes));
        return zip.Entries.Where(entry => entry.Name.Length > 0).ToDictionary(entry => entry.Name, Read);
    }

    private static byte[] Read(ZipArchiveEntry entry)
    {
        using Stream from = entry.Open();
        using var to = new MemoryStream();
        from.CopyTo(to);
        return to.ToArray();
    }
}
