/*
 * Flattens the scene trees of one viewer's surfaces into a single list of CanvasItem, which the
 * hit test reads from its end. Of empties the list, then calls Enter for the surfaces, lowest
 * order first, and Enter goes depth first, so a parent's graphics come before its children's. A
 * Mood travels down the recursion with opacity, touch rules, clip and shift; it is a value, so a
 * change made in one branch doesn't reach its siblings. The list returned is the one passed in, so
 * the next walk with it replaces the items.
 */
using System.Numerics;
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui.Canvas;

/// <summary>Collects the visible widgets of one viewer, from back to front.</summary>
internal sealed class CanvasWalk
{
    private readonly List<CanvasItem> items;
    private readonly CanvasView view;
    private readonly SKRect whole;

    private CanvasWalk(Camera? viewer, List<CanvasItem> items)
    {
        this.items = items;
        items.Clear();
        view = new CanvasView(viewer);
        Screen screen = World.Current.Screen;
        whole = new SKRect(0, 0, screen.Width, screen.Height);
        if (viewer is not null)
        {
            Vector4 port = viewer.PixelRectangle;
            // The camera's rectangle counts y from the bottom, the clip from the top: on a screen
            // 1000 high, y 100 and height 300 give a top edge of 600.
            whole = SKRect.Create(port.X, screen.Height - port.Y - port.W, port.Z, port.W);
        }
    }

    public static List<CanvasItem> Of(CanvasWorld world, Camera? viewer) => Of(world, viewer, []);

    /// <summary>Fills a list that is used again every frame.</summary>
    public static List<CanvasItem> Of(CanvasWorld world, Camera? viewer, List<CanvasItem> items)
    {
        var walk = new CanvasWalk(viewer, items);
        foreach (CanvasSurface surface in world.SurfacesOf(viewer))
        {
            walk.Enter(surface.Object, new Mood(1, true, false, walk.whole, default).Above(surface, walk), surface);
        }

        return walk.items;
    }

    private void Enter(SceneObject thing, Mood mood, CanvasSurface surface)
    {
        // A nested working surface with its own order is a starting point in SurfacesOf, so going
        // into it here could add its graphics twice.
        if (!thing.IsOnInTree || (thing != surface.Object && thing.Get<CanvasSurface>() is { IsWorking: true, OwnsOrder: true }))
        {
            return;
        }

        mood = mood.At(thing);
        CanvasRect? rect = thing.Get<CanvasRect>();
        // An object without a rectangle, or at zero opacity, shows nothing itself, but its
        // children are still visited.
        if (rect is not null && mood.Alpha > 0)
        {
            SKMatrix toScreen = Shifted(view.ToScreen(rect), mood.Shift * surface.Root.UnitPixels);
            AddGraphics(thing, rect, toScreen, mood);
            if (thing.Get<CanvasClip>() is { IsWorking: true })
            {
                // The clip narrows only after the object's own graphics are added, so it cuts the
                // children and not the object itself.
                mood = mood with { Clip = Cut(mood.Clip, toScreen, rect) };
            }
        }

        foreach (SceneObject child in thing.Children)
        {
            Enter(child, mood, surface);
        }
    }

    private static SKMatrix Shifted(SKMatrix matrix, Vector2 pixels) =>
        pixels == default ? matrix : SKMatrix.CreateTranslation(pixels.X, pixels.Y).PreConcat(matrix);

    private static SKRect Cut(SKRect clip, SKMatrix toScreen, CanvasRect rect)
    {
        // MapRect gives the upright bounds, so a turned rectangle clips by its enclosing box and
        // not by its slanted edges.
        SKRect own = toScreen.MapRect(new SKRect(0, 0, rect.Width, rect.Height));
        return SKRect.Intersect(clip, own);
    }

    private void AddGraphics(SceneObject thing, CanvasRect rect, SKMatrix toScreen, Mood mood)
    {
        foreach (Component component in thing.Components)
        {
            if (component is CanvasGraphic { IsWorking: true } graphic)
            {
                items.Add(new CanvasItem(
                    graphic, toScreen, rect.Size, mood.Alpha, mood.Clip, mood.IsTouched && graphic.TakesTouches, graphic.Version));
            }
        }
    }

    /// <summary>What an object hands down to all below it.</summary>
    private readonly record struct Mood(float Alpha, bool LetsTouch, bool HasTouches, SKRect Clip, Vector2 Shift)
    {
        public bool IsTouched => LetsTouch && HasTouches;

        public Mood At(SceneObject thing)
        {
            Mood mood = this;
            if (thing.Get<CanvasFade>() is { IsWorking: true } fade)
            {
                mood = mood with { Alpha = Alpha * fade.Alpha, LetsTouch = LetsTouch && fade.TakesTouches };
            }

            if (thing.Get<CanvasEntrance>() is { Share: < 1 } entrance)
            {
                mood = mood with { Alpha = mood.Alpha * entrance.Share, Shift = mood.Shift + entrance.Away };
            }

            // The nearest surface alone decides HasTouches: it replaces the inherited value, while
            // LetsTouch can only be lost on the way down.
            return thing.Get<CanvasSurface>() is null
                ? mood
                : mood with { HasTouches = thing.Get<CanvasTouches>() is { IsWorking: true } };
        }

        /// <summary>A surface with its own order still fades with what it hangs below.</summary>
        public Mood Above(CanvasSurface surface, CanvasWalk walk)
        {
            Mood mood = this;
            // Going upwards is fine because opacities multiply and shifts add up: fades of 0.5 and
            // 0.4 give 0.2 either way. Enter then sets HasTouches anew from the surface's own
            // object.
            for (SceneObject? at = surface.Object.Parent; at is not null; at = at.Parent)
            {
                mood = mood.At(at);
            }

            return mood with { Clip = walk.whole };
        }
    }
}
