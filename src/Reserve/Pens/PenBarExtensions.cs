using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>
/// Takes buttons out of the bar of the pens. The bar still switches them with its modes, but they lie below an object that is off.
/// </summary>
public static class PenBarExtensions
{
    private const string Shelf = "Clone";

    public static void CloseShare(this CanvasDrawLineEntity bar) => Take(bar, "Share", isAway: true);

    /// <param name="bar">The bar.</param>
    /// <param name="isOpen">Takes the pen for strokes on the model away; false brings it back.</param>
    public static void DisableThreeDBtn(this CanvasDrawLineEntity bar, bool isOpen) => Take(bar, "Solid", isOpen);

    private static void Take(CanvasDrawLineEntity bar, string name, bool isAway)
    {
        SceneObject button = bar.Object.AllBelow<CanvasButton>(alsoOff: true).First(known => known.Object.Name == name).Object;
        SceneObject place = button.Parent!;
        bool isGone = place.Name == name + Shelf;
        if (isAway && !isGone)
        {
            button.SetParent(new SceneObject(name + Shelf, place) { IsOn = false, SiblingIndex = button.SiblingIndex });
        }
        else if (!isAway && isGone)
        {
            button.SetParent(place.Parent);
            button.SiblingIndex = place.SiblingIndex;
            place.Destroy();
        }
    }
}
