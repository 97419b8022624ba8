using System.Collections;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Stands where a list should be: says why the server didn't give it, and offers the way on.</summary>
[CustomGComponent("Common", "FailedNotice")]
public sealed class FailedNotice : CustomGLabel
{
    [BindingPath]
    private readonly UiObject reason = null!;

    [BindingPath]
    private readonly UiObject button = null!;

    private Routine? login;

    public void Tell(string error, Action retry)
    {
        bool isSessionOver = SessionEnd.Is(error);
        if (isSessionOver && UserSystem.Instance.IsTourists && SessionCheck.IsRunning)
        {
            Tick.StartRoutineInvoke(AskWithSession(retry));
            return;
        }

        Text = isSessionOver ? "登录已失效" : "没有连上服务器";
        reason.Text = isSessionOver ? "重新登录后，就能看到这里的内容" : "请检查网络后再试";
        button.Text = isSessionOver ? "重新登录" : "重试";
        button.OnClick.Set(isSessionOver ? EditionHome.OpenLogin : retry);
        IsVisible = true;
        Tick.StopRoutineInvoke(login); // pages tell the same again whenever they refresh
        login = isSessionOver ? Tick.StartRoutineInvoke(AskAsMember(retry)) : null;
    }

    /// <summary>Whichever way the member comes back, the page then shows what it couldn't.</summary>
    private IEnumerator AskAsMember(Action retry)
    {
        string session = UserSystem.Instance.Token;
        yield return Wait.Until(() => IsDisposed || !IsVisible || (session != UserSystem.Instance.Token && !UserSystem.Instance.IsTourists));
        login = null;
        if (!IsDisposed && IsVisible)
        {
            retry();
        }
    }

    /// <summary>A content that opens right after the first start can be quicker than the guest's session: nothing has ended then.</summary>
    private IEnumerator AskWithSession(Action retry)
    {
        UiObject? ring = UiPackage.Create("Common", "Waiting");
        if (ring is not null)
        {
            Parent?.AddChild(ring);
            ring.SetPosition(X + ((Width - ring.Width) / 2), Y + ((Height - ring.Height) / 2));
        }

        yield return Wait.Until(() => IsDisposed || !SessionCheck.IsRunning);
        ring?.Dispose();
        if (!IsDisposed)
        {
            retry();
        }
    }
}
