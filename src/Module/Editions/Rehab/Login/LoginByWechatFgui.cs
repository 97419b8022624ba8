/*
 * Offers the carrier's login as soon as the page is made, and lists the other ways in an inner
 * form: the social network, a code, a password or a visit as guest. A carrier token goes to
 * LoginSystem.YijianLogin, and Enter then greets the user and opens the home page.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The first login page. It offers the carrier's login at once, which draws its own page where it exists.</summary>
[CustomGComponent("Login(KF)", "login_wechat")]
public sealed class LoginByWechatFgui : AccountPage
{
    [BindingPath]
    private readonly UiObject _help = null!;

    public override void Dispose()
    {
        // The carrier's page is drawn apart from this one, so it has to be closed together with
        // it.
        CarrierLogin.Close();
        base.Dispose();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _help.OnClick.Add(Launcher.ProblemFeedback);
        CarrierLogin.Offer(token => LoginSystem.Instance.YijianLogin(token, Enter), Launcher.WechatLoginByRn);
    }

    private static void Enter()
    {
        HttpTool.ToastMsg("登录成功");
        Launcher.HomePage();
    }
}

[CustomGComponent("Login(KF)", "login_wechat(roll)")]
public sealed class LoginByWechatRollFgui : CustomGComponent
{
    [BindingPath]
    private readonly UiObject _btnLogin = null!;

    [BindingPath]
    private readonly UiObject _switchPhone = null!;

    [BindingPath]
    private readonly UiObject _switchPassword = null!;

    [BindingPath]
    private readonly UiObject _switchTourist = null!;

    [BindingPath]
    private readonly AgreeStyle _agree = null!;

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _agree.RegisterLinks();
        _btnLogin.OnClick.Add(() =>
        {
            if (_agree.Check())
            {
                Launcher.WechatLoginByRn();
            }
        });
        _switchPhone.OnClick.Add(() => ByNumber(CodeType.CODE));
        _switchPassword.OnClick.Add(() => ByNumber(CodeType.PASS));
        _switchTourist.OnClick.Add(Launcher.LoginExit);
    }

    /// <summary>
    /// The type is stored before the page opens, because the telephone login reads it while it is
    /// being made.
    /// </summary>
    private static void ByNumber(CodeType type)
    {
        LoginPageMgr._CodeType = type;
        Launcher.LoginByCode();
    }
}
