/*
 * Logs a user in by phone number and message code. The frame only adds the help link; the rolling
 * part holds the inputs. A number that LoginSystem accepts leads to the captcha page, and the
 * login button sends number and code once the agreement is ticked. A successful login continues in
 * Enter.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module.GuanHuai;

/// <summary>The frame of the login by a code that comes as a message.</summary>
[CustomGComponent("Login(GuanHuai)", "login_code")]
public sealed class LoginByCodeFgui : AccountPage
{
    [BindingPath]
    private readonly UiObject _help = null!;

    protected override void ConstructFromResource()
    {
        // The bound fields start as null, so they are touched only after the base call.
        base.ConstructFromResource();
        _help.OnClick.Add(Launcher.ProblemFeedback);
    }
}

[CustomGComponent("Login(GuanHuai)", "login_code(roll)")]
public sealed class LoginByCodeRollFgui : CustomGComponent
{
    [BindingPath]
    private readonly GInput _acc = null!;

    [BindingPath]
    private readonly GInput _code = null!;

    [BindingPath]
    private readonly UiObject _btnGetCode = null!;

    [BindingPath]
    private readonly UiObject _btnLogin = null!;

    [BindingPath]
    private readonly AgreeStyle _agree = null!;

    [BindingPath]
    private readonly UiObject _switchWechat = null!;

    public override void Dispose()
    {
        GetCodeButton.Reset();
        base.Dispose();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _agree.RegisterLinks();
        _btnGetCode.OnClick.Add(() =>
        {
            // The captcha opens only if SetPhoneNum returns true, so a refused number goes no
            // further.
            if (LoginSystem.Instance.SetPhoneNum(_acc.text))
            {
                Launcher.GraphCaptcha();
            }
        });
        _switchWechat.OnClick.Add(() => SceneManagement.instance.RemoveScene());
        _ = new FormFields(_btnLogin, Login, _acc, _code);
    }

    private void Login()
    {
        // Without the agreement nothing is sent, whatever the fields contain.
        if (_agree.Check())
        {
            LoginSystem.Instance.LoginByVerificationCode(_acc.text, _code.text, Enter);
        }
    }

    private void Enter() => EditionHome.OpenFrom(this);
}
