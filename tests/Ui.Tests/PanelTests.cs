/*
 * Checks how canvas panels are laid out, and whether they or packaged pages are drawn and touched
 * first. Panel makes a full-screen panel with a red ground that is also a button and writes the
 * panel's name into taps, so a tap in the middle tells who lies on top. The drawing tests step
 * frames, paint into a bitmap or a camera picture and read its pixels. The constructor sets
 * TouchOrder as the source for touches, because the stage's own would ask the pages alone.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Ui.Tests;

/// <summary>Canvas panels: their layout, and who is drawn and touched first among panels and pages.</summary>
public sealed class PanelTests : IDisposable
{
    private readonly PageStage stage = new();
    private readonly List<string> taps = [];

    public PanelTests() => Pointers.Current.FrontToBack = () => TouchOrder.Current.FrontToBack;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void ARectangleFollowsItsAnchors()
    {
        CanvasRect panel = Panel("panel").Rect;
        CanvasRect part = new SceneObject("part", panel.Object).Add<CanvasRect>();
        // Both anchors lie on the top edge and span its width, so the offsets alone give the
        // height: 160 - 48 = 112. The width is 1080 - 2 * 48 = 984.
        part.AnchorMin = new Vector2(0, 1);
        part.AnchorMax = Vector2.One;
        part.OffsetMin = new Vector2(48, -160);
        part.OffsetMax = new Vector2(-48, -48);
        Assert.Equal(new Vector2(984, 112), part.Size);
        // A taller screen moves the part up with the top edge but leaves its size alone.
        stage.World.Screen.Resize(1080, 2340);
        stage.Step();
        Assert.Equal(new Vector2(984, 112), part.Size);
        // Half of 2340 is 1170, and the lower edge lies 160 below the top, so it is 1010 above the
        // panel's middle.
        Assert.Equal(1170 - 160, part.Corners.Min(corner => corner.Y) - panel.Place.Position.Y, 0.1f);
        part.Fill(10);
        // A margin of 10 on each side takes 20 from 1080 and from 2340.
        Assert.Equal(new Vector2(1060, 2320), part.Size);
    }

    [Fact]
    public void AColumnGivesTheRestToWhoeverFills()
    {
        CanvasRect column = new SceneObject("column", Panel("panel").Object).Add<CanvasRect>();
        column.Fill();
        column.Object.Add<CanvasRow>().Direction = UiDirection.Column;
        CanvasRect fixedPart = Part(column, UiSizing.Fixed);
        fixedPart.SetSize(new Vector2(1080, 320));
        CanvasRect rest = Part(column, UiSizing.Fill);
        // Lays the column out at once, as no frame is stepped before the height is read.
        CanvasArranger.RebuildNow(column);
        // What the fixed part leaves: 1920 - 320.
        Assert.Equal(1600, rest.Height, 0.1f);

        static CanvasRect Part(CanvasRect parent, UiSizing rule)
        {
            var part = new SceneObject("part", parent.Object);
            CanvasSizing sizing = part.Add<CanvasSizing>();
            sizing.HeightRule = rule;
            sizing.WidthRule = rule;
            return part.GetOrAdd<CanvasRect>();
        }
    }

    [Fact]
    public void TouchesGoToWhatLiesOnTop()
    {
        Camera camera = new SceneObject("camera").Add<Camera>();
        CanvasSurface panel = Panel("panel");
        UiComponent page = stage.Show("page opaque");
        page.OnClick.Add(() => taps.Add("page"));
        // The panel has no camera yet and lies over the page, so it gets this tap although the
        // page is opaque.
        Tap();

        panel.Camera = camera;
        panel.Mode = SurfaceMode.Camera; // behind the pages now
        Tap();
        Assert.True(TouchOrder.Current.IsOverPage(new Vector2(540, 960)));

        page.IsVisible = false;
        Tap();
        Assert.True(TouchOrder.Current.IsOverPanel(new Vector2(540, 960)));
        panel.Object.IsOn = false; // now the model is asked
        Tap();
        Assert.False(TouchOrder.Current.IsOverPage(new Vector2(540, 960)) || TouchOrder.Current.IsOverPanel(new Vector2(540, 960)));
        // Four taps leave three entries, since the last one finds neither a page nor a panel.
        Assert.Equal(["panel", "page", "panel"], taps);
    }

    [Fact]
    public void TheHigherOrderLiesOnTopAlsoInsideAPanel()
    {
        CanvasSurface first = Panel("first");
        CanvasSurface second = Panel("second");
        // The higher number has to win over the order of making, in which the second panel is the
        // later one.
        first.Order = 2;
        second.Order = 1;
        Tap();

        CanvasSurface inner = Panel("inner");
        inner.Object.SetParent(second.Object, false);
        inner.Rect.Fill();
        // With an order of its own the inner panel is measured by its 3 against the first panel's
        // 2. Its parent has 1 and would lie below.
        inner.OwnsOrder = true;
        inner.Order = 3;
        Tap();
        Assert.Equal(["first", "inner"], taps);
    }

    [Fact]
    public void APanelDrawsOverThePagesUnlessACameraShowsIt()
    {
        Camera camera = new SceneObject("camera").Add<Camera>();
        camera.Order = 1;
        CanvasSurface panel = Panel("panel");
        stage.Show("page ground #0000FF");
        // Colours read as alpha, red, green, blue: this is the panel's red, and the later value is
        // the page's blue.
        Assert.Equal(0xFFFF0000, Seen());
        panel.Camera = camera;
        panel.Mode = SurfaceMode.Camera;
        Assert.Equal(0xFF0000FF, Seen());

        uint Seen()
        {
            stage.Step(2);
            using SkiaSharp.SKBitmap picture = PageSheets.Current.PaintBitmap(SkiaSharp.SKColors.White);
            return (uint)picture.GetPixel(540, 960);
        }
    }

    [Fact]
    public void APictureOfACameraHoldsItsOwnPanelsOnly()
    {
        Camera camera = new SceneObject("camera").Add<Camera>();
        Panel("over everything");
        stage.Show("page ground #0000FF");
        stage.Step();
        // Neither the page nor a panel without a camera gets into the camera's picture, so its
        // middle stays transparent.
        Assert.Equal(0, Middle().A);
        CanvasSurface own = Panel("own");
        own.Camera = camera;
        own.Mode = SurfaceMode.Camera;
        stage.Step();
        Assert.Equal((255, 0), (Middle().R, Middle().B));

        (byte R, byte B, byte A) Middle()
        {
            using Texture picture = CameraPicture.Take(camera, 108, 192);
            // Row 96 and column 54 are the middle of 108 by 192, with four bytes to a pixel in the
            // order red, green, blue, alpha.
            int at = ((96 * 108) + 54) * 4;
            return (picture.Pixels![at], picture.Pixels[at + 2], picture.Pixels[at + 3]);
        }
    }

    /// <summary>Panels and packaged pages are written in one format and must look the same.</summary>
    [Theory]
    [InlineData("box 200 100 main at 100 300 rotate 90", "150,250,250,450")]
    [InlineData("box 200 100 main right 100 top 300 scale 0.4", "840,330,920,370")]
    [InlineData("box 200 100 main at 100 300 rotate 90 pivot 0 0", "0,300,100,500")]
    [InlineData("button 200 100 ground main at 100 300 rotate 90", "150,250,250,450")]
    [InlineData("column centre middle\n  box 200 100 main rotate -90", "490,860,590,1060")]
    public void ATurnedPartStandsWhereItDoesOnAPage(string part, string expected)
    {
        // The same layout text is shown twice, as a panel and as a page, and must cover the same
        // area. Expected values are left, top, right and bottom: a box of 200 by 100 at 100, 300
        // has its middle at 200, 350, and a quarter turn around it covers 150 to 250 across and
        // 250 to 450 down.
        stage.Write("Panels/Turned", "page\n" + part);
        UiComponent page = stage.Show("page\n" + part);
        Assert.Equal(expected, Seen());
        // The page has to go first, or its pixels would be counted along with the panel's.
        page.Dispose();
        AssetLoad load = null!;
        stage.World.Posts.Call(() => load = Catalogue.Current.Create("Turned"));
        // Loading goes on while frames are stepped, so this steps until it is done. It has no time
        // limit, and load is read after the first step, when the posted call has to have run.
        SpinWait.SpinUntil(() =>
        {
            stage.Step();
            return load.IsDone;
        });
        load.Instance!.IsOn = true;
        Assert.Equal(expected, Seen());

        string Seen()
        {
            stage.Step(2);
            using SkiaSharp.SKBitmap picture = PageSheets.Current.PaintBitmap(SkiaSharp.SKColors.White);
            var seen = new List<(int X, int Y)>();
            // Looks at the middle of each cell of 10 by 10 pixels. Edges on whole tens come back
            // exactly: samples from 155 to 245 give 150 to 250 once 5 is added on each side. Edges
            // elsewhere would be rounded to the grid.
            for (int y = 5; y < picture.Height; y += 10)
            {
                for (int x = 5; x < picture.Width; x += 10)
                {
                    if (picture.GetPixel(x, y) != SkiaSharp.SKColors.White)
                    {
                        seen.Add((x, y));
                    }
                }
            }

            // If nothing was painted, Min throws on the empty list and the test fails.
            return $"{seen.Min(at => at.X) - 5},{seen.Min(at => at.Y) - 5},{seen.Max(at => at.X) + 5},{seen.Max(at => at.Y) + 5}";
        }
    }

    /// <summary>
    /// Makes a panel at the top level. Tests that want it elsewhere set its camera, order or parent
    /// afterwards.
    /// </summary>
    private CanvasSurface Panel(string name)
    {
        var made = new SceneObject(name);
        CanvasSurface surface = made.Add<CanvasSurface>();
        made.Add<CanvasFit>();
        made.Add<CanvasTouches>();
        CanvasBox ground = new SceneObject("ground", made).Add<CanvasBox>();
        ground.Rect.Fill();
        ground.Colour = new Colour(1, 0, 0);
        ground.Object.Add<CanvasButton>().OnClick.Add(() => taps.Add(name));
        surface.Fit();
        return surface;
    }

    private void Tap() => stage.Tap(new Vector2(540, 960));
}
