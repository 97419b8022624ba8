/*
 * Checks where a login leads: back to the page that asked for it, on to the home, or to a question
 * when another member signs in. MakeSureLoginState holds an action that raises a counter, so the
 * tests can tell whether the wish went on, and how often. A login runs either through the pages,
 * as the entries of ways do, or directly through LoginSystem, as SignIn with a number does.
 * Actions go through Do, and Until or Settle follows before anything is asserted.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;
using static Kelto.Module.Tests.PageHands;

namespace Kelto.Module.Tests;

/// <summary>A login that a page asks for ends on that page, whatever the edition and the way in.</summary>
public class LoginOverTests
{
    /// <summary>
    /// Known signs in without further questions, while New is asked to choose an identity; Other
    /// takes the part of a second member.
    /// </summary>
    private const string Known = "13900000001";
    private const string Other = "13900000002";
    private const string New = "13820465678";
    private const string Secret = "abc12345";

    /// <summary>
    /// Each entry starts with the login page already asked for and stops after its last input.
    /// Waiting for the result is left to the test.
    /// </summary>
    private static readonly Dictionary<string, Action<RunningServer>> ways = new()
    {
        ["code"] = server =>
        {
            Tap(server, Page<CommonWeChatLoginFgui>(server), "btn_pho");
            SignIn(server, function => function.LoginByVerificationCode(Known, "123456"));
        },
        ["password"] = server =>
        {
            // Sets the password on the server first, so that the login with it can succeed.
            server.Ask("v1/app/member/forgetPwd", $$"""{"tellAndEmail":"{{Known}}","password":"{{Secret}}","code":"123456"}""");
            Tap(server, Page<CommonWeChatLoginFgui>(server), "btn_pwd");
            SignIn(server, function => function.LoginByPassword(Known, Secret));
        },
        ["register"] = server =>
        {
            Tap(server, Page<CommonWeChatLoginFgui>(server), "btn_zc");
            CommonRegisterFguiFunction function = FunctionOf<CommonRegisterFguiFunction>(Page<CommonRegisertGui>(server));
            Do(server, () => function.Register(New, Secret, "123456"));
            ChooseIdentity(server);
        },
        ["network, then a number"] = server =>
        {
            // Hands over the answer of the outside login directly. It brings no phone number, so
            // the page that binds one comes next.
            Do(server, () => Launcher.WechatLoginProcess("""{"openid":"a","unionid":"b","nickname":"林晓禾"}"""));
            CommonAccount.BindingPhoneFgui page = Page<CommonAccount.BindingPhoneFgui>(server);
            Do(server, () => ((BindingPhoneFguiFunction)page.DataB!).BindingPhone(New, "123456", Secret));
            ChooseIdentity(server);
        },
        ["guest"] = server =>
        {
            // Called for its side effect of ticking the agreement before the guest button is
            // tapped; the result is not needed.
            FunctionOf<CommonWeChatLoginFguiFunction>(Page<CommonWeChatLoginFgui>(server));
            Tap(server, Page<CommonWeChatLoginFgui>(server), "btn_yk");
        },
        ["card"] = server =>
        {
            Do(server, () => LoginPageMgr.YijianLoginCallBack("of the card"));
            ChooseIdentity(server);
        },
        ["register by the edition's own page"] = server =>
        {
            Do(server, Launcher.Register);
            RegisterFgui page = Page<RegisterFgui>(server);
            foreach ((string field, string text) in new[] { ("_acc", New), ("_code", "123456"), ("_pwd", Secret) })
            {
                ((GInput)page.GetChild(field)!).text = text;
            }

            // Enabled by hand, so the tap does not depend on how the page judges fields that were
            // filled from code.
            page.GetChild("_btnConfirm")!.IsEnabled = true;
            Tap(server, page, "_btnConfirm");
            ChooseIdentity(server);
        },
    };

    /// <summary>
    /// Pairs ways with editions instead of running all combinations; the card and the edition's own
    /// page are tried with Hevo.
    /// </summary>
    [Theory]
    [InlineData(EditionIds.Tarv, "password")]
    [InlineData(EditionIds.Tarv, "network, then a number")]
    [InlineData(EditionIds.Tarv, "guest")]
    [InlineData(EditionIds.Molk, "code")]
    [InlineData(EditionIds.Drov, "register")]
    [InlineData(EditionIds.Hevo, "code")]
    [InlineData(EditionIds.Hevo, "guest")]
    [InlineData(EditionIds.Hevo, "card")]
    [InlineData(EditionIds.Hevo, "register by the edition's own page")]
    public void The_user_stands_where_they_were_and_what_they_wanted_goes_on(string edition, string way)
    {
        using var server = new RunningServer(withPages: true, edition: edition);
        AboutAsScene page = Open(server);
        int done = 0;
        Do(server, () => CommonWeChatLoginFguiScene.MakeSureLoginState(false, () => done++));
        ways[way](server);
        server.Until(() => SceneManagement.instance.getCurrentScene() == page, "the page");
        // The page may come to the front before the last changes are over. After settling, the
        // asserts check that it is still there.
        server.Settle();

        Assert.Same(page, SceneManagement.instance.getCurrentScene());
        // A guest is still not logged in, so the wish is not carried out; after a real login it
        // runs exactly once.
        Assert.Equal(way == "guest" ? 0 : 1, done);
        // The page was opened before the login and must now belong to whoever signed in, or it
        // would later count as somebody else's.
        Assert.Equal(UserSystem.Instance.Owner, page.Owner);
        Assert.False(LoginOver.IsOpen);
    }

    /// <summary>Nothing of a member's page goes on as somebody else, and they can still come back to it.</summary>
    [Fact]
    public void Another_member_is_asked_for_the_one_whose_page_it_is()
    {
        using var server = new RunningServer(withPages: true, edition: EditionIds.Tarv);
        SignIn(server, Known);
        AboutAsScene page = Open(server);
        // The page stays open through the logout and still belongs to Known.
        Do(server, LoginSystem.Instance.Logout);
        int done = 0;
        Do(server, () => CommonWeChatLoginFguiScene.MakeSureLoginState(false, () => done++));
        SignIn(server, Other);
        PopWindowFgui question = Page<PopWindowFgui>(server);
        // The wish was made on Known's page, so it must wait while the question is open and not
        // run for Other.
        Assert.Equal(0, done);

        // This answer leads back to the login page. When Known signs in there, the held wish runs
        // and the very same page is in front again.
        Tap(server, Parts(question).First(static part => part.Text == "重新登录"));
        Page<CommonWeChatLoginFgui>(server);
        SignIn(server, Known);
        server.Until(() => done > 0, "what was wanted");
        Assert.Same(page, SceneManagement.instance.getCurrentScene());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Another_member_finds_nothing_of_the_one_before_unless_it_would_be_lost(bool isUnsaved)
    {
        using var server = new RunningServer(withPages: true, edition: EditionIds.Tarv);
        SignIn(server, Known);
        AboutAsScene page = Open(server);
        // The page reports through this function whether it holds something that would be lost.
        page.HoldsWhile(() => isUnsaved);
        Do(server, LoginSystem.Instance.Logout);
        Do(server, EditionHome.OpenLogin);
        Page<CommonWeChatLoginFgui>(server);
        SignIn(server, Other);
        // Either ending stops the wait: the question if something is unsaved, the home if not. The
        // page stays in the queue in the first case and is gone in the second.
        server.Until(() => SceneManagement.instance.getCurrentScene() is PopWindowScene or CommonHomeFguiScene, "the question or the home");
        Assert.Equal(isUnsaved, SceneManagement.instance.SystemSceneQueue.Contains(page));
    }

    /// <summary>Older views show over the base of all pages, which stands before anybody is known.</summary>
    [Fact]
    public void An_older_view_belongs_to_whoever_has_opened_it()
    {
        using var server = new RunningServer(withPages: true, edition: EditionIds.Tarv);
        SignIn(server, Known);
        BaseKeltoScene root = SceneManagement.instance.SystemSceneQueue[0];
        // Puts the base into the state it has before anybody is known; without an owner of its own
        // it counts as the current user's.
        root.Owner = "";
        Assert.True(LoginOver.IsOwnerOf(root));
        Do(server, () => OlderView.Current.Open(new kevr_noun { nounNo = "QX101" }));
        Assert.True(LoginOver.IsOwnerOf(root));
        bool isIn = false;
        // Signs in without SignIn, whose callback opens the home. Here the older view has to stay
        // open across the change of member.
        Do(server, () => LoginSystem.Instance.LoginByVerificationCode(Other, "123456", () => isIn = true));
        server.Until(() => isIn, "the next member");
        // While Known's view is open, the base counts as Known's and so is not Other's. Closing
        // the view lifts that claim.
        Assert.False(LoginOver.IsOwnerOf(root));
        Do(server, OlderView.Current.Close);
        Assert.True(LoginOver.IsOwnerOf(root));
    }

    [Fact]
    public void From_the_home_the_way_leads_home_and_a_login_that_is_left_does_nothing()
    {
        using var server = new RunningServer(withPages: true, edition: EditionIds.Tarv);
        // Kept so that the wait can tell a newly built home from this one, as both have the same
        // type.
        BaseKeltoScene home = SceneManagement.instance.getCurrentScene()!;
        int done = 0;
        Do(server, () => CommonWeChatLoginFguiScene.MakeSureLoginState(false, () => done++));
        SignIn(server, Known);
        server.Until(() => SceneManagement.instance.getCurrentScene() is CommonHomeFguiScene { } now && now != home, "a new home");

        Do(server, LoginSystem.Instance.Logout);
        AboutAsScene page = Open(server);
        Do(server, () => CommonWeChatLoginFguiScene.MakeSureLoginState(false, () => done++));
        Page<CommonWeChatLoginFgui>(server);
        // Leaving the login page drops the wish that was waiting, so the login after it finds
        // nothing to carry out.
        Leave(server);
        Assert.Same(page, SceneManagement.instance.getCurrentScene());
        SignIn(server, Known);
        // One counter covers both wishes, so the one made from the home must not have run either.
        Assert.Equal(0, done);
    }

    private static AboutAsScene Open(RunningServer server)
    {
        // Lets earlier page changes finish, so the new page is laid over a stable one.
        server.Settle();
        var page = Make(server, static () => new AboutAsScene());
        Do(server, () => SceneManagement.Open(page, AddScentType.Overlay));
        server.Until(page.isRuning, "the page");
        return page;
    }

    /// <summary>
    /// Signs in without any page and opens the home on success. The frames after it let the page
    /// changes that follow the callback take place.
    /// </summary>
    private static void SignIn(RunningServer server, string number)
    {
        bool isIn = false;
        Do(server, () => LoginSystem.Instance.LoginByVerificationCode(number, "123456", () =>
        {
            isIn = true;
            EditionHome.Open();
        }));
        server.Until(() => isIn, "the login");
        server.World.Frame.RunMany(30);
    }

    /// <summary>
    /// Goes through the login page that is already open; the caller's action picks code or
    /// password.
    /// </summary>
    private static void SignIn(RunningServer server, Action<CommonLoginFguiFunction> send)
    {
        CommonLoginFguiFunction function = FunctionOf<CommonLoginFguiFunction>(Page<CommonLoginFgui>(server));
        Do(server, () => send(function));
    }

    /// <summary>With its agreement ticked.</summary>
    private static T FunctionOf<T>(UiComponent page)
        where T : AgreementFunction
    {
        var function = (T)((GPanel<T>)page).DataB!;
        function.IsAgree = true;
        return function;
    }

    /// <summary>
    /// The identities are loaded from the server, so choosing has to wait until the list is filled.
    /// </summary>
    private static void ChooseIdentity(RunningServer server)
    {
        var function = (IdentityFguiFunction)Page<IdentityFgui>(server).DataB!;
        server.Until(() => function.Count > 0, "the identities");
        Do(server, () =>
        {
            function.SelectIdentity(1);
            function.Confirm();
        });
    }

    /// <summary>
    /// Make expects a value, so the action is wrapped to return one.
    /// </summary>
    private static void Do(RunningServer server, Action action) => Make(server, () =>
    {
        action();
        return true;
    });
}
