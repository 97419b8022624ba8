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

/// <summary>For members who came through a social network and have no number yet.</summary>
[CustomGComponent("Login(KF)", "binding_phone")]
public sealed class BindingPhoneFgui : AccountPage
{
    [BindingPath]
    private readonly GInput _phone = null!;

    [BindingPath]
    private readonly GInput _code = null!;

    [BindingPath]
    private readonly GInput _pwd = null!;

    [BindingPath]
    private readonly UiObject _getCode = null!;

    [BindingPath]
    private readonly UiObject _confirm = null!;

    public override void Dispose()
    {
        GetCodeButton.Reset();
        base.Dispose();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _getCode.OnClick.Add(() => AskWithCaptcha(_phone));
        _ = new FormFields(
            _confirm,
            () => LoginSystem.Instance.BindingPhone(_phone.text, _pwd.text, _code.text, Launcher.HomePage),
            _phone, _code, _pwd);
    }
}

[CustomGComponent("Login(KF)", "changed_phone")]
public sealed class ChangedPhoneFgui : AccountPage
{
    [BindingPath]
    private readonly GInput _oldAcc = null!;

    [BindingPath]
    private readonly GInput _newAcc = null!;

    [BindingPath]
    private readonly GInput _code = null!;

    [BindingPath]
    private readonly UiObject _btnGetCode = null!;

    [BindingPath]
    private readonly UiObject _btnConfirm = null!;

    public override void Dispose()
    {
        GetCodeButton.Reset();
        base.Dispose();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _btnGetCode.OnClick.Add(() => AskWithCaptcha(_newAcc));
        _ = new FormFields(
            _btnConfirm,
            () => LoginSystem.Instance.ChangePhoneNumber(_oldAcc.text, _newAcc.text, _code.text, null),
            _oldAcc, _newAcc, _code);
    }
}

[CustomGComponent("Login(KF)", "changed_pwd")]
public sealed class ChangedPwdFgui : AccountPage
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
        _btnGetCode.OnClick.Add(() =>
        {
            if (LoginSystem.Instance.SetPhoneNumNoCheckNumber(_acc.text))
            {
                LoginSystem.Instance.GetMessageCode(() => GetCodeButton.StartWait(60));
            }
        });
        _ = new FormFields(
            _btnConfirm, () => LoginSystem.Instance.ChangePassword(_acc.text, _pwd.text, _code.text), _acc, _code, _pwd);
    }
}
