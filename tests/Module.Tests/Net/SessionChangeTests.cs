using System.Text.Json.Nodes;
using Kelto.Engine;
using static Kelto.Module.Tests.PageHands;

namespace Kelto.Module.Tests;

/// <summary>One person goes and the next one comes, while the server still answers the first.</summary>
public class SessionChangeTests
{
    private const string Number = "13820465678";

    [Fact]
    public void Whoever_logs_in_before_the_guest_arrives_stays_a_member()
    {
        using RunningServer server = WithMember();
        server.Ask("trial/fault?path=youkeLogin&kind=delay&ms=1500");
        Do(server, Launcher.LoginExit);
        bool isIn = false;
        Do(server, () => LoginSystem.Instance.LoginByPassword(Number, "abc12345", () => isIn = true));
        server.Until(() => isIn, "the login");
        server.Settle();

        Assert.False(UserSystem.Instance.IsTourists);
        Assert.Contains(Number, server.World.Settings.GetText("member"));
    }

    [Fact]
    public void Nothing_of_a_member_comes_back_after_the_log_out()
    {
        using RunningServer server = WithMember();
        Assert.True(server.Await(MessageCenterDefined.Instance.HasMsg));
        LoginSystem.Unionid = "of the member";
        server.Ask("trial/fault?path=memberInfo&kind=delay&ms=500");
        server.Ask("trial/fault?path=getMsgList&kind=delay&ms=500");
        Do(server, () => UserSystem.Instance.GetMemberInfo(null));
        Do(server, () => Guard.Follow(this, MessageCenterDefined.Instance.RequestSystemMsgInfo()));
        Do(server, LoginSystem.Instance.Logout);
        server.Settle();

        Assert.Null(UserSystem.Instance.MemberInfo);
        Assert.Empty(MessageCenterDefined.Instance.systemObj["list"]!.AsArray());
        Assert.Equal("", LoginSystem.Unionid + server.World.Settings.GetText("member"));
    }

    [Fact]
    public void A_member_whose_session_ends_in_use_is_offered_the_login()
    {
        using RunningServer server = WithMember();
        server.Ask("trial/reset");
        Do(server, () => UserSystem.Instance.GetMemberInfo(null));
        server.Until(() => SceneManagement.instance.getCurrentScene() is PopWindowScene, "the question");
        Assert.True(UserSystem.Instance.IsTourists);
    }

    /// <summary>The login comes over the page on which something was filled in.</summary>
    [Theory]
    [InlineData(Number, true, false)]
    [InlineData(Number, true, true)]
    [InlineData("13900000002", false, false)]
    public void What_a_member_has_made_goes_only_as_theirs(string next, bool isSame, bool isOlderClient)
    {
        using RunningServer server = WithMember();
        string member = UserSystem.Instance.Owner;
        Do(server, Launcher.MyCollection);
        MyCollectionFgui page = Page<MyCollectionFgui>(server);
        server.Settle();
        server.Ask("trial/fault?kind=401&times=2");
        List<string> sentAs = [];
        bool isDone = false;
        void Send(Action<string> done, Action<string> failed)
        {
            sentAs.Add(UserSystem.Instance.Owner);
            HttpTool.HttpGetWithHeaderToken(NewNetInterface.HEVO.GetUserInfo, done, failed);
        }

        Task<string?> SendSettings()
        {
            sentAs.Add(UserSystem.Instance.Owner);
            return new SceneConfig().Save();
        }

        Do(server, () =>
        {
            if (isOlderClient)
            {
                FormWait.Send("settings", SendSettings, () => isDone = true, static _ => { });
            }
            else
            {
                FormWait.Send("paper", Send, _ => isDone = true, static _ => { });
            }
        });
        PopWindowFgui question = Page<PopWindowFgui>(server);
        Assert.True(UserSystem.Instance.IsTourists);
        Tap(server, Parts(question).First(part => part.Text == "重新登录"));
        Page<LoginByWechatFgui>(server);
        Do(server, () => LoginSystem.Instance.LoginByVerificationCode(next, "123456", () =>
        {
            UserSystem.Instance.IsNewAccount = false;
            EditionHome.Open();
        }));
        server.Until(() => isDone || SceneManagement.instance.getCurrentScene() is PopWindowScene, "the page");
        server.Settle();

        Assert.Equal((isSame, false), (isDone, page.IsDisposed));
        Assert.All(sentAs, sender => Assert.Equal(member, sender));
    }

    [Fact]
    public void One_form_does_not_hold_back_another_and_a_second_try_is_told()
    {
        using RunningServer server = WithMember();
        server.Ask("trial/fault?path=getCodeCheck&kind=delay&ms=700");
        int codes = 0;
        foreach (string number in new[] { Number, Number, "13900001111" })
        {
            LoginSystem.Instance.SetPhoneNum(number);
            Do(server, () => LoginSystem.Instance.GetMessageCode(() => codes++));
        }

        Assert.Contains("稍候", TipDialog.Instance!.TipToastStr);
        server.Settle();
        Assert.Equal(2, codes);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Quitting_with_a_login_page_open_is_quiet(bool isFirst)
    {
        var server = new RunningServer(withPages: true);
        Page<HomeNavFgui>(server);
        Do(server, isFirst ? Launcher.LoginByWechat : Launcher.LoginByCode);
        _ = isFirst ? (Kelto.Ui.Toolkit.UiComponent)Page<LoginByWechatFgui>(server) : Page<LoginByCodeFgui>(server);
        server.World.Log.Clear();
        server.Dispose();
        Assert.Empty(server.World.Log.Errors);
    }

    private static RunningServer WithMember()
    {
        var server = new RunningServer(withPages: true);
        Page<HomeNavFgui>(server);
        bool isIn = false;
        LoginSystem.Instance.SetPhoneNum(Number);
        Do(server, () => LoginSystem.Instance.Register("123456", "abc12345", () => isIn = true));
        server.Until(() => isIn, "the member");
        server.Settle();
        return server;
    }

    private static void Do(RunningServer server, Action action) => Make(server, () =>
    {
        action();
        return true;
    });
}
