/*
 * Registers a new account. The panel takes its fields and confirm button from AccountForm and adds
 * the tick box and the way to the login. Confirming leads to Register, which checks account and
 * tick before it sends the form to LoginSystem.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

public sealed class CommonRegisterFguiScene() : PageScene("Regist", "CommonLogin")
{
    public static void Goto() => SceneManagement.Open(new CommonRegisterFguiScene(), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new CommonRegisterFguiFunction(this);
}

public sealed class CommonRegisterFguiFunction(BaseKeltoScene scene) : AgreementFunction(scene, "Register")
{
    public void Register(string acc, string pwd, string code)
    {
        // The order matters: the account is handed over here, since the Register call below
        // doesn't take it, and if it is refused nobody is asked for the tick.
        if (LoginSystem.Instance.SetPhoneNumNoCheckNumber(acc) && HasAgreed())
        {
            kelto_log.kelto_write_log("注册账号:" + MineDragFgui.MaskPhoneNumber(acc));
            LoginSystem.Instance.Register(code, pwd, () => EditionHome.OpenFrom(CustomGComponent));
        }
    }

    /// <summary>The login waits below this page.</summary>
    public void GotoLogin() => GoBack();
}

[CustomGComponent("CommonLogin", "Register")]
public sealed class CommonRegisertGui : AccountForm<CommonRegisterFguiFunction>
{
    [BindingPath]
    private readonly ButtonAgree btn_agree = null!;

    [BindingPath]
    private readonly UiObject btn_hadAcc = null!;

    private protected override string EyeName => "btn_pwdEye";

    private protected override string ConfirmName => "btn_reg";

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        btn_agree.Join(BindingFunction);
        btn_hadAcc.OnClick.Add(BindingFunction.GotoLogin);
    }

    /// <summary>
    /// The form gives the code before the password, Register wants it last; as all three are
    /// strings, the compiler wouldn't notice a mix-up.
    /// </summary>
    private protected override void Confirm(string acc, string code, string pwd) => BindingFunction.Register(acc, pwd, code);
}
