using System.Text.RegularExpressions;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Pictures and small films that the program writes only to send them or to hand them on. Of each kind the last one stays.
/// Somebody's own may lie in the same folder, so nothing counts but the very names that the program gives.
/// </summary>
internal static partial class PassingPicture
{
    private static readonly string[] folders = ["img", "marks", "PaintMap"];

    /// <summary>In the place of the last one of its kind.</summary>
    public static Task Write(string path, Texture picture) => Task.Run(() =>
    {
        DeleteOlder(path);
        SafeFile.Write(path, PictureFile.ToPng(picture));
    });

    /// <summary>For whoever wanted one that couldn't be written.</summary>
    public static void TellOfFailure() => HttpTool.ToastMsg("图片没有保存，请检查磁盘空间和权限");

    /// <summary>Deletes those of the same kind that lie beside it.</summary>
    public static void DeleteOlder(string path)
    {
        string kind = KindOf(path);
        Delete(Path.GetDirectoryName(path)!, file => KindOf(file) == kind && Path.GetFileName(file) != Path.GetFileName(path));
    }

    /// <summary>Deletes those of saved views that were taken before a moment.</summary>
    public static void DeleteViews(DateTime before) =>
        Array.ForEach(folders, folder => Delete(Path.Combine(World.Current.Folders.Writable, folder), file => File.GetLastWriteTimeUtc(file) < before));

    private static void Delete(string folder, Func<string, bool> isMeant)
    {
        if (Directory.Exists(folder))
        {
            Array.ForEach([.. Directory.GetFiles(folder).Where(file => KindOf(file).Length > 0 && isMeant(file))], Kelto_DirFiles.DelFile);
        }
    }

    /// <summary>The beginning of its name; empty for a name that the program doesn't give.</summary>
    private static string KindOf(string path) => Names().Match(Path.GetFileName(path)).Value;

    [GeneratedRegex(@"^(mark|draw)(?=\d{17}\.png$)|^bookmark_(?=\d{15,16}\.png$)|^share(?=\d{18}\.png$)|^ShareGif(?=\d{14}\.gif$)")]
    private static partial Regex Names();
}
