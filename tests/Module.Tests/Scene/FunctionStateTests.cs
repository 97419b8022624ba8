/*
 * Follows functions through their states from NULL to Run and checks which messages reach them on
 * the way. TracedFunction and TracedModelFunction write down each step and message as a word, and
 * the tests compare that trace. Some tests let a scene in the running program drive the states
 * frame by frame; others call EnterState and SetAssetLoadedFlag themselves to fix an exact order.
 * Functions attach themselves to the shared page or to a view when they are built, so they are
 * made before the scene is added or a message is sent.
 */
namespace Kelto.Module.Tests;

public sealed class FunctionStateTests : IDisposable
{
    private readonly RunningProgram program = new();
    /// <summary>
    /// Initialisers run in the order of the text, so the program has started before the page is
    /// built.
    /// </summary>
    private readonly TestPage page = new("page");

    public void Dispose() => program.Dispose();

    [Fact]
    public void ASceneBringsUpItsFunctionsOneStepAFrame()
    {
        var function = new TracedFunction(page, FunctionID.Record);
        program.Add(page);
        Assert.Equal(KeltoSceneState.Init, page.GetSceneState());

        var frames = new List<string>();
        // The state is read after each single frame. UIInstanceAfter never shows up in the list
        // because the function goes on to Run within the same frame; "uiDone" in the trace proves
        // that it was passed.
        for (int i = 0; i < 7; i++)
        {
            program.World.Frame.Run(1f / 60);
            frames.Add(function.State.ToString());
        }

        // The start is a task of the next frame. The assets of an empty scene are in while its UI is being made.
        Assert.Equal(["NULL", "Init", "UIInstance", "Run", "Run", "Run", "Run"], frames);
        Assert.Equal("init ui on uiDone ready", function.Text);
    }

    [Theory]
    [InlineData("ui assets")]
    [InlineData("assets ui")]
    public void UiAndAssetsMayFinishInAnyOrder(string order)
    {
        // isLate holds the panel back until PanelLoads is called. The states asked for below
        // therefore stop at UIInstance, although Run is requested as well.
        var function = new TracedFunction(page, FunctionID.Record, isLate: true);
        function.EnterState(FunctionState.Init);
        function.EnterState(FunctionState.UIInstance);
        function.EnterState(FunctionState.UIInstanceAfter);
        function.EnterState(FunctionState.Run);
        Assert.Equal(FunctionState.UIInstance, function.State);
        // Both messages arrive before Run and are kept. They are handed over after "ready", in the
        // order they came, and the list is empty afterwards.
        function.CacheMessage(FunctionID.Layer, SceneMessageCMD.Reset, 1);
        function.CacheMessage(FunctionID.Label, SceneMessageCMD.CutType, 2);
        foreach (string what in order.Split(' '))
        {
            // Checked before each half, so the second pass shows that one half alone isn't enough.
            Assert.NotEqual(FunctionState.Run, function.State);
            if (what == "ui")
            {
                function.PanelLoads();
            }
            else
            {
                function.SetAssetLoadedFlag();
            }
        }

        Assert.Equal(FunctionState.Run, function.State);
        Assert.Equal("init ui uiDone ready Layer>Reset:1 Label>CutType:2", function.Text);
        Assert.Empty(function.CacheDataList);
    }

    [Fact]
    public void ASceneRunsOnceTheLastPanelIsThere()
    {
        var late = new TracedFunction(page, FunctionID.Record, isLate: true);
        program.Add(page);
        program.World.Frame.RunMany(10);
        Assert.Equal(KeltoSceneState.Init, page.GetSceneState());
        // The panel is the only thing missing, and its arrival takes both function and scene to
        // Run without a further frame.
        program.Post(late.PanelLoads);
        Assert.Equal(KeltoSceneState.Run, page.GetSceneState());
        Assert.Equal(FunctionState.Run, late.State);
    }

    [Fact]
    public void OnlyTheFirstOpeningAsksWhetherAFunctionIsActive()
    {
        // The function is built inactive, so the first Open gives "off", and Close gives "off"
        // again. The second Open ignores the setting and gives "on"; Disable and Enable then give
        // "off" and "on".
        var function = new TracedFunction(page, FunctionID.Record, active: false);
        function.Open();
        function.Close();
        function.Open();
        function.Disable();
        function.Enable();
        Assert.Equal("off off on off on", function.Text);
    }

    [Fact]
    public void MessagesAreHeldOnlyOnTheirWayThroughAView()
    {
        var view = new NullModelView(page, "none", 0, 0, 0, 0);
        var inView = new TracedModelFunction(view, FunctionID.Cut);
        var inScene = new TracedFunction(page, FunctionID.Layer);
        // Sent while the view isn't running yet. The message to Cut by number arrives at once,
        // while the two to All wait for the view. inScene hears the first but not the third, which
        // carries its own number as sender.
        page.SendMessageInScene(FunctionID.Label, FunctionID.All, SceneMessageCMD.ChangeColor, 1, false);
        page.SendMessageInScene(FunctionID.Label, FunctionID.Cut, SceneMessageCMD.ChangeBurshIcon, 2, false);
        page.SendMessageInScene(FunctionID.Layer, FunctionID.All, SceneMessageCMD.ChangeColor, 3, false);
        Assert.Equal(["Label>ChangeBurshIcon:2"], inView.Trace);
        Assert.Equal("Label>ChangeColor:1", inScene.Text);

        foreach (FunctionState state in (FunctionState[])[FunctionState.Init, FunctionState.UIInstance, FunctionState.UIInstanceAfter])
        {
            inView.EnterState(state);
        }

        // Releases the held messages in their order. Their sender now reads OutOfModelView instead
        // of the original number.
        inView.SetAssetLoadedFlag();
        Assert.Equal(["Label>ChangeBurshIcon:2", "OutOfModelView>ChangeColor:1", "OutOfModelView>ChangeColor:3"], inView.Trace);
        // Within a view All includes the sender, so 4 comes back to Cut. All_Exclude_Myself leaves
        // it out, so 4 is still the last entry after 5 was sent.
        inView.SendMessageInModelView(FunctionID.All, SceneMessageCMD.ChangeColor, 4);
        inView.SendMessageInModelView(FunctionID.All_Exclude_Myself, SceneMessageCMD.ChangeColor, 5);
        Assert.Equal("Cut>ChangeColor:4", inView.Trace[^1]);
    }

    [Fact]
    public void AFunctionThatHasExitedHearsNothingMore()
    {
        var view = new NullModelView(page, "none", 0, 0, 0, 0);
        var function = new TracedModelFunction(view, FunctionID.Cut);
        function.End();
        // Addressed once by its own number through the scene and once by force through the view,
        // so neither way reaches a function that has ended.
        page.SendMessageInScene(FunctionID.Label, FunctionID.Cut, SceneMessageCMD.Open, null, false);
        view.SendMessageInModelView(FunctionID.Label, FunctionID.All, SceneMessageCMD.Open, null, isForce: true);
        Assert.Empty(function.Trace);
    }

    [Fact]
    public void TwoNamesOfOneNumberReachTheSameFunctions()
    {
        // The two names stand for the same number, so a message to PopWindow reaches the menu. The
        // numbers checked below fail as soon as a change to the enums shifts them.
        var menu = new TracedFunction(page, FunctionID.PeiTaiLeftMenuFunction);
        page.SendMessageInScene(FunctionID.Label, FunctionID.PopWindow, SceneMessageCMD.Close, null, false);
        Assert.Equal("Label>Close", menu.Text);
        Assert.Equal(181, (int)FunctionID.ReleaseWorkAdFunction);
        Assert.Equal(336, (int)SceneMessageCMD.RefeshJLSide);
    }
}
