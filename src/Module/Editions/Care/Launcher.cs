// The rehabilitation edition has a launcher of the same name.
namespace Kelto.Module.GuanHuai;

/// <summary>The router of the care mode: its ways in and out, and the pages that its own pages lead to.</summary>
public static partial class Launcher
{
    /// <summary>Begins the mode with the saved session, which is checked while the home already stands.</summary>
    public static void Start()
    {
        UserSystem.Instance.Init();
        LoadTemplate.instance.loadPase = LOAD_PHASE.NORMAL;
        EditionHome.Show();
        SessionCheck.Start();
    }

    /// <summary>The usual home takes the place of all pages of the mode.</summary>
    public static void Exit() => SceneManagement.instance.LeaveAllBy(static () =>
    {
        EngineMessageManager.SendMessageToRn(FrameWorkMessage.ExitGuanHuai, HttpHelper.getToken());
        SceneManagement.instance.RemoveAllScene();
        EditionHome.Show();
    });

    public static void HomePage() => EditionHome.Open();

    public static void LoginExit() => Module.Launcher.LoginExit();

    public static void LoginByCode() => Module.Launcher.LoginByCode();

    public static void LoginByWechat() => Module.Launcher.LoginByWechat();

    public static void GraphCaptcha() => Module.Launcher.GraphCaptcha();

    public static void CloseAccount() => Module.Launcher.CloseAccount();

    public static void ChangePhone() => Module.Launcher.ChangePhone();

    public static void ChangePassword() => Module.Launcher.ChangePassword();

    /// <summary>False for a guest, who gets the login page.</summary>
    public static bool MakesureLogin() => Module.Launcher.MakesureLogin();

    public static void Search() => Module.Launcher.Search();

    public static void SceneSetting() => Module.Launcher.SceneSetting();

    public static void AccSetting() => Module.Launcher.AccSetting();

    public static void HelpCenter() => Module.Launcher.HelpCenter();

    public static void AboutUs() => Module.Launcher.AboutUs();

    public static void AppVersion() => Module.Launcher.AppVersion();

    public static void ProblemFeedback() => Module.Launcher.ProblemFeedback();

    /// <summary>Replaces every page by the home; at first it carries the privacy agreement.</summary>
    internal static void ShowHome()
    {
        HistorySystem.Init(new GuanHuaiHistoryHandler());
        BaseLoginScene scene = BaseLoginScene.Create("HomePage(GuanHuai)", "home_nav");
        CommonPrivacyAgreeFguiFunction.Build(scene);
        scene.Goto(AddScentType.ExittoNull);
    }

    /// <summary>The choice is kept, so that the program starts in the mode until the user leaves it.</summary>
    [ScreenFor("GuanHuai")]
    internal static BaseKeltoScene? Enter()
    {
        SceneManagement.instance.LeaveAllBy(static () =>
        {
            CareMode.Keep(true);
            Start();
        });
        return null;
    }
}
