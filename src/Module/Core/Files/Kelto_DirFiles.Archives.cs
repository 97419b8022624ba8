using System.Collections;
using System.IO.Compression;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Zip archives, worked on beside the main thread.</summary>
public static partial class Kelto_DirFiles
{
    /// <summary>Unpacks into a folder; the callback hears whether the whole archive is there.</summary>
    public static IEnumerator unZipDir(string archive, string folder, Action<bool>? completed) =>
        unZipDir(archive, folder, null, completed);

    /// <summary>The progress callback gets the number of files when all are unpacked.</summary>
    public static IEnumerator unZipDir(string archive, string folder, Action<float>? progress, Action<bool>? completed)
    {
        yield return null;
        kelto_log.kelto_write_log("开始解压");
        kelto_log.kelto_write_log("source file path : " + archive);
        kelto_log.kelto_write_log("unzip path : " + folder);
        Task<int> work = Task.Run(() => ArchiveFolder.Unpack(archive, folder));
        yield return Wait.For(work);
        bool isWhole = work.IsCompletedSuccessfully;
        if (isWhole)
        {
            kelto_log.kelto_write_log("Progress:" + work.Result);
            progress?.Invoke(work.Result);
        }
        else
        {
            kelto_log.error_log($"{archive} can't be unpacked: {work.Exception?.InnerException?.Message}");
        }

        completed?.Invoke(isWhole);
    }

    public static IEnumerator UnZip(string archive, string target) => unZipDir(archive, target, null);

    /// <summary>The progress callback gets 1 when the whole archive is there.</summary>
    public static IEnumerator UnZipAsync(string archive, string target, Action<float>? progress, bool overWrite)
    {
        if (overWrite)
        {
            DelFile(target);
        }

        return unZipDir(archive, target, _ => progress?.Invoke(1), null);
    }

    /// <summary>Packs a folder's contents without compression; the callback hears whether it worked.</summary>
    public static IEnumerator ZipFileAsync(string folder, string archive, Action<bool>? callback)
    {
        yield return null;
        kelto_log.kelto_write_log("开始压缩");
        Task work = Task.Run(() =>
        {
            File.Delete(archive);
            ZipFile.CreateFromDirectory(folder, archive, CompressionLevel.NoCompression, includeBaseDirectory: false);
        });
        yield return Wait.For(work);
        if (work.IsFaulted)
        {
            kelto_log.error_log($"{folder} can't be packed: {work.Exception.InnerException?.Message}");
        }

        callback?.Invoke(work.IsCompletedSuccessfully);
    }
}
