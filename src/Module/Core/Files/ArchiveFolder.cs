using System.IO.Compression;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Unpacks an archive so that no entry can land outside its folder.</summary>
internal static class ArchiveFolder
{
    /// <summary>The number of files. An entry that would leave the folder fails the whole archive before anything is written.</summary>
    public static int Unpack(string archive, string folder)
    {
        using ZipArchive zip = ZipFile.OpenRead(archive);
        (ZipArchiveEntry Entry, string Path)[] files =
        [
            .. zip.Entries.Where(entry => !entry.FullName.EndsWith('/')).Select(entry => (entry, Place(entry, folder))),
        ];
        foreach ((ZipArchiveEntry entry, string path) in files)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            entry.ExtractToFile(path, overwrite: true);
        }

        return files.Length;
    }

    private static string Place(ZipArchiveEntry entry, string folder) => Folders.Inside(folder, entry.FullName)
        ?? throw new InvalidDataException($"The entry '{entry.FullName}' would leave the folder.");
}
