/*
 * Checks lists and scrolling: rows from renderers, providers and the pool, selection, virtual and
 * looping lists, trees, combo boxes, headers and footers, paging, the wheel and the scroll bar.
 * The tests build a list or page from layout text, act on it through the stage's touches or raw
 * input events, and run frames with Step until it has come to rest. The positions expected follow
 * from row heights, gaps and the height in view. The stage is shared by a test's helpers and
 * disposed afterwards.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Ui.Tests;

public sealed class ListTests : IDisposable
{
    private readonly PageStage stage = new();

    /// <summary>
    /// Row layouts for the tests below, 100 and 150 high. The different heights show whether a list
    /// uses the real height of each row.
    /// </summary>
    public ListTests() => stage.Write("Test/Line", "button 400 100\ntitle: text \"\"").Write("Test/Tall", "button 400 150\ntitle: text \"\"");

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Names_that_shrink_share_the_smallest_size()
    {
        var list = new UiList();
        UiText[] names = [.. new[] { "Flexion", "Inner rotation of the knee" }.Select(static text =>
        {
            var row = new UiComponent();
            // Both names have 200 of room. The short one fits at 44 and the long one has to
            // shrink.
            var name = new UiText { Name = "title", FontSize = 44, Text = text, AutoSize = UiAutoSize.Shrink, Width = 200 };
            row.AddChild(name);
            return name;
        })];
        Array.ForEach(names, name => list.AddChild(name.Parent!));
        float alone = names[0].TextWidth;
        list.EvenOut();
        // The short name takes over the small size of the long one, although it would fit at its
        // own.
        Assert.True(names[0].TextWidth < alone * 0.6f && names[1].TextWidth <= 200);
        names[1].Text = "Glide";
        list.EvenOut();
        // With the long name gone, the short one is back at its first width. EvenOut therefore has
        // to start from the size that was set, not from the one it shrank to last time.
        Assert.Equal(alone, names[0].TextWidth);
    }

    [Fact]
    public void WritingTheCountRendersAllRowsInOrder()
    {
        var list = (UiList)stage.Show("list 400 250 item Line gap 10");
        var rendered = new List<int>();
        // Null means the list's own row layout, here Line.
        list.ItemProvider = index => index == 1 ? "ui://Test/Tall" : null;
        list.ItemRenderer = (index, row) => rendered.Add(index);
        list.ItemCount = 3;
        // Writing the same count again isn't skipped: it renders the rows once more, which callers
        // can use as a refresh.
        list.ItemCount = 3;
        Assert.Equal([0, 1, 2, 0, 1, 2], rendered);
        // 100 + 10 = 110, then 110 + 150 + 10 = 270.
        Assert.Equal([0f, 110f, 270f], list.Children.Select(row => row.Y));
        list.GetChildAt(1).IsVisible = false;
        // A hidden row takes neither its height nor its gap, so the third one moves up from 270 to
        // 110.
        Assert.Equal(110, list.GetChildAt(2).Y);
        // Row 0 is expected back first from the pool, as the same object.
        UiObject used = list.GetChildAt(0);
        list.RemoveChildrenToPool();
        Assert.Same(used, list.AddItemFromPool());
    }

    [Fact]
    public void AChosenRowTakesItsChoiceAlong()
    {
        stage.Write("Test/Check", "button 400 100 mode check");
        var list = (UiList)stage.Show("list 400 900 item Check");
        list.ItemCount = 4;
        stage.Tap(list.GetChildAt(2));
        // The chosen row moves from index 2 to 1, and both the list's index and the button's state
        // have to go with it.
        list.RemoveChildToPoolAt(0);
        Assert.Equal((1, true), (list.SelectedIndex, ((UiButton)list.GetChildAt(1)).IsSelected));
        stage.Tap(list.GetChildAt(0));
        // The list allows one choice at first, so the tap replaces the older one.
        Assert.Equal([0], list.GetSelection());
        list.Selection = UiSelection.MultipleBySingleTap;
        stage.Tap(list.GetChildAt(2));
        Assert.Equal([0, 2], list.GetSelection());
        // -1 clears the whole selection, also when several rows are chosen.
        list.SelectedIndex = -1;
        Assert.Empty(list.GetSelection());
    }

    [Fact]
    public void ARendererThatFailsLeavesTheRowsInPlace()
    {
        var list = (UiList)stage.Show("list 400 900 item Line");
        list.ItemRenderer = (index, _) => throw new InvalidOperationException($"row {index}");
        // The renderer throws while the count is being written. The list must still lay out its
        // rows correctly when the count is written later.
        Assert.Throws<InvalidOperationException>(() => list.ItemCount = 2);
        list.ItemRenderer = null;
        list.ItemCount = 3;
        Assert.Equal([0f, 100f, 200f], list.Children.Select(row => row.Y));
    }

    [Fact]
    public void AComboBoxTellsOnlyWhatTheUserChooses()
    {
        // The box takes its popup from these layouts in the "Common" package, so they have to be
        // written before it is opened.
        stage.Write("Common/Choices", "component column 400 opaque\nlist: list item ChoiceRow")
            .Write("Common/ChoiceRow", "button row height 100 width free\ntitle: text \"\" 44");
        UiComponent page = stage.Show("page\nbox: combo 400 100 at 100 200\n  title: text \"\" 44");
        var box = (UiComboBox)page.GetChild("box")!;
        int changes = 0;
        box.OnChanged.Add(() => changes++);
        box.Items = ["男", "女", "保密"];
        box.SelectedIndex = 1;
        // A choice made by code isn't reported as a change.
        Assert.Equal(0, changes);
        stage.Tap(box);
        // The popup starts at the box's lower edge, 200 + 100 = 300. Its third row covers 200 to
        // 300 of the popup, and 250 is the middle of that.
        stage.Tap(new Vector2(200, 300 + 250));
        Assert.Equal((2, "保密", 1), (box.SelectedIndex, box.Text, changes));
        // This point lay on the open popup, so finding nothing there shows that it has closed.
        Assert.Null(stage.Root.FindAt(new Vector2(200, 350)));
    }

    [Fact]
    public void VirtualListHoldsOnlyWhatIsInView()
    {
        var list = (UiList)stage.Show("list 400 250 item Line gap 10");
        int rendered = 0;
        list.ItemRenderer = (index, row) =>
        {
            rendered++;
            row.Text = $"{index}";
        };
        list.SetVirtual();
        list.ItemCount = 10_000;
        // A row and its gap take 110, so rows at 0, 110 and 220 reach into the view of 250 and the
        // fourth, at 330, doesn't.
        Assert.Equal(["0", "1", "2"], list.Children.Select(row => row.Text));
        list.ScrollToView(5000, setFirst: true);
        Assert.Equal(["5000", "5001", "5002"], list.Children.Select(row => row.Text));
        Assert.Equal(5001, list.ChildIndexToItemIndex(1));
        Assert.Equal(5000, list.FirstIndexInView);
        // One row and its gap back. 5000 and 5001 stay as they are, and 4999 alone has to be
        // rendered.
        list.ScrollPane!.PosY -= 110;
        Assert.Equal(["4999", "5000", "5001"], list.Children.Select(row => row.Text));
        // Three at the start, three after the jump and one for the step back. Read before the
        // scroll to the bottom, which renders more.
        Assert.Equal(7, rendered);
        list.ScrollPane.ScrollBottom();
        Assert.Equal("9999", list.Children[^1].Text);
        Assert.True(list.ScrollPane.IsBottomMost);
    }

    [Fact]
    public void RowsInViewStayWhenRowsBelowComeOrGo()
    {
        var list = (UiList)stage.Show("list 400 250 item Line");
        // Every third row is 150 high, so a row's place can't be found from its index and one
        // common height.
        list.ItemProvider = index => index % 3 == 0 ? "ui://Test/Tall" : null;
        list.SetVirtual();
        list.ItemCount = 30;
        for (int i = 0; i < 20; i++)
        {
            list.ScrollPane!.PosY += 100;
        }

        (int, float) FirstRow() => (list.ChildIndexToItemIndex(0), list.GetChildAt(0).Y);
        (int, float) before = FirstRow();
        // Neither a refresh nor rows added at the end may move what is in view, so both the index
        // and the exact position of the first row are compared.
        list.RefreshVirtualList();
        Assert.Equal(before, FirstRow());
        list.ItemCount = 60;
        Assert.Equal(before, FirstRow());
    }

    [Fact]
    public void AListIsAsHighAsItsRowsUpToALimit()
    {
        var list = (UiList)stage.Show("list 400 250 item Line");
        list.SetVirtual();
        // 2 × 100 fits, 9 × 100 is cut to the limit of 450, and 3 × 100 has to bring the height
        // down again.
        foreach ((int rows, float height) in new[] { (2, 200f), (9, 450f), (3, 300f) })
        {
            list.ItemCount = rows;
            list.FitHeight(450);
            Assert.Equal(height, list.Height);
        }
    }

    [Fact]
    public void LoopPutsAnyRowFirst()
    {
        var hours = (UiList)stage.Show("list 400 300 item Line");
        hours.ItemRenderer = (index, row) => row.Text = $"{index:00}";
        hours.SetVirtualAndLoop();
        hours.ItemCount = 24;
        hours.ScrollToView(23, setFirst: true);
        // After the last row the list goes on with row 0.
        Assert.Equal(["23", "00", "01"], hours.Children.Select(row => row.Text));
        Assert.Equal(23, hours.FirstIndexInView);
        stage.Drag(new Vector2(100, 50), new Vector2(100, 250));
        stage.Step(40);
        // 200 down is two rows back, from 23 to 21. The start of the drag may be lost to the slip,
        // so 22 is allowed too.
        Assert.InRange(hours.FirstIndexInView, 21, 22);
    }

    [Fact]
    public void ATapOnMovingContentLetsItComeToRest()
    {
        stage.Write("Test/Sheet", "component 400 300 opaque");
        var days = (UiList)stage.Show("list 400 300 row item Sheet paged");
        days.ItemCount = 9;
        List<string> heard = [];
        days.ScrollPane!.OnScrollEnd.Add(() => heard.Add("end"));
        days.OnClickItem.Add(() => heard.Add("click"));
        // Three frames after the finger lifts, the page is still turning: the tap isn't a click
        // and the page still arrives whole, at 400. After twelve frames the tap does count, and
        // the end is told before the click.
        foreach ((int frames, float end, string told) in new[] { (3, 400f, "end"), (12, 800f, "end click") })
        {
            heard.Clear();
            stage.Drag(new Vector2(350, 100), new Vector2(50, 100), lift: false);
            stage.Touch(InputKind.TouchEnded, new Vector2(50, 100));
            stage.Step(frames);
            stage.Tap(new Vector2(200, 100));
            stage.Step(40);
            Assert.Equal((end, told), (days.ScrollPane.PosX, string.Join(' ', heard)));
        }

        var rows = (UiList)stage.Show("list 400 250 item Line");
        rows.ItemCount = 90;
        int ends = 0;
        rows.ScrollPane!.OnScrollEnd.Add(() => ends++);
        stage.Drag(new Vector2(100, 200), new Vector2(100, 50), frames: 5, lift: false);
        stage.Touch(InputKind.TouchEnded, new Vector2(100, 50));
        stage.Step(3);
        // The list is still gliding, so no end has been told yet.
        Assert.Equal(0, ends);
        stage.Tap(new Vector2(100, 100));
        stage.Step(2);
        // The tap stops the glide, and this is told once.
        Assert.Equal(1, ends);
    }

    [Theory]
    [InlineData(200, false)]
    [InlineData(201, true)]
    public void HeaderGrowsWithThePull(int pull, bool reloads)
    {
        UiComponent page = stage.Show("page column scroll down\nbox height 300 card");
        var header = new UiComponent();
        page.ScrollPane!.SetHeader(header);
        Assert.Equal(1, header.Height);
        bool? released = null;
        // Height is read in the callback, so the header must still have its pulled size when the
        // release is told. That makes 200 too little and 201 enough.
        page.ScrollPane.OnPullDownRelease.Add(() => released = header.Height > 200);
        // Uses up the slip first, because the header doesn't grow by that part of the way.
        stage.Drag(new Vector2(500, 500), new Vector2(500, 520), 1, lift: false); // beyond the slip it is a drag
        float already = header.Height;
        // From here the header follows the finger one to one. Had it grown to 12 already, a pull
        // of 200 would need 188 more, with the finger at 520 + 200 - 12 = 708.
        stage.Touch(InputKind.TouchMoved, new Vector2(500, 520 + pull - already));
        stage.Step();
        Assert.Equal(pull, header.Height);
        stage.Touch(InputKind.TouchEnded, new Vector2(500, 520 + pull - already));
        stage.Step();
        Assert.Equal(reloads, released);
        stage.Step(60);
        // A header that isn't pulled is 1 high, not 0.
        Assert.Equal(1, header.Height);
    }

    [Fact]
    public void ScrollingEndsAClickAndTellsWhenItRests()
    {
        var list = (UiList)stage.Show("list 400 250 item Line");
        list.ItemCount = 30;
        int clicks = 0;
        int ends = 0;
        list.OnClickItem.Add(() => clicks++);
        list.ScrollPane!.OnScrollEnd.Add(() => ends++);
        stage.Drag(new Vector2(100, 200), new Vector2(100, 50));
        // The finger moves 150, less what the slip takes.
        Assert.InRange(list.ScrollPane.PosY, 120, 150);
        // The finger came down on a row, but a drag must not end as a click on it.
        Assert.Equal((0, 1), (clicks, ends));
        list.ScrollPane.ScrollBottom(animated: true);
        stage.Step(30);
        // 30 rows of 100 less the 250 in view. The animated scroll tells its end as a drag does.
        Assert.Equal((2, 2750f), (ends, list.ScrollPane.PosY));
    }

    [Fact]
    public void TreeOpensWithOneTapAndKeepsTextsOfHiddenRows()
    {
        var tree = (UiTree)stage.Show("tree 400 900 item Line");
        var folder = new UiTreeNode(true) { Text = "bones " };
        var leaf = new UiTreeNode(false) { Text = "femur" };
        tree.RootNode.AddChild(folder);
        folder.AddChild(leaf);
        tree.RootNode.AddChild(new UiTreeNode(false, "ui://Test/Tall") { Text = "skin" });
        var seen = new List<string>();
        tree.TreeNodeWillExpand = (node, opens) => seen.Add($"{node.Text}{opens}");
        // A row in a closed folder has no cell yet. Its text was set before, so the node has to
        // keep it until the cell is made.
        Assert.Null(leaf.Cell);
        stage.Tap(folder.Cell!);
        // The tap opens the folder and its child stands directly below it, before the next node of
        // the root.
        Assert.Equal(["bones ", "femur", "skin"], tree.Children.Select(row => row.Text));
        Assert.Same(leaf, tree.NodeOf(leaf.Cell!));
        stage.Tap(folder.Cell!);
        Assert.Equal(2, tree.ChildCount);
        // The callback is told the new state, once for opening and once for closing.
        Assert.Equal(["bones True", "bones False"], seen);
    }

    /// <summary>A page moves under the wheel, also where a row that moves sideways lies.</summary>
    [Fact]
    public void WheelMovesThePageAroundASidewaysRow()
    {
        UiComponent page = stage.Show("page column scroll down\nplans: list row height 200 item Line\nbox height 3000 card");
        var plans = (UiList)page.GetChild("plans")!;
        plans.ItemCount = 9;
        stage.World.Input.Add(new InputEvent(InputKind.PointerMoved) { Point = new Vector2(300, 1900) });
        stage.World.Input.Add(new InputEvent(InputKind.Wheel) { Point = new Vector2(0, -1) });
        stage.Step(30);
        // One wheel step moves the page by 160 and leaves the row where it was.
        Assert.Equal((160f, 0f), (page.ScrollPane!.PosY, plans.ScrollPane!.PosX));
        stage.Drag(new Vector2(900, 20), new Vector2(300, 30));
        // 600 sideways, less the slip. The 10 downwards must not move the page.
        Assert.InRange(plans.ScrollPane.PosX, 500, 600);
        Assert.Equal(160, page.ScrollPane.PosY);
    }

    /// <summary>Who reads one of the pages that lie side by side doesn't leave it by the wheel.</summary>
    [Fact]
    public void TheWheelLeavesPagesAloneThatKeepItForWhatLiesInside()
    {
        UiComponent page = stage.Show("page\npager: list 1080 1920 row paged\n  a: box 1080 1920\n  b: box 1080 1920");
        UiScrollPane pager = ((UiComponent)page.GetChild("pager")!).ScrollPane!;
        // With a step of 0 the wheel doesn't turn these pages; the distance of one step is set per
        // pane.
        pager.WheelStep = 0;
        stage.World.Input.Add(new InputEvent(InputKind.PointerMoved) { Point = new Vector2(300, 900) });
        stage.World.Input.Add(new InputEvent(InputKind.Wheel) { Point = new Vector2(0, -1) });
        stage.Step(40);
        Assert.Equal(0, pager.PosX);
    }

    [Fact]
    public void TheWheelBesideAColumnMovesIt()
    {
        UiComponent page = stage.Show("page ground page scroll down column\nbox 100 4000 card");
        page.SetSize(500, 1920);
        // The column starts at 290, and SideRoom says that the 290 beside it belongs to it as
        // well. The mouse at 50 lies there, outside the column itself.
        page.X = page.SideRoom = 290;
        stage.World.Input.Add(new InputEvent(InputKind.PointerMoved) { Point = new Vector2(50, 900) });
        stage.World.Input.Add(new InputEvent(InputKind.Wheel) { Point = new Vector2(0, -1) });
        stage.Step(40);
        Assert.Equal(160, page.ScrollPane!.PosY, 0.1f);
    }

    [Fact]
    public void AFingerThatStopsAGlidingRowLeavesNoBar()
    {
        UiComponent page = stage.Show("page column scroll down\nbox height 9000 card");
        stage.Step(2);
        // The picture without a bar, to compare with later. The card looks the same wherever it is
        // scrolled to, so a difference comes from the bar.
        byte[] resting = PageSheets.Current.PaintBitmap().Bytes;
        stage.Drag(new Vector2(500, 1500), new Vector2(500, 700), frames: 5, lift: false);
        stage.Touch(InputKind.TouchEnded, new Vector2(500, 700));
        stage.Step();
        Assert.NotEqual(resting, PageSheets.Current.PaintBitmap().Bytes);
        // A new touch stops the glide.
        stage.Touch(InputKind.TouchBegan, new Vector2(500, 900));
        stage.Step();
        IPagePainter painter = stage.Root;
        // The bar vanishes with the stop, and its place has to be reported as damaged or it would
        // remain on the screen.
        Assert.False(painter.Damage.IsEmpty);
        Assert.Equal(resting, PageSheets.Current.PaintBitmap().Bytes);
        // The content is still scrolled, so the pictures aren't equal just because it went back to
        // the start.
        Assert.True(page.ScrollPane!.PosY > 0);
    }

    /// <summary>The bar shows while content moves, so the frame in which it comes to rest is drawn again, also at its very end.</summary>
    [Theory]
    [InlineData(9000)]
    [InlineData(2200)]
    public void ContentThatHasComeToRestLeavesNoBar(int height)
    {
        UiComponent page = stage.Show($"page column scroll down\nbox height {height} card");
        IPagePainter painter = stage.Root;
        stage.Drag(new Vector2(500, 1500), new Vector2(500, 700), frames: 5, lift: false);
        stage.Touch(InputKind.TouchEnded, new Vector2(500, 700));
        bool isBarDrawn = true;
        for (int i = 0; i < 300; i++)
        {
            stage.Step();
            // Follows whether the last picture drawn has a bar. A frame without damage leaves the
            // older picture standing; a damaged one is drawn with a bar if the content is moving.
            // Damage is read before the painting below, which clears it.
            isBarDrawn = painter.Damage.IsEmpty ? isBarDrawn : page.ScrollPane!.IsMoving;
            using SkiaSharp.SKBitmap drawn = PageSheets.Current.PaintBitmap();
        }

        // Both must be false: a bar is left over when the content rests but the last drawing was
        // made while it moved.
        Assert.Equal((false, false), (page.ScrollPane!.IsMoving, isBarDrawn));
    }

    [Fact]
    public void FooterStaysOpenWhileItIsLocked()
    {
        UiComponent page = stage.Show("page column scroll down\nbox height 3000 card");
        UiScrollPane pane = page.ScrollPane!;
        pane.SetFooter(new UiComponent());
        pane.ScrollBottom();
        // The end without the footer's open height, to which the pane returns after unlocking.
        float end = pane.PosY;
        int released = 0;
        pane.OnPullUpRelease.Add(() =>
        {
            released++;
            // Locked inside the release callback, so that the footer stays open instead of
            // springing back.
            pane.LockFooter(259);
        });
        stage.Drag(new Vector2(500, 1500), new Vector2(500, 1000));
        stage.Step(60);
        // Locking keeps the footer at 259 and the pane scrolled that much beyond its end, and it
        // doesn't cause another release.
        Assert.Equal((1, end + 259, 259f), (released, pane.PosY, pane.Footer!.Height));
        pane.LockFooter(0);
        stage.Step(60);
        Assert.Equal((end, 1f), (pane.PosY, pane.Footer.Height));
    }

    [Fact]
    public void PagesTurnWholeAndFollowTheirController()
    {
        stage.Write("Test/Sheet", "component 400 300");
        var days = (UiList)stage.Show("list 400 300 row item Sheet paged");
        var dots = new UiController("dots");
        // The controller gets a page for each row, so the same index fits both.
        for (int i = 0; i < 480; i++)
        {
            dots.AddPage();
        }

        days.SetVirtual();
        days.ItemCount = 480;
        days.ScrollPane!.PageController = dots;
        days.ScrollPane.CurrentPageX = 200;
        // One sheet fills the view, so a single row is enough for 480 pages.
        Assert.Equal((200, 200, 1), (dots.SelectedIndex, days.FirstIndexInView, days.ChildCount));
        stage.Drag(new Vector2(350, 100), new Vector2(50, 100));
        stage.Step(30);
        Assert.Equal((201, 201), (dots.SelectedIndex, days.FirstIndexInView));
        // The link works both ways: here the controller moves the pane, to 3 × 400 = 1200.
        dots.SelectedIndex = 3;
        stage.Step(30);
        Assert.Equal(1200, days.ScrollPane.PosX);
        foreach (float width in new[] { 900f, 250f })
        {
            days.Width = width;
            // Pages take the list's new width, and the position moves with them to 2700 and then
            // 750, so page 3 stays in view.
            Assert.Equal((3, width, 3 * width), (days.FirstIndexInView, days.GetChildAt(0).Width, days.ScrollPane.PosX));
        }
    }

    [Fact]
    public void RowsInViewFollowTheListsWidth()
    {
        stage.Write("Test/Wide", "component width fill height 100");
        var list = (UiList)stage.Show("list 400 250 item Wide");
        int rendered = 0;
        list.ItemRenderer = (_, _) => rendered++;
        list.SetVirtual();
        list.ItemCount = 10;
        list.Width = 300;
        Assert.All(list.Children, static row => Assert.Equal(300, row.Width));
        // Three rows reach into 250. The new width is laid out without rendering them again.
        Assert.Equal(3, rendered);
    }
}
