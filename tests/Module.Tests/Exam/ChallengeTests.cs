/*
 * Plays the stage game through its pages against a running server and checks what stays behind:
 * stage records, stamina points, loss notices and page texts. A run goes through OpenStages, a tap
 * on "_start", Begin and then Answer for each question; Answer needs the game scene on top, so it
 * only works between Begin and the end of the run. Time is simulated: Pass moves the clock and the
 * frames forward together, so a minute of play needs no minute of waiting.
 */
using System.Diagnostics;
using System.Text.Json.Nodes;
using Kelto.Engine;
using static Kelto.Module.Tests.PageHands;

namespace Kelto.Module.Tests;

public sealed class ChallengeTests : IDisposable
{
    private readonly RunningServer server = new(withPages: true);
    private readonly Stopwatch watch = Stopwatch.StartNew();
    private readonly List<EngineMessage> notices = [];
    /// <summary>
    /// Seconds added on top of the stopwatch. The clock source reads this field anew at each call,
    /// so raising it moves the clock at once; it must only grow, or time would run backwards.
    /// </summary>
    private double skipped;

    public ChallengeTests()
    {
        string token = Json.Read(server.Ask(
            "v7/app/member/register", """{"mbTell":"13820465678","tellAndEmail":"13820465678","smsCode":"123456","code":"123456","mbPassword":"abc12345","password":"abc12345"}""")).TextOf("token");
        server.World.Settings.Set("token", token);
        server.World.Clock.UseSource(() => watch.Elapsed.TotalSeconds + skipped);
        Make(server, () =>
        {
            // Collects the notices from before the first page opens, so that a test can count how
            // often a loss was told.
            EngineMessageManager.Instance.Notified += notices.Add;
            TwoParts.Install();
            return true;
        });
    }

    private static SceneManagement Stack => SceneManagement.instance;

    private static JPChallengeDefined Challenge => JPChallengeDefined.Instance;

    private ChallengeGamePanel Panel => server.World.Objects.FindComponent<ChallengeGamePanel>()!;

    public void Dispose() => server.Dispose();

    /// <summary>Seconds left, seconds away: points, seconds left then.</summary>
    [Theory]
    [InlineData(600, 599, 0, 1)]
    [InlineData(600, 600, 1, 10800)]
    [InlineData(600, 10799, 1, 601)]
    [InlineData(600, 11000, 1, 400)]
    [InlineData(600, 11400, 2, 10800)]
    [InlineData(600, -5000, 0, 600)]
    public void Stamina_comes_back_while_the_page_is_closed(float left, double gone, int points, float then) =>
        Assert.Equal((points, then), JPChallengeSceneFunction.Recovered(left, gone));

    [Fact]
    public void Each_run_ends_on_its_page_and_another_one_costs_stamina()
    {
        OpenStages();
        Tap(server, Page<JPChallengeSceneFgui>(server), "_start");
        Begin();
        // Asked gives null both when no question is left in state 0 and when the game scene has
        // gone, so the loop ends whichever comes first. All ten answers are right, which is why
        // the record below says "10".
        while (Asked() is { } name)
        {
            Answer(name);
        }

        SuccessSceneFgui passed = Page<SuccessSceneFgui>(server);
        Assert.Equal("第1关·共10题", passed.GetChild("_levelInfo")!.Text);
        // The page can be up before the stage record is complete, so BaseData is read only after
        // Settle.
        server.Settle();
        Assert.Equal(("Y", "10"), (Challenge.BaseData[0].TextOf("isPass"), Challenge.BaseData[0].TextOf("questionCorrect")));

        Tap(server, passed, "_nextlevel");
        Begin();
        // One right answer, then a wrong one: a single mistake ends the run, and questionCorrect
        // stays at "1".
        Answer(Asked()!);
        Answer("Test1");
        FailedSceneFgui lost = Page<FailedSceneFgui>(server);
        server.Settle();
        // currentSelectId counts stages from 1 while BaseData is indexed from 0, so stage 2 has
        // its record in BaseData[1]. The 4 points here are the base for the checks below: the
        // retry leaves 3 and the run after it 2.
        Assert.Equal((2, 4), (Challenge.currentSelectId, Challenge.CurrentHp));
        Assert.Equal(("N", "1"), (Challenge.BaseData[1].TextOf("isPass"), Challenge.BaseData[1].TextOf("questionCorrect")));

        Tap(server, lost, "_start");
        Begin();
        Answer("Test1");
        // The run before has already told one loss, so the count must reach 2 to show that this
        // run was reported as well.
        server.Until(() => Stack.getCurrentScene() is FailedScene && notices.Count(notice => notice.name == "StageModeLose") == 2);
        server.Settle();
        // The failed page lies directly on the stage list: neither the game nor the earlier failed
        // page may stay in between, or repeated retries would pile up scenes.
        Assert.Equal(["JPChallengeScene", "FailedScene"], Stack.SystemSceneQueue.TakeLast(2).Select(scene => scene.SceneNoun));
        Assert.Equal(3, Challenge.CurrentHp);

        Tap(server, Page<FailedSceneFgui>(server), "_start");
        Begin();
        // Leaving in the middle of a run ends on the failed page too and costs a point like a lost
        // run, from 3 to 2.
        Make(server, () => { Panel.ExitConfire(); return true; });
        server.Until(() => Stack.getCurrentScene() is FailedScene);
        server.Settle();
        Assert.Equal(2, Challenge.CurrentHp);
    }

    [Fact]
    public void The_clock_stands_while_the_dialog_asks_and_a_minute_without_answer_loses_once()
    {
        OpenStages();
        Tap(server, Page<JPChallengeSceneFgui>(server), "_start");
        server.Until(() => server.World.Objects.FindComponent<ChallengeGamePanel>()?.Object.Find("CountDownStart") is { IsOn: true }, "the count");
        Make(server, () => { Panel.BackRnBtnClick(); return true; }); // at once: the count may end before a busy machine has loaded all
        server.Until(() => Stack.getCurrentScene() is ChallengeGameScene scene && scene.isRuning(), "the game");
        // Far longer than the 3-2-1. If the count went on behind the dialog, its display would be
        // off by the time the dialog is cancelled.
        Pass(20);
        Make(server, () => { Panel.ExitCancelClick(); return true; });
        Assert.True(Panel.Object.Find("CountDownStart")!.IsOn);
        // Four seconds cover the three of the count and leave about one of play. TotalTime counts
        // upwards, so a value above 2 would mean that the 20 seconds in the dialog were counted.
        Pass(4);
        Assert.False(Panel.Object.Find("CountDownStart")!.IsOn);
        Assert.InRange(Panel.TotalTime, 0, 2);

        Pass(60);
        // The time is used up by now, so this press comes on top of a loss. Assert.Single below
        // fails if it makes a second one.
        Make(server, () => { Panel.TrainCommitBtnClick(); return true; }); // while the loss is being told
        Pass(5);
        EngineMessage lost = Assert.Single(notices, notice => notice.name == "StageModeLose");
        // The notice carries its questions as JSON in hexadecimal text. All ten are listed
        // although none was answered.
        Assert.Equal(10, Json.Read(StringUtils.HexStringToString(lost.data.TextOf("questions")))!.AsArray().Count);
        _ = Page<FailedSceneFgui>(server);
    }

    [Fact]
    public void The_poster_tells_the_members_own_points()
    {
        Make(server, () => { SharePosterScene.Build(); return true; });
        SharePosterSceneFgui poster = Page<SharePosterSceneFgui>(server);
        server.Settle();
        // Asks the server with the same token the page uses, so the expected texts come from the
        // member's own data and not from fixed numbers.
        JsonNode? member = Json.Read(server.Ask($"app/challengembintegral/sharePoster?token={server.World.Settings.GetText("token")}")).In("ChallengeMbIntegralVO");
        // Without this check an empty name on both sides would pass the comparison below.
        Assert.NotEmpty(member.TextOf("mbName"));
        Assert.Equal(
            (member.TextOf("mbName"), "积分:" + member.TextOf("mbIntegral"), $"战胜了{member.TextOf("winPeoples")}人"),
            (poster.GetChild("_mbName")!.Text, poster.GetChild("_mbIntegral")!.Text, poster.GetChild("_winPeoples")!.Text));
    }

    private void OpenStages()
    {
        Make(server, () => { JPChallengeScene.Build(); return true; });
        _ = Page<JPChallengeSceneFgui>(server);
        server.Settle();
    }

    /// <summary>Waits for the game and for its 3-2-1.</summary>
    private void Begin()
    {
        server.Until(() => Stack.getCurrentScene() is ChallengeGameScene scene && scene.isRuning(), "the game");
        Pass(4);
    }

    /// <summary>
    /// Name of the first question still in state 0, or null if the current scene is not the game or
    /// no such question is left.
    /// </summary>
    private static string? Asked() => Stack.getCurrentScene() is ChallengeGameScene scene
        ? scene.info.questions.Find(question => question.questionState == 0)?.modelNo
        : null;

    private void Answer(string name)
    {
        Make(server, () =>
        {
            // The cast and Single throw when the game is not the current scene, so a call that
            // comes too late fails here instead of pressing buttons on another page.
            ChallengeGameFunction function = ((ChallengeGameScene)Stack.getCurrentScene()!).challengeGameModelView!
                .Functions.OfType<ChallengeGameFunction>().Single();
            function.SelectHighModel(name);
            Panel.NewSelectMode();
            Panel.TrainCommitBtnClick();
            return true;
        });
        // Gives the game time to judge the answer and move to the next question or to its end
        // page.
        Pass(2);
    }

    private void Pass(int seconds)
    {
        // Four steps make a second: Pass(4) runs 16 frames of 0.25. The clock is raised before
        // each frame, so the frame already sees the new time, and 0.25 adds up without rounding
        // error.
        for (int step = 0; step < seconds * 4; step++)
        {
            skipped += 0.25;
            server.World.Frame.Run(0.25f);
        }
    }
}
