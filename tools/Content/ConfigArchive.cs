/*
 * Zips the configuration tables, enciphers the zip with a key made from its own MD5 digest, and
 * writes the result to two places under the target. Build first copies AppConfig, because WriteKey
 * at the end edits the copied AppConfig.json. The digest is taken from the plain zip, so Pack must
 * give the same bytes for the same tables, or the key and the served file name would change with
 * each build.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kelto.Content;

/// <summary>
/// Packs the configuration tables. The archive is enciphered with its own digest, which goes into the build
/// configuration, so that the program can tell a damaged archive.
/// </summary>
public static class ConfigArchive
{
    /// <summary>
    /// A fixed entry time keeps the clock out of the digest. It must lie between 1980 and 2107, the
    /// years a zip entry can hold.
    /// </summary>
    private static readonly DateTimeOffset anyTime = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public static void Build(string root, string target)
    {
        PlainFiles.CopyFolder(root, target, "AppConfig");
        byte[] archive = Pack(Path.Combine(root, "content/config"));
        string key = Convert.ToHexStringLower(MD5.HashData(archive));
        byte[] enciphered = Encipher(archive, key);
        Directory.CreateDirectory(Path.Combine(target, "Config"));
        File.WriteAllBytes(Path.Combine(target, "Config/config.zip"), enciphered);
        string served = Path.Combine(target, "served/config");
        if (Directory.Exists(served))
        {
            Directory.Delete(served, recursive: true); // archives of earlier builds
        }

        Directory.CreateDirectory(served);
        File.WriteAllBytes(Path.Combine(served, $"config_{key}.zip"), enciphered);
        WriteKey(Path.Combine(target, "AppConfig/AppConfig.json"), key);
    }

    /// <summary>The program looks files up by lower-case names.</summary>
    private static byte[] Pack(string folder)
    {
        using var packed = new MemoryStream();
        // Disposing the zip writes its central directory, so the bytes are read only after this
        // block; leaveOpen keeps the memory stream usable until then.
        using (var zip = new ZipArchive(packed, ZipArchiveMode.Create, leaveOpen: true))
        {
            // Sorted, because the file system promises no order and another order would give
            // another digest. Files in subfolders are not taken.
            foreach (string file in Directory.GetFiles(folder).Order(StringComparer.Ordinal))
            {
                ZipArchiveEntry entry = zip.CreateEntry(Path.GetFileName(file).ToLowerInvariant());
                // Has to be set before the entry is opened; in Create mode it can't be changed
                // afterwards.
                entry.LastWriteTime = anyTime;
                using Stream into = entry.Open();
                into.Write(File.ReadAllBytes(file));
            }
        }

        return packed.ToArray();
    }

    private static byte[] Encipher(byte[] bytes, string key)
    {
        using var aes = Aes.Create();
        // The 32 hex digits are used as text, not decoded to 16 bytes, which gives the 32 bytes of
        // an AES-256 key. A reader must do the same.
        aes.Key = Encoding.UTF8.GetBytes(key);
        return aes.EncryptEcb(bytes, PaddingMode.PKCS7);
    }

    private static void WriteKey(string file, string key)
    {
        // Parse returns null for a file that holds just the JSON word null.
        JsonNode configuration = JsonNode.Parse(File.ReadAllText(file)) ?? throw new InvalidDataException($"{file} is empty.");
        configuration["ConfigArchiveKey"] = key;
        File.WriteAllText(file, configuration.ToJsonString(new JsonSerializerOptions { WriteIndented = true }));
    }
}
