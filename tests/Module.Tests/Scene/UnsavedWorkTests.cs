using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Module.ClassModule;
using Kelto.Module.QuestionPicker;
using Kelto.Ui.Toolkit;
using static Kelto.Module.Tests.PageHands;

namespace Kelto.Module.Tests;

/// <summary>
/// Whatever a user has made on a page, no way out takes it without a question: neither the back key, nor the window's cross,
/// nor a content that a host opens in its place.
/// </summary>
public sealed class UnsavedWorkTests
{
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
            static server => Tap(server, Parts(UiRoot.Current).OfType<UiList>().First(static list => list.Name == "optionList").GetChildAt(1))),
    };

    private sealed record PageRow(Action Open, Action<RunningServer> Work);

    public static TheoryData<string> Names => [.. pages.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void NoWayOutTakesWorkWithoutAQuestion(string name)
    {
        using var server = new RunningServer(withPages: true);
        SceneManagement stack = SceneManagement.instance;
        Do(server, pages[name].Open);
        server.Until(() => stack.SystemSceneQueue.Count > 2 && stack.getCurrentScene()!.isRuning(), "the page");
        server.Settle();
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

        Do(server, static () => Open(new TestPage("content"), AddScentType.ReplaceCurrent));
        server.Until(() => stack.getCurrentScene() is TestPage { } content && content.isRuning(), "what the host opens");
        Assert.Contains(page, stack.SystemSceneQueue);
        Do(server, server.World.CloseWindow);
        Assert.False(server.World.IsQuitting, "The cross asks for what lies below.");
        Stay(server, stack.getCurrentScene()!);

        Do(server, EditionHome.Show);
        Assert.True(stack.getCurrentScene()!.IsAsking, "A home that takes the place of all pages asks.");
    }

    private static void Hevo(string package, string component) => BaseHevoFguiScene.Goto(package, component, AddScentType.Overlay);

    private static void Open(BaseKeltoScene scene, AddScentType type = AddScentType.Overlay) => SceneManagement.Open(scene, type);

    private static UiComponent Page => SceneManagement.instance.getCurrentScene()!.UiManager.UIPageRoot!;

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

    private static void Press(RunningServer server)
    {
        UiRoot.Current.Focused = null;
        server.World.Input.Add(new InputEvent(InputKind.KeyPressed) { Key = Key.Escape });
        server.World.Frame.RunMany(2);
        server.World.Input.Add(new InputEvent(InputKind.KeyReleased) { Key = Key.Escape });
        server.World.Frame.RunMany(60);
    }
}
