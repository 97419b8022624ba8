using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

public enum CodeType
{
    PASS = 0,
    CODE = 1,
}

/// <summary>Opens the edition's login pages and makes sure that somebody is signed in with a telephone number.</summary>
public static class LoginPageMgr
{
    private sealed class State
    {
        public CodeType CodeType { get; set; } = CodeType.PASS;
    }

    /// <summary>How the telephone login opens next.</summary>
    public static CodeType _CodeType
    {
        get => World.Current.Single<State>().CodeType;
        set => World.Current.Single<State>().CodeType = value;
    }

    /// <summary>The account pages exist in large print, too.</summary>
    internal static string Package => CareMode.IsOn ? "Login(GuanHuai)" : "Login(KF)";

    /// <summary>A member sees the own data, a guest the login; tells whether it was a member.</summary>
    public static bool MakesureLogin()
    {
        if (UserSystem.Instance.IsTourists)
        {
            GotoLogin();
            return false;
        }

        Launcher.GotoPersonInfo();
        return true;
    }

    public static void GotoLogin() => Launcher.LoginByWechat();

    public static void LoginExit() => Launcher.LoginExit();

    public static void LoginByCode() => Launcher.LoginByCode();

    public static void CloseAccount() => BaseHevoFguiScene.Goto(Package, "close_phone", AddScentType.Overlay);

    public static void ChangePhone() => BaseHevoFguiScene.Goto(Package, "changed_phone", AddScentType.Overlay);

    public static void ChangePassword() => BaseHevoFguiScene.Goto(Package, "changed_pwd", AddScentType.Overlay);

    public static void GraphCaptcha() => BaseHevoFguiScene.Goto(Package, "captcha_graph", AddScentType.Popup);

    public static void YijianLogin()
    {
    }

    public static void YijianLoginCallBack(string token) => LoginSystem.Instance.YijianLogin(token, Launcher.HomePage);

    /// <summary>
    /// Without a number the binding page opens; when the server can't be asked, it doesn't. After a login the home
    /// replaces the login pages, so that whoever skips the binding ends there; a new member first says who they are.
    /// </summary>
    public static IEnumerator MakesureBindingPhone(bool removeScene)
    {
        string session = UserSystem.Instance.Token;
        bool isComplete = false;
        bool? isBound = null;
        LoginSystem.Instance.CheckBindingPhone(
            () => isComplete = (isBound = true) is true,
            () => isComplete = (isBound = false) is false,
            () => isComplete = true);
        yield return Wait.Until(() => isComplete);
        if (removeScene)
        {
            EditionHome.Open();
        }

        if (isBound == false && session == UserSystem.Instance.Token)
        {
            EditionHome.OpenBinding();
        }
    }

    public static void BindPhone() => BaseHevoFguiScene.Goto(Package, "binding_phone", AddScentType.Overlay);

    /// <summary>Signs in with the profile of the social network, or makes an account for it.</summary>
    public static void WechatLoginProcess(string wechatCode)
    {
        if (Json.Read(wechatCode) is null)
        {
            return;
        }

        LoginSystem.Instance.WechatSignIn(wechatCode, isKnown =>
        {
            if (isKnown)
            {
                Bind();
            }
            else
            {
                LoginSystem.Instance.WechatSignUp(wechatCode, Bind);
            }
        });
    }

    private static void Bind() => Tick.StartRoutineInvoke(MakesureBindingPhone(true));
}
