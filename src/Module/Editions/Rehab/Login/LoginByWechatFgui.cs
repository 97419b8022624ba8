using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The first login page. It offers the carrier's login at once, which draws its own page where it exists.</summary>
[CustomGComponent("Login(KF)", "login_wechat")]
public sealed class LoginByWechatFgui : AccountPage
{
    private const string GotToken = "600000";
    private const int EnvironmentType = 2;
    private const int TokenMilliseconds = 5000;

    [BindingPath]
    private readonly UiObject _help = null!;

    public override void Dispose()
    {
        Close(UmVerify.Inst);
        base.Dispose();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _help.OnClick.Add(Launcher.ProblemFeedback);
        OfferCarrierLogin();
    }

    private static void OfferCarrierLogin()
    {
        Engine.Log.Info("【跳转】一键登录");
        UmVerify verify = UmVerify.Inst;
        verify.InitVerify(LoginKeys.Current.UmSecret);
        var environment = new UMTokenResultListener();
        environment.OnTokenSuccess += _ => OpenCarrierPage(verify);
        verify.RegisterAuthCallback(environment);
        verify.CheckEnvAvailable(EnvironmentType);
    }

    private static void OpenCarrierPage(UmVerify verify)
    {
        var page = new OAuthUIConfig();
        verify.SetAuthUIConfig(page.AuthPage);
        page.SwitchLogin(verify.Helper, () =>
        {
            if (!verify.QueryCheckBoxIsChecked())
            {
                OAuthUIConfig.LoginErrorToast();
                return;
            }

            Launcher.WechatLoginByRn();
            Close(verify);
        });
        Engine.World world = Engine.World.Current;
        var login = new UMTokenResultListener();
        login.OnTokenFailed += _ => Close(verify);
        login.OnTokenSuccess += result =>
        {
            if (UMTokenResultListener.CodeOf(result) == GotToken)
            {
                world.Posts.Add(() => LoginSystem.Instance.YijianLogin(UMTokenResultListener.TokenOf(result), Enter));
                Close(verify);
            }
        };
        verify.RegisterAuthCallback(login);
        verify.GetLoginToken(TokenMilliseconds);
    }

    private static void Enter()
    {
        HttpTool.ToastMsg("登录成功");
        Launcher.HomePage();
    }

    private static void Close(UmVerify verify)
    {
        verify.QuitLoginPage();
        verify.UnregisterAuthCallback();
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

    private static void ByNumber(CodeType type)
    {
        LoginPageMgr._CodeType = type;
        Launcher.LoginByCode();
    }
}
