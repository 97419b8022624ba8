namespace Kelto.Module;

public static partial class Kelto_DirFiles
{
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
