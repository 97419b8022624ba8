using System.IO.Compression;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Unpacks an archive so that no entry can land outside its folder.</summary>
internal static class ArchiveFolder
{
    /// <summary>The number of files. An entry that would leave the folder fails the whole archive before anything is written.</summary>
    /// <param name="archive">A zip file.</param>
    /// <param name="folder">Made if need be.</param>
    /// <param name="progress">Hears the share that is done, on the thread that unpacks.</param>
    public static int Unpack(string archive, string folder, Action<float>? progress = null)
    {
        using ZipArchive zip = ZipFile.OpenRead(archive);
        (ZipArchiveEntry Entry, string Path)[] files =
        [
            .. zip.Entries.Where(entry => !entry.FullName.EndsWith('/')).Select(entry => (entry, Place(entry, folder))),
        ];
        SafeFile.MakeSureOfRoom(folder, files.Sum(file => file.Entry.Length));
        for (int i = 0; i < files.Length; i++)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(files[i].Path)!);
            files[i].Entry.ExtractToFile(files[i].Path, overwrite: true);
            progress?.Invoke((i + 1f) / files.Length);
        }

        return files.Length;
    }

    private static string Place(ZipArchiveEntry entry, string folder) => Folders.Inside(folder, entry.FullName)
        ?? throw new InvalidDataException($"The entry '{entry.FullName}' would leave the folder.");
}
