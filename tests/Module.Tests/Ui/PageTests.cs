/*
 * Runs a whole program and checks pages, panels, packages and list helpers in it: their size,
 * their loading, their data and their way back. Work on scenes is posted to the program, and Until
 * or a few frames let its results arrive before they are checked. The small classes at the end
 * give the tests access to protected hooks or count calls. Each test gets its own program, which
 * Dispose ends.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

/// <summary>Pages and panels of scenes: what they wait for and what they leave behind.</summary>
public sealed class PageTests : IDisposable
{
    private readonly RunningProgram program = new();

    public void Dispose() => program.Dispose();

    /// <summary>A page made for portrait stands in the middle of a wide window, also when that changes while it is open.</summary>
    [Theory]
    [InlineData(1080, 2340, 1080, 2340, 0)]
    [InlineData(1200, 1920, 1200, 1920, 0)]
    [InlineData(1920, 1080, 1080, 1920, 1166.7f)]
    [InlineData(2048, 1536, 1080, 1920, 740)]
    public void APortraitPageFitsEveryWindow(int width, int height, float pageWidth, float pageHeight, float left)
    {
        var scene = new TestPage("portrait");
        UiComponent? page = null;
        program.Post(() => page = scene.UiManager.CreatePortraitPage(
            new PanelFunction(scene, ""), "AboutUs", "AboutUs", 20).TargetPanel);
        // The page is already open when the window changes, so it has to be laid out anew and not
        // just created at the right size.
        program.World.Screen.Resize(width, height);
        UIManager.InitScreenOrientation(width > height);
        // In a 1920 by 1080 window the scale is 1080 / 1920 = 0.5625, so the root is 3413.3 wide
        // and the page starts at (3413.3 - 1080) / 2 = 1166.7. For 2048 by 1536 the scale is 0.8,
        // the root 2560 and the left edge 740.
        Assert.Equal((pageWidth, pageHeight, left), (Round(page!.Width), Round(page.Height), Round(page.X)));
        // A point as far right of the page as the page is from the left edge must fall on the
        // window's right edge, which proves that both margins are equal. The tolerance of one
        // pixel takes up rounding in left.
        Assert.Equal(width, UiRoot.Current.ContentScale * page.ToRoot(new System.Numerics.Vector2(page.Width + left, 0)).X, 1f);

        static float Round(float size) => MathF.Round(size, 1);
    }

    [Fact]
    public void AMissingPanelHoldsNeitherItsSceneNorThePanelsAfterIt()
    {
        var scene = new TestPage("missing panel");
        program.Post(() =>
        {
            scene.SceneBuild();
            _ = new PanelFunction(scene, "NoSuchPanelV");
            program.Stack.AddScene(scene, AddScentType.Overlay, 0);
        });
        program.Until(scene.isRuning, "the scene with a missing panel");
        program.Post(() => UIManager.ShowModule("NoSuchPanelV"));
        // The alert is asked for after the panel that can't load; it appears only if that one
        // doesn't block those behind it.
        program.Post(() => UIManager.ShowAlertModule(false, "还能显示"));
        program.Until(() => UIManager.GetModule("TipDialogPanelV") is { activeInHierarchy: true }, "the alert");
    }

    [Fact]
    public void APanelGivenUpWhileItLoadsHoldsNobodyBack()
    {
        var scene = new TestPage("given up");
        UIPanelProxy? first = null;
        // All three steps share one post, so the first panel is given up before the program goes
        // on to another frame, while a second one is already asked for.
        program.Post(() =>
        {
            first = scene.UiManager.CreateUComponentAgent(new PanelFunction(scene, ""), "TitlePanelV", null, true, UIDisplayArea.Null);
            UIManager.ShowModule("UserTipTextPanel");
            first.Dispose(false);
        });
        program.Until(() => UIManager.GetModule("UserTipTextPanel") is { activeInHierarchy: true }, "the panel after it");
        Assert.Null(first!.sceneObject);
    }

    [Fact]
    public void APageBindsWhatFitsAndSaysWhatIsMissing()
    {
        var page = new Parts();
        page.AddChild(new UiText { Name = "title", Text = "标题" });
        page.AddChild(new UiComponent { Name = "button" });
        page.AddChild(new UiList { Name = "rows" });
        // The page is both the object whose fields are filled and the tree that is searched.
        BindingPathAttribute.AutoBindPath(page, page);
        Assert.Equal(("标题", null, null), (page.title?.Text, page.button, page.missing));
        Assert.NotNull(page.List);
        string[] errors = [.. program.World.Log.Errors];
        // Two fields fail in different ways: button finds a child of the wrong type, and nowhere
        // finds no child. Both stay null and each logs one error, in the order of the fields.
        Assert.Equal(2, errors.Length);
        Assert.Contains("内部组件(button)类型(", errors[0]);
        Assert.EndsWith("内部组件(nowhere)寻址失败", errors[1]);
    }

    [Fact]
    public void APageFillsItselfAFrameAfterItGotItsFunction()
    {
        var page = new BoundPage();
        program.Post(() => UiRoot.Current.AddChild(page));
        // DataB doesn't fill the page at once, as the count is still 0 on the next line;
        // SharedData below fills its page during the assignment.
        page.DataB = this;
        Assert.Equal(0, page.Fillings);
        program.World.Frame.RunMany(3);
        Assert.Equal(1, page.Fillings);
        var part = new BoundPage { SharedData = this };
        Assert.Equal(1, part.Fillings);
    }

    [Fact]
    public void APackageStaysAsLongAsASceneUsesIt()
    {
        var packages = new FGUIPackageManager();
        TestPage[] scenes = [new("one"), new("two")];
        packages.AddScene("TipWindow", scenes[0]);
        packages.AddScene("TipWindow", scenes[1]);
        // RemoveScene returns false while another scene still uses the package, and true when the
        // last one leaves and the package is unloaded.
        Assert.False(packages.RemoveScene("TipWindow", scenes[0]));
        Assert.NotNull(UiPackage.Find("TipWindow"));
        Assert.True(packages.RemoveScene("TipWindow", scenes[1]));
        Assert.Null(UiPackage.Find("TipWindow"));
    }

    [Theory]
    [InlineData("no", true)]
    [InlineData("yes", false)]
    [InlineData(null, false)]
    public void OnlyAnOptionalUpdateCanBeLeftWithTheBackKey(string? must, bool canLeave)
    {
        // Only "no" lets the back key close the prompt; a null value counts as a required update,
        // just like "yes".
        var record = new JsonObject { ["must_update"] = must, ["description"] = "新版本" };
        program.Post(() => UpdateWindowScene.Check([record]));
        program.Until(() => program.Stack.getCurrentScene() is UpdateWindowScene scene && scene.isRuning(), "the update prompt");
        Assert.Equal(canLeave, program.Stack.getCurrentScene()!.IsRemoveScene());
    }

    [Fact]
    public void WebPagesOpenInAWideWindowTooAndGoBack()
    {
        // The wide form is set before the page is opened, as the page is laid out when it is
        // built.
        UIManager.InitScreenOrientation(true);
        program.Post(() => WebViewPageScene.WebViewPageLoadData("通知", "<h2>停机</h2><p>周六</p>", true));
        program.Until(() => program.Stack.getCurrentScene() is WebViewPageScene scene && scene.isRuning(), "the page");
        program.World.Frame.RunMany(3);
        WebViewPageSceneFunction function = WebPage();
        UiComponent page = function.CustomGComponent!;
        // The heading and the paragraph each become one block of the list.
        Assert.Equal(2, ((UiList)((UiComponent)page.GetChild("content")!).GetChild("blocks")!).ItemCount);
        Assert.False(page.GetChild("_btnShare")!.IsVisible);
        program.Post(function.GotoBack);
        program.Until(() => program.Stack.getCurrentScene()!.SceneNoun == "home", "the way back");
        program.Post(() => CommonWebJump.Instance.HandleTarvJumpWebPage("帮助与反馈", true, false));
        // The help page is looked for at the end of the scene queue right after the post, without
        // waiting for it to run.
        Assert.IsType<HelpWebPageScene>(program.Stack.SystemSceneQueue[^1]);
    }

    [Fact]
    public void APictureFromTheWebIsAsWideAsItsPage()
    {
        program.Post(() => ImgWebScene.Build("详情", "resource:Maps/Brain"));
        program.Until(() => program.Stack.getCurrentScene() is ImgWebScene scene && scene.isRuning(), "the page");
        Texture source = BuiltIn.Load<Texture>("Maps/Brain")!;
        program.World.Frame.RunMany(10);
        UiObject picture = ((UiComponent)WebPage().CustomGComponent!.GetChild("_imgPart")!).GetChild("_content")!;
        // The height keeps the picture's proportions: a source of 512 by 256 would give 1080 / 512
        // * 256 = 540. The comparison is exact, so the order of the float operations matters.
        Assert.Equal((1080, 1080f / source.Width * source.Height), (picture.Width, picture.Height));
    }

    [Fact]
    public void ColumnsOfNoWidthEnd()
    {
        var list = new UiList();
        list.SetSize(1080, 500);
        list.AddChild(new UiComponent());
        // The only child has no size, so the routine has to cope with a width of zero and come to
        // an end.
        Tick.StartRoutineInvoke(new Rows(list).ResizeWidth());
        program.World.Frame.RunMany(4);
        Assert.Equal(1, list.ChildCount);
    }

    [Theory]
    [InlineData(200, 0)]
    [InlineData(100, 150)]
    public void RowsStandWhereTheListHasRoomForThem(float height, float second)
    {
        var list = new UiList { ColumnCount = 1 };
        list.SetSize(1080, 1000);
        list.AddChild(Row(height));
        // The second row is added after the alignment is set, so the offset must follow later
        // changes of the content.
        new Rows(list).SetAlign(Alignment.Start, Alignment.Middle);
        list.AddChild(Row(second));
        // Rows of 100 and 150 leave 750 free, so the first stands at 375; a single 200 gives 400.
        // After ResizeToFit nothing is left over and the first row moves to 0.
        Assert.Equal((1000 - height - second) / 2, list.GetChildAt(0).Y);
        list.ResizeToFit();
        Assert.Equal((0, height + second), (list.GetChildAt(0).Y, list.Height));

        static UiComponent Row(float height)
        {
            var row = new UiComponent();
            row.SetSize(500, height);
            return row;
        }
    }

    [Fact]
    public void AReopenedPageHasASwitchThatIsOn()
    {
        var first = new Switch();
        GButtonToggleWrapper.SetGroup("tabs", first);
        // The first switch goes while its group still knows it. The next one to join must be
        // turned on all the same, or the reopened page would show no choice.
        first.Component.Dispose();
        var again = new Switch();
        var other = new Switch();
        GButtonToggleWrapper.SetGroup("tabs", again);
        GButtonToggleWrapper.SetGroup("tabs", other);
        Assert.Equal((true, false), (again.IsOn, other.IsOn));
        other.IsOn = true;
        Assert.Equal((false, true), (again.IsOn, other.IsOn));
    }

    /// <summary>
    /// Single throws unless the current scene has exactly one such function, so the page must be
    /// open before this is called.
    /// </summary>
    private WebViewPageSceneFunction WebPage() =>
        program.Stack.getCurrentScene()!.Functions.OfType<WebViewPageSceneFunction>().Single();

    private sealed class PanelFunction(BaseKeltoScene scene, string panel) : BaseSceneFunction(scene, FunctionID.All, true)
    {
        public override void UiInstance(bool isHorizontal) =>
            UiManager.CreateUComponentAgent(this, panel, null, true, UIDisplayArea.Center);
    }

    private sealed class BoundPage : GPanel<PageTests>
    {
        public int Fillings { get; private set; }

        /// <summary>
        /// Counts how often the page is told to fill itself, which shows both a missing and a
        /// repeated call.
        /// </summary>
        protected override void WaitBindingDataB() => Fillings++;
    }

    private sealed class Parts : UiComponent
    {
        /// <summary>
        /// Without an argument the field's own name is the path to the child.
        /// </summary>
        [BindingPath]
        public UiText? title = null;

        [BindingPath]
        public UiButton? button = null;

        [BindingPath("nowhere")]
        public UiObject? missing = null;

        [BindingPath("rows")]
        public GDataList? List = null;
    }

    private sealed class Rows : GListDataWrapper
    {
        public Rows(UiList list) => Awake(list);
    }

    private sealed class Switch : GButtonToggleWrapper
    {
        public Switch() => Awake(Component);

        /// <summary>
        /// The initializer runs before the constructor's body, so Awake already gets a component.
        /// </summary>
        public UiComponent Component { get; } = new();
    }
}
