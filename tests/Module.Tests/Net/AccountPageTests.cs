/*
 * Walks through the pages for logging in, registering and choosing an identity as a user would,
 * against a running server. The helpers of PageHands find the pages and do the taps. Results are
 * read from the pages themselves and from UserSystem and SceneManagement, which are shared by the
 * whole program. As answers come later, server.Until stands between a tap and what depends on its
 * result.
 */
using System.Numerics;
using Kelto.Ui.Toolkit;
using static Kelto.Module.Tests.PageHands;

namespace Kelto.Module.Tests;

public class AccountPageTests
{
    private const string Number = "13820465678";

    [Fact]
    public void A_new_member_by_the_shared_pages()
    {
        using var server = new RunningServer(withPages: true);
        Assert.True(Make(server, () => CommonWeChatLoginFguiScene.MakeSureLoginState(isFree: true)));
        Assert.IsType<BaseHevoFguiScene>(SceneManagement.instance.getCurrentScene());
        // With isFree false the login page has to come up, and its btn_zc leads on to registering.
        Assert.True(Make(server, () => CommonWeChatLoginFguiScene.MakeSureLoginState(isFree: false)));
        Tap(server, Page<CommonWeChatLoginFgui>(server), "btn_zc");

        CommonRegisertGui register = Page<CommonRegisertGui>(server);
        Type(register, "inp_acc", Number);
        Tap(server, register, "btn_getCode", "btn_get");
        GraphCaptchaFgui captcha = Page<GraphCaptchaFgui>(server);
        captcha.GetChild("n34")!.Text = "7k4m";
        Tap(server, captcha, "n37");
        // The countdown becomes visible once the code has been sent, which shows that the captcha
        // was accepted.
        server.Until(() => register.GetChild("btn_getCode") is UiComponent code && code.GetChild("time")!.IsVisible, "the countdown");

        // It must be the same page as before the captcha, or the number typed into it would be
        // lost.
        Assert.Same(register, Page<CommonRegisertGui>(server));
        Type(register, "inp_code", "123456");
        Type(register, "inp_pwd", "abc12345");
        Tap(server, register, "btn_reg");
        // Without the tick, registering brings up a question instead. After leaving it the user is
        // still a tourist, so nothing has been registered.
        server.Until(() => SceneManagement.instance.getCurrentScene() is PopWindowScene, "the question for the tick");
        Leave(server);
        Assert.True(UserSystem.Instance.IsTourists);
        // Tapped at a point of its own, because the links lie within the same component and a tap
        // on one of them means something else.
        Tap(server, register.GetChild("btn_agree")!, new Vector2(24, 44));
        Tap(server, register, "btn_reg");
        server.Until(() => !UserSystem.Instance.IsTourists, "the member");

        IdentityFgui identity = Page<IdentityFgui>(server);
        var list = (UiList)((UiComponent)identity.GetChild("_identityPart")!).GetChild("_list")!;
        server.Until(() => list.ItemCount > 0, "the identities");
        // Confirming is locked until an identity is chosen; the tap on the second row unlocks it.
        Assert.False(identity.GetChild("_btnConfirm")!.IsEnabled);
        Tap(server, list.GetChildAt(1));
        Tap(server, identity, "_btnConfirm");
        server.Until(() => !UserSystem.Instance.IsNewAccount, "the identity");
    }

    [Fact]
    public void Links_leave_the_tick_as_it_is()
    {
        using var server = new RunningServer(withPages: true);
        Make(server, () => CommonWeChatLoginFguiScene.Goto());
        CommonWeChatLoginFgui page = Page<CommonWeChatLoginFgui>(server);
        var function = (CommonWeChatLoginFguiFunction)page.DataB!;
        var agree = (ButtonAgree)page.GetChild("btn_agree")!;
        Tap(server, agree, new Vector2(24, 44));
        Assert.True(function.IsAgree);
        // The link is a child of the tick. If its tap also counted for the parent, the consent
        // just given would be taken back.
        Tap(server, agree.GetChild("btn_policy")!);
        Assert.True(function.IsAgree);
        server.Until(() => SceneManagement.instance.getCurrentScene() is BaseHevoFguiScene { PackageName: "WebView" }, "the policy");
    }

    [Fact]
    public void Another_way_to_log_in_forgets_the_typed_password()
    {
        using var server = new RunningServer(withPages: true);
        Make(server, () =>
        {
            CommonLoginFguiScene.Goto(LoginFguiType.LoginByPwd);
            return true;
        });
        CommonLoginFgui page = Page<CommonLoginFgui>(server);
        Type(page, "input_code", "secret12");
        // Both ways to log in share the field input_code, so a password left in it would stand
        // there as the code.
        page.GetController("pas_or_code")!.SelectedIndex = 1;
        Assert.Equal("", ((ComponentInputField)page.GetChild("input_code")!).text);
    }

    /// <summary>
    /// The login page and the register page each ask for a code and have a countdown of their own,
    /// so both are tried.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_code_that_comes_after_its_page_has_closed_starts_no_countdown(bool isLogin)
    {
        using var server = new RunningServer(withPages: true);
        Page<HomeNavFgui>(server);
        Make(server, () =>
        {
            if (isLogin)
            {
                CommonLoginFguiScene.Goto(LoginFguiType.LoginByVerificationCode);
            }
            else
            {
                CommonRegisterFguiScene.Goto();
            }

            return true;
        });
        UiComponent page = isLogin ? Page<CommonLoginFgui>(server) : Page<CommonRegisertGui>(server);
        Type(page, isLogin ? "input_account" : "inp_acc", Number);
        // Fetched while the page is still open, since it is looked at after the page has been
        // disposed.
        UiObject countdown = ((UiComponent)page.GetChild("btn_getCode")!).GetChild("time")!;
        Tap(server, page, "btn_getCode", "btn_get");
        GraphCaptchaFgui captcha = Page<GraphCaptchaFgui>(server);
        server.Settle();
        captcha.GetChild("n34")!.Text = "7k4m";
        // Holds the answer back for 1500 ms, which leaves time to close the page first.
        server.Ask("trial/fault?path=getMessageCodeWithCaptcha&kind=delay&ms=1500");
        Tap(server, captcha, "n37");
        // The captcha has to be gone before leaving, or Leave would meet it instead of the page
        // beneath.
        server.Until(() => captcha.IsDisposed, "the end of the captcha");
        Leave(server);
        Assert.True(page.IsDisposed);
        server.Settle();
        // Proves that the code was really asked for; otherwise a hidden countdown would say
        // nothing.
        Assert.Equal(1, Requests(server, "getMessageCodeWithCaptcha"));
        Assert.False(countdown.IsVisible);
    }

    private static void Type(UiComponent page, string field, string text) => ((ComponentInputField)page.GetChild(field)!).text = text;
}
