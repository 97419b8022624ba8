/*
 * Adds the status bar's height to a rectangle in portrait, for its own object when the component
 * starts.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Makes a panel's header higher by the status bar.</summary>
public sealed class TopAdapterCanvas : Component
{
    public static void SetRectTransformTopAdapter(CanvasRect rect)
    {
        if (!UIManager.IsHorizontal)
        {
            // Adds to the present size, so a second call on the same rectangle makes it higher
            // again.
            rect.SizeDelta += new Vector2(0, UIManager.StatusBarHeight);
        }
    }

    protected override void Started() => SetRectTransformTopAdapter(Object.GetOrAdd<CanvasRect>());
}
