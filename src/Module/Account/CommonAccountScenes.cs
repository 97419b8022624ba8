namespace Kelto.Module;

// The account pages as other subsystems and editions call them. All editions share one set of pages.

/// <summary>The first login page, and the check that sends guests to it.</summary>
public sealed class CommonWeChatLoginFguiScene() : BaseLoginScene("login_wechat", "Login(KF)")
{
    public static CommonWeChatLoginFguiScene Goto()
    {
        var scene = new CommonWeChatLoginFguiScene();
        scene.SceneBuild();
        scene.AddExitFunction().Goto(AddScentType.ExitOtherSameNameScene);
        return scene;
    }

    public static bool GetYoukeState() => UserSystem.Instance.IsTourists;

    /// <summary>Tells whether this is a guest, who gets the login page unless the action is free.</summary>
    public static bool MakeSureLoginState(bool isFree)
    {
        bool isGuest = GetYoukeState();
        if (isGuest && !isFree)
        {
            Goto();
        }

        return isGuest;
    }
}

public enum LoginFguiType
{
    LoginByPwd = CodeType.PASS,
    LoginByVerificationCode = CodeType.CODE,
}

public static class CommonLoginFguiScene
{
    public static void Goto(LoginFguiType type)
    {
        LoginPageMgr._CodeType = (CodeType)type;
        BaseLoginScene.Goto("Login(KF)", "login_code", AddScentType.ReplaceCurrent);
    }
}

public static class CommonRegisterFguiScene
{
    public static void Goto() => Launcher.Register();
}

public static class BindingPhoneFguiScene
{
    public static void Goto() => BaseLoginScene.Goto("Login(KF)", "binding_phone", AddScentType.Overlay);
}

public static class CommonChangeAccFguiScene
{
    public static void Goto() => Launcher.ChangePhone();
}

public static class CommonChangePwdFguiScene
{
    public static void Goto() => Launcher.ChangePassword();
}

public static class CommonDeleteAccFguiScene
{
    public static void Goto() => Launcher.CloseAccount();
}

/// <summary>Where new members say who they are.</summary>
public static class IdentityFguiScene
{
    public static void Goto() => Launcher.FirstIdentity();
}
