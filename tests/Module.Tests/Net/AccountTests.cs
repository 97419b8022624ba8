/*
 * Checks the life of an account against a running server: registering, checking the token, logging
 * in and out, changing the number and removing the account, and also captchas, user settings and
 * messages. Most tests begin with Started and Register and then work on UserSystem and
 * LoginSystem, whose single instances hold the state. Do turns a call with a callback into a wait,
 * and Check does the same for the stepwise token check. Faults are set with trial/fault after
 * registering, so that the account itself is made without trouble.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module.Tests;

public class AccountTests
{
    private const string Number = "13820465678";

    /// <summary>
    /// Silence, an error 500 and an unreadable answer say nothing about the token, so the session
    /// goes on. A 401 is the server's own refusal and ends it. The empty case runs without a fault.
    /// </summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("silence", true)]
    [InlineData("500", true)]
    [InlineData("broken", true)]
    [InlineData("401", false)]
    public void Only_the_server_ends_a_session(string fault, bool goesOn)
    {
        using RunningServer server = Started();
        Register(server);
        if (fault.Length > 0)
        {
            server.Ask("trial/fault?kind=" + fault);
        }

        Assert.Equal(goesOn, Check(server));
    }

    [Fact]
    public void An_unknown_token_is_expired_and_none_asks_nobody()
    {
        using RunningServer server = Started();
        // Nobody has registered yet, so there is no token here; below there is one that the server
        // does not know. Both count as expired.
        Assert.False(Check(server));
        UserSystem.Instance.Token = "gone";
        Assert.False(Check(server));
    }

    [Fact]
    public void Colour_and_light_come_from_the_server_and_stay_without_one()
    {
        using RunningServer server = Started();
        Register(server);
        // Save gives null when the server accepts, otherwise the text of the refusal.
        string? refusal = server.Await(() => new SceneConfig { EngineColor = "gray", EngineLight = 15 }.Save());
        Assert.Null(refusal);
        // With the colour gone locally, the first load has to fetch it from the server. The second
        // one runs with the server off and must leave both values as they are.
        server.World.Settings.Delete("EngineColor");
        server.Await(Load);
        server.SwitchOff();
        server.Await(Load);
        Assert.Equal("gray 15", server.World.Settings.GetText("EngineColor") + " " + server.World.Settings.GetText("EngineLight"));

        static async Task<bool> Load()
        {
            await Set.LoadUserSet();
            return true;
        }
    }

    [Fact]
    public void A_failed_login_leaves_the_member_signed_in()
    {
        using RunningServer server = Started();
        Register(server);
        string token = UserSystem.Instance.Token;
        bool hasFailed = false;
        // The success callback fails the test, so a login with the wrong password cannot pass
        // unnoticed while waiting.
        LoginSystem.Instance.LoginByPassword(Number, "wrong123", () => Assert.Fail("logged in"), () => hasFailed = true);
        server.Until(() => hasFailed);

        // Compared with the stored token, so that the session would also survive a restart.
        Assert.Equal(token, server.World.Settings.GetText("token"));
        Assert.Equal(UserState.UserStatusNormal, UserStateS.instance.userState);
        Assert.Equal("账号或密码错误", TipDialog.Instance!.TipToastStr);
    }

    [Fact]
    public void An_account_from_its_beginning_to_its_end()
    {
        using RunningServer server = Started();
        Register(server);
        Assert.True(UserSystem.Instance.IsNewAccount);
        // Telling the identity is what ends the state of a new account; the title is then found
        // for the value "4".
        Do(server, done => UserSystem.Instance.UpdateMemberInfo(new() { ["mbIdentity"] = "4", ["mbName"] = "小禾" }, done));
        Assert.False(UserSystem.Instance.IsNewAccount);
        Assert.Equal("康复患者", UserSystem.Instance.Member("identityTitle"));

        Do(server, done => LoginSystem.Instance.ChangePhoneNumber(Number, "13900001111", "123456", done));
        Assert.Equal("13900001111", UserSystem.Instance.Member("mbTell"));

        LoginSystem.Instance.Logout();
        Assert.True(UserSystem.Instance.IsTourists);
        Assert.Equal("", server.World.Settings.GetText("member"));
        // Logging in with the changed number must bring back the name given before, which shows
        // that the number moved with the account and no second one was made.
        Do(server, done => LoginSystem.Instance.LoginByVerificationCode("13900001111", "123456", done));
        Assert.Equal("小禾", UserSystem.Instance.Member("mbName"));

        // Removing the account also has to clear what is kept locally, the token and the
        // WhiteCodeList.
        Do(server, done => LoginSystem.Instance.RemoveAccount(true, done));
        Assert.Equal("", UserSystem.Instance.Token);
        Assert.Empty(HttpTool.WhiteCodeList);
    }

    /// <summary>Else a new member who has just told who they are would be asked again.</summary>
    [Fact]
    public void A_slow_answer_takes_no_change_back()
    {
        using RunningServer server = Started();
        Register(server);
        server.Ask("trial/fault?path=memberInfo&kind=late&ms=1500");
        bool hasCome = false;
        UserSystem.Instance.GetMemberInfo(() => hasCome = true);
        // The question must have reached the server before the change is sent. Its answer then
        // arrives after the change and must not undo it.
        server.Until(() => PageHands.Requests(server, "memberInfo") > 0, "the question");
        Do(server, done => UserSystem.Instance.UpdateMemberInfo(new() { ["mbIdentity"] = "4" }, done));
        server.Until(() => hasCome, "the slow answer");
        Assert.Equal(("4", false), (UserSystem.Instance.Member("mbIdentity"), UserSystem.Instance.IsNewAccount));
    }

    [Fact]
    public void The_edition_has_its_own_server() => Has_its_own_server(new HevolanLoginImpl(), "POST /v7/app/member/codeLogin");

    /// <summary>
    /// Runs an edition's login against the server. The backend is exchanged before registering, so
    /// that the account is made through it too. After a logout, the login by code must appear
    /// exactly once under the path given in codeLogin, which shows that the edition asks its own
    /// address.
    /// </summary>
    internal static void Has_its_own_server(EditionLogin edition, string codeLogin)
    {
        using RunningServer server = Started();
        new SceneObject("host").Add<EngineMessageManager>(); // one edition tells it of each session
        LoginSystem.Instance.Backend = edition;
        Register(server);
        LoginSystem.Instance.Logout();
        Do(server, done => LoginSystem.Instance.LoginByVerificationCode(Number, "123456", done));
        Assert.Equal(1, PageHands.Requests(server, codeLogin));
        Do(server, done => LoginSystem.Instance.ChangePhoneNumber(Number, "13900001111", "123456", done));
        Assert.Equal("13900001111", UserSystem.Instance.Member("mbTell"));
    }

    [Fact]
    public void A_captcha_counts_once()
    {
        using RunningServer server = Started();
        LoginSystem login = LoginSystem.Instance;
        Assert.True(login.SetPhoneNum(Number));
        // Each call gives another address, so a new captcha is not mistaken for the one before.
        Assert.NotEqual(login.GetGraphCaptchaUrl(), login.GetGraphCaptchaUrl());
        Do(server, done => login.GetMessageCodeWithCaptcha("7k4m", done));
        bool isSent = false;
        // The same answer a second time must not send a code. Settle gives a wrong success time to
        // arrive before the flag is read.
        login.GetMessageCodeWithCaptcha("7k4m", () => isSent = true);
        server.Settle();
        Assert.False(isSent);
    }

    [Theory]
    [InlineData("13820465678", "138****5678")]
    [InlineData("1382046567x", "*******567x")]
    [InlineData("1234", "1234")]
    [InlineData("me@kelto.org", "********.org")]
    public void Numbers_are_masked(string number, string shown) => Assert.Equal(shown, MineDragFgui.MaskPhoneNumber(number));

    [Fact]
    public void Messages_keep_their_last_state_when_the_server_is_gone()
    {
        using RunningServer server = Started();
        Register(server);
        Assert.True(server.Await(MessageCenterDefined.Instance.HasMsg));
        int count = ((JsonArray)MessageCenterDefined.Instance.systemObj["list"]!).Count;
        server.Ask("trial/fault?kind=silence");
        // The server is silent now, so the answer and the list have to come from what was kept
        // before.
        Assert.True(server.Await(MessageCenterDefined.Instance.HasMsg));
        Assert.Equal(count, ((JsonArray)MessageCenterDefined.Instance.systemObj["list"]!).Count);
        // The page has more rows than messages: three messages would make seven.
        Assert.Equal((2 * count) + 1, MessageRows.Of((JsonArray)MessageCenterDefined.Instance.systemObj["list"]!, false).Count());
    }

    /// <summary>
    /// Gives the consent at once, because these tests call the systems directly and never pass the
    /// page with the tick.
    /// </summary>
    private static RunningServer Started()
    {
        var server = new RunningServer();
        UserSystem.GlobalAgree = true;
        return server;
    }

    /// <summary>
    /// The number has to be set first, as Register itself is given just the code and the password.
    /// </summary>
    private static void Register(RunningServer server)
    {
        LoginSystem.Instance.SetPhoneNum(Number);
        Do(server, done => LoginSystem.Instance.Register("123456", "abc12345", done));
    }

    private static void Do(RunningServer server, Action<Action> start)
    {
        bool isDone = false;
        start(() => isDone = true);
        server.Until(() => isDone);
    }

    /// <summary>
    /// Runs the token check one step per poll. The last value it yields is the result, so it is
    /// kept when MoveNext says that the steps are over. A check that yields nothing counts as
    /// false, and each yielded value must be a bool or the cast throws.
    /// </summary>
    private static bool Check(RunningServer server)
    {
        bool last = false;
        System.Collections.IEnumerator steps = UserSystem.Instance.CheckToken();
        bool isOver = false;
        server.Until(() =>
        {
            isOver = !steps.MoveNext();
            last = isOver ? last : (bool)steps.Current!;
            return isOver;
        });
        return last;
    }
}
