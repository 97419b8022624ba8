/*
 * Converts records to and from JSON through JsonHelper, packs and unpacks bytes with GZip in
 * memory, loads XML through XmlUtil and builds the path of a cut model's file. An empty dictionary
 * is written as an empty text, and the reading side turns that text back into an empty dictionary.
 * Nothing here catches exceptions, so malformed input surfaces at the caller.
 */
using System.IO.Compression;
using System.Xml;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Records as JSON and XML, and bytes packed in memory.</summary>
public static partial class Kelto_DirFiles
{
    public static T? DeserializeObject<T>(string json) => JsonHelper.Read<T>(json);

    public static string SerializeClassObject(object value) => JsonHelper.Write(value);

    /// <summary>Empty for an absent text.</summary>
    public static Dictionary<TKey, TValue> DeserializeStringToDictionary<TKey, TValue>(string? json)
        where TKey : notnull =>
        string.IsNullOrEmpty(json) ? [] : JsonHelper.Read<Dictionary<TKey, TValue>>(json) ?? [];

    public static string SerializeDictionaryToJsonString<TKey, TValue>(Dictionary<TKey, TValue> dictionary)
        where TKey : notnull => dictionary.Count == 0 ? "" : JsonHelper.Write(dictionary);

    public static byte[] CompressBytes(byte[] bytes)
    {
        using var packed = new MemoryStream();
        // The inner block must close the GZipStream before ToArray runs, because closing it writes
        // the last data and the trailer. Closing it also closes the memory stream, whose ToArray
        // still works afterwards.
        using (var zip = new GZipStream(packed, CompressionMode.Compress))
        {
            zip.Write(bytes);
        }

        return packed.ToArray();
    }

    public static byte[] Decompress(byte[] bytes)
    {
        using var zip = new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress);
        using var whole = new MemoryStream();
        zip.CopyTo(whole);
        return whole.ToArray();
    }

    /// <summary>None for a missing file; a doubled ending counts once.</summary>
    public static XmlDocument? loadXml(string folder, string fileName)
    {
        // Folder and name are joined without a separator, so the folder has to bring its closing
        // slash.
        string path = folder + fileName.Replace(".xml.xml", ".xml");
        if (File.Exists(path))
        {
            return XmlUtil.CreateXmlDocument(File.ReadAllText(path));
        }

        kelto_log.kelto_write_log("loadXml 文件不存在:" + path);
        return null;
    }

    /// <summary>The file of a cut model, which is told apart by its time instead of a version.</summary>
    public static string GetAbPathByDownLoadFileInfoForCutModel(DownloadFileInfo record)
    {
        // Only the digits are kept, so "12:30" becomes "1230"; with destPath "m/" and file "a" the
        // name is "m/V1230__a".
        string time = string.Concat(record.updateTime.Where(char.IsDigit));
        string name = $"{record.destPath}V{time}__{record.fileName}";
        // A null from Inside is turned into an exception, so the caller gets either a path or an
        // error.
        return Folders.Inside(World.Current.Folders.Writable, name)
            ?? throw new ArgumentException($"'{name}' would leave the folder.", nameof(record));
    }

    public static bool isLowIphoneDevices() => false;
}
