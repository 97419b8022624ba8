using SkiaSharp;

namespace Kelto.Ui.Toolkit;

/// <summary>Finds what a page covers of the picture behind it.</summary>
public static class UiCover
{
    /// <summary>Adds the grounds, pictures and words of all that is shown, in pixels from the window's upper left.</summary>
    public static void AddTo(ICollection<SKRect> covers, UiObject at)
    {
        if (!at.IsSeen || at.Root is not { } root)
        {
            return;
        }

        if (at is UiComponent { IsClipped: false, Look.IsSeen: false } component)
        {
            foreach (UiObject child in component.Children)
            {
                AddTo(covers, child);
            }
        }
        else if (at is not (UiGroup { Look.IsSeen: false } or UiGraph { Look.IsSeen: false } or UiText { Text: null or "" }))
        {
            covers.Add(PlaceOf(at, root));
        }
    }

    /// <summary>In pixels from the window's upper left, also of what is hidden.</summary>
    public static SKRect PlaceOf(UiObject thing, UiRoot root)
    {
        System.Numerics.Vector2 from = thing.ToRoot(default) * root.ContentScale;
        System.Numerics.Vector2 to = thing.ToRoot(thing.Size) * root.ContentScale;
        return new SKRect(from.X, from.Y, to.X, to.Y);
    }
}
