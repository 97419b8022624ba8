using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Lets the user choose files with the system's dialog.</summary>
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
}
