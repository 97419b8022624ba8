/*
 * Makes one chosen step of a function, view or scene throw and checks that the program carries on
 * around it. The Failing classes override the steps and pass their names to FailIf, which throws
 * when the name equals the one given by the test data. AssertOthersComeAndGo then takes the page
 * through a whole life: it comes up, is covered, returns to the front, is removed, and another
 * scene follows. The message of the exception must also be in the error log, so a failure that is
 * swallowed silently counts as a fault too.
 */
namespace Kelto.Module.Tests;

/// <summary>A function, view or scene that fails costs its own step and a line; the program goes on.</summary>
public sealed class FailureTests : IDisposable
{
    private readonly RunningProgram program = new();

    public void Dispose() => program.Dispose();

    [Theory]
    [InlineData("Init")]
    [InlineData("UiInstance")]
    [InlineData("UiInstanceAfter")]
    [InlineData("WaitForUIInstanceAndDataLoad")]
    [InlineData("EventRegister")]
    [InlineData("ReceiveMessage")]
    [InlineData("UiDispose")]
    public void AFunctionThatFailsInOneStepLocksNothing(string step)
    {
        var page = new TestPage("page");
        var failing = new FailingFunction(page, step);
        // Gives the function something to receive when it reaches Run; otherwise the
        // ReceiveMessage case would never throw and the check of the log would fail.
        failing.CacheMessage(FunctionID.Label, SceneMessageCMD.Reset, null);
        // A healthy function on the same page. Its trace must hold the full way from init to gone,
        // whatever the failing one does.
        var neighbour = new TracedFunction(page, FunctionID.Layer);
        AssertOthersComeAndGo(page, step);
        // The failing function has been carried through to Run although one of its steps threw.
        Assert.Equal(FunctionState.Run, failing.State);
        Assert.StartsWith("init ui on uiDone ready", neighbour.Text);
        Assert.EndsWith("off gone", neighbour.Text);
    }

    [Theory]
    [InlineData("Init")]
    [InlineData("PostLoadProcess")]
    [InlineData("Open")]
    [InlineData("Close")]
    [InlineData("Exit")]
    public void AViewThatFailsInOneStepLocksNothing(string step)
    {
        var page = new TestPage("page");
        var view = new FailingView(page, step);
        // A healthy function inside the failing view, to show that the view's failure doesn't stop
        // what it contains.
        var inside = new TracedModelFunction(view, FunctionID.Cut);
        AssertOthersComeAndGo(page, step);
        Assert.Equal(FunctionState.Run, inside.State);
        Assert.Equal(ModelViewState.Run, view.State);
    }

    /// <summary>
    /// The texts must equal the names of the overrides in FailingScene, since FailIf compares them
    /// with nameof. A wrong text makes nothing throw, and the check of the log then fails.
    /// </summary>
    [Theory]
    [InlineData("SetCustomThemConfig")]
    [InlineData("Init")]
    [InlineData("StartDownLoadAndLoadModels")]
    [InlineData("PostLoadProcess")]
    [InlineData("UiInstanceAfter")]
    [InlineData("DefaultSceneRunDone")]
    [InlineData("GotoBackground")]
    [InlineData("RestoreToFront")]
    [InlineData("Exit")]
    [InlineData("Dispose")]
    public void ASceneThatFailsInOneStepLocksNothing(string step) => AssertOthersComeAndGo(new FailingScene(step), step);

    [Theory]
    [InlineData("Init")]
    [InlineData("UiInstance")]
    public void ASceneThatHasNothingToShowLeaves(string step)
    {
        var page = new TestPage("page");
        // Building the function is enough to attach it to the page. Unlike in
        // AssertOthersComeAndGo, no panel is made here, so after the failure the page has nothing
        // to show and leaves on its own.
        _ = new FailingFunction(page, step);
        program.Add(page);
        program.World.Frame.RunMany(15);
        Assert.Equal("Launch:Back home:Run", program.Scenes);
        Assert.True(page.SceneRoot.IsGone);
    }

    [Fact]
    public void AFailingStepDoesntHoldTheBackKey()
    {
        BaseKeltoScene home = program.Stack.getCurrentScene()!;
        home.PhysicalReturnUpdate("step", () => FailIf("step", "step"), true, false);
        // The first call runs the step, which throws, and answers false. The step is used up all
        // the same, so the second call answers true instead of failing again.
        Assert.False(home.IsRemoveScene());
        Assert.True(home.IsRemoveScene());
    }

    [Fact]
    public void ASceneThatCantBeBuiltLeavesNothingBehind()
    {
        // SceneBuild throws while the scene is being opened, so it must not enter the stack, and
        // home has to be running at once.
        var scene = new FailingScene("SceneBuild");
        program.Post(() => SceneManagement.Open(scene, AddScentType.Overlay));
        Assert.True(scene.SceneRoot.IsGone);
        Assert.Equal("Launch:Back home:Run", program.Scenes);
        Assert.Contains(program.World.Log.Errors, line => line.Contains("SceneBuild fails"));
    }

    /// <summary>The scene comes up, another one covers it and goes, and then it leaves home as it was.</summary>
    private void AssertOthersComeAndGo(BaseKeltoScene page, string step)
    {
        // Gives the page a panel of its own. Without one, a page whose function fails in Init or
        // UiInstance would leave by itself before the other scene covers it.
        program.World.Posts.Call(() => page.UiManager.CreateGcomponentAgent(
            null, "ComLib", "EmptyPage", true, UIDisplayArea.Null, 30, AnchorPoint.Null));
        program.Add(page);
        program.Add(new TestPage("next")); // waits until the page runs
        program.World.Frame.RunMany(25);
        Assert.EndsWith("next:Run", program.Scenes);
        // The first removal takes "next" and brings the page back to the front, which the
        // RestoreToFront case needs. The second takes the page itself.
        program.Post(program.Stack.RemoveScene);
        program.Post(program.Stack.RemoveScene);
        program.World.Frame.RunMany(5);
        // FailingScene.Dispose throws before it reaches the base, so only in that case may the
        // root remain.
        Assert.True(page.SceneRoot.IsGone || step == "Dispose");
        Assert.DoesNotContain("page", program.Scenes);
        program.Add(new TestPage("last"));
        program.World.Frame.RunMany(15);
        Assert.EndsWith("last:Run", program.Scenes);
        // Also shows that the step was really reached; a case that never threw would otherwise
        // pass unnoticed.
        Assert.Contains(program.World.Log.Errors, line => line.Contains($"{step} fails"));
    }

    private static void FailIf(string step, string failing)
    {
        if (step == failing)
        {
            throw new InvalidOperationException($"{step} fails");
        }
    }

    /// <summary>
    /// The overrides don't call the base, so a step that isn't the chosen one does nothing.
    /// </summary>
    private sealed class FailingFunction(BaseKeltoScene scene, string failing)
        : BaseSceneFunction(scene, FunctionID.Record, true)
    {
        public override void Init() => FailIf(nameof(Init), failing);

        public override void UiInstance(bool isHorizontal) => FailIf(nameof(UiInstance), failing);

        public override void UiInstanceAfter() => FailIf(nameof(UiInstanceAfter), failing);

        public override void WaitForUIInstanceAndDataLoad() => FailIf(nameof(WaitForUIInstanceAndDataLoad), failing);

        public override void EventRegister(bool enable, bool changeActive) => FailIf(nameof(EventRegister), failing);

        public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para) =>
            FailIf(nameof(ReceiveMessage), failing);

        public override void UiDispose() => FailIf(nameof(UiDispose), failing);
    }

    private sealed class FailingView : BaseModelView
    {
        private readonly string failing;

        public FailingView(BaseKeltoScene scene, string failing)
            : base(new ViewDescription(scene, FunctionID.ModelView_NULL, new SeparateParts(null, "", "MODELS"))) =>
            this.failing = failing;

        public override void Init() => FailIf(nameof(Init), failing);

        public override void PostLoadProcess() => FailIf(nameof(PostLoadProcess), failing);

        public override void Open() => FailIf(nameof(Open), failing);

        public override void Close() => FailIf(nameof(Close), failing);

        public override void Exit() => FailIf(nameof(Exit), failing);
    }

    /// <summary>
    /// Named "page" because AssertOthersComeAndGo looks for that name in the text of the stack.
    /// </summary>
    private sealed class FailingScene(string failing) : BaseKeltoScene("page", "")
    {
        public override void SceneBuild() => FailIf(nameof(SceneBuild), failing);

        public override void SetCustomThemConfig(bool active) => FailIf(nameof(SetCustomThemConfig), failing);

        public override void Init() => FailIf(nameof(Init), failing);

        public override void StartDownLoadAndLoadModels(
            string loadNo, List<BaseSceneFunction> functions, List<BaseModelView> views, bool isNeedExecutePostLoadProcess)
        {
            // Throws before the base call, so in this case the loading is never started and the
            // scene has to come up without it.
            FailIf(nameof(StartDownLoadAndLoadModels), failing);
            base.StartDownLoadAndLoadModels(loadNo, functions, views, isNeedExecutePostLoadProcess);
        }

        public override void PostLoadProcess() => FailIf(nameof(PostLoadProcess), failing);

        public override void UiInstanceAfter() => FailIf(nameof(UiInstanceAfter), failing);

        public override void DefaultSceneRunDone() => FailIf(nameof(DefaultSceneRunDone), failing);

        public override void GotoBackground()
        {
            // The base runs first, so the scene is already in the background when the failure
            // comes. RestoreToFront does the same.
            base.GotoBackground();
            FailIf(nameof(GotoBackground), failing);
        }

        public override void RestoreToFront()
        {
            base.RestoreToFront();
            FailIf(nameof(RestoreToFront), failing);
        }

        public override void Exit()
        {
            // Throws before the base, so the scene's own exit is skipped and the program has to
            // get rid of it regardless.
            FailIf(nameof(Exit), failing);
            base.Exit();
        }

        public override void Dispose()
        {
            FailIf(nameof(Dispose), failing);
            base.Dispose();
        }
    }
}
