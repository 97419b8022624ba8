/*
 * Walks through the content types and fixed screens, opening each over the home page and leaving
 * it again, and reports whatever stays behind or is logged as an error. The walking tests share
 * OpenAndClose, which yields one line for each failure, and Leave, which sends the exit messages.
 * The failures are gathered in a list and asserted once at the end, so one run names them
 * together. Screens that behave differently, such as those that open no scene of their own, have
 * separate tests with their own expectations.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>Every kind of content and every fixed screen opens and closes again.</summary>
public sealed class CatalogueTests
{
    /// <summary>What is written as an error while there is no server, and until all content and pages are there.</summary>
    private static readonly string[] usual =
    [
        "HTTPJsonGet异常", "更新数据接口请求失败", "ConnectFailure", HttpTool.NetErrorMsg, "There is no template",
        "There is no package", "mbid is null",
        "服务器开小差了", // the sample server of a program that runs beside the tests knows no user
    ];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EveryKindOfContentOpensAndClosesWithoutAnErrorLine(bool isInLargePrint)
    {
        using var program = new RunningProgram();
        CareMode.Keep(isInLargePrint);
        program.AddNouns(KeltoSceneFactory.SceneTypes);
        var failures = new List<string>();
        // These three types are left out in large print only; the run with false covers the whole
        // of SceneTypes.
        string[] older = isInLargePrint ? ["JGCS", "KAYA", "GUPEN_ANIMATION"] : [];
        foreach (string type in KeltoSceneFactory.SceneTypes.Except(older))
        {
            failures.AddRange(OpenAndClose(program, "T_" + type));
        }

        Assert.True(failures.Count == 0, string.Join("\n", failures));
    }

    [Fact]
    public void EveryFixedScreenOpensAndClosesWithoutAnErrorLine()
    {
        using var program = new RunningProgram();
        // The game takes its view and level from the singleton, so both are filled before the loop
        // reaches a screen that uses them. T_MODELS is the noun added here.
        program.AddNouns(["MODELS"]);
        (ChallengeGameControler game, string level) = (ChallengeGameControler.Instance, program.World.Folders.InPackage("GameData.txt"));
        (game.ViewNo, game.CurDataStr) = ("T_MODELS", File.ReadAllText(level));
        var failures = new List<string>();
        // PPT and AcuSetting are left out because they don't follow the pattern of OpenAndClose;
        // the next test covers them.
        foreach (string id in FixedScreens.Ids.Where(id => id is not ("PPT" or "GuanHuai" or "AcuSetting")).Append("TEXTBOOK_1"))
        {
            failures.AddRange(OpenAndClose(program, id));
        }

        Assert.True(failures.Count == 0, string.Join("\n", failures));
    }

    [Fact]
    public void TwoOtherNumbersOpenNoSceneOverTheHomePage()
    {
        using var program = new RunningProgram();
        BaseKeltoScene home = program.Stack.getCurrentScene()!;
        program.Post(() => EngineMessageManager.Instance.ActualChangeSubModel("PPT", AddScentType.Overlay, PPTRkeyMode.CopyPTT));
        program.World.Frame.RunMany(20);
        Assert.Same(home, program.Stack.getCurrentScene());

        program.Post(() => EngineMessageManager.Instance.ActualChangeSubModel("AcuSetting", AddScentType.Overlay, PPTRkeyMode.CopyPTT));
        // The pattern wants exactly two scenes with the settings on top, so the settings have
        // taken the place of the home page although Overlay was asked for. Leaving them therefore
        // ends at Launch alone.
        program.Until(() => program.Stack.SystemSceneQueue is [_, AcuModelSettingScene { } page] && page.isRuning(), "the settings");
        program.Post(() => Leave(program.Stack.getCurrentScene()!));
        program.Until(() => program.Scenes == "Launch:Run", "the end of the settings");
    }

    [Fact]
    public void ContentWithoutASceneShowsOverTheBaseUntilAnotherComes()
    {
        using var program = new RunningProgram();
        program.AddNouns(["OLD_VIEW"]);
        // Opened twice because the view can end in two ways: by the back key and by another scene
        // coming up. The scene stack must not change while it shows.
        void Open()
        {
            program.Post(() => EngineMessageManager.Instance.ActualChangeSubModel("T_OLD_VIEW", AddScentType.Overlay, PPTRkeyMode.CopyPTT));
            program.Until(() => OlderView.Current.IsOpen, "the older view");
            Assert.Equal("Launch:Run", program.Scenes);
        }

        Open();
        program.Post(() => program.Stack.PhysicalBack());
        Assert.False(OlderView.Current.IsOpen);
        Open();
        program.Add(new TestPage("page"));
        Assert.False(OlderView.Current.IsOpen);
    }

    /// <summary>
    /// An iterator: nothing opens until the caller enumerates it, which AddRange does at once. The
    /// log is cleared first so that its errors belong to this id.
    /// </summary>
    private static IEnumerable<string> OpenAndClose(RunningProgram program, string appId)
    {
        program.World.Log.Clear();
        BaseKeltoScene? home = program.Stack.getCurrentScene();
        program.Post(() => EngineMessageManager.Instance.ActualChangeSubModel(appId, AddScentType.Overlay, PPTRkeyMode.CopyPTT));
        // Being different from home isn't enough, since a scene becomes current before it runs and
        // would then be asked to leave too early.
        program.Until(() => program.Stack.getCurrentScene() != home && program.Stack.getCurrentScene()!.isRuning(), appId);
        BaseKeltoScene opened = program.Stack.getCurrentScene()!;
        program.World.Frame.RunMany(10);
        program.Post(() => Leave(opened));
        program.Until(() => program.Stack.getCurrentScene() == home, $"the end of {appId}");
        program.World.Frame.RunMany(2);
        // Three things must hold after leaving: the scene has reached Exit, its objects are gone,
        // and the home page runs again.
        if (opened.GetSceneState() != KeltoSceneState.Exit || !opened.SceneRoot.IsGone || !home!.isRuning())
        {
            yield return $"{appId} has not gone: {program.Scenes}";
        }

        // Compared by substring, so an expected text anywhere in a line excuses the whole line. A
        // short entry added to the list could hide real errors.
        foreach (string line in program.World.Log.Errors.Where(line => !usual.Any(line.Contains)))
        {
            yield return $"{appId}: {line}";
        }
    }

    /// <summary>As the back button of a page does it; scenes carry their exit under one of two numbers.</summary>
    private static void Leave(BaseKeltoScene scene)
    {
        // Both numbers are tried in turn, as the caller doesn't know which one the scene listens
        // to.
        foreach (FunctionID exit in (FunctionID[])[FunctionID.ExitFunction, FunctionID.ExitSceneFunction])
        {
            scene.SendMessageInScene(FunctionID.CurrentScence, exit, SceneMessageCMD.ExitCurrentState, null, false);
        }
    }
}
