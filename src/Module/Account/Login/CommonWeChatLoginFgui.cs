/*
 * Shows the first login page and routes its buttons. Goto and MakeSureLoginState call
 * LoginOver.Begin before the scene opens, so that a login can lead back to the page underneath.
 * The scene makes the function object, and the panel binds its buttons to that object's methods.
 * WeChat and guest login go on when HasAgreed returns true, while the phone, password and register
 * buttons open their scenes without asking it here.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The first login page, and the check that sends guests to it.</summary>
public sealed class CommonWeChatLoginFguiScene() : PageScene("WxLogin", "CommonLogin")
{
    protected override bool IsReadable => false;

    public static CommonWeChatLoginFguiScene Goto()
    {
        // Has to come before OpenScene: Begin records the scene that is current now, and
        // afterwards that would be the login page itself.
        LoginOver.Begin();
        var scene = new CommonWeChatLoginFguiScene();
        EngineMessageManager.Instance.OpenScene(scene, AddScentType.ExitOtherSameNameScene);
        return scene;
    }

    public static bool GetYoukeState() => UserSystem.Instance.IsTourists;

    /// <summary>Tells whether this is a guest, who gets the login page unless the action is free.</summary>
    /// <param name="isFree">Guests may do it as well.</param>
    /// <param name="then">Follows the login, when it was opened over another page than the home.</param>
    public static bool MakeSureLoginState(bool isFree, Action? then = null)
    {
        bool isGuest = GetYoukeState();
        if (isGuest && !isFree)
        {
            // Goto calls Begin once more, but without an action and with the page already
            // recorded, so the action is queued once.
            LoginOver.Begin(then);
            Goto();
        }

        // True means a guest, not a permission: a guest with isFree set also gets true, without a
        // login page, and a member gets false.
        return isGuest;
    }

    protected override BaseSceneFunction MakePage() => new CommonWeChatLoginFguiFunction(this);
}

public sealed class CommonWeChatLoginFguiFunction(BaseKeltoScene scene) : AgreementFunction(scene, "WxLogin")
{
    public const string LogoUrl = "ui://08wok3dmavbo17";

    public void LoginByWeChat()
    {
        kelto_log.kelto_write_log("微信登录");
        if (HasAgreed())
        {
            Launcher.WechatLoginByRn();
        }
    }

    public void GotoPhoneLogin() => CommonLoginFguiScene.Goto(LoginFguiType.LoginByVerificationCode);

    public void GotoPasswordLogin() => CommonLoginFguiScene.Goto(LoginFguiType.LoginByPwd);

    public void GotoRegister() => CommonRegisterFguiScene.Goto();

    public void GotoTouristLogin()
    {
        kelto_log.kelto_write_log("游客登录");
        if (HasAgreed())
        {
            EditionHome.OpenAsGuest();
        }
    }
}

[CustomGComponent("CommonLogin", "WxLogin")]
public sealed class CommonWeChatLoginFgui : CommonAccountPanel<CommonWeChatLoginFguiFunction>
{
    [BindingPath]
    private readonly UiLoader logo = null!;

    [BindingPath]
    private readonly ButtonAgree btn_agree = null!;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        logo.Url = CommonWeChatLoginFguiFunction.LogoUrl;
        btn_agree.Join(BindingFunction);
        foreach ((string child, Action action) in new (string, Action)[]
        {
            ("btn_login", BindingFunction.LoginByWeChat), ("btn_pho", BindingFunction.GotoPhoneLogin),
            ("btn_pwd", BindingFunction.GotoPasswordLogin), ("btn_zc", BindingFunction.GotoRegister),
            ("btn_yk", BindingFunction.GotoTouristLogin),
        })
        {
            On(child, action);
        }
    }
}
