/*
 * Works out where a widget on a canvas panel shows and which rectangles lie over it. Of finds the
 * widget's first item in the list from CanvasWalk, takes its area in the item's own units, maps it
 * to pixels, cuts it to the clip and adds the grounds of later items as covers. A panel with a
 * viewer camera also lies below the pages and below the panels without a viewer.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;
using SkiaSharp;

namespace Kelto.Drive;

/// <summary>Tells what shows of the widgets on panels, in pixels from the upper left.</summary>
internal static class PanelSight
{
    /// <summary>What the panels in front of all pages hide.</summary>
    public static IEnumerable<SKRect> FrontGrounds => Items(null).SelectMany(Grounds);

    /// <summary>None for what isn't drawn.</summary>
    /// <param name="inside">Something on the packaged component that the widget shows.</param>
    public static Sight? Of(SceneObject thing, UiObject? inside = null)
    {
        Camera? viewer = thing.GetAbove<CanvasSurface>()?.Viewer;
        List<CanvasItem> items = Items(viewer);
        int first = items.FindIndex(item => Touchable.IsPartOf(item.Graphic.Object, thing));
        if (first < 0)
        {
            return null;
        }

        CanvasItem own = items[first];
        Sight sight = inside is null ? new Sight(new SKRect(0, 0, own.Size.X, own.Size.Y), []) : PageSight.Of(inside);
        // Seen maps the covers as well as the area, so it must run before the clip and the panels'
        // grounds, which are in pixels already.
        sight = sight.Seen(own.ToScreen).Within(own.Clip)
            .Below(items.Skip(first).Where(item => !Touchable.IsPartOf(item.Graphic.Object, thing)).SelectMany(Grounds));
        return viewer is null ? sight : sight.Below(FrontGrounds).Below(PageGrounds);
    }

    private static IEnumerable<SKRect> PageGrounds
    {
        get
        {
            // At a content scale of 2, a page ground from 10 to 20 covers the pixels from 20 to
            // 40.
            var toPixels = SKMatrix.CreateScale(UiRoot.Current.ContentScale, UiRoot.Current.ContentScale);
            return PageSight.Grounds(UiRoot.Current).Select(toPixels.MapRect);
        }
    }

    private static List<CanvasItem> Items(Camera? viewer) => CanvasWalk.Of(World.Current.Single<CanvasWorld>(), viewer);

    private static IEnumerable<SKRect> Grounds(CanvasItem item)
    {
        IEnumerable<SKRect> own = item.Graphic switch
        {
            CanvasBox box when PageSight.Hides(box.Look, box.Colour.A * item.Alpha) => [new SKRect(0, 0, item.Size.X, item.Size.Y)],
            CanvasPart part => PageSight.Grounds(part.Shown),
            _ => [],
        };
        // What the clip cuts off a ground hides nothing.
        return own.Select(ground => SKRect.Intersect(item.ToScreen.MapRect(ground), item.Clip));
    }
}
