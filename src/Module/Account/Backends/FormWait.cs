using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Each form once: until the server has answered it, the same one isn't sent again, and whoever tries is told so. When
/// an answer takes long, the user is told as well.
/// </summary>
internal sealed class FormWait
{
    private const float Long = 0.6f;
    private readonly HashSet<string> sent = [];
    private Routine? note;

    /// <summary>Sends a request that ends in exactly one of its two callbacks.</summary>
    /// <param name="form">What is asked for, whichever page asks.</param>
    public static void Send(
        string form, Action<Action<string>, Action<string>> send, Action<string> done, Action<string> failed)
    {
        FormWait wait = World.Current.Single<FormWait>();
        if (!wait.sent.Add(form))
        {
            HttpTool.ToastMsg("正在等待服务器答复，请稍候");
            return;
        }

        wait.note ??= Tick.StartRoutineInvoke(Tell());
        send(wait.Ended(form, done), wait.Ended(form, failed));
    }

    /// <summary>The same for work that is awaited.</summary>
    public static void Follow(string form, Func<Task> work) => Send(
        form, (ended, _) => Guard.Follow(form, RunThen(work, () => ended(""))), static _ => { }, static _ => { });

    private static async Task RunThen(Func<Task> work, Action ended)
    {
        try
        {
            await work();
        }
        finally
        {
            ended();
        }
    }

    private Action<string> Ended(string form, Action<string> then) => answer =>
    {
        sent.Remove(form);
        if (sent.Count == 0)
        {
            Tick.StopRoutineInvoke(note);
            note = null;
            TipDialog.Instance?.ShowWaiting(false);
        }

        then(answer);
    };

    private static IEnumerator Tell()
    {
        yield return Wait.Seconds(Long);
        TipDialog.Instance?.ShowWaiting(true);
    }
}
