/*
 * Drives the scene stack of a running program and checks which scenes stay, in which state and in
 * which order. Every test case works on its own program, which starts with Launch in Back and home
 * running above it. Scenes go in through Add, other calls are posted to the program, and frames
 * are then run so that starting and waiting scenes can move on. Most tests end by comparing the
 * whole stack as one string of name:State pairs, with the lowest scene first and the newest last.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

public sealed class StackTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so no case sees the scenes that
    /// another one left behind.
    /// </summary>
    private readonly RunningProgram program = new();

    public void Dispose() => program.Dispose();

    private string Scenes => program.Scenes;

    /// <summary>
    /// Popup leaves home running below it, ReplaceCurrent and ExittoNull take home away but keep
    /// Launch, and BackGround stops the new scene at Init while home goes on.
    /// ExitOtherSameNameScene ends like Overlay here, because no other scene is called "new".
    /// </summary>
    [Theory]
    [InlineData(AddScentType.Overlay, "Launch:Back home:Back new:Run")]
    [InlineData(AddScentType.Popup, "Launch:Back home:Run new:Run")]
    [InlineData(AddScentType.ReplaceCurrent, "Launch:Back new:Run")]
    [InlineData(AddScentType.ExittoNull, "Launch:Back new:Run")]
    [InlineData(AddScentType.ExitOtherSameNameScene, "Launch:Back home:Back new:Run")]
    [InlineData(AddScentType.BackGround, "Launch:Back home:Run new:Init")]
    public void TheWayOfAddingDecidesAboutTheOthers(AddScentType type, string expected)
    {
        program.Add(new TestPage("new"), type);
        program.World.Frame.RunMany(10);
        Assert.Equal(expected, Scenes);
    }

    [Fact]
    public void ScenesThatAreAddedWhileOneStartsFollowInTheirOrder()
    {
        // No frame runs between the three calls, so b and c are asked for while a is still
        // starting.
        foreach (string name in (string[])["a", "b", "c"])
        {
            program.Add(new TestPage(name));
        }

        // Only a has entered the stack so far. The waiting scenes don't appear in it until their
        // turn comes.
        Assert.Equal("Launch:Back home:Run a:Init", Scenes);
        program.World.Frame.RunMany(40);
        Assert.Equal("Launch:Back home:Back a:Back b:Back c:Run", Scenes);
    }

    [Fact]
    public void ASceneClosedWhileItStartsVanishesAtOnceAndGoesWhenItRuns()
    {
        var page = new TestPage("page");
        program.Add(page);
        program.Add(new TestPage("next"));
        // The front scene is page, which is still in its start, while next waits for it. The
        // removal therefore turns the root of page off at once, but the root is gone only after
        // more frames, and next then takes its turn.
        program.Post(program.Stack.RemoveScene);
        Assert.False(page.SceneRoot.IsOn);
        program.World.Frame.RunMany(20);
        Assert.True(page.SceneRoot.IsGone);
        Assert.Equal("Launch:Back home:Back next:Run", Scenes);
    }

    /// <summary>A second tap on what opened a page must not reach the page below; a tap after its end must.</summary>
    [Fact]
    public void ATapCountsAsSoonAsItsPageIsInFrontAgain()
    {
        int taps = 0;
        var home = program.Stack.getCurrentScene()!;
        program.Post(() =>
        {
            UiComponent page = home.UiManager.CreateGcomponentAgent(
                null, "ComLib", "EmptyPage", true, UIDisplayArea.Null, 30, AnchorPoint.Null).TargetPanel;
            page.IsOpaque = true;
            page.OnClick.Add(() => taps++);
            home.UiManager.DisplayAllPanel();
        });
        Tap();
        Assert.Equal(1, taps);

        program.Add(new TestPage("picker"), AddScentType.Popup);
        program.World.Frame.RunMany(10);
        program.Post(program.Stack.RemoveScene);
        // No extra frames are run between closing the popup and this tap. A guard against double
        // taps that outlived the popup would swallow it and leave the count at 1.
        Tap();
        Assert.Equal(2, taps);

        program.World.Frame.RunMany(40); // the first guard would end during the second
        program.Add(new TestPage("next"), AddScentType.Popup);
        // This tap falls into the start of the popup and the next one comes when it has been in
        // front for 20 frames. Neither may reach the panel of home, so the count stays at 2.
        Tap();
        program.World.Frame.RunMany(20);
        Tap();
        Assert.Equal(2, taps);

        void Tap()
        {
            // A tap is a move, a press and a release at the same point, each with a frame of its
            // own, so one call takes three frames.
            foreach (InputKind kind in (InputKind[])[InputKind.PointerMoved, InputKind.ButtonPressed, InputKind.ButtonReleased])
            {
                program.World.Input.Add(new InputEvent(kind) { Point = new Vector2(300, 300) });
                program.World.Frame.Run(1f / 60);
            }
        }
    }

    [Fact]
    public void ALoadRemovesWhatLayBelowItsOwnScene()
    {
        var replacing = new TestPage("replacing");
        program.Add(new TestPage("below"));
        program.World.Frame.RunMany(10);
        // Must be set before the scene is added. The replacement then stays unfinished until
        // AssetsArrive is called, and "below" remains in the stack for that long.
        replacing.LoadsLate = true;
        program.Add(replacing, AddScentType.ReplaceCurrent);
        program.World.Frame.RunMany(10);
        program.Add(new TestPage("over"));
        program.World.Frame.RunMany(10);
        Assert.Equal("Launch:Back home:Back below:Back replacing:Back over:Run", Scenes);
        // By now "over" is in front. The late arrival must still remove the scene directly under
        // "replacing", not the one under the top, and must leave "over" running.
        program.Post(replacing.AssetsArrive);
        Assert.Equal("Launch:Back home:Back replacing:Back over:Run", Scenes);
        // The replacement is already done, so a second arrival may not take home, which now lies
        // directly below.
        program.Post(replacing.AssetsArrive); // those of a later load
        Assert.Equal("Launch:Back home:Back replacing:Back over:Run", Scenes);
    }

    [Fact]
    public void TheCurrentContentIsThatOfTheSceneInFront()
    {
        string? Current() => PublicData.instance.kevrNoun?.nounNo;
        void Show(Func<BaseKeltoScene> make)
        {
            program.Post(() => SceneManagement.Open(make(), AddScentType.Overlay));
            program.World.Frame.RunMany(20);
        }

        Show(() => new BaseKeltoScene(new kevr_noun { nounNo = "first" }));
        Show(() => new BaseKeltoScene(new kevr_noun { nounNo = "second" }));
        // This page brings no content of its own, so "second" stays the current content both while
        // the page is open and after it closes. Only closing the second scene brings back "first".
        Show(() => new TestPage("page"));
        Assert.Equal("second", Current());
        program.Post(program.Stack.RemoveScene);
        Assert.Equal("second", Current());
        program.Post(program.Stack.RemoveScene);
        Assert.Equal("first", Current());
    }

    [Fact]
    public void TheBaseStaysAndRemovalsHaveALimit()
    {
        // Nineteen pages above Launch and home make 21 scenes, more than one RemoveAllScene takes
        // away: six are left after it, and the log says so.
        for (int i = 0; i < 19; i++)
        {
            program.Add(new TestPage("p" + i));
            program.World.Frame.RunMany(8);
        }

        program.Post(program.Stack.RemoveAllScene);
        Assert.Equal(6, program.Stack.SystemSceneQueue.Count);
        Assert.Contains(program.World.Log.All, line => line.Text.Contains("too many scenes"));
        // Together these calls take the five scenes that are left above Launch. Whatever they ask
        // beyond that must leave Launch standing, now as the running scene in front.
        program.Post(program.Stack.RemoveAllScene);
        program.Post(program.Stack.RemoveAllScene);
        program.Post(program.Stack.RemoveScene);
        Assert.Equal("Launch:Run", Scenes);
    }

    /// <summary>Otherwise the page below shows through a model that a message opened over its dialog.</summary>
    [Fact]
    public void APopupAndThePageBelowItGoAndComeBackTogether()
    {
        program.Add(new TestPage("popup"), AddScentType.Popup);
        program.World.Frame.RunMany(10);
        // An overlay above a popup sends both the popup and the page under it to Back. Closing it
        // must bring both to Run again, with the popup as the current scene.
        program.Add(new TestPage("over"));
        program.World.Frame.RunMany(10);
        Assert.Equal("Launch:Back home:Back popup:Back over:Run", Scenes);
        program.Post(program.Stack.RemoveScene);
        Assert.Equal("Launch:Back home:Run popup:Run", Scenes);
        Assert.Equal("popup", program.Stack.getCurrentScene()!.SceneNoun);
    }

    [Fact]
    public void TouchesComeBackToEachSceneAfterASecond()
    {
        program.Add(new TestPage("a"), AddScentType.Popup);
        program.Add(new TestPage("b"), AddScentType.Popup);
        BaseKeltoScene home = program.Stack.FindScene("home")!;
        var lines = () => program.World.Log.All.Count(line => line.Text.Contains("加载场景过程禁用FGUI:True"));
        // Taken after both popups were added, so only lines written during the coming frames
        // count. At least two are expected, one for each popup, and home keeps running under them.
        int before = lines();
        program.World.Frame.RunMany(70);
        Assert.True(lines() - before >= 2);
        Assert.True(home.isRuning());
    }

    [Fact]
    public void ASecondDynamicLoadWaitsForTheFirstAndTakesItsPlace()
    {
        var page = new TestPage("page");
        program.Add(page);
        program.World.Frame.RunMany(10);
        TracedFunction first = null!;
        TracedFunction second = null!;
        program.Post(() =>
        {
            // A late function doesn't finish by itself. It holds the page in DynamicLoad until
            // PanelLoads is called, which gives the second request something to wait for.
            first = new TracedFunction(page, FunctionID.Cut, isLate: true);
            page.DynamicLoadStart([first], null, DynamicLoadType.OverrideAll);
        });
        program.World.Frame.RunMany(5);
        Assert.Equal(KeltoSceneState.DynamicLoad, page.GetSceneState());
        program.Post(() =>
        {
            second = new TracedFunction(page, FunctionID.Label);
            page.DynamicLoadStart([second], null, DynamicLoadType.OverrideAll);
        });
        // An empty trace shows that not even Init of the second function has run while the first
        // load is open.
        Assert.Empty(second.Trace);
        program.Post(first.PanelLoads);
        program.World.Frame.RunMany(10);
        Assert.Equal(KeltoSceneState.Run, page.GetSceneState());
        Assert.Equal(FunctionState.Run, second.State);
        // OverrideAll lets the second function take the place of the first, which is unregistered
        // and disposed as its last two steps.
        Assert.EndsWith("off gone", first.Text);
    }

    [Fact]
    public void ADynamicLoadThatNeverStartedGivesWayToTheNext()
    {
        var page = new TestPage("page");
        program.Add(page);
        // Makes the function and asks for its load in one step. Both requests come before any
        // frame has run, while the page is still starting.
        TracedFunction Ask(FunctionID id) => program.Make(() =>
        {
            var function = new TracedFunction(page, id);
            page.DynamicLoadStart([function], null, DynamicLoadType.OverrideAll);
            return function;
        });
        TracedFunction first = Ask(FunctionID.Cut);
        TracedFunction second = Ask(FunctionID.Label);
        program.World.Frame.RunMany(20);
        // This is the whole trace, not just its end: the first function never reached "init", and
        // was still unregistered and disposed when the second took over.
        Assert.Equal("off gone", first.Text);
        Assert.Equal(FunctionState.Run, second.State);
        Assert.Equal(KeltoSceneState.Run, page.GetSceneState());
    }

    [Fact]
    public void ASceneStillComesWhenTheOneItWaitedForWasTakenAway()
    {
        program.Add(new TestPage("starting"));
        program.Add(new TestPage("waiting"));
        // Removes home and "starting", but not the scene that is still waiting. That one must open
        // although the start it waited for never finishes.
        program.Post(program.Stack.RemoveAllScene);
        program.World.Frame.RunMany(20);
        Assert.Equal("Launch:Back waiting:Run", Scenes);
    }

    [Fact]
    public void RemovingAPreparedSceneLeavesTheCurrentOne()
    {
        var first = new TestPage("first");
        var second = new TestPage("second");
        program.Add(first, AddScentType.BackGround);
        program.Add(second, AddScentType.BackGround);
        program.Post(() => program.Stack.RemoveSceneInBackGround(second));
        Assert.Equal("home", program.Stack.getCurrentScene()!.SceneNoun);
    }

    [Fact]
    public void ParametersAreTakenByExactlyOneScene()
    {
        // The same key is sent twice before a scene is made, so the later value "b" wins. The next
        // scene made takes it away, and the one after that finds null.
        program.Stack.SendParaToNextScene("wkId", "a");
        program.Stack.SendParaToNextScene("wkId", "b");
        BaseKeltoScene next = program.Make(() => new TestPage("next"));
        Assert.Equal("b", next.GetPreScenePara("wkId"));
        Assert.Null(program.Make(() => new TestPage("later")).GetPreScenePara("wkId"));
        program.Stack.SetParams("plan", new() { ["days"] = 3 });
        Assert.Equal(3, program.Stack.GetParam("plan", "days", 7));
        // The stored value is the number 3, so asking for it with a text default gives back the
        // default. Once PopParams has taken the group, the number's default 7 comes back too.
        Assert.Equal("none", program.Stack.GetParam("plan", "days", "none"));
        Assert.NotNull(program.Stack.PopParams("plan"));
        Assert.Equal(7, program.Stack.GetParam("plan", "days", 7));
    }

    [Fact]
    public void ASceneHandsOutThreeLayersAndThenTheCommonOne()
    {
        BaseKeltoScene page = program.Make(() => new TestPage("page"));
        // Five requests go past the three named layers on purpose: the fourth and fifth both get
        // "Default", so running out is not an error.
        string[] layers = [.. Enumerable.Range(0, 5).Select(_ => Layers.Name(page.FetchModelLayer()))];
        Assert.Equal(["ModelViewOne", "ModelViewTwo", "ModelViewThree", "Default", "Default"], layers);
    }
}
