/*
 * Closes the account once the agreement is ticked, and offers the terms both as links in the text
 * and on a separate button.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

[CustomGComponent("Login(KF)", "close_phone")]
[CustomGComponent("Login(GuanHuai)", "close_phone")]
public sealed class CloseAnAccount : AccountPage
{
    [BindingPath]
    private readonly AgreeStyle _agree = null!;

    [BindingPath]
    private readonly UiObject _close = null!;

    [BindingPath]
    private readonly UiObject _onLinkBtn = null!;

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _agree.RegisterLinks();
        _onLinkBtn.OnClick.Add(() => CommonWebJump.Instance.HandleJumpWebPage("注销用户协议", false));
        _close.OnClick.Add(() =>
        {
            // Without the tick, Check shows its tip and nothing is sent. Launcher.Start, passed as
            // the follow-up, loads the session anew and opens the home.
            if (_agree.Check())
            {
                LoginSystem.Instance.RemoveAccount(false, Launcher.Start);
            }
        });
    }
}
