/*
 * Shows the telephone login, with a frame for help and registration and an inner form that takes a
 * number with either a code or a password. Both parts take their first mode from
 * LoginPageMgr._CodeType, which has to be set before the page is made. The form passes its fields
 * to LoginSystem, and a login that succeeds leads on through Enter.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The frame of the login by password or by code.</summary>
[CustomGComponent("Login(KF)", "login_code")]
public sealed class LoginByCodeFgui : AccountPage
{
    [BindingPath]
    private readonly UiObject _help = null!;

    [BindingPath]
    private readonly UiObject _register = null!;

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        this.SetControllerIndex("mode", (int)LoginPageMgr._CodeType);
        _help.OnClick.Add(Launcher.ProblemFeedback);
        _register.OnClick.Add(Launcher.Register);
    }
}

[CustomGComponent("Login(KF)", "login_code(roll)")]
public sealed class LoginByCodeRollFgui : CustomGComponent
{
    [BindingPath]
    private readonly GInput _acc = null!;

    [BindingPath]
    private readonly GInput _code = null!;

    [BindingPath]
    private readonly GInput _pas = null!;

    [BindingPath]
    private readonly UiObject _btnGetCode = null!;

    [BindingPath]
    private readonly UiObject _btnLogin = null!;

    [BindingPath]
    private readonly AgreeStyle _agree = null!;

    [BindingPath]
    private readonly UiObject _switchWechat = null!;

    [BindingPath]
    private readonly UiController _pas_or_code = null!;

    public override void Dispose()
    {
        // The countdown is shared by all buttons that ask for a code, so it is set to zero here;
        // otherwise the next page would open with its button still waiting.
        GetCodeButton.Reset();
        base.Dispose();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _pas_or_code.SelectedIndex = (int)LoginPageMgr._CodeType;
        _agree.RegisterLinks();
        _btnGetCode.OnClick.Add(() =>
        {
            // The number is handed to LoginSystem only after the account check has passed, and the
            // captcha opens only if both accept it.
            if (LoginFormChecker.CheckAccount(_acc.text) && LoginSystem.Instance.SetPhoneNumNoCheckNumber(_acc.text))
            {
                Launcher.GraphCaptcha();
            }
        });
        _switchWechat.OnClick.Add(Launcher.LoginByWechat);
        _ = new FormFields(_btnLogin, Login, _acc, _code, _pas);
    }

    private void Login()
    {
        if (!_agree.Check())
        {
            return;
        }

        // The controller decides here, not _CodeType, so the login follows the mode that the form
        // shows now.
        if (_pas_or_code.SelectedIndex == (int)CodeType.CODE)
        {
            LoginSystem.Instance.LoginByVerificationCode(_acc.text, _code.text, Enter);
        }
        else
        {
            LoginSystem.Instance.LoginByPassword(_acc.text, _pas.text, Enter);
        }
    }

    private void Enter() => EditionHome.OpenFrom(this);
}
