using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Ui;

/// <summary>
/// What the user has opened over a scene takes the back key by itself: its layout says "back-key" at the button that
/// closes it. Standing bars have no such button, so the key passes them. A pop-up needs none.
/// </summary>
public static class BackKey
{
    /// <summary>Closes a pop-up, or presses the frontmost of these buttons that nothing covers; false when there is none.</summary>
    public static bool Press()
    {
        if (OnPanels().LastOrDefault() is { } control)
        {
            CanvasEvents.Tell<ICanvasAnswer>(control, static part => part.Submitted());
            return true;
        }

        if (UiRoot.Current.HideNewestPopup())
        {
            return true;
        }

        if (OnPages(UiRoot.Current).LastOrDefault() is { } button)
        {
            UiDispatch.Click(button);
            return true;
        }

        return false;
    }

    private static IEnumerable<SceneObject> OnPanels() => World.Current.Objects.AllComponents<CanvasButton>()
        .Where(static button => button is { CanAnswer: true, TakesBackKey: true } && IsFree(button.Object))
        .Select(static button => button.Object);

    /// <summary>From back to front.</summary>
    private static IEnumerable<UiObject> OnPages(UiComponent from)
    {
        foreach (UiObject child in from.Children.Where(static child => child.IsSeen))
        {
            if (child.TakesBackKey && IsFree(child))
            {
                yield return child;
            }

            foreach (UiObject below in child is UiComponent holder ? OnPages(holder) : [])
            {
                yield return below;
            }
        }
    }

    /// <summary>Nothing lies over its middle.</summary>
    internal static bool IsFree(SceneObject control)
    {
        Vector3[] corners = control.Get<CanvasRect>()!.Corners;
        Vector3 middle = (corners[0] + corners[2]) / 2;
        object? top = TopAt(Pointers.Current.Turned(new Vector2(middle.X, middle.Y)));
        for (SceneObject? at = top as SceneObject; at is not null; at = at.Parent)
        {
            if (at == control)
            {
                return true;
            }
        }

        return top is null;
    }

    internal static bool IsFree(UiObject button) =>
        TopAt(button.ToRoot(button.Size / 2) * UiRoot.Current.ContentScale) is not { } top
        || (top is UiObject hit && UiDispatch.Way(hit).Contains(button));

    /// <summary>None where touches rest for a moment, as after a change of scenes.</summary>
    private static object? TopAt(Vector2 pixel) => Pointers.Current.TakerAt(pixel)?.TargetAt(pixel);
}
