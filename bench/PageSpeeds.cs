/*
 * Measures the user interface on a canvas in memory: idle frames, building pages, repainting and
 * scrolling. Measure takes the cost of empty frames before it adds the gallery page, and that page
 * then stays on the root for the measurements that follow. Paint stands in for the renderer and
 * repaints the damaged area. Most results are ratios or shares of a frame, so they depend less on
 * the machine.
 */
using System.Globalization;
using Kelto.Engine;
using Kelto.Ui.Toolkit;
using SkiaSharp;

namespace Kelto.Bench;

/// <summary>The promises of the pages, measured without a window.</summary>
internal static class PageSpeeds
{
    private const int Runs = 51;
    private const double FrameLength = 1000.0 / 60;

    public static List<(string What, string Result, string Promise)> Measure()
    {
        using var world = new World();
        UiRoot root = UiRoot.Current;
        double empty = Stopwatches.Median(Runs, () => world.Frame.RunMany(100));
        double building = Stopwatches.Median(Runs, () => UiPackage.Create("Common", "Gallery")!.Dispose());
        double home = BuildingHome();
        var page = (UiComponent)UiPackage.Create("Common", "Gallery")!;
        // A turning ring would change the page from frame to frame, and the page could not be
        // measured as still.
        Below(page).OfType<UiRing>().ToList().ForEach(ring => ring.IsTurning = false);
        root.AddChild(page);
        Scrolling(root, 50); // what runs first is measured while it is still compiled
        using SKSurface window = SKSurface.Create(new SKImageInfo(world.Screen.Width, world.Screen.Height));
        // Paints what adding the page has damaged, so that the later runs start from a painted
        // page.
        Paint(root, window.Canvas);
        double still = Stopwatches.Median(Runs, () => world.Frame.RunMany(100));
        UiText text = Below(page).OfType<UiText>().First();
        int turn = 0;
        double one = Stopwatches.Median(Runs, () =>
        {
            // The text alternates, so each run sets another one than the run before and there is a
            // change to paint.
            text.Text = turn++ % 2 == 0 ? "组成" : "组件";
            Paint(root, window.Canvas);
        });
        double all = Stopwatches.Median(Runs, () =>
        {
            // Marks the whole page as changed, which gives the full cost that the single text is
            // compared with.
            page.Invalidate();
            Paint(root, window.Canvas);
        });
        // The idle share takes off the empty frames, divides by the 100 frames of a run and then
        // by the length of a frame. With 1.2 ms still and 0.7 ms empty, 0.5 / 100 / 16.67 gives
        // 0.0003, shown as 0.030 %.
        return
        [
            ($"a still page of {Below(page).Count()} objects, share of a frame", ((still - empty) / 100 / FrameLength).ToString("0.000 %", CultureInfo.InvariantCulture), "next to none"),
            ("one changed text, against drawing the whole page", Ratio(one / all), "below 0.2 ×"),
            ("scrolling 10,000 rows, against 50", Ratio(Scrolling(root, 10_000) / Scrolling(root, 50)), "about 1 ×"),
            ("building that page again from its files", building.ToString("0.0 ms", CultureInfo.InvariantCulture), "below 30 ms"),
            ("building the home page again from its files", home.ToString("0.0 ms", CultureInfo.InvariantCulture), "below 30 ms"),
        ];
    }

    private static double BuildingHome()
    {
        UiPackage.Add("HomePage(KF)");
        return Stopwatches.Median(Runs, () => UiPackage.Create("HomePage(KF)", "home_nav")!.Dispose());
    }

    /// <summary>What the renderer does with a changed page.</summary>
    private static void Paint(IPagePainter pages, SKCanvas canvas)
    {
        // The damage is read before painting and set as the clip, so both the clearing and the
        // drawing stay inside it. Save and Restore keep the clip from narrowing the next call.
        SKRectI damage = pages.Damage;
        canvas.Save();
        canvas.ClipRect(damage);
        canvas.Clear();
        pages.Paint(canvas);
        canvas.Restore();
    }

    private static double Scrolling(UiRoot root, int rows)
    {
        var list = new UiList { DefaultItem = "ui://Common/Row", LineGap = 8 };
        list.SetSize(1000, 900);
        list.ItemRenderer = (index, row) => row.Text = index.ToString(CultureInfo.InvariantCulture);
        root.AddChild(list);
        list.SetVirtual();
        list.ItemCount = rows;
        double time = Stopwatches.Median(Runs, () =>
        {
            // A run makes 125 steps of 40, from 0 to 4,960, whatever the number of rows. The times
            // for 50 and for 10,000 rows are therefore those of the same number of moves.
            for (float y = 0; y < 5000; y += 40)
            {
                list.ScrollPane!.PosY = y;
            }
        });
        list.Dispose();
        return time;
    }

    /// <summary>
    /// Walks the tree below a component, each child before its own children. The component it
    /// starts from is not included.
    /// </summary>
    private static IEnumerable<UiObject> Below(UiComponent above) =>
        above.Children.SelectMany(child => child is UiComponent inner ? Below(inner).Prepend(child) : [child]);

    private static string Ratio(double ratio) => ratio.ToString("0.00 ×", CultureInfo.InvariantCulture);
}
