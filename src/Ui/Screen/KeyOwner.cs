using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Ui;

/// <summary>
/// Keys belong to what a finger could reach: whatever opens over a whole page or window, such as a question, takes them
/// from the field or button below. Bars, lists and notes don't.
/// </summary>
internal static class KeyOwner
{
    private static readonly Vector2[] spots = [new(0.5f), new(0.01f), new(0.99f), new(0.01f, 0.99f), new(0.99f, 0.01f)];

    /// <summary>Before keys are handed out.</summary>
    public static void Check()
    {
        if (World.Current.Input.Typed.Count > 0 && CanvasEvents.Installed.Selected is { } control && !BackKey.IsFree(control))
        {
            CanvasEvents.Installed.Selected = null;
        }

        if (UiRoot.Current.Focused is { } field && (!field.IsShown || IsBelowPanel(field) || IsBelowPage(field)))
        {
            UiRoot.Current.Focused = null;
        }
    }

    private static bool IsBelowPanel(UiObject field) =>
        UiDispatch.Way(field)[^1] is UiRoot root && World.Current.Single<CanvasWorld>().FrontTouches is var panels
        && Fills(root, field, point => panels.TargetAt(point * root.ContentScale) is not null);

    /// <summary>Something stands before it in one of the components that hold it.</summary>
    private static bool IsBelowPage(UiObject field)
    {
        for (UiObject at = field; at.Parent is { } holder; at = holder)
        {
            if (holder.Children.Skip(holder.GetChildIndex(at) + 1)
                .Any(above => above.IsSeen && Fills(holder, field, point => above.HitTest(above.FromRoot(point)) is not null)))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Touches are taken on the field, and also in the middle and the corners of what holds it.</summary>
    private static bool Fills(UiComponent holder, UiObject field, Predicate<Vector2> isTaken) =>
        isTaken(field.ToRoot(field.Size / 2)) && Array.TrueForAll(spots, spot => isTaken(holder.ToRoot(holder.Size * spot)));
}
