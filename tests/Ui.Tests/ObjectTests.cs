/*
 * Builds small pages from text descriptions and checks how objects are placed, tied, switched,
 * animated, tapped and removed. Stage.Show turns a description into a component, whose children,
 * controllers and transitions are then fetched by name. Layout and controller changes are mostly
 * checked right after the assignment, while animations, clips and update hooks need Step to move
 * the clock on. Expected positions follow from a root of 1080 by 1920 unless a test resizes the
 * window.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Ui.Tests;

public sealed class ObjectTests : IDisposable
{
    /// <summary>
    /// Made anew for each test case, as xUnit creates an instance per case, so resizing the window
    /// or adding to the root affects one case only.
    /// </summary>
    private readonly PageStage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(1080, 1920, 1080, 2340, 1, 1080, 2340)]
    [InlineData(2048, 1536, 1920, 1080, 0.703125, 2730.667, 1536)]
    public void RootFitsTheWindow(float designWidth, float designHeight, int width, int height, float scale, float rootWidth, float rootHeight)
    {
        UiComponent page = stage.Show("page\nclose: box 100 100 card right 40 bottom 0");
        page.TieTo(stage.Root, UiTie.Size);
        stage.Root.SetDesignSize(designWidth, designHeight);
        stage.World.Screen.Resize(width, height);
        // The smaller ratio of window to design wins: 1920 / 2048 = 0.9375 and 1080 / 1536 =
        // 0.703125 give 0.703125. The root then grows on the other axis to fill the window, 1920 /
        // 0.703125 = 2730.667 wide.
        Assert.Equal(scale, stage.Root.ContentScale, 0.0001f);
        Assert.Equal(rootWidth, stage.Root.Width, 0.01f);
        Assert.Equal(rootHeight, page.Height, 0.01f);
        // The button keeps 40 to the right edge and is 100 wide itself, hence 140.
        Assert.Equal(rootWidth - 140, page.GetChild("close")!.X, 0.01f);
    }

    [Fact]
    public void PageFollowsASpacerInsideIt()
    {
        UiComponent page = stage.Show("page\nspacer: box 1080 0 card");
        UiObject spacer = page.GetChild("spacer")!;
        page.TieTo(spacer, UiTie.TopBottom);
        spacer.Height = 30;
        Assert.Equal(30, page.Y);
        // The spacer lies inside the page that it pushes, so moving the page must not feed back
        // into the tie and push it again.
        stage.Step();
        Assert.Equal(30, page.Y);
        page.Y = 50;
        spacer.Height = 40;
        // The tie passes on the change and not a fixed position: the spacer grows from 30 to 40,
        // so the page goes from 50 to 60.
        Assert.Equal(60, page.Y);
    }

    /// <summary>Its text needs more lines then, or fewer.</summary>
    [Theory]
    [InlineData(600)]
    [InlineData(1900)]
    public void ASheetAtTheLowerEdgeStaysThereWhenThePageGetsAnotherWidth(float width)
    {
        UiComponent page = stage.Show($"page\nsheet: column left 0 right 0 bottom 0 ground card\n  text \"{new string('字', 60)}\" 38");
        float height = page.GetChild("sheet")!.Height;
        page.SetSize(width, page.Height);
        UiObject sheet = page.GetChild("sheet")!;
        Assert.NotEqual(height, sheet.Height);
        // The new line breaks change the sheet's height, so its y must be worked out again from
        // the lower edge after the text has been laid out.
        Assert.Equal(page.Height, sheet.Y + sheet.Height);
    }

    /// <summary>A model behind the page keeps out of what is covered.</summary>
    [Theory]
    [InlineData("ground card", true)]
    [InlineData("", false)]
    public void OnlyADrawnColumnCoversWhatLiesBehind(string ground, bool isCover)
    {
        stage.Show($"page\nsheet: column 400 300 at 0 0 {ground}\n  text \"a\" 38");
        List<SkiaSharp.SKRect> covers = [];
        UiCover.AddTo(covers, stage.Root);
        // Covers are measured in window pixels, so the column's 300 units are multiplied by the
        // root's scale before comparing.
        Assert.Equal(isCover, covers.Exists(cover => cover.Height == 300 * stage.Root.ContentScale));
    }

    [Fact]
    public void ControllerRaisesOnlyRealChanges()
    {
        UiController controller = stage.Show("page\ncontroller tab: a, b").GetController("tab")!;
        int raised = 0;
        // Deselects before the listener is added, so that choosing 0 below is a real change. The
        // second 0 changes nothing and the silent call raises nothing, which leaves one.
        controller.SelectedIndex = -1;
        controller.OnChanged.Add(() => raised++);
        controller.SelectedIndex = 0;
        controller.SelectedIndex = 0;
        controller.SetSelectedIndexSilently(1);
        Assert.Equal(1, raised);
    }

    [Fact]
    public void TextIsKeptForThePageItWasWrittenOn()
    {
        UiComponent page = stage.Show("page\ncontroller tab: a, b\ntitle: text \"start\"\nextra: text \"x\" show tab=b");
        UiController tab = page.GetController("tab")!;
        UiObject title = page.GetChild("title")!;
        // From here on a written text belongs to the page selected at that moment: "A" to a, "B"
        // to b. Going back to a brings "A" out again.
        title.Follow(tab, UiTrait.Text);
        title.Text = "A";
        tab.SelectedIndex = 1;
        title.Text = "B";
        Assert.True(page.GetChild("extra")!.IsShown);
        tab.SelectedIndex = 0;
        Assert.Equal("A", title.Text);
        Assert.False(page.GetChild("extra")!.IsShown);
    }

    /// <summary>Of all lines that hold the last one wins, whichever controller has changed last; else the usual value stands.</summary>
    [Theory]
    [InlineData("", 0.9f)]
    [InlineData("a1", 0.1f)]
    [InlineData("a1 b1", 0.2f)]
    [InlineData("b1 a1", 0.2f)]
    [InlineData("b1 a2", 0.3f)]
    [InlineData("a2 b1", 0.3f)]
    [InlineData("a1 b1 b0", 0.1f)]
    [InlineData("b1 a1 b0 a0", 0.9f)]
    [InlineData("b1 write a1 b0 a0", 0.9f)] // what code writes is for the line that holds
    [InlineData("b1 write a1 a0", 0.5f)]
    [InlineData("write b1 b0", 0.5f)]
    public void TheLastLineThatHoldsWins(string steps, float alpha)
    {
        // The order of the "on" lines decides, so a=2 beats b=1, which beats a=1. In "b1 write a1
        // a0" the 0.5 is stored for b=1, which holds to the end. In "write b1 b0" no line holds
        // while writing, so 0.5 becomes the usual value.
        UiComponent page = stage.Show(
            "page\ncontroller a: 0, 1, 2\ncontroller b: 0, 1\n"
            + "part: box 10 10 alpha 0.9\n  on a=1: alpha 0.1\n  on b=1: alpha 0.2\n  on a=2: alpha 0.3");
        UiObject part = page.GetChild("part")!;
        // An empty text must give no steps at all, since step[..1] would throw on an empty one.
        foreach (string step in steps.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (step == "write")
            {
                part.Alpha = 0.5f;
            }
            else
            {
                // The first letter names the controller and the rest its page, so "a2" selects
                // page 2 of a.
                page.GetController(step[..1])!.SelectedPage = step[1..];
            }
        }

        Assert.Equal(alpha, part.Alpha);
    }

    /// <summary>Only what others don't own may be taken off; removal takes effect inside the call.</summary>
    [Fact]
    public void OnlyADirectChildIsRemoved()
    {
        UiComponent page = stage.Show("page\ninner: component 100 100\n  deep: text \"x\"\ntop: text \"y\" order 2");
        var inner = (UiComponent)page.GetChild("inner")!;
        UiObject deep = inner.GetChild("deep")!;
        // The page is not the direct parent of this child, so the call leaves it alone, even with
        // dispose asked for.
        page.RemoveChild(deep, dispose: true);
        Assert.False(deep.IsDisposed);
        page.AddChild(deep);
        Assert.Equal(0, inner.ChildCount);
        // Adding took the child away from its former parent. It goes in before "top", whose order
        // of 2 keeps it last.
        Assert.Equal(["inner", "deep", "top"], page.Children.Select(child => child.Name));
        deep.OnClick.Add(() => deep.Dispose());
        // The handler disposes the very object whose event is running, and the child must be gone
        // from the page as soon as Fire returns.
        deep.OnClick.Fire();
        Assert.Null(page.GetChild("deep"));
    }

    [Fact]
    public void HookRunsWhileShownAndAgainAfterAFailure()
    {
        var page = new Failing();
        stage.Root.AddChild(page);
        stage.Step(2);
        page.IsVisible = false;
        stage.Step();
        // Two steps while shown give two calls although the first one threw, and the step while
        // hidden adds none. Each exception ends up in the log instead of stopping the step.
        Assert.Equal(2, page.Calls);
        Assert.Equal(2, stage.World.Log.Errors.Count());
    }

    [Fact]
    public void ReplacedPlaceholderHandsOnItsPlace()
    {
        UiComponent page = stage.Show("page\na: text \"a\"\nholder: box left 40 right 40 top 10 height 50\nb: text \"b\"");
        var other = new UiComponent();
        ((UiGraph)page.GetChild("holder")!).ReplaceBy(other);
        // Widening after the exchange shows that the edges were handed on too: 1200 - 40 - 40 =
        // 1120.
        page.Width = 1200;
        Assert.Equal((1, "holder", 1120f, 50f), (page.GetChildIndex(other), other.Name, other.Width, other.Height));
    }

    [Fact]
    public void TransitionPlaysBothWays()
    {
        UiComponent page = stage.Show("page\npanel: box 100 100 card\ntransition show\n  panel move 0 100 0 0 for 0.2\n  this alpha 0 1 after 0.1");
        UiObject panel = page.GetChild("panel")!;
        int done = 0;
        page.GetTransition("show")!.Play(() => done++);
        // Play puts the start values in place at once, before any step.
        Assert.Equal(100, panel.Y);
        stage.Step(9);
        Assert.InRange(panel.Y, 0.1f, 30);
        stage.Step(12);
        // By now both lines have ended, the delayed alpha as well, and the callback has run once.
        Assert.Equal((0f, 1f, 1), (panel.Y, page.Alpha, done));
        page.GetTransition("show")!.PlayReverse();
        stage.Step(30);
        Assert.Equal((100f, 0f), (panel.Y, page.Alpha));
    }

    [Fact]
    public void ModalWindowComesAndGoes()
    {
        var window = new UiWindow { IsModal = true };
        window.SetContent(stage.Show("component 800 400 opaque\ncloseButton: button 100 100"));
        window.Show();
        stage.Step(20);
        // The window is centred: (1080 - 800) / 2 = 140 and (1920 - 400) / 2 = 760.
        Assert.Equal((140f, 760f, 1f), (window.X, window.Y, window.Alpha));
        // This point is outside the window, yet something is found there while the modal window is
        // up. After closing, the same point must be free again.
        Assert.NotNull(stage.Root.FindAt(new System.Numerics.Vector2(10, 10)));
        // No handler is attached here: the window itself closes on a tap on the child named
        // closeButton.
        stage.Tap(window.Content!.GetChild("closeButton")!);
        stage.Step(20);
        Assert.False(window.IsShowing);
        Assert.Null(stage.Root.FindAt(new System.Numerics.Vector2(10, 10)));
    }

    [Fact]
    public void AClosingWindowTakesNoTapsAndCanBeShownAgain()
    {
        int taps = 0;
        var window = new UiWindow();
        window.SetContent(stage.Show("component 800 400 opaque\nok: button 100 100"));
        window.Content!.GetChild("ok")!.OnClick.Add(() => taps++);
        window.Show();
        stage.Tap(window.Content.GetChild("ok")!); // while it still comes in
        window.Hide();
        stage.Tap(window.Content.GetChild("ok")!);
        Assert.Equal(1, taps);
        // Shown again before the closing could play out, so its remains must not fade or hide the
        // window. The resize also checks that it is centred anew, at (1200 - 800) / 2 = 200.
        window.Show();
        stage.World.Screen.Resize(1200, 1920);
        stage.Step(30);
        Assert.Equal((true, 200f, 1f), (window.IsShowing, window.X, window.Alpha));
    }

    [Fact]
    public void ASwitchOpensAndClosesItsPage()
    {
        UiComponent page = stage.Show("page\ncontroller tray: closed, open\ntools: button 100 100 mode check selects tray=open");
        for (int i = 0; i < 4; i++)
        {
            stage.Tap(page.GetChild("tools")!);
            // Taps alternate: the first, third and further odd ones check the button and select
            // open, the even ones uncheck it and go back to closed.
            Assert.Equal(i % 2 == 0 ? "open" : "closed", page.GetController("tray")!.SelectedPage);
        }
    }

    [Fact]
    public void NothingIsTappedWhileThePagesWait()
    {
        stage.Write("ModalWait/loading", "component 888 600 opaque");
        UiComponent page = stage.Show("page\nok: button 100 100");
        int taps = 0;
        page.GetChild("ok")!.OnClick.Add(() => taps++);
        stage.Root.ShowModalWait();
        stage.World.Screen.Resize(1200, 1920);
        stage.Tap(page.GetChild("ok")!);
        // This corner exists only since the window was widened from 1080 to 1200, so what blocks
        // the taps must have grown with it.
        Assert.NotNull(stage.Root.FindAt(new System.Numerics.Vector2(1190, 1910)));
        stage.Root.CloseModalWait();
        stage.Tap(page.GetChild("ok")!);
        Assert.Equal(1, taps);
    }

    [Fact]
    public void AFilmOfPicturesGoesOnWithTheClock()
    {
        var film = new UiMovieClip { Urls = ["ui://A/1", "ui://A/2", "ui://A/3"], SecondsAFrame = 0.1f };
        stage.Root.AddChild(film);
        stage.Step(15);
        Assert.Equal(2, film.Frame);
        film.IsPlaying = false;
        stage.Step(15);
        // As many steps as brought the clip to frame 2 leave it there once it is stopped.
        Assert.Equal(2, film.Frame);
    }

    /// <summary>Pages wire themselves anew for new data, and not every form of a page has every child.</summary>
    [Fact]
    public void NamedChildrenAreWiredOnceAndMissingOnesPassedOver()
    {
        UiComponent page = stage.Show("page\nok: button 100 100\nhint: text \"old\" at 0 500");
        int taps = 0;
        // "ok" comes twice, yet one tap must count once, so a second On replaces the first
        // handler. "hint" is no button and "missing" doesn't exist, and none of the calls may
        // throw for them.
        foreach (string child in (string[])["ok", "ok", "hint", "missing"])
        {
            page.On(child, () => taps++);
            page.Write(child, "new");
            page.Mark(child, true);
        }

        stage.Tap(page.GetChild("ok")!);
        Assert.Equal((1, true, "new"), (taps, page.GetChild<UiButton>("ok")!.IsSelected, page.GetChild("hint")!.Text));
        page.Show("ok", false);
        // Inside the 100 by 100 button, which is hidden now, so the count stays at 1.
        stage.Tap(new System.Numerics.Vector2(90, 90));
        Assert.Equal(1, taps);
    }

    /// <summary>Only the drawing moves: a tap finds everything where it will be.</summary>
    [Fact]
    public void APageThatComesInTakesTapsAtOnce()
    {
        UiComponent page = stage.Show("page\nok: button 100 100");
        int taps = 0;
        page.GetChild("ok")!.OnClick.Add(() => taps++);
        page.Arrive(new System.Numerics.Vector2(300, 0));
        // No step has run since Arrive, so the drawing is still about 300 aside while the tap goes
        // to the final place.
        stage.Tap(new System.Numerics.Vector2(50, 50));
        Assert.Equal(1, taps);
    }

    /// <summary>
    /// Throws on each update. The call is counted before the throw, so failed calls are included in
    /// Calls.
    /// </summary>
    private sealed class Failing : UiComponent
    {
        public int Calls { get; private set; }

        protected override void OnUpdate()
        {
            Calls++;
            throw new InvalidOperationException("not yet");
        }
    }
}
