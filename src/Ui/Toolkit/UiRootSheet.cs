/*
 * Tells the painter which pixels are out of date and repaints them. Reading Damage and painting
 * both move the changed objects into the shared damage, but only Paint clears it, so Damage can be
 * read repeatedly.
 */
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui.Toolkit;

/// <summary>The pages as a sheet over the 3D picture.</summary>
public sealed partial class UiRoot : IPagePainter
{
    float IPagePainter.Order => DrawOrder.Current.Pages;

    SKRectI IPagePainter.Damage
    {
        get
        {
            CollectDamage();
            SKRect all = damage.Areas.Aggregate(SKRect.Empty, static (sum, area) => sum.IsEmpty ? area : SKRect.Union(sum, area));
            // Rounded outwards to include partly touched pixels, then cut to the screen.
            return SKRectI.Intersect(SKRectI.Ceiling(all, outwards: true), new SKRectI(0, 0, world.Screen.Width, world.Screen.Height));
        }
    }

    void IPagePainter.Paint(SKCanvas canvas)
    {
        CollectDamage();
        damage.Clear();
        PaintArea(canvas, canvas.LocalClipBounds);
    }

    private void CollectDamage()
    {
        foreach (UiObject known in changed.ToArray())
        {
            // Skips objects that have left this root since they were noted.
            if (known.Root == this)
            {
                known.AddDamage(damage);
            }
        }

        changed.Clear();
    }
}
