/*
 * Switches a component's controller to a page, with the controller given by name or by position.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

public static class GComponentEx
{
    /// <summary>Selects a page of a controller; nothing happens without such a controller.</summary>
    public static void SetControllerIndex(this UiComponent component, string controllerName, int index) =>
        Select(component.GetController(controllerName), index);

    public static void SetControllerIndex(this UiComponent component, int controllerIndex, int index) =>
        Select(component.GetControllerAt(controllerIndex), index);

    /// <summary>
    /// Both overloads end here, so a missing controller is skipped in one place; the index is
    /// passed on unchecked.
    /// </summary>
    private static void Select(UiController? controller, int index)
    {
        if (controller is not null)
        {
            controller.SelectedIndex = index;
        }
    }
}
