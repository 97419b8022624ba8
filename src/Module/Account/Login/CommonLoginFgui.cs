/*
 * Logs in by password or by code within one component. The scene gives its function the starting
 * mode; from then on the controller pas_or_code holds it, and a change there runs ShowMode, which
 * resets the shared second field. Login picks the function's method by the mode, and that method
 * wants the agreement ticked before it turns to LoginSystem. Both pass Enter as the callback,
 * which opens the home.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The values double as page indices of the controller pas_or_code, reached by casts, so they must
/// keep to its order.
/// </summary>
public enum LoginFguiType
{
    LoginByPwd = 0,
    LoginByVerificationCode = 1,
}

/// <summary>The login by password or by a code.</summary>
public sealed class CommonLoginFguiScene(LoginFguiType type) : PageScene("Login", "CommonLogin")
{
    /// <summary>
    /// Takes the place of the current scene, whereas registration and the password change open as
    /// overlays above this one.
    /// </summary>
    public static void Goto(LoginFguiType type) => SceneManagement.Open(new CommonLoginFguiScene(type), AddScentType.ReplaceCurrent);

    protected override BaseSceneFunction MakePage() => new CommonLoginFguiFunction(this) { LoginFguiType = type };
}

public sealed class CommonLoginFguiFunction(BaseKeltoScene scene) : AgreementFunction(scene, "Login")
{
    public LoginFguiType LoginFguiType { get; init; }

    public void LoginByPassword(string account, string password)
    {
        // When this is false, HasAgreed has already shown the reminder and the dialog, so the tap
        // simply ends.
        if (HasAgreed())
        {
            kelto_log.kelto_write_log("密码登录");
            LoginSystem.Instance.LoginByPassword(account, password, Enter);
        }
    }

    public void LoginByVerificationCode(string account, string code)
    {
        if (HasAgreed())
        {
            kelto_log.kelto_write_log("验证码登录");
            LoginSystem.Instance.LoginByVerificationCode(account, code, Enter);
        }
    }

    public void GotoRegister()
    {
        kelto_log.kelto_write_log("跳转注册界面");
        CommonRegisterFguiScene.Goto();
    }

    public void GotoForgetPas()
    {
        kelto_log.kelto_write_log("忘记密码");
        CommonChangePwdFguiScene.Goto();
    }

    public void OnClickWeChatLogin()
    {
        kelto_log.kelto_write_log("微信登录");
        CommonWeChatLoginFguiScene.Goto();
    }

    private void Enter()
    {
        HttpTool.ToastMsg("登录成功");
        EditionHome.OpenFrom(CustomGComponent);
    }
}

[CustomGComponent("CommonLogin", "Login")]
public sealed class CommonLoginFgui : CommonAccountPanel<CommonLoginFguiFunction>
{
    private const int CodeLength = 6; // more would lie under the button that asks for a code
    private const int PasswordLength = 20;

    [BindingPath]
    private readonly UiController pas_or_code = null!;

    [BindingPath]
    private readonly ComponentInputField input_account = null!;

    [BindingPath]
    private readonly UiObject btn_clearAccount = null!;

    [BindingPath]
    private readonly ComponentInputField input_code = null!;

    [BindingPath]
    private readonly ButtonGetCode btn_getCode = null!;

    [BindingPath]
    private readonly UiObject btn_clearPwd = null!;

    [BindingPath]
    private readonly UiButton btn_eye = null!;

    [BindingPath]
    private readonly ButtonAgree btn_agree = null!;

    private bool IsByCode => pas_or_code.SelectedIndex == (int)LoginFguiType.LoginByVerificationCode;

    /// <summary>
    /// The base class finds the bar under this name, for the back button and the top adapter.
    /// </summary>
    private protected override string BarName => "cmp_nav";

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        input_account.BindClearBtn(btn_clearAccount);
        // One field takes the password or the code, so its clear button and eye act on it in both
        // modes.
        input_code.BindClearBtn(btn_clearPwd);
        input_code.BindEyeAsPassword(btn_eye);
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        JoinCode(btn_getCode, input_account);
        btn_agree.Join(BindingFunction);
        foreach ((string child, Action action) in new (string, Action)[]
        {
            ("btn_login", Login), ("btn_regist", BindingFunction.GotoRegister),
            ("btn_forget", BindingFunction.GotoForgetPas), ("btn_wx", BindingFunction.OnClickWeChatLogin),
        })
        {
            On(child, action);
        }

        pas_or_code.OnChanged.Add(ShowMode);
        // Run by hand so that texts and limits are right even if the next line sets the index it
        // already has, such as 0 for the password, and no change is raised.
        ShowMode();
        pas_or_code.SelectedIndex = (int)BindingFunction.LoginFguiType;
    }

    /// <summary>The second field changes its meaning, so a typed secret must not stay in it.</summary>
    private void ShowMode()
    {
        input_account.previewText = IsByCode ? "请输入手机号/邮箱" : "请输入手机号";
        input_code.previewText = IsByCode ? "请输入验证码" : "请输入密码";
        input_code.MaxLength = IsByCode ? CodeLength : PasswordLength;
        input_code.text = "";
        // Each switch overwrites what the user had set with the eye: selected for a code, not
        // selected for a password.
        btn_eye.IsSelected = IsByCode;
        input_code.displayAsPassword();
    }

    private void Login()
    {
        // The mode is read at the tap and decides what the second text is sent as; an index other
        // than 1 counts as the password.
        if (IsByCode)
        {
            BindingFunction.LoginByVerificationCode(input_account.text, input_code.text);
        }
        else
        {
            BindingFunction.LoginByPassword(input_account.text, input_code.text);
        }
    }
}
