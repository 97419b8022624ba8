using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

public static partial class Kelto_DirFiles
{
    /// <summary>What the server tells of a file's length.</summary>
    public static Task<long> GetHTTPFileLength(string url) => Kelto.Module.PC_DownLoad.PC_HttpDownLoad.GetLength(url);

    /// <summary>Copies a file beside the main thread; the callback comes only when it is there.</summary>
    public static IEnumerator Kelto_FileCopy(string from, string to, Action? callback)
    {
        Task copying = Task.Run(() =>
        {
            Directory.CreateDirectory(dir_from_full_path(to));
            File.Copy(from, to, overwrite: true);
        });
        yield return Wait.For(copying);
        if (copying.IsCompletedSuccessfully)
        {
            callback?.Invoke();
        }
        else
        {
            kelto_log.kelto_write_log("Exception:" + copying.Exception?.InnerException?.Message);
        }
    }

    /// <summary>Deletes a file's older versions from its folder.</summary>
    public static void deleteyDownloadPreVersion(DownloadFileInfo record) => Quietly(() =>
    {
        string present = $"V{record.versionNo}__";
        foreach (string file in Directory.GetFiles(World.Current.Folders.Writable, $"*{file_name_from_full_path(record.fileName)}*"))
        {
            if (!Path.GetFileName(file).Contains(present))
            {
                File.Delete(file);
            }
        }
    });

    /// <summary>Brings a file unless it is there; the callback never comes when that fails.</summary>
    public static void DownLoadFile(string url, string targetPath, Action complete)
    {
        if (File.Exists(targetPath))
        {
            complete();
        }
        else
        {
            new HttpDownLoad().DownLoad(url, targetPath, complete);
        }
    }
}
