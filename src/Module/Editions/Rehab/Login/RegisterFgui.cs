/*
 * Registers an account from a number, the code sent to it and a password, then calls
 * Launcher.Start.
 */
namespace Kelto.Module;

[CustomGComponent("Login(KF)", "register")]
public sealed class RegisterFgui : PasswordForm
{
    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _btnGetCode.OnClick.Add(() => AskWithCaptcha(_acc));
        _ = new FormFields(_btnConfirm, () =>
        {
            // Register gets no number, so SetPhoneNum has to accept it first.
            if (LoginSystem.Instance.SetPhoneNum(_acc.text))
            {
                LoginSystem.Instance.Register(_code.text, _pwd.text, Launcher.Start);
            }
        }, _acc, _code, _pwd);
    }
}
