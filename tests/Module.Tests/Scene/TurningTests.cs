/*
 * Opens scenes of many kinds, turns the window to wide and back, and gathers everything that went
 * wrong. KeepForm does this for one scene: it waits until the scene is settled, notes its requests
 * and open panels, turns twice, compares, and closes the scene again. The big test collects these
 * findings from all scenes and fails once at the end. Two smaller tests look at messages sent
 * during a turn and at a turn below another scene.
 */
namespace Kelto.Module.Tests;

/// <summary>Every panel takes the form of the window, in each kind of scene.</summary>
public sealed class TurningTests
{
    private static readonly string[] screens = ["STUDY_001", "CFDArea", "CFDScheme", "EXAM3D001", "EXAM2D001", "EXAMACU001", "ACUZC001", "TimeStitch"];

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void EachKindOfSceneTurnsWithTheWindow(int largePrint)
    {
        using var program = new RunningProgram();
        program.World.Settings.Set("GuanHuai", largePrint);
        // KeepForm turns to wide first, so the program must be upright before it, or that turn
        // would change nothing.
        Turn(program, isWide: false);
        // Picks one content for each sceneType, the one with the smallest nounNo among those not
        // deleted, so every kind is opened once.
        List<kevr_noun> contents = program.Make(static () => DBUtils._DBInstance.GetDataByProperty<kevr_noun>(
            "select * from kevr_noun where nounNo in (select min(nounNo) from kevr_noun where is_delete = 'n' group by sceneType)"));
        List<string> late = [];
        foreach (kevr_noun content in contents)
        {
            if (program.Make(() => KeltoSceneFactory.GetKeltoSceneByType(content, PPTRkeyMode.CopyPTT)) is { } scene) // else the older framework shows it
            {
                program.Add(scene);
                late.AddRange(KeepForm(program, scene, content.nounNo));
            }
        }

        foreach (BaseKeltoScene scene in program.Make(OtherPages))
        {
            program.Add(scene);
            late.AddRange(KeepForm(program, scene, scene.ToString()!));
        }

        foreach (string screen in screens)
        {
            program.Post(() => EngineMessageManager.Instance.changeSubmodel(screen, AddScentType.Overlay, PPTRkeyMode.CopyPTT));
            // This works for each screen in turn because KeepForm closes its scene at the end,
            // which brings home back to the front.
            program.Until(() => program.Stack.getCurrentScene()!.SceneNoun != "home", screen);
            late.AddRange(KeepForm(program, program.Stack.getCurrentScene()!, screen));
        }

        // The findings are joined into the failure message, so one run names all the functions
        // that fell behind and not just the first.
        Assert.True(late.Count == 0, string.Join('\n', late));
    }

    [Fact]
    public void WhatAFunctionTellsTheOthersInItsStepsIsToldOnce()
    {
        using var program = new RunningProgram();
        Turn(program, isWide: false);
        var scene = new TestPage("told");
        var herald = new Herald(scene);
        program.Add(scene);
        program.Until(scene.isRuning, "the page");
        Turn(program, isWide: true);
        program.Until(() => scene.UiManager.HasForm, "its other form");
        // UiInstanceAfter runs twice, at the start and again for the new form, and sends its
        // message both times. Only the first may arrive, or the other functions would act on it
        // twice.
        Assert.Equal((2, 1), (herald.Steps, herald.Heard));
    }

    [Fact]
    public void PanelsThatTurnBelowAnotherSceneWaitUntilItIsGone()
    {
        using var program = new RunningProgram();
        Turn(program, isWide: false);
        program.Post(static () => EngineMessageManager.Instance.changeSubmodel("AA0100001N", AddScentType.Overlay, PPTRkeyMode.CopyPTT));
        program.Until(() => program.Stack.getCurrentScene() is { SceneNoun: "AA0100001N" } scene && scene.isRuning(), "the meridian");
        BaseKeltoScene below = program.Stack.getCurrentScene()!;
        program.World.Frame.RunMany(60);
        program.World.Log.Clear();
        Turn(program, isWide: true);
        // Waits only until the scene has taken the new direction, not until its panels are ready,
        // so that the next scene covers it in the middle of its turn.
        while (below.UiManager.IsHorizontal != UIManager.IsHorizontal)
        {
            program.World.Frame.Run(1f / 60);
        }

        program.Add(new TestPage("above"));
        // Gives the panels ample time to load. HasForm must still be false afterwards, which shows
        // that they wait for the scene above to go and are not just slow.
        for (int i = 0; i < 200; i++)
        {
            program.World.Frame.Run(1f / 60);
            Thread.Sleep(1); // panels load beside the frames
        }

        Assert.False(below.UiManager.HasForm);
        program.Post(program.Stack.RemoveScene);
        program.Until(() => below.UiManager.HasForm, "the panels");
        Assert.DoesNotContain(program.World.Log.Errors, static line => !line.Contains("acuText", StringComparison.Ordinal));
    }

    private static BaseKeltoScene[] OtherPages() =>
        [new WkMyListScene("Main", "WkMyListScene"), new WkMyListScene("CfdMoreWk", "CfdMoreWk"), new WkDetailScene(), new FilmScene("", "")];

    /// <summary>The functions that keep the form of before, and whether turning asks for anything again.</summary>
    private static List<string> KeepForm(RunningProgram program, BaseKeltoScene scene, string name)
    {
        program.Until(() => scene.isRuning() && scene.modelViewList.All(static view => view.State == ModelViewState.Run), name);
        // Lets requests that follow the start come in before the count is taken, as they would
        // otherwise look like requests caused by turning.
        program.World.Frame.RunMany(30);
        List<string> late = [];
        int requests = program.Requests.Length;
        string shown = Shown(scene);
        void Hear(EngineMessage notice)
        {
            if (notice.name != nameof(SceneInnerMessage.AnswerUploadStatus)) // tells of the answers that never came
            {
                late.Add($"{name} tells the host again: {notice.name}");
            }
        }

        EngineMessageManager.Instance.Notified += Hear;
        foreach (bool isWide in (bool[])[true, false])
        {
            Turn(program, isWide);
            // Runs at least 20 frames, because HasForm can still be true from before the turn, and
            // at most 300, so that a panel that never follows ends up among the laggards and
            // doesn't hang the test.
            for (int i = 0; i < 300 && (i < 20 || !scene.UiManager.HasForm); i++)
            {
                program.World.Frame.Run(1f / 60);
                Thread.Sleep(1); // panels load beside the frames
            }

            late.AddRange(scene.UiManager.Laggards.Select(function => $"{name} {(isWide ? "wide" : "upright")}: {function}"));
        }

        EngineMessageManager.Instance.Notified -= Hear;
        // Looks only at requests made since the count was taken. Pictures are left out, since the
        // panels of the new form may fetch their own.
        late.AddRange(program.Requests[requests..].Where(static request => !request.EndsWith(".png", StringComparison.Ordinal)).Select(request => $"{name} asks again: {request}"));
        // The last turn went back to upright, so the same form is compared with itself, and a
        // difference means that turning opened or closed a panel.
        if (Shown(scene) != shown)
        {
            late.Add($"{name} showed {shown}, and now {Shown(scene)}");
        }

        program.Post(program.Stack.RemoveScene);
        program.World.Frame.RunMany(5);
        return late;
    }

    /// <summary>Whose panels are open.</summary>
    private static string Shown(BaseKeltoScene scene) => string.Join(
        ' ', scene.UiManager.UniversalUIComponentList.Where(static panel => panel.Active).Select(static panel => panel.Function!.GetType().Name).Distinct().Order());

    /// <summary>
    /// The screen gets its new size before the UI manager is told, so that the panels are laid out
    /// for the size that goes with the new direction.
    /// </summary>
    private static void Turn(RunningProgram program, bool isWide)
    {
        program.World.Screen.Resize(isWide ? 1600 : 900, isWide ? 900 : 1600);
        program.Post(() => UIManager.InitScreenOrientation(isWide));
    }

    /// <summary>Hears itself.</summary>
    private sealed class Herald(BaseKeltoScene scene) : BaseSceneFunction(scene, FunctionID.GJYD, true)
    {
        public int Steps { get; private set; }

        public int Heard { get; private set; }

        public override bool HasOneForm => true;

        public override void UiInstanceAfter()
        {
            base.UiInstanceAfter();
            Steps++;
            // The message goes to the whole scene, the sender included, which is why Heard can
            // count it in the same object.
            SendMessageInScene(Id, SceneMessageCMD.OpenXiaoRen, null);
        }

        public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para) =>
            Heard += cmd == SceneMessageCMD.OpenXiaoRen ? 1 : 0;
    }
}
