/*
 * Changes the password with a message code, using the fields and buttons of PasswordForm;
 * FormFields keeps the confirm button off until the shown fields are filled.
 */
namespace Kelto.Module;

[CustomGComponent("Login(KF)", "changed_pwd")]
[CustomGComponent("Login(GuanHuai)", "changed_pwd")]
public sealed class ChangedPwdFgui : PasswordForm
{
    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _btnGetCode.OnClick.Add(() =>
        {
            // Once the number is accepted, the code is requested straight away, without the
            // captcha sheet.
            if (LoginSystem.Instance.SetPhoneNumNoCheckNumber(_acc.text))
            {
                LoginSystem.Instance.GetMessageCode(GetCodeButton.WhenSent());
            }
        });
        _ = new FormFields(
            _btnConfirm, () => LoginSystem.Instance.ChangePassword(_acc.text, _pwd.text, _code.text), _acc, _code, _pwd);
    }
}
