using System.Numerics;
using Kelto.Ui;
using Kelto.Ui.Toolkit;
using SkiaSharp;

namespace Kelto.Drive;

/// <summary>Tells what shows of the objects on packaged pages, in the units of the whole that they stand on.</summary>
internal static class PageSight
{
    /// <summary>Nobody sees a ground that is fainter, and what lies below it can be read.</summary>
    private const float Faint = 0.1f;

    private static readonly SKRect everywhere = new(-1e6f, -1e6f, 1e6f, 1e6f);

    public static Sight Of(UiObject thing)
    {
        SKRect area = AreaOf(thing);
        List<SKRect> covers = [];
        for (UiObject at = thing; at.Parent is { } parent; at = parent)
        {
            if (parent.IsClipped)
            {
                area = SKRect.Intersect(area, AreaOf(parent));
            }

            foreach (UiObject over in parent.Everything().SkipWhile(child => child != at).Skip(1))
            {
                covers.AddRange(Grounds(over, everywhere));
            }
        }

        return new Sight(area, covers);
    }

    /// <summary>All that an object and those on it hide.</summary>
    public static IEnumerable<SKRect> Grounds(UiObject thing) => Grounds(thing, everywhere);

    public static bool Hides(BoxLook look, float alpha = 1) => look.Shape != BoxShape.None && look.Fill.A * alpha > Faint;

    private static IEnumerable<SKRect> Grounds(UiObject thing, SKRect clip)
    {
        if (!thing.IsSeen || thing.Alpha <= Faint)
        {
            yield break;
        }

        var holder = thing as UiComponent;
        SKRect own = AreaOf(thing);
        if (thing is IUiBox box && Hides(box.Look, thing.Alpha))
        {
            yield return SKRect.Intersect(SKRect.Inflate(own, holder?.SideRoom ?? 0, 0), clip);
        }

        SKRect inner = holder is { IsClipped: true } ? SKRect.Intersect(own, clip) : clip;
        foreach (SKRect ground in holder?.Everything().SelectMany(child => Grounds(child, inner)) ?? [])
        {
            yield return ground;
        }
    }

    private static SKRect AreaOf(UiObject thing)
    {
        Vector2 one = thing.ToRoot(Vector2.Zero);
        Vector2 other = thing.ToRoot(thing.Size);
        return new SKRect(one.X, one.Y, other.X, other.Y).Standardized;
    }
}
