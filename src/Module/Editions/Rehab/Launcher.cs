using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The edition's router: one operation for each page, and the ways into and out of a session.</summary>
public static partial class Launcher
{
    public static void LoginByWechat() => OpenLogin("login_wechat");

    public static void LoginByCode() => OpenLogin("login_code");

    public static void Register() => OpenLogin("register");

    public static void GraphCaptcha() => BaseLoginScene.Goto(LoginPageMgr.Package, "captcha_graph", AddScentType.Popup);

    public static void FirstIdentity() => IdentityFguiScene.Goto(LoginPageMgr.Package, "identity_first");

    public static void CloseAccount() => Open(LoginPageMgr.Package, "close_phone");

    /// <summary>Who has no number yet gets a first one.</summary>
    public static void ChangePhone() =>
        Open(LoginPageMgr.Package, UserSystem.Instance.Member("mbTell").Length > 0 ? "changed_phone" : "binding_phone");

    public static void ChangePassword() => Open(LoginPageMgr.Package, "changed_pwd");

    public static void GotoSetting() => Open("HEVOSettings", "SettingView");

    public static void GotoPersonInfo() => Open("KFPersonInfoPage", "PersonInfoPage");

    public static void GotoAboutUs() => Open("AboutUs", "AboutUs");

    public static void GotoBodyScore() => Open("KFBodyScorePage", "BodyScorePage");

    public static void GotoPlanRecord() => Open("PlanRecord", "PlanRecord");

    public static void ExerciseRecord() => Open("ExerciseRecords", "ExerciseRecord");

    public static void MyCollection() => Open("MyCollection", "MyCollectionPage");

    public static void MorePage() => Open("MyCollection", "MorePage");

    /// <summary>Members put a plan of their own together.</summary>
    public static void NewPlan()
    {
        if (MakesureLogin(NewPlan))
        {
            BaseHevoFguiScene.Goto("CustomPlan", "EditPlan", AddScentType.Overlay);
        }
    }

    public static void HomePage() => EditionHome.Open();

    public static void SceneSetting()
    {
        Log.Info("【跳转】场景设置");
        SceneSettingScene.Build();
    }

    public static void AccSetting()
    {
        Log.Info("【跳转】账号设置");
        PersonInfoScene.Goto();
    }

    public static void HelpCenter()
    {
        Log.Info("【跳转】帮助中心");
        CommonWebJump.Instance.HandleJumpWebPage("帮助与反馈", false);
    }

    public static void AboutUs()
    {
        Log.Info("【跳转】关于我们");
        EngineMessageManager.Instance.OpenScene(new AboutAsScene(), AddScentType.Overlay);
    }

    public static void Search()
    {
        Log.Info("【跳转】搜索界面");
        EngineMessageManager.Instance.OpenScene(new SearchScene("SearchScene", "All", null), AddScentType.Overlay);
    }

    public static void AppVersion()
    {
        Log.Info("【跳转】版本信息");
        EngineMessageManager.SendMessageToRn(FrameWorkMessage.VersionInfo, "");
    }

    public static void ProblemFeedback() => PopWindowTest.ShowHelpWindow(true);

    /// <summary>Begins anew with the saved session: after a registration, or when an account has ended.</summary>
    public static void Start()
    {
        UserSystem.Instance.Init();
        HomePage();
        SessionCheck.Start();
    }

    /// <summary>
    /// Ends the member's session and opens the home at once; the guest's session follows, however slow the server is.
    /// </summary>
    public static void LoginExit()
    {
        if (!UserSystem.Instance.IsTourists)
        {
            LoginSystem.Instance.Logout();
        }

        EditionHome.Show();
        SessionCheck.Start();
    }

    /// <summary>Leaves the large print; the usual home takes the place of all its pages.</summary>
    public static void Exit() => GuanHuai.Launcher.Exit();

    /// <summary>False for a guest, who gets the login page; what they wanted can follow, unless they came from the home.</summary>
    public static bool MakesureLogin(Action? then = null)
    {
        if (UserSystem.Instance.IsTourists)
        {
            LoginOver.Begin(then);
            LoginByWechat();
            return false;
        }

        return true;
    }

    /// <summary>False for a new account, which has to choose an identity first.</summary>
    public static bool MakesureHasIdentity() => EditionHome.MakesureHasIdentity();

    public static System.Collections.IEnumerator MakesureBindingPhone() => LoginPageMgr.MakesureBindingPhone(true);

    public static void YijianLogin(string token) => LoginSystem.Instance.YijianLogin(token, HomePage);

    private static void OpenLogin(string component)
    {
        LoginOver.Begin();
        Open(LoginPageMgr.Package, component);
    }

    private static void Open(string package, string component) => BaseLoginScene.Goto(package, component, AddScentType.Overlay);
}
