using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Lets the user choose files with the system's dialog.
/// In the program pages ask by <see cref="SystemServices.ChooseFiles"/>.
/// </summary>
public static class OpenFileCtrlNew
{
    /// <summary>A routine; the callback gets the path chosen. Cancelling calls nothing.</summary>
    public static IEnumerator GetFilePathAsync(
        (string Name, string Endings)[] filters, Action<string[]>? completeAction, Action? errorAction)
    {
        Task<string[]> choice = World.Current.Single<SystemServices>().ChooseFiles(new FileQuestion("打开用户数据文件", Filters: filters));
        yield return Wait.Until(() => choice.IsCompleted);
        if (choice.IsFaulted)
        {
            errorAction?.Invoke();
        }
        else if (choice.Result.Length == 0)
        {
            kelto_log.kelto_write_log("用户取消选择");
        }
        else
        {
            completeAction?.Invoke(choice.Result);
        }
    }

    /// <summary>Lets the user choose a picture and uploads it.</summary>
    public static void Sample() => Tick.StartRoutineInvoke(GetFilePathAsync([("Image Files", "jpg;png")], Upload, null));

    /// <summary>The place of shared files on a phone; computers have none.</summary>
    public static string? GetAndroidExternalStoragePath(string directoryType) => null;

    private static void Upload(string[] paths)
    {
        if (paths.Length == 0)
        {
            return;
        }

        if (StringUtils.isNull(paths[0]))
        {
            Log.Error("未选择图片");
            return;
        }

        Log.Info("选择图片:" + paths[0]);
        Tick.StartRoutineInvoke(HttpHelper.UploadImg(paths[0], static _ => { }));
    }
}
