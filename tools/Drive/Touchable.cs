/*
 * Lists what a finger could reach at this moment, on pages and on panels. Both walks take the
 * middle of a thing, turn it into a pixel and ask the program's own hit tests who would get a
 * touch there. A thing is listed if the answer is the thing itself or, on panels, something within
 * it.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Drive;

/// <summary>Something that a finger can reach now. Its point counts pixels from the upper left.</summary>
internal readonly record struct Touchable(string Name, Vector2 Point)
{
    /// <summary>All of them, pages before panels.</summary>
    public static List<Touchable> All() => [.. OnPages(UiRoot.Current), .. OnPanels()];

    private static IEnumerable<Touchable> OnPages(UiComponent from)
    {
        UiRoot root = UiRoot.Current;
        foreach (UiObject child in from.Children.Where(child => child.IsVisible))
        {
            Vector2 middle = child.ToRoot(child.Size / 2);
            Vector2 pixel = middle * root.ContentScale;
            // Three hurdles: no other page object lies over the middle, the pixel is in the
            // window, and no panel takes the touch before the pages do.
            if (root.FindAt(middle) == child && IsInWindow(pixel) && Pointers.Current.TakerAt(pixel) == root.TouchSurface)
            {
                yield return new Touchable(NameOf(child), pixel);
            }

            // Children are tried even if their holder failed, as a holder's middle is often
            // covered by a child.
            foreach (Touchable below in child is UiComponent holder ? OnPages(holder) : [])
            {
                yield return below;
            }
        }
    }

    private static IEnumerable<Touchable> OnPanels()
    {
        foreach (CanvasControl control in World.Current.Objects.AllComponents<CanvasControl>().Where(control => control.CanAnswer))
        {
            if (control.Object.Get<CanvasRect>()?.Corners is not { } corners)
            {
                continue;
            }

            // Corners 0 and 2 lie opposite each other, so half their sum is the middle, even of a
            // turned control.
            Vector2 pixel = Pointers.Current.Turned(new Vector2(corners[0].X + corners[2].X, corners[0].Y + corners[2].Y) / 2);
            // The hit may be a label inside the control, hence the climb through its parents.
            if (IsInWindow(pixel) && Pointers.Current.TakerAt(pixel)?.TargetAt(pixel) is SceneObject hit && IsPartOf(hit, control.Object))
            {
                yield return new Touchable(control.Object.Name, pixel);
            }
        }
    }

    private static bool IsInWindow(Vector2 pixel) => pixel.X >= 0 && pixel.Y >= 0
        && pixel.X < World.Current.Screen.Width && pixel.Y < World.Current.Screen.Height;

    /// <summary>
    /// A thing counts as part of itself; null is part of nothing.
    /// </summary>
    internal static bool IsPartOf(SceneObject? thing, SceneObject whole)
    {
        while (thing is not null && thing != whole)
        {
            thing = thing.Parent;
        }

        return thing is not null;
    }

    private static string NameOf(UiObject thing)
    {
        // Line breaks become spaces, so that a name fits on one line of a report.
        string text = string.IsNullOrWhiteSpace(thing.Text) ? thing.Name : thing.Text;
        return $"{thing.Parent?.Name}/{text.ReplaceLineEndings(" ")}";
    }
}
