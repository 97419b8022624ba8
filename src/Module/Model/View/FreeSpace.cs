using System.Drawing;
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;
using SkiaSharp;

namespace Kelto.Module;

/// <summary>
/// The part of the window that a scene's panels leave to the model. A panel takes a strip along the edge where it
/// stands, whichever is narrowest, and a flat one in the middle also where it lies on another. What stands amid the
/// model, such as a label, takes nothing. What comes and goes with a choice keeps its place: "room" in its layout.
/// </summary>
internal static class FreeSpace
{
    /// <summary>As shares of the window: the farthest from its edge that a panel begins, and the broadest strip.</summary>
    private const float Nearby = 0.08f;
    private const float Broadest = 0.7f;

    /// <summary>Thinner things than this share of the window's shorter side are no panels, nor are small ones both ways that stand aside.</summary>
    private const float Thinnest = 0.03f;
    private const float Small = 0.2f;

    /// <summary>What is so wide takes all that lies above or below it.</summary>
    private const float Across = 0.9f;

    private const float Gap = 0.015f;

    /// <summary>Pixels from the lower left.</summary>
    /// <param name="pages">What stands over the model.</param>
    public static RectangleF Of(SceneUIManager pages) => Look(pages).Room;

    /// <summary>The same with what takes no strip: single keys and the small figure, which only matter to a model that would lie behind them.</summary>
    public static (RectangleF Room, List<RectangleF> Keys) Look(SceneUIManager pages)
    {
        var window = new SKRect(0, 0, World.Current.Screen.Width, World.Current.Screen.Height);
        List<SKRect> covers = Covers(pages, window);
        SKRect free = window;
        covers.ForEach(cover => free = Without(free, cover, window));
        for (SKRect before = default; before != free;)
        {
            before = free;
            covers.FindAll(cover => IsFlat(cover, window)).ForEach(cover => free = Without(free, cover, window));
        }

        float gap = Gap * MathF.Min(window.Width, window.Height);
        free.Left += gap;
        free.Right -= gap;
        free.Bottom -= gap;
        return (FromBelow(free, window), [.. covers.Where(cover => free.Contains(cover) && StandsAside(cover, window)).Select(cover => FromBelow(cover, window))]);
    }

    /// <summary>Where else a small thing may stand: below the keys at either edge, the highest place first. All in pixels from the lower left.</summary>
    public static IEnumerable<RectangleF> PlacesFor(CanvasGraphic thing, SceneUIManager pages)
    {
        var window = new SKRect(0, 0, World.Current.Screen.Width, World.Current.Screen.Height);
        SKRect now = OnScreen(thing);
        List<SKRect> others = Covers(pages, window).FindAll(cover => cover != SKRect.Intersect(now, window));
        float gap = Gap * MathF.Min(window.Width, window.Height);
        return others.Where(cover => cover.Width < Small * window.Width && StandsAside(cover, window))
            .Select(cover => SKRect.Create(cover.MidX - (now.Width / 2), cover.Bottom + gap, now.Width, now.Height))
            .Where(place => window.Contains(place) && !others.Exists(place.IntersectsWith))
            .OrderBy(static place => place.Top).Select(place => FromBelow(place, window));
    }

    /// <summary>Pixels from the lower left.</summary>
    public static RectangleF PlaceOf(CanvasGraphic thing) =>
        FromBelow(OnScreen(thing), new SKRect(0, 0, World.Current.Screen.Width, World.Current.Screen.Height));

    /// <summary>A panel cuts off the side where it takes least; what lies on another one takes nothing more.</summary>
    private static SKRect Without(SKRect free, SKRect cover, SKRect window)
    {
        if (!free.IntersectsWith(cover))
        {
            return free;
        }

        bool isFlat = IsFlat(cover, window);
        bool isHigh = cover.Height >= Small * window.Height;
        bool isWide = cover.Width >= Small * window.Width || StandsInMiddle(cover, window);
        float left = Share(isHigh, cover.Left, cover.Right, window.Width);
        float right = Share(isHigh, window.Width - cover.Right, window.Width - cover.Left, window.Width);
        float top = Share(isWide, cover.Top - (isFlat ? free.Top : 0), cover.Bottom, window.Height);
        float bottom = Share(isWide, (isFlat ? free.Bottom : window.Height) - cover.Bottom, window.Height - cover.Top, window.Height);
        float least = MathF.Min(MathF.Min(left, right), MathF.Min(top, bottom));
        if (least > Broadest)
        {
            return free;
        }

        return least == top ? free with { Top = MathF.Max(free.Top, cover.Bottom) }
            : least == bottom ? free with { Bottom = MathF.Min(free.Bottom, cover.Top) }
            : least == left ? free with { Left = MathF.Max(free.Left, cover.Right) }
            : free with { Right = MathF.Min(free.Right, cover.Left) };
    }

    private static RectangleF FromBelow(SKRect area, SKRect window) => new(area.Left, window.Height - area.Bottom, area.Width, area.Height);

    private static bool IsFlat(SKRect cover, SKRect window) =>
        cover.Left < window.MidX && cover.Right > window.MidX && (cover.Width > 2 * cover.Height || cover.Width > Across * window.Width);

    /// <summary>Such as a single key above or below the model.</summary>
    private static bool StandsInMiddle(SKRect cover, SKRect window) =>
        MathF.Abs(cover.MidX - window.MidX) < Small * window.Width / 2;

    private static bool StandsAside(SKRect cover, SKRect window) => MathF.Min(cover.Left, window.Width - cover.Right) < Small * window.Width;

    /// <param name="isLong">It runs along enough of this edge.</param>
    /// <param name="begin">How far from the edge.</param>
    /// <param name="end">How far from there it reaches.</param>
    /// <param name="length">Of the window, in this direction.</param>
    private static float Share(bool isLong, float begin, float end, float length) =>
        !isLong || begin > Nearby * length ? float.PositiveInfinity : end / length;

    private static List<SKRect> Covers(SceneUIManager pages, SKRect window)
    {
        List<SKRect> covers = [];
        if (pages.UIPageRoot is { } root)
        {
            UiCover.AddTo(covers, root);
            foreach (UniversalUIComponent panel in pages.UniversalUIComponentList)
            {
                if (panel.agent?.TargetPanel is { IsAway: false } page && page.GetChild("room") is { } room)
                {
                    covers.Add(UiCover.PlaceOf(room, UiRoot.Current));
                }
            }
        }

        foreach (CanvasGraphic graphic in pages.UIPanelRoot.Alive()?.AllBelow<CanvasGraphic>() ?? [])
        {
            bool isLaidOver = graphic.Object.GetAbove<ImageItem>() is not null || graphic.Object.GetAbove<MarkLabelItem>() is not null; // on purpose, by the user
            if (graphic.Colour.A > 0 && graphic.Place.LocalRotation.IsIdentity && !isLaidOver) // a turned one is a line
            {
                covers.Add(OnScreen(graphic));
            }
        }

        float thinnest = Thinnest * MathF.Min(window.Width, window.Height);
        return [.. covers.Select(cover => SKRect.Intersect(cover, window)).Where(cover => MathF.Min(cover.Width, cover.Height) >= thinnest)];
    }

    private static SKRect OnScreen(CanvasGraphic graphic)
    {
        Camera? viewer = graphic.Object.GetAbove<CanvasSurface>()?.Viewer;
        Vector3[] corners = graphic.Rect.Corners;
        Vector3 from = viewer?.ToScreen(corners[0]) ?? corners[0];
        Vector3 to = viewer?.ToScreen(corners[2]) ?? corners[2];
        float height = World.Current.Screen.Height;
        return new SKRect(from.X, height - to.Y, to.X, height - from.Y);
    }
}
