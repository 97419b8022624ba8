/*
 * Changes the account's number from the old one, the new one and a message code, which is
 * requested for the new number by way of the captcha. FormFields guards the confirm button, and
 * PortraitPage takes the user out afterwards.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

[CustomGComponent("Login(KF)", "changed_phone")]
[CustomGComponent("Login(GuanHuai)", "changed_phone")]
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
        // Static state of the code button would otherwise carry over to the next page that uses
        // it.
        GetCodeButton.Reset();
        base.Dispose();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _btnGetCode.OnClick.Add(() => AskWithCaptcha(_newAcc));
        // FrameParams is read when the callback runs, not while the page is built.
        _ = new FormFields(
            _btnConfirm,
            () => LoginSystem.Instance.ChangePhoneNumber(_oldAcc.text, _newAcc.text, _code.text, () => PortraitPage.Leave(FrameParams?.Function)),
            _oldAcc, _newAcc, _code);
    }
}
