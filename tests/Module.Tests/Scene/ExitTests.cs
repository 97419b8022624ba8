/*
 * Checks how a scene leaves: by exit mode, after a question, by the back key, and when asked
 * twice. Each test opens a TestPage through Open, sends it an exit command through Ask or presses
 * a key or button, runs some frames, and compares the stack text in program.Scenes or the state of
 * the page. The list of notices is filled by a handler on EngineMessageManager and shows what the
 * host was told.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Tests;

public sealed class ExitTests : IDisposable
{
    private readonly RunningProgram program = new();
    private readonly List<string> notices = [];

    /// <summary>
    /// The field initialisers run before this body, so the program has already started when the
    /// handler is attached.
    /// </summary>
    public ExitTests() => EngineMessageManager.Instance.Notified += message => notices.Add(message.name);

    public void Dispose() => program.Dispose();

    [Theory]
    [InlineData(ExitMode.remove, true, "")]
    [InlineData(ExitMode.removeToPPTPlay, false, "")]
    [InlineData(ExitMode.removeToModelLib, true, "ClickModelLibBack")]
    [InlineData(ExitMode.removeToModelLibOnModeExit, true, "BackHome")]
    [InlineData(ExitMode.removeToLastPage, true, "ClickModelLibBack")]
    [InlineData(ExitMode.InnerEngine, true, "")]
    [InlineData(ExitMode.Null, false, "")]
    public void EachModeLeavesInItsOwnWay(ExitMode mode, bool goes, string notice)
    {
        // ReplaceCurrent puts the page in the place of home, so only Launch lies below it.
        // "Launch:Run" then means that the page has gone.
        BaseKeltoScene page = Open(mode, AddScentType.ReplaceCurrent);
        // Opening may send notices of its own; only those of leaving are compared.
        notices.Clear();
        program.Post(() => Ask(page, SceneMessageCMD.ExitByState, mode));
        program.World.Frame.RunMany(3);
        Assert.Equal(goes ? "Launch:Run" : "Launch:Back page:Run", program.Scenes);
        Assert.Equal(notice, string.Join(' ', notices));
    }

    [Fact]
    public void WithAFurtherSceneBelowNobodyIsTold()
    {
        // Open overlays by default, so home stays below. The same mode does send ClickModelLibBack
        // in the table above, where the page had replaced home.
        BaseKeltoScene page = Open(ExitMode.removeToLastPage);
        program.Post(() => Ask(page, SceneMessageCMD.ExitCurrentState));
        program.World.Frame.RunMany(3);
        Assert.Equal("Launch:Back home:Run", program.Scenes);
        Assert.DoesNotContain("ClickModelLibBack", notices);
    }

    [Fact]
    public void TwoRequestsWithinASecondLeaveOneScene()
    {
        Open(ExitMode.remove);
        BaseKeltoScene upper = Open(ExitMode.remove, name: "upper");
        // Both requests go in one post, with no frame between them. If the second counted, it
        // would take "page" away as well.
        program.Post(() =>
        {
            Ask(upper, SceneMessageCMD.ExitCurrentState);
            Ask(upper, SceneMessageCMD.ExitCurrentState);
        });
        program.World.Frame.RunMany(5);
        Assert.Equal("Launch:Back home:Back page:Run", program.Scenes);
    }

    [Fact]
    public void ASceneThatAsksFirstGoesOnlyWhenConfirmed()
    {
        BaseKeltoScene page = Open(ExitMode.showTip);
        // Asked twice on purpose: Press looks for its button with SingleOrDefault, which throws if
        // two questions are open.
        program.Post(() => Ask(page, SceneMessageCMD.ExitCurrentState));
        program.Post(() => Ask(page, SceneMessageCMD.ExitCurrentState));
        Press("Cancel");
        Assert.Equal(KeltoSceneState.Run, page.GetSceneState());
        program.Post(() => Ask(page, SceneMessageCMD.ExitCurrentState));
        Press("Confire");
        Assert.Equal(KeltoSceneState.Exit, page.GetSceneState());
    }

    [Fact]
    public void TheBackKeyRunsAPendingStepAndThenAlsoLeaves()
    {
        BaseKeltoScene page = Open(ExitMode.removeToLastPage);
        int closed = 0;
        // The last argument decides what follows the step: with true the page keeps running, with
        // false it leaves as well. The counter goes from 1 to 2, so each step ran once.
        page.PhysicalReturnUpdate("kept", () => closed++, true, true);
        Assert.True(Press());
        program.World.Frame.RunMany(3);
        Assert.Equal((1, KeltoSceneState.Run), (closed, page.GetSceneState()));

        page.PhysicalReturnUpdate("kept", () => closed++, true, false);
        Assert.True(Press());
        program.World.Frame.RunMany(3);
        Assert.Equal((2, KeltoSceneState.Exit), (closed, page.GetSceneState()));
    }

    [Theory]
    [InlineData(30, false)]
    [InlineData(75, true)]
    public void OnlyTwoQuickPressesOnTheHomePageQuit(int framesBetween, bool stays)
    {
        // True means the key was dealt with, false that the program may quit. A second press after
        // 30 frames quits, one after 75 counts as a first press again.
        Assert.True(Press());
        program.Post(() => HttpTool.NetErrorToast()); // a request that fails late
        // The late network toast must not replace the hint, or the user would press again without
        // knowing what it does.
        Assert.Equal("再按一次退出应用", TipDialog.Instance?.TipToastStr);
        program.World.Frame.RunMany(framesBetween);
        Assert.Equal(stays, Press());
    }

    private static void Ask(BaseKeltoScene page, SceneMessageCMD command, object? para = null) =>
        page.SendMessageInScene(FunctionID.Label, FunctionID.ExitFunction, command, para, false);

    /// <summary>A button of the question, which loads in its own time.</summary>
    private void Press(string name)
    {
        CanvasButton? Button() => program.World.Objects.AllComponents<CanvasButton>().SingleOrDefault(button => button.Object.Name == name);
        program.Until(() => Button() is not null, name);
        program.World.Frame.RunMany(5);
        program.Post(() => Button()!.OnClick.Call());
        program.World.Frame.RunMany(5);
    }

    private bool Press() => program.Make(program.Stack.PhysicalBack);

    private BaseKeltoScene Open(ExitMode mode, AddScentType type = AddScentType.Overlay, string name = "page")
    {
        // ExitMode.Null is tested as a request only; the page itself is then built with remove.
        BaseKeltoScene page = program.Make(() => new TestPage(name, mode == ExitMode.Null ? ExitMode.remove : mode));
        program.Add(page, type);
        program.World.Frame.RunMany(70);
        return page;
    }
}
