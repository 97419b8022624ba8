using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Each form once: until the server has answered it, the same one isn't sent again, and whoever tries is told so. When
/// an answer takes long, the user is told as well, on the page that waits. A form goes only in the session of the member
/// who has filled it in; when that has ended, it waits for the login.
/// </summary>
internal sealed class FormWait
{
    private const float Long = 0.6f;
    private readonly Dictionary<string, Form> sent = [];

    /// <summary>Those for which the member has to log in first.</summary>
    private readonly HashSet<Form> held = [];
    private Routine? note;

    private sealed record Form(
        string Name, BaseKeltoScene? Page, Action<Action<string>, Action<string>> Send, Action<string> Done, Action<string> Failed,
        bool FollowsUser, bool IsAnybodys)
    {
        /// <summary>The page, or the pop-up over it that has sent the form.</summary>
        public BaseKeltoScene? Sender { get; } = ScenePlaced.FindQuietly<SceneManagement>()?.getCurrentScene();
    }

    /// <summary>Sends a request that ends in exactly one of its two callbacks.</summary>
    /// <param name="name">What is asked for, whichever page asks.</param>
    /// <param name="send">Makes the request; once more after a new login.</param>
    /// <param name="done">Gets the answer.</param>
    /// <param name="failed">Gets the reason.</param>
    /// <param name="followsUser">The page goes by itself, and the user waits on the next one.</param>
    /// <param name="isAnybodys">Nothing that belongs to a member goes with it, such as the way out of an account.</param>
    public static void Send(
        string name, Action<Action<string>, Action<string>> send, Action<string> done, Action<string> failed, bool followsUser = false,
        bool isAnybodys = false)
    {
        FormWait wait = World.Current.Single<FormWait>();
        var form = new Form(name, ScenePlaced.FindQuietly<SceneManagement>()?.CurrentPage, send, done, failed, followsUser, isAnybodys);
        if (!wait.sent.TryAdd(name, form))
        {
            HttpTool.ToastMsg("正在等待服务器答复，请稍候");
            return;
        }

        wait.note ??= Tick.StartRoutineInvoke(wait.Tell());
        wait.Post(form, isAgain: false);
    }

    /// <summary>The same for a request that is awaited, and gives none when the server has taken the form, else the reason.</summary>
    public static void Send(string name, Func<Task<string?>> send, Action done, Action<string> failed) => Send(
        name, (taken, refused) => Guard.Follow(name, Await(send, taken, refused)), _ => done(), failed);

    /// <summary>The same for work that is awaited and tells the user itself what came of it.</summary>
    public static void Follow(string name, Func<Task> work) => Send(
        name,
        async () =>
        {
            await work();
            return null;
        },
        static () => { },
        static _ => { });

    /// <summary>A form of this page has no answer yet.</summary>
    public static bool IsSending(BaseKeltoScene page) => World.Current.Single<FormWait>().sent.Values.Any(form => form.Page == page || form.Sender == page);

    private static async Task Await(Func<Task<string?>> send, Action<string> taken, Action<string> refused)
    {
        string? refusal = HttpTool.NetErrorMsg; // should it fail
        try
        {
            refusal = await send();
        }
        finally
        {
            (refusal is null ? taken : refused)(refusal ?? "");
        }
    }

    private void Post(Form form, bool isAgain)
    {
        if (!form.IsAnybodys && !LoginOver.IsOwnerOf(form.Page))
        {
            AskLogin(form);
            return;
        }

        form.Send(answer => End(form, form.Done, answer), error =>
        {
            if (!SessionEnd.Is(error) || (isAgain && UserSystem.Instance.IsTourists))
            {
                End(form, form.Failed, error);
            }
            else if (isAgain)
            {
                AskLogin(form);
            }
            else
            {
                Tick.StartRoutineInvoke(PostAgain(form));
            }
        });
    }

    /// <summary>The session is checked just now, or a guest gets a new one.</summary>
    private IEnumerator PostAgain(Form form)
    {
        yield return Wait.Until(() => !SessionCheck.IsRunning);
        Post(form, isAgain: true);
    }

    private void AskLogin(Form form)
    {
        held.Add(form);
        LoginOver.Ask(
            () =>
            {
                held.Remove(form);
                Post(form, isAgain: false);
            },
            () => End(form, form.Failed, SessionEnd.Code));
    }

    private void End(Form form, Action<string> then, string answer)
    {
        sent.Remove(form.Name);
        held.Remove(form);
        if (sent.Count == 0)
        {
            Tick.StopRoutineInvoke(note);
            note = null;
            TipDialog.Instance?.ShowWaiting(false);
        }

        then(answer);
    }

    /// <summary>Who has left the page doesn't wait any more.</summary>
    private IEnumerator Tell()
    {
        yield return Wait.Seconds(Long);
        bool isShown = false;
        while (true)
        {
            BaseKeltoScene? page = ScenePlaced.FindQuietly<SceneManagement>()?.CurrentPage;
            if (isShown != sent.Values.Any(form => !held.Contains(form) && (form.FollowsUser || form.Page == page)))
            {
                isShown = !isShown;
                TipDialog.Instance?.ShowWaiting(isShown);
            }

            yield return null;
        }
    }
}
