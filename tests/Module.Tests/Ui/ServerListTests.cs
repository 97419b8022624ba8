/*
 * Tests how ServerList asks for pages and shows their rows, its waiting ring and its failure
 * notice. No server takes part: each question lands in a list with its two callbacks, and a test
 * answers it by index, late, twice or not at all if it likes. The clock follows game time, so
 * running frames is what makes time pass.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

/// <summary>A list with room for five rows and a bit; the server gives four a page.</summary>
public sealed class ServerListTests : IDisposable
{
    private const int PageSize = 4;
    private readonly World world = new();
    private readonly List<(int Page, Action<string> Done, Action<string> Failed)> questions = [];
    private readonly UiList list = new() { ColumnCount = 1, DefaultItem = "ui://MyCollection/CustomItem" };
    private readonly FailedNotice notice;
    private readonly ServerList rows;
    private bool isEmptyShown;

    public ServerListTests()
    {
        // Delays and animations are measured in frames run by the test, not in real time.
        world.Clock.UseSource(() => world.Clock.GameTime);
        Tick.Initialize(new SceneObject("global"));
        // The custom component classes must be registered before the notice is created, as the
        // result is cast to FailedNotice.
        CustomGComponentAttribute.AutoRegisterCustomGComponent();
        list.SetSize(1080, 1000);
        list.MakeScrolling();
        UiRoot.Current.AddChild(list);
        notice = (FailedNotice)UiPackage.Create("Common", "FailedNotice")!;
        notice.IsVisible = false;
        rows = new ServerList(new Rows(list), (page, done, failed) => questions.Add((page, done, failed)))
        {
            PageSize = PageSize, TellsEnd = true, Nothing = isEmpty => isEmptyShown = isEmpty, Failed = notice,
        };
    }

    private UiScrollPane Pane => list.ScrollPane!;

    public void Dispose() => world.Dispose();

    [Fact]
    public void PagesComeUntilTheViewIsFullAndThenAsItsEndComesIntoView()
    {
        rows.Load();
        Answer(0, PageSize);
        // Four rows do not fill the view, so page 2 was asked for at once; eight do, and page 3
        // waits for scrolling.
        Answer(1, PageSize);
        Assert.Equal([1, 2], questions.Select(question => question.Page));
        Pane.ScrollBottom();
        Pane.ScrollTop();
        // Reaching the end again while page 3 is unanswered adds no question.
        Pane.ScrollBottom();
        Assert.Equal(3, questions.Count);
        // One row is fewer than the page size of 4, which marks the end, so the next scroll asks
        // nothing.
        Answer(2, 1);
        Pane.ScrollBottom();
        Assert.Equal((3, 9, 9), (questions.Count, rows.Rows.Count, list.ItemCount));
        rows.Load();
        // A fresh load replaces the nine rows with the two of its first page instead of adding to
        // them.
        Answer(3, 2);
        Assert.Equal((4, 2), (questions.Count, list.ItemCount));
    }

    [Fact]
    public void OnlyTheLastQuestionCounts()
    {
        rows.Load();
        rows.LoadOther();
        // LoadOther has overtaken this question, so its three rows are dropped.
        Answer(0, 3);
        Assert.Equal(0, list.ItemCount);
        Answer(1, 2);
        // Question 0 is outdated and question 1 already answered, so neither this failure nor the
        // second answer has an effect.
        questions[0].Failed("late");
        Answer(1, 3);
        Assert.Equal((2, false), (list.ItemCount, notice.IsVisible));
        rows.Load();
        list.Dispose();
        // An answer that comes after the list was disposed leaves the two earlier rows as they
        // were.
        Answer(2, 3);
        Assert.Equal(2, rows.Rows.Count);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("""{"code":0,"code":0,"page":{"list":[]}}""")]
    public void AFirstPageThatFailedCanBeAskedForAgain(string? answer)
    {
        rows.Load();
        (answer is null ? questions[0].Failed : questions[0].Done)(answer ?? "offline");
        Assert.Equal((true, false), (notice.IsVisible, isEmptyShown));
        notice.GetChild("button")!.OnClick.Fire();
        Assert.False(notice.IsVisible);
        Answer(1, 0);
        Assert.Equal((false, true), (notice.IsVisible, isEmptyShown));
    }

    [Fact]
    public void AfterAFailureTheNextPageWaitsForTheEndToComeAnew()
    {
        rows.Load();
        Answer(0, PageSize);
        Answer(1, PageSize);
        Pane.ScrollBottom();
        questions[2].Failed("offline");
        // A tiny change of height while standing at the end must not count as reaching it again,
        // or a failing server would be asked over and over.
        list.Height -= 0.2f;
        Assert.Equal((3, 8, false), (questions.Count, list.ItemCount, notice.IsVisible));
        // Leaving the end and coming back asks for page 3 once more. The notice stayed away
        // because rows were already shown.
        Pane.ScrollTop();
        Pane.ScrollBottom();
        Assert.Equal([1, 2, 3, 3], questions.Select(question => question.Page));
    }

    [Fact]
    public void ASlowServerTurnsARing()
    {
        rows.Load();
        world.Frame.RunMany(20);
        // The ring waits a while, so a quick answer would not make it flash.
        Assert.False(Pane.Header!.IsVisible);
        world.Frame.RunMany(60);
        Assert.Equal((true, 120f), (Pane.Header.IsVisible, Pane.Header.Height));
        // Six rows fill the view, so page 2 is first asked for by the scroll to the bottom below.
        Answer(0, PageSize + 2);
        world.Frame.RunMany(60);
        Assert.Equal((false, 0f), (Pane.Header.IsVisible, Pane.PosY));

        Pane.ScrollBottom(true);
        world.Frame.RunMany(25);
        float end = MathF.Round(Pane.PosY);
        world.Frame.RunMany(90);
        Pane.ScrollBottom(true); // the wheel turns on
        world.Frame.RunMany(25);
        // The ring's 120 lengthens what can be scrolled, so the bottom now lies that much further
        // down.
        Assert.Equal((true, end + 120), (Pane.Footer!.IsVisible, Pane.PosY));
        Answer(1, 1);
        world.Frame.RunMany(60);
        Assert.Null(Pane.Footer);
        Assert.Equal(end + 120, Pane.PosY); // the new row stands where the ring turned
    }

    [Fact]
    public void AnEmptyFurtherPageIsTheEndAndSaysSo()
    {
        rows.Load();
        Answer(0, 2 * PageSize);
        Pane.ScrollBottom();
        // Eight rows left the end open, so a further page was asked for; being empty, it puts a
        // text in the footer.
        Answer(1, 0);
        world.Frame.RunMany(60);
        Assert.Equal((true, "没有更多数据了"), (Pane.Footer!.IsVisible, ((UiComponent)Pane.Footer).GetChild("title")!.Text));
        Pane.ScrollTop();
        Pane.ScrollBottom();
        Assert.Equal(2, questions.Count);
        rows.LoadOther();
        Assert.Null(Pane.Footer);
    }

    /// <summary>
    /// With three dollar signs only triple braces are filled in, so the braces of the JSON stand as
    /// they are. Each row is an empty object.
    /// </summary>
    private void Answer(int question, int count) => questions[question].Done(
        $$$"""{"code":0,"page":{"list":[{{{string.Join(',', Enumerable.Repeat("{}", count))}}}]}}""");

    private sealed class Rows : GListDataWrapper
    {
        public Rows(UiList list) => Awake(list);
    }
}
