/*
 * Paints the widgets of one viewer and works out which part of the screen must be painted again.
 * Damage walks the world and compares the result with the items of the last Paint; it leaves that
 * record alone, so it can be read repeatedly. Paint walks again, draws, and then swaps the two
 * lists, so that what it drew is the next basis and the older list is reused.
 */
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui.Canvas;

/// <summary>Draws the surfaces that one camera sees, or those in front of all, and knows what has changed.</summary>
internal sealed class CanvasSheet(CanvasWorld world, Camera? viewer) : IPagePainter
{
    private List<CanvasItem> drawn = [];
    private List<CanvasItem> items = [];

    public float Order => viewer?.Order ?? DrawOrder.FrontPanels;

    public SKRectI Damage
    {
        get
        {
            // A camera that is gone yields no items, so all it drew before becomes damage.
            items = viewer is { IsGone: true } ? [] : CanvasWalk.Of(world, viewer, items);
            SKRect damage = SKRect.Empty;
            for (int i = 0; i < Math.Max(items.Count, drawn.Count); i++)
            {
                // Items are compared by position in the list, so one inserted at the front usually
                // damages those behind it as well.
                if (i < items.Count && i < drawn.Count && items[i] == drawn[i])
                {
                    continue;
                }

                // Both the new and the old place count, or a moved widget would leave its old
                // picture behind.
                damage = i < items.Count ? Join(damage, items[i]) : damage;
                damage = i < drawn.Count ? Join(damage, drawn[i]) : damage;
            }

            // Rounds outwards, so an edge from 10.2 to 20.1 covers 10 to 21 and no partly touched
            // pixel is missed.
            return damage.IsEmpty ? SKRectI.Empty : SKRectI.Ceiling(damage, outwards: true);
        }
    }

    public void Paint(SKCanvas canvas)
    {
        items = CanvasWalk.Of(world, viewer, items);
        foreach (CanvasItem item in items)
        {
            if (!canvas.QuickReject(SKRect.Intersect(item.Clip, item.Bounds)))
            {
                PaintItem(canvas, item);
            }
        }

        (drawn, items) = (items, drawn);
    }

    private static SKRect Join(SKRect damage, CanvasItem item)
    {
        SKRect seen = SKRect.Intersect(item.Clip, item.Bounds);
        // An empty rectangle lies at the origin, and a union with it would stretch the damage to
        // there.
        return damage.IsEmpty ? seen : seen.IsEmpty ? damage : SKRect.Union(damage, seen);
    }

    private static void PaintItem(SKCanvas canvas, CanvasItem item)
    {
        int before = canvas.Save();
        canvas.ClipRect(item.Clip);
        canvas.Concat(item.ToScreen);
        Colour tint = item.Graphic.Tint;
        // The tint's alpha goes into the layer and only its colour into the filter: 0.5 × 1 × 0.5
        // gives 0.25, a layer alpha of 63.
        float alpha = item.Alpha * item.Graphic.Shine * tint.A;
        if (alpha < 1 || tint != Colour.White)
        {
            using SKColorFilter filter = SKColorFilter.CreateBlendMode((tint with { A = 1 }).ToSkia(), SKBlendMode.Modulate);
            using var layer = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * Math.Clamp(alpha, 0, 1))), ColorFilter = filter };
            canvas.SaveLayer(layer);
        }

        Guard.Run(item.Graphic, () => item.Graphic.Paint(canvas, item.Size));
        // Going back to the count also ends the layer and any saves the graphic left open.
        canvas.RestoreToCount(before);
    }
}
