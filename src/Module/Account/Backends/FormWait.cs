using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// One form at a time: until the server has answered it, none is sent again. When that takes long, the user is told.
/// </summary>
internal sealed class FormWait
{
    private const float Long = 0.6f;
    private Routine? note;

    /// <summary>Sends a request that ends in exactly one of its two callbacks.</summary>
    public static void Send(Action<Action<string>, Action<string>> send, Action<string> done, Action<string> failed)
    {
        FormWait wait = World.Current.Single<FormWait>();
        if (wait.note is null)
        {
            wait.note = Tick.StartRoutineInvoke(Tell());
            send(wait.Ended(done), wait.Ended(failed));
        }
    }

    private Action<string> Ended(Action<string> then) => answer =>
    {
        Tick.StopRoutineInvoke(note);
        note = null;
        TipDialog.Instance?.ShowWaiting(false);
        then(answer);
    };

    private static IEnumerator Tell()
    {
        yield return Wait.Seconds(Long);
        TipDialog.Instance?.ShowWaiting(true);
    }
}
