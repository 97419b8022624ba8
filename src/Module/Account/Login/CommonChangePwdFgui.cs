namespace Kelto.Module;

/// <summary>A new password, also for who has forgotten the old one.</summary>
public sealed class CommonChangePwdFguiScene() : PageScene("Password", "CommonLogin")
{
    public static void Goto() => SceneManagement.Open(new CommonChangePwdFguiScene(), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new CommonChangePwdFguiFunction(this);
}

public sealed class CommonChangePwdFguiFunction(BaseKeltoScene scene) : CommonAccountFunction(scene, "ChangePwd")
{
    /// <summary>Closes as soon as the form is sent; the toast over the page below tells how it went.</summary>
    public void ChangePassword(string acc, string code, string pwd)
    {
        if (LoginFormChecker.CheckPassword(pwd))
        {
            LoginSystem.Instance.ChangePassword(acc, pwd, code);
            GotoBack();
        }
    }

    /// <summary>Here no captcha stands before the code.</summary>
    public override void GetCode(string acc, Action callback)
    {
        if (LoginSystem.Instance.SetPhoneNumNoCheckNumber(acc))
        {
            LoginSystem.Instance.GetMessageCode(callback);
        }
    }
}

[CustomGComponent("CommonLogin", "ChangePwd")]
public sealed class CommonChangePwdFgui : AccountForm<CommonChangePwdFguiFunction>
{
    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        Bar.Title = "修改密码";
    }

    private protected override void Confirm(string acc, string code, string pwd) => BindingFunction.ChangePassword(acc, code, pwd);
}
