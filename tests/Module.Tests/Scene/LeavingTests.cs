/*
 * Drives the ways out of a scene, by exit message, host message, RemoveScene and back key, and
 * compares what remains on the scene stack. ExitPage gives a page one exit of a chosen mode; it is
 * added in SceneBuild, which RunningProgram.Add calls before it stacks the page. The tests then
 * post the way out and read Scenes, which lists the stack from the bottom up with each scene's
 * state.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>What is left must leave something to see, and only itself.</summary>
public sealed class LeavingTests
{
    [Theory]
    [InlineData(ExitMode.remove, FunctionID.ExitFunction)]
    [InlineData(ExitMode.InnerEngine, FunctionID.ExitFunction)]
    [InlineData(ExitMode.removeToLastPage, FunctionID.ExitSceneFunction)]
    public void WhenNothingIsLeftTheHomeOpens(ExitMode mode, FunctionID exit)
    {
        using var program = new RunningProgram(withHost: true);
        int homes = 0;
        // Has to be replaced before the exit is posted, or the call would go uncounted.
        program.World.Objects.FindComponent<InProcessHost>()!.OpenHome = () => homes++;
        var page = new ExitPage(mode, exit);
        // Takes the place of the "home" page that RunningProgram opened, so only Launch lies below
        // and the exit leaves no content.
        program.Add(page, AddScentType.ReplaceCurrent);
        program.World.Frame.RunMany(10);
        program.Post(() => page.SendMessageInScene(FunctionID.Label, exit, SceneMessageCMD.ExitCurrentState, null, false));
        program.World.Frame.RunMany(10);
        Assert.Equal(("Launch:Run", 1), (program.Scenes, homes));
    }

    [Fact]
    public void TheHostsBackAsksBothKindsOfExit()
    {
        using var program = new RunningProgram(withHost: true);
        program.World.Objects.FindComponent<InProcessHost>()!.OpenHome = () => { };
        // The theory above pairs remove with ExitFunction. Here it sits under ExitSceneFunction,
        // so a back message that reached ExitFunction alone would leave the page standing.
        program.Add(new ExitPage(ExitMode.remove, FunctionID.ExitSceneFunction), AddScentType.ReplaceCurrent);
        program.World.Frame.RunMany(10);
        program.Post(() => EngineMessageManager.Instance.ReactToPcMessage(SceneReactMessage.back, ""));
        program.World.Frame.RunMany(10);
        Assert.Equal("Launch:Run", program.Scenes);
    }

    [Fact]
    public void AQuestionGoesWithItsScene()
    {
        using var program = new RunningProgram();
        var page = new ExitPage(ExitMode.showTip, FunctionID.ExitFunction);
        program.Add(page);
        program.World.Frame.RunMany(10);
        program.Post(() => page.SendMessageInScene(FunctionID.Label, FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null, false));
        program.Until(() => IsAsked(), "the question");
        // Removes the scene without answering the question. Post runs a single frame, so the panel
        // must be gone by the end of it.
        program.Post(program.Stack.RemoveScene);
        Assert.False(IsAsked());
        Assert.Equal("Launch:Back home:Run", program.Scenes);

        static bool IsAsked() => UIManager.GetModule("TipDialogPanelV") is { activeInHierarchy: true };
    }

    [Fact]
    public void AHelpCardGoesWithItsSceneAndNothingFollows()
    {
        using var program = new RunningProgram();
        program.Add(new ExitPage(ExitMode.showTip, FunctionID.ExitFunction));
        program.World.Frame.RunMany(10);
        bool hasFollowed = false;
        program.Post(() => UserTipTextPanelController.Instance.ShowPanel("移动光标", () => hasFollowed = true));
        program.Until(IsShown, "the card");
        program.Post(program.Stack.RemoveScene);
        Assert.Equal((false, false), (IsShown(), hasFollowed));

        static bool IsShown() => UIManager.GetModule("UserTipTextPanel") is { activeInHierarchy: true };
    }

    [Fact]
    public void TheBackKeyGivesUpContentThatIsStillLookedUp()
    {
        using var program = new RunningProgram();
        // Must be in place before the content is asked for: its Fetch never completes, so the
        // lookup is still open at both presses of the back key.
        program.World.SetSingle<WebDoor>(new SilentServer());
        program.Post(() => EngineMessageManager.Instance.changeSubmodel("JCMXST001M", AddScentType.Overlay, PPTRkeyMode.CopyPTT));
        program.World.Frame.RunMany(5);
        Assert.True(program.Make(program.Stack.PhysicalBack));
        Assert.True(program.Make(program.Stack.PhysicalBack)); // as on any page without exit: the first press warns
        program.World.Frame.RunMany(400);
        Assert.Equal("Launch:Back home:Run", program.Scenes);
    }

    private sealed class ExitPage(ExitMode mode, FunctionID exit) : BaseKeltoScene("page", "")
    {
        public override void SceneBuild()
        {
            base.SceneBuild();
            AddExit(mode, exit);
        }
    }

    private sealed class SilentServer : WebDoor
    {
        protected override Task Fetch(WebRequest request) => Task.Delay(Timeout.Infinite);
    }
}
