using System.Numerics;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Module.ClassModule;
using Kelto.Module.P_MOLK;
using Kelto.Module.QuestionPicker;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;
using static Kelto.Module.Tests.PageHands;

namespace Kelto.Module.Tests;

/// <summary>
/// Whatever a user has made on a page, no way out takes it without a question: neither the back key, nor the window's cross,
/// nor a host that goes back or opens a content in its place.
/// </summary>
public sealed class UnsavedWorkTests
{
    private const string Body = "FCYS0001";

    private static readonly Dictionary<string, PageRow> pages = new()
    {
        ["a new plan"] = new(() => Hevo("CustomPlan", nameof(EditPlan)), static server =>
        {
            SceneManagement.instance.SetParams(nameof(EditPlan), new() { ["actions"] = new JsonArray(new JsonObject { ["animationName"] = "深呼吸" }) });
            Below<EditPlan>(Page).RestoreToFront();
        }),
        ["a plan's name"] = new(() => Hevo("CustomPlan", nameof(EditName)), Type),
        ["actions for a plan"] = new(() => Hevo("CustomPlan", nameof(ChooseAction)), static server =>
            Tap(server, Below<ChooseAction>(Page).GetChild<UiList>("list")!.GetChildAt(0))),
        ["a note"] = new(() => Open(new MarkSaveScene(new("", "", "", "", "", ""), new MarkerEntity(), "", null, null) { Left = static () => { } }), Type),
        ["feedback"] = new(() => Hevo("Feedback(KF)", "Feedback"), Type),
        ["a profile"] = new(() => Hevo("KFPersonInfoPage", "PersonInfoPage"), static server => Below<PesonInfoContent>(Page).Head = "a.png"),
        ["a new class"] = new(static () => _ = CreateClassScene.BuildAsync(), Type),
        ["a class's name"] = new(static () => ChangeClassNameScene.Build(new JsonObject { ["className"] = "一班" }), Type),
        ["a template"] = new(static () => _ = new CreateJobTemplateTask(), static _ => JobTemplateTask.Current!.SetTemplateName("上肢")),
        ["a homework to publish"] = new(
            static () => PublishJobFguiScene.CreateWithClass(new JsonObject { ["className"] = "一班" }),
            static _ => ((PublishJobFguiScene)SceneManagement.instance.getCurrentScene()!)._fguiFunction.SetEndTime(DateTime.Now.AddDays(1))),
        ["acupoints for a paper"] = new(
            static () => EngineMessageManager.Instance.changeSubmodel("ACUZC001", AddScentType.Overlay, PPTRkeyMode.None),
            static server =>
            {
                UiComponent page = Page.Children.OfType<UiComponent>().First();
                Tap(server, page.GetChild<UiList>("titleList")!.GetChildAt(1));
                server.Settle();
                Tap(server, page, "SelectAcuBtn");
                server.Settle();
                var menu = (UiComponent)page.GetChild("SelectAcuMenu_V")!;
                Tap(server, menu.GetChild<UiList>("selectList2")!.GetChildAt(0));
                Tap(server, menu, "Back");
            }),
        ["a homework"] = new(
            static () =>
            {
                HomeWorkDefined.GetInstance().AskForWork("1", "1", "1");
                Open(new HomeWorkScene("Study:HWEX001"));
            },
            static server =>
            {
                server.Until(static () => Options is { ChildCount: > 1 }, "the question");
                Tap(server, Options!.GetChildAt(1));
            }),
        ["features for the home"] = new(static () => Open(new UtilityPanelScene()), static server =>
        {
            Tap(server, PageHands.Page<UtilityPanelSceneFgui>(server), "editorbtn");
            ((UiComponent)Below<UtilityPanelCenter>(Page).GetChild<UiList>("_commonUseList")!.GetChildAt(0)).GetChild("mark")!.DispatchEvent("click");
        }) { Edition = EditionIds.Molk },
        ["a picture over a model"] = new(OpenBody, static _ =>
            Function<ImportImageFunction>().OnOpenImages("""{"Infos":[{"url":"a.png","width":"400","height":"300"}]}""")),
        ["words about a label"] = new(
            static () => Open(new LabelKeltoScene(Body, "MODELS", (AnatomyModelView)Scene.modelViewList[0], LabelMode.EditLabelMode, PPTRkeyMode.CopyPTT)),
            static server =>
            {
                Touch(server, 0.5f, 0.7f);
                BaseLabelFunction labels = Function<BaseLabelFunction>();
                labels.LabelPanel!.Edit(labels.allMarkViews[0].LabelItemList[0]);
                labels.LabelPanel._contentEditUi.Object.AllBelow<CanvasInput>().First().Field!.Insert("胸");
            }) { IsOverBody = true },
    };

    private sealed record PageRow(Action Open, Action<RunningServer> Work)
    {
        public string Edition { get; init; } = EditionIds.Hevo;

        public bool IsOverBody { get; init; }
    }

    public static TheoryData<string> Names => [.. pages.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void NoWayOutTakesWorkWithoutAQuestion(string name)
    {
        using var server = new RunningServer(withPages: true, edition: pages[name].Edition);
        SceneManagement stack = SceneManagement.instance;
        foreach (Action open in pages[name].IsOverBody ? [OpenBody, pages[name].Open] : new[] { pages[name].Open })
        {
            int before = stack.SystemSceneQueue.Count;
            Do(server, open);
            server.Until(
                () => stack.SystemSceneQueue.Count > before && Scene.isRuning() && Scene.modelViewList.TrueForAll(static view => view.State == ModelViewState.Run),
                "the page");
            server.Settle();
        }

        Assert.Null(stack.SceneWithWork); // the page as it comes holds nothing
        BaseKeltoScene page = stack.getCurrentScene()!;
        pages[name].Work(server);
        server.World.Frame.RunMany(5);

        Press(server);
        Assert.True(page.IsAsking, "The back key asks.");
        Do(server, server.World.CloseWindow);
        Assert.True(page.IsAsking && !server.World.IsQuitting, "The cross leaves the question standing.");
        Stay(server, page);
        Assert.Equal(page, stack.getCurrentScene());

        Do(server, server.World.CloseWindow);
        Assert.True(page.IsAsking && !server.World.IsQuitting, "The cross asks.");
        Stay(server, page);

        foreach (SceneReactMessage command in (SceneReactMessage[])[SceneReactMessage.back, SceneReactMessage.CloseCurrentScene, SceneReactMessage.ExitMarkerOnV])
        {
            Do(server, () => EngineMessageManager.Instance.ReactToPcMessage(command, ""));
            Assert.True(page.IsAsking, $"The host's {command} asks.");
            Stay(server, page);
        }

        Do(server, static () => Open(new TestPage("content"), AddScentType.ReplaceCurrent));
        server.Until(() => stack.getCurrentScene() is TestPage { } content && content.isRuning(), "what the host opens");
        Assert.Contains(page, stack.SystemSceneQueue);
        Do(server, server.World.CloseWindow);
        Assert.False(server.World.IsQuitting, "The cross asks for what lies below.");
        Stay(server, stack.getCurrentScene()!);

        Do(server, EditionHome.Show);
        Assert.True(stack.getCurrentScene()!.IsAsking, "A home that takes the place of all pages asks.");
        Stay(server, stack.getCurrentScene()!);

        Do(server, static () => EngineMessageManager.Instance.changeSubmodel("GuanHuai", AddScentType.Overlay, PPTRkeyMode.CopyPTT));
        Stay(server, stack.getCurrentScene()!);
        Assert.False(CareMode.IsOn, "Who stays keeps the mode as well.");
    }

    /// <summary>"取消" means that the window stays, also when the form has arrived and nothing is left to lose.</summary>
    [Fact]
    public void WhoStaysWhileSomethingIsSavedStays()
    {
        using var server = new RunningServer(withPages: true);
        Do(server, pages["feedback"].Open);
        server.Settle();
        BaseKeltoScene page = Scene;
        Parts(Page).OfType<UiInput>().ToList().ForEach(static input => input.Insert("13820465680"));
        server.Ask("trial/fault?kind=delay&ms=2000");
        Tap(server, Parts(Page).First(static part => part.Name == "n18"));
        Do(server, server.World.CloseWindow);
        Assert.True(page.IsAsking && FormWait.IsSending(page));
        Stay(server, page);
        server.Settle();
        server.World.Frame.RunMany(120);
        Assert.Equal((false, false), (page.HoldsWork, server.World.IsQuitting));
    }

    /// <summary>Whoever stays at the cross and then leaves the page by itself goes on in the program, however quick they are.</summary>
    [Fact]
    public void TheNextWayOutIsNoAnswerToTheCross()
    {
        using var server = new RunningServer(withPages: true);
        Do(server, pages["a homework"].Open);
        server.Settle();
        pages["a homework"].Work(server);
        BaseKeltoScene homework = Scene;
        Do(server, server.World.CloseWindow);
        Tap(server, Leaving("cancel"));
        Press(server, frames: 10);
        Assert.True(homework.IsAsking);
        Tap(server, Leaving("ok"));
        server.World.Frame.RunMany(60);
        Assert.DoesNotContain(homework, SceneManagement.instance.SystemSceneQueue);
        Assert.False(server.World.IsQuitting);

        static UiObject Leaving(string button) => ((UiComponent)Parts(Page).First(static part => part.Name == "leaving")).GetChild(button)!;
    }

    private static void Hevo(string package, string component) => BaseHevoFguiScene.Goto(package, component, AddScentType.Overlay);

    private static void Open(BaseKeltoScene scene, AddScentType type = AddScentType.Overlay) => SceneManagement.Open(scene, type);

    private static void OpenBody()
    {
        var eye = new SceneObject("Main Camera") { Tag = "MainCamera" }; // as the window's start scene has it
        eye.Place.LocalEuler = new Vector3(0, 180, 0);
        eye.Add<Camera>().LayerMask = ~Layers.Mask(LayerName.LittleMap);
        EngineMessageManager.Instance.changeSubmodel(Body, AddScentType.Overlay, PPTRkeyMode.CopyPTT);
    }

    private static BaseKeltoScene Scene => SceneManagement.instance.getCurrentScene()!;

    private static UiComponent Page => Scene.UiManager.UIPageRoot!;

    private static UiList? Options => Parts(UiRoot.Current).OfType<UiList>().FirstOrDefault(static list => list.Name == "optionList");

    private static T Function<T>()
        where T : BaseModelFunction => Scene.modelViewList.SelectMany(static view => view.Functions).OfType<T>().First();

    private static void Touch(RunningServer server, float x, float y)
    {
        var at = new Vector2(x * server.World.Screen.Width, y * server.World.Screen.Height);
        foreach (InputKind kind in (InputKind[])[InputKind.TouchBegan, InputKind.TouchEnded])
        {
            server.World.Input.Add(new InputEvent(kind) { Number = 1, Point = at });
            server.World.Frame.Run(1f / 60);
        }

        server.World.Frame.RunMany(60);
    }

    private static void Type(RunningServer server) => Parts(Page).OfType<UiInput>().First(static input => !input.IsPassing).Insert("胸");

    private static void Do(RunningServer server, Action action)
    {
        server.World.Posts.Add(action);
        server.World.Frame.RunMany(30);
    }

    /// <summary>The question loads in its own time.</summary>
    private static void Stay(RunningServer server, BaseKeltoScene page) => server.Until(
        () =>
        {
            if (page.IsAsking)
            {
                Press(server);
            }

            return !page.IsAsking;
        },
        "the page");

    private static void Press(RunningServer server, int frames = 60)
    {
        UiRoot.Current.Focused = null;
        server.World.Input.Add(new InputEvent(InputKind.KeyPressed) { Key = Key.Escape });
        server.World.Frame.RunMany(2);
        server.World.Input.Add(new InputEvent(InputKind.KeyReleased) { Key = Key.Escape });
        server.World.Frame.RunMany(frames);
    }
}
