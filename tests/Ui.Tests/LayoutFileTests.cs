/*
 * Checks layout files from their text to the painted page: messages for mistakes, the sharing of
 * room, large print, twins that change another layout, and repainting of damaged areas. Most tests
 * write small layouts into the "Test" package, build one through the stage and read positions from
 * its children. The painting tests compare bitmaps of PageSheets with the Damage that the stage's
 * root reports. The last test builds the real layout files instead.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;
using SkiaSharp;

namespace Kelto.Ui.Tests;

public sealed class LayoutFileTests : IDisposable
{
    private readonly PageStage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("page\ntitle: text \"a\" bolt", 2, "title", "bolt")]
    [InlineData("page\n\nlist: lisst", 3, "list", "lisst")]
    [InlineData("page\na: text \"open", 2, "a", "quotation")]
    [InlineData("page\na: text \"x\" show tab=b", 2, "a", "tab")]
    [InlineData("page\ncontroller tab: a\na: text \"x\" show tab=b", 3, "a", "'b'")]
    [InlineData("page\na: box width wide", 2, "a", "wide")]
    [InlineData("page\nPage", 2, "Page", "itself")]
    [InlineData("like Nothing", 1, "", "Nothing")]
    [InlineData("page\nb: box tie right-right c", 2, "b", "'c'")]
    public void MistakesNameFileLineAndElement(string text, int line, string element, string what)
    {
        LayoutMistake mistake = Assert.Throws<LayoutMistake>(() => stage.Show(text));
        Assert.StartsWith($"Test/Page.ui:{line}: ", mistake.Message);
        Assert.Contains(element, mistake.Message);
        Assert.Contains(what, mistake.Message);
    }

    [Fact]
    public void RowsAndColumnsShareTheRoomThatIsThere()
    {
        UiComponent page = stage.Show("""
            page column padding 100 40 gap 20
            top: row gap 10 padding 10
              a: box 100 50
              b: box fill height 30
              c: box 60 90
            middle: box fill
            end: text "a" 44
            """);
        string Place(string name) => page.GetChild(name) is { } part ? $"{part.X} {part.Y} {part.Width} {part.Height}" : "";
        // The page is 1080 wide, less 40 on each side. "top" is as high as its highest part, 90,
        // and twice the padding of 10. "b" gets 1000 - 20 - 20 - 100 - 60 = 800. Lower parts are
        // centred: "a" stands at 110 + (90 - 50) / 2 = 130.
        Assert.Equal(["40 100 1000 110", "50 130 100 50", "160 140 800 30", "970 110 60 90"], ((string[])["top", "a", "b", "c"]).Select(Place));
        // 230 is 100 of padding, 110 of "top" and a gap of 20.
        Assert.Equal("40 230 1000 1506", Place("middle"));
        page.SetSize(1200, 2000);
        // The page grew by 120 and 80, and the parts marked "fill" take it all.
        Assert.Equal(["160 140 920 30", "40 230 1120 1586"], ((string[])["b", "middle"]).Select(Place));
        page.GetChild("top")!.IsVisible = false;
        // A hidden part gives up its gap as well: 110 + 20 go to "middle".
        Assert.Equal("40 100 1120 1716", Place("middle"));
        // "a" was not hidden itself; IsShown also looks at what it lies in.
        Assert.False(page.GetChild("a")!.IsShown);
    }

    [Fact]
    public void EdgesHoldWhileThereIsNoRoomYet()
    {
        UiComponent page = stage.Show("component 100 50\nline: line left 128 right 40 top 0");
        page.Width = 120;
        // 120 - 128 - 40 would be -48, so the width stops at 0. The edges must survive this, or
        // the next width would not be 1000 - 168 = 832.
        Assert.Equal(0, page.GetChild("line")!.Width);
        page.Width = 1000;
        Assert.Equal(832, page.GetChild("line")!.Width);
    }

    [Fact]
    public void LargePrintReachesThePartsAndRowsInside()
    {
        stage.Write("Test/Row", "button row height 128\ntitle: text 44\nicon: icon 56");
        UiComponent page = stage.Show("page column care\nfirst: text 38 \"a\"\nrow: Row\nlist: list item Row");
        var list = (UiList)page.GetChild("list")!;
        list.ItemCount = 1;
        foreach (UiComponent row in (UiComponent[])[(UiComponent)page.GetChild("row")!, (UiComponent)list.GetChildAt(0)])
        {
            // "care" reaches a row placed on the page and one that the list makes. Height 128
            // becomes 152, text 44 becomes 50 and the icon's 56 becomes 72.
            Assert.Equal((152f, 50, 72f), (row.Height, ((UiText)row.GetChild("title")!).FontSize, row.GetChild("icon")!.Width));
        }

        Assert.Equal(44, ((UiText)page.GetChild("first")!).FontSize);
        // The same row built outside a page with "care" keeps its own size, so enlarging must not
        // alter the stored layout.
        Assert.Equal(128, ((UiComponent)UiPackage.Create("Test", "Row")!).Height);
    }

    [Fact]
    public void LargePrintReachesWhatATwinChanges()
    {
        stage.Write("Test/Plain", "page column\ntitle: text \"a\" 32\nicon: icon 28");
        UiComponent page = stage.Show("like Plain care\nchange title: 44\nchange icon: 56");
        // The sizes grow from the twin's own 44 and 56, not from the 32 and 28 of the layout it is
        // like.
        Assert.Equal((50, 72f), (((UiText)page.GetChild("title")!).FontSize, page.GetChild("icon")!.Width));
    }

    [Fact]
    public void TwinSaysOnlyWhatDiffers()
    {
        stage.Write("Test/Portrait", "page\ncontroller tab: a, b\ntitle: text \"a\" 44 right 40\nrow\n  old: text \"x\"\nbutton: Small\n")
            .Write("Test/Small", "button\ntitle: text \"s\"");
        UiComponent page = stage.Show("""
            like Portrait 2048 1536
            change title: 50 left 20
            remove old
            change button:
              change title: text "changed"
            before button: new: line
            """);
        Assert.Equal((2048f, 20f, 50), (page.Width, page.GetChild("title")!.X, ((UiText)page.GetChild("title")!).FontSize));
        Assert.Null(page.GetChild("old"));
        Assert.Equal("changed", page.GetChild("button")!.Text);
        // "before button" decides the place among the children; without it the new line would not
        // stand ahead of the button.
        Assert.Equal(["new", "button"], page.Children.TakeLast(2).Select(child => child.Name));
        Assert.Equal(2, page.GetController("tab")!.PageCount);
        // Built again, the first layout still has its own text: a twin's changes must not reach
        // the layout it comes from.
        Assert.Equal("s", ((UiComponent)UiPackage.Create("Test", "Portrait")!).GetChild("button")!.Text);
    }

    [Fact]
    public void OnlyWhatChangedIsPaintedAgain()
    {
        UiComponent page = stage.Show("page\na: text \"a\" at 100 100\nb: box 200 200 main at 600 1500");
        IPagePainter pages = stage.Root;
        using SKBitmap first = PageSheets.Current.PaintBitmap();
        stage.Step();
        page.GetChild("a")!.Text = "a";
        ((UiGraph)page.GetChild("b")!).Colour = ((UiGraph)page.GetChild("b")!).Colour;
        // Writing a text or colour that is already there must not cause a repaint.
        Assert.True(pages.Damage.IsEmpty);

        page.GetChild("b")!.X = 500;
        // The damage spans the old place, 600 to 800, and the new one, 500 to 700. A few units of
        // margin are allowed for soft edges.
        Assert.InRange(pages.Damage.Left, 495, 500);
        Assert.InRange(pages.Damage.Right, 800, 805);
        Assert.InRange(pages.Damage.Height, 200, 206);
        using SKBitmap second = PageSheets.Current.PaintBitmap();
        Assert.Equal(new SKColor(0, 0x94, 0xE5), second.GetPixel(510, 1600));
        // 750 lay inside the box before the move and is outside it now, so it has to be empty.
        Assert.Equal(0, second.GetPixel(750, 1600).Alpha);
    }

    /// <summary>What is painted piece by piece looks like a whole painting, whatever a page's unit is in pixels.</summary>
    [Theory]
    [InlineData(1440, 2560)]
    [InlineData(1920, 1080)]
    public void PiecesMakeTheWholePicture(int width, int height)
    {
        // Neither size has the page's own 1080 by 1920 pixels, so edges can fall between pixels.
        stage.World.Screen.Resize(width, height);
        UiComponent page = stage.Show("page\nb: box 200 200 main at 600 1500");
        IPagePainter pages = stage.Root;
        using SKBitmap kept = PageSheets.Current.PaintBitmap();
        UiObject box = page.GetChild("b")!;
        box.SetPosition(860, 1700);
        // Shift is set on top of the position, so the damage has to cover both kinds of movement.
        box.Shift = new System.Numerics.Vector2(-40, 10);
        using (var canvas = new SKCanvas(kept))
        {
            canvas.ClipRect(pages.Damage);
            // Clears inside the clip alone. Without this the box would remain at its old place in
            // the kept picture.
            canvas.Clear();
            pages.Paint(canvas);
        }

        using SKBitmap whole = PageSheets.Current.PaintBitmap();
        // Compared byte by byte, so a single pixel outside the damage that should have changed
        // fails the test.
        Assert.True(whole.Bytes.AsSpan().SequenceEqual(kept.Bytes));
    }

    /// <summary>Every layout of the program can be built.</summary>
    [Fact]
    public void AllLayoutsAreSound()
    {
        using var world = new World(new WorldOptions { PackageFolder = PageStage.Content() });
        // Collected instead of thrown, so that one run names the mistakes of many files. Other
        // exceptions still end the test at once.
        var mistakes = new List<string>();
        foreach (string file in Directory.EnumerateFiles(Path.Combine(PageStage.Content(), "ui"), "*.ui", SearchOption.AllDirectories))
        {
            try
            {
                string package = Path.GetFileName(Path.GetDirectoryName(file))!;
                UiPackage.Create(package, Path.GetFileNameWithoutExtension(file));
                // Layouts in the panels' package have to pass a further check beyond being built.
                if (package == PanelFiles.Package)
                {
                    new PanelFiles().Check(Path.GetFileNameWithoutExtension(file));
                }
            }
            catch (LayoutMistake mistake)
            {
                mistakes.Add(mistake.Message);
            }
        }

        Assert.True(mistakes.Count == 0, string.Join("\n", mistakes));
    }
}
