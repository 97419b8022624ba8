/*
 * Colours a canvas button's graphic by an open or closed state; it keeps no state of its own, so
 * callers call it at each change.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

public static class ChangeBtnState
{
    private static readonly Colour active = new(0, 0.7333f, 0.898f);

    /// <summary>Blue for open, white for closed.</summary>
    public static void SetButtonOpenOrClose(CanvasButton? button, bool isActive)
    {
        // A missing button is logged, one without a graphic is passed over silently.
        if (button is null)
        {
            kelto_log.error_log(" button is null");
        }
        else if (button.Object.Get<CanvasGraphic>() is { } face)
        {
            face.Colour = isActive ? active : Colour.White;
        }
    }
}
