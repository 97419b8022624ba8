/*
 * Collects a phone number, a message code and a password and hands them to LoginSystem for
 * binding; FormFields keeps the button off until the visible fields are filled, and the home is
 * passed as what follows.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>For members who came through a social network and have no number yet.</summary>
[CustomGComponent("Login(KF)", "binding_phone")]
[CustomGComponent("Login(GuanHuai)", "binding_phone")]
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
        // The code button's state is static and would outlast the page.
        GetCodeButton.Reset();
        base.Dispose();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _getCode.OnClick.Add(() => AskWithCaptcha(_phone));
        // The tab key follows this field order, code before password, while BindingPhone takes the
        // password first.
        _ = new FormFields(
            _confirm,
            () => LoginSystem.Instance.BindingPhone(_phone.text, _pwd.text, _code.text, Launcher.HomePage),
            _phone, _code, _pwd);
    }
}
