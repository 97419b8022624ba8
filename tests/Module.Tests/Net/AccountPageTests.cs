using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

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
        Assert.True(Make(server, () => CommonWeChatLoginFguiScene.MakeSureLoginState(isFree: false)));
        Tap(server, Page<CommonWeChatLoginFgui>(server), "btn_zc");

        CommonRegisertGui register = Page<CommonRegisertGui>(server);
        Type(register, "inp_acc", Number);
        Tap(server, register, "btn_getCode", "btn_get");
        GraphCaptchaFgui captcha = Page<GraphCaptchaFgui>(server);
        captcha.GetChild("n34")!.Text = "7k4m";
        Tap(server, captcha, "n37");
        server.Until(() => register.GetChild("btn_getCode") is UiComponent code && code.GetChild("time")!.IsVisible, "the countdown");

        Assert.Same(register, Page<CommonRegisertGui>(server));
        Type(register, "inp_code", "123456");
        Type(register, "inp_pwd", "abc12345");
        Tap(server, register, "btn_reg");
        server.Until(() => SceneManagement.instance.getCurrentScene() is PopWindowScene, "the question for the tick");
        Leave(server);
        Assert.True(UserSystem.Instance.IsTourists);
        Tap(server, register.GetChild("btn_agree")!, new Vector2(24, 44));
        Tap(server, register, "btn_reg");
        server.Until(() => !UserSystem.Instance.IsTourists, "the member");

        IdentityFgui identity = Page<IdentityFgui>(server);
        var list = (UiList)((UiComponent)identity.GetChild("_identityPart")!).GetChild("_list")!;
        server.Until(() => list.ItemCount > 0, "the identities");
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
        page.GetController("pas_or_code")!.SelectedIndex = 1;
        Assert.Equal("", ((ComponentInputField)page.GetChild("input_code")!).text);
    }

    private static T Page<T>(RunningServer server)
        where T : UiComponent
    {
        T? page = null;
        server.Until(
            () => SceneManagement.instance.getCurrentScene() is { } scene && scene.isRuning()
                && (page = scene.UiManager.UIPageRoot?.Children.OfType<T>().FirstOrDefault()) is { DataB: not null },
            typeof(T).Name);
        server.World.Frame.RunMany(30);
        return page!;
    }

    private static T Make<T>(RunningServer server, Func<T> make)
    {
        T made = default!;
        server.World.Posts.Add(() => made = make());
        server.World.Frame.RunMany(2);
        return made;
    }

    private static void Leave(RunningServer server)
    {
        server.World.Frame.RunMany(30);
        Make(server, () =>
        {
            SceneManagement.instance.RemoveScene();
            return true;
        });
        server.World.Frame.RunMany(30);
    }

    private static void Type(UiComponent page, string field, string text) => ((ComponentInputField)page.GetChild(field)!).text = text;

    private static void Tap(RunningServer server, UiComponent page, params string[] path) =>
        Tap(server, path.Aggregate((UiObject)page, (at, name) => ((UiComponent)at).GetChild(name)!));

    private static void Tap(RunningServer server, UiObject target) => Tap(server, target, target.Size / 2);

    private static void Tap(RunningServer server, UiObject target, Vector2 place)
    {
        Vector2 at = target.ToRoot(place) * UiRoot.Current.ContentScale;
        foreach (InputKind kind in (InputKind[])[InputKind.TouchBegan, InputKind.TouchEnded])
        {
            server.World.Input.Add(new InputEvent(kind) { Number = 1, Point = at with { Y = server.World.Screen.Height - at.Y } });
            server.World.Frame.Run(1f / 60);
        }

        server.World.Frame.RunMany(2);
    }
}
