using Kelto.Ui.Toolkit;

namespace Kelto.Module;

[CustomGComponent("Login(KF)", "register")]
public sealed class RegisterFgui : AccountPage
{
    [BindingPath]
    private readonly GInput _acc = null!;

    [BindingPath]
    private readonly GInput _code = null!;

    [BindingPath]
    private readonly GInput _pwd = null!;

    [BindingPath]
    private readonly UiObject _btnGetCode = null!;

    [BindingPath]
    private readonly UiObject _btnConfirm = null!;

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _btnGetCode.OnClick.Add(() => AskWithCaptcha(_acc));
        _ = new FormFields(_btnConfirm, () =>
        {
            if (LoginSystem.Instance.SetPhoneNum(_acc.text))
            {
                LoginSystem.Instance.Register(_code.text, _pwd.text, Launcher.Start);
            }
        }, _acc, _code, _pwd);
    }
}
