using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;
using static Kelto.Module.Tests.PageHands;

namespace Kelto.Module.Tests;

/// <summary>What the first seconds of the rehabilitation edition leave behind.</summary>
public class SessionStartTests
{
    [Fact]
    public void Without_a_server_the_home_says_so_and_a_member_stays_a_member()
    {
        using var server = new RunningServer(withPages: true, program =>
        {
            SaveMember(program, "token of a member");
            program.SwitchOff();
        });
        UiComponent home = Page<HomeNavFgui>(server);
        server.Until(() => Below<HomePageFgui>(home).GetChild("_offline")!.IsVisible, "the note");
        server.Until(() => server.World.Objects.Find("Splash-V") is null, "the end of the splash");

        Assert.Equal("token of a member", UserSystem.Instance.Token);
        Assert.False(UserSystem.Instance.IsTourists);

        Make(server, () => SceneManagement.instance.getCurrentScene() is BaseHevoFguiScene { ComponentName: "home_nav" });
        Launcher.LoginExit();
        Assert.Equal("", server.World.Settings.GetText("token") + server.World.Settings.GetText("member"));
    }

    [Fact]
    public void A_member_whose_session_has_ended_goes_on_as_a_guest_and_is_told()
    {
        using var server = new RunningServer(withPages: true, program => SaveMember(program, "long forgotten"));
        server.Until(() => UserSystem.Instance.Member("isYouke") == "yes", "the guest");
        server.Until(() => TipDialog.Instance!.TipToastStr == SessionEnd.Notice, "the note");
    }

    [Fact]
    public void Plans_that_were_refused_by_mistake_come_after_the_session_was_checked()
    {
        using var server = new RunningServer(withPages: true, program =>
        {
            SaveMember(program, TokenOf(program));
            program.Ask("trial/fault?path=list&kind=401&times=2");
        });
        UiComponent home = Page<HomeNavFgui>(server);
        server.Until(() => Parts(home).OfType<HomePage_customItem>().Any(), "the plans");
        Assert.False(UserSystem.Instance.IsTourists);
    }

    [Fact]
    public void Plans_that_are_refused_after_the_check_have_the_session_checked_once_more()
    {
        using var server = new RunningServer(withPages: true, program => SaveMember(program, TokenOf(program)));
        Page<HomeNavFgui>(server);
        server.Settle();
        int asked = Requests(server, "hot/list");
        server.Ask("trial/fault?path=list&kind=401&times=2");
        Make(server, () =>
        {
            HomePageMgr.Reload();
            return true;
        });
        server.Settle();
        Assert.Equal(asked + 2, Requests(server, "hot/list"));
        Assert.False(UserSystem.Instance.IsTourists);
    }

    [Fact]
    public void Nobody_is_signed_in_before_the_agreement_and_the_plans_come_again_after_it()
    {
        using var server = new RunningServer(withPages: true, _ => UserSystem.GlobalAgree = false);
        CommonPrivacyAgreeFgui agreement = Page<CommonPrivacyAgreeFgui>(server);
        Assert.DoesNotContain("youkeLogin", server.Ask("trial/log"));
        int asked = Requests(server, "hot/list");

        Tap(server, agreement, "btn_agree");
        server.Until(() => UserSystem.Instance.MemberInfo is not null, "the guest");
        server.Until(() => Requests(server, "hot/list") > asked, "the plans");
    }

    [Theory]
    [InlineData("500")]
    [InlineData("silence")]
    public void A_failed_question_for_the_number_opens_nothing(string fault)
    {
        using var server = new RunningServer(withPages: true);
        Page<HomeNavFgui>(server);
        server.Ask("trial/fault?path=isBound&kind=" + fault);
        Routine question = Make(server, () => Tick.StartRoutineInvoke(LoginPageMgr.MakesureBindingPhone(false)));
        server.Until(() => question.IsDone, "the answer");
        server.World.Frame.RunMany(30);
        Page<HomeNavFgui>(server);
    }

    [Fact]
    public void A_guest_logs_in_before_an_entry_opens()
    {
        using var server = new RunningServer(withPages: true);
        Page<HomeNavFgui>(server);
        server.Until(() => UserSystem.Instance.MemberInfo is not null, "the guest");
        JsonNode entry = new JsonObject { ["content"] = """{"app_id_new":"JCMXST001M"}""" };
        Make(server, () =>
        {
            Launcher.GotoViewScene(entry);
            return true;
        });
        Page<LoginByWechatFgui>(server);
        server.World.Frame.RunMany(60);
        Assert.Null(SceneManagement.instance.FindScene("JCMXST001M"));
    }

    [Fact]
    public void A_server_that_comes_back_signs_the_guest_in()
    {
        using var server = new RunningServer(withPages: true, program => program.Ask("trial/fault?path=youkeLogin&kind=silence&times=1"));
        server.Settle();
        Make(server, () =>
        {
            HomePageMgr.Reload();
            return true;
        });
        server.Until(() => UserSystem.Instance.MemberInfo is not null, "the guest");
    }

    [Fact]
    public void A_member_who_left_the_identity_open_is_asked_again()
    {
        using var server = new RunningServer(withPages: true, program => SaveMember(program, TokenOf(program, identity: "")));
        Page<IdentityFgui>(server);
    }

    /// <summary>Of a member whom the server knows.</summary>
    private static string TokenOf(RunningServer program, string identity = "4")
    {
        string token = JsonNode.Parse(program.Ask(
            "v7/app/member/register", """{"tellAndEmail":"13820465678","password":"abc12345","code":"123456"}"""))!["token"]!.ToString();
        program.Ask("v7/app/member/updateMemberInfo?token=" + token, $$"""{"mbIdentity":"{{identity}}"}""");
        return token;
    }

    private static void SaveMember(RunningServer program, string token)
    {
        program.World.Settings.Set("token", token);
        program.World.Settings.Set("member", """{"mbId":7,"mbName":"小禾","mbTell":"13820465678","mbIdentity":"4","isYouke":"no"}""");
    }
}
