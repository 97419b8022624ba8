/*
 * Attaches handlers to the parts and controllers of a page, found by name or passed in directly. A
 * name that is not found costs one error line and attaches nothing. The overloads for objects all
 * end in the private AddEvent, which notes the object in allGBtnList and then attaches according
 * to the delegate's type. Controllers take a separate way and do not enter that list.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

public enum PanelEventType
{
    Onclick,
    onDragMove,
    onDragStart,
    onDragEnd,
    OnChanged,
}

/// <summary>Handlers for the parts of a page.</summary>
public sealed partial class UIGcomponentAgent
{
    /// <summary>Everything that got a handler here, in order.</summary>
    private readonly List<UiObject> allGBtnList = [];

    public void AddEvent(string ctrlName, Action<int> action) => WithController(ctrlName, ctrl => AddEvent(ctrl, action));

    public void AddEvent(string ctrlName, Action action) => WithController(ctrlName, ctrl => AddEvent(ctrl, action));

    /// <summary>The controller's only handler: it gets the selected page.</summary>
    public void AddEvent(UiController ctrl, Action<int> action) =>
        ctrl.OnChanged.Set(() => action(ctrl.SelectedIndex));

    public void AddEvent(UiController ctrl, Action action) => ctrl.OnChanged.Set(action);

    /// <summary>
    /// FindChild has already logged a missing name, so isKnownMissing keeps the shared method from
    /// logging it twice.
    /// </summary>
    public void AddEvent(string gObjectName, PanelEventType type, Action callback) =>
        AddEvent(FindChild(gObjectName, Missing(gObjectName)), type, callback, isKnownMissing: true);

    public void AddEvent(string gObjectName, PanelEventType type, Action<UiEventContext> callback) =>
        AddEvent(FindChild(gObjectName, Missing(gObjectName)), type, callback, isKnownMissing: true);

    /// <summary>Replaces the handlers of this one event.</summary>
    public void AddEvent(UiObject? gObject, PanelEventType type, Action callback) =>
        AddEvent(gObject, type, callback, isKnownMissing: false);

    /// <summary>Replaces all handlers that the object has, of every event.</summary>
    public void AddEvent(UiObject? gObject, PanelEventType type, Action<UiEventContext> callback) =>
        AddEvent(gObject, type, callback, isKnownMissing: false);

    /// <summary>
    /// Hands out the live list, so a caller's changes to it show up here; GetAllEventBtnWithOutSome
    /// builds a new one.
    /// </summary>
    public List<UiObject> GetAllEventBtn() => allGBtnList;

    public List<UiObject> GetAllEventBtnWithOutSome(List<UiObject> filter) => [.. allGBtnList.Except(filter)];

    /// <summary>
    /// Gives null for OnChanged on anything but a UiButton; the caller then attaches nothing,
    /// though the object is already listed.
    /// </summary>
    private static UiEvent? Pick(UiObject target, PanelEventType type) => type switch
    {
        PanelEventType.Onclick => target.OnClick,
        PanelEventType.onDragMove => target.OnDragMove,
        PanelEventType.onDragStart => target.OnDragStart,
        PanelEventType.onDragEnd => target.OnDragEnd,
        PanelEventType.OnChanged => (target as UiButton)?.OnChanged,
        _ => null,
    };

    private string Missing(string name) => $"not find {name} in {TargetPanel.DisplayName}";

    private void WithController(string name, Action<UiController> use)
    {
        if (TargetPanel.GetController(name) is { } controller)
        {
            use(controller);
        }
        else
        {
            kelto_log.error_log(Missing(name));
        }
    }

    private void AddEvent(UiObject? target, PanelEventType type, Delegate callback, bool isKnownMissing)
    {
        if (target is null)
        {
            if (!isKnownMissing)
            {
                kelto_log.error_log(Missing("***"));
            }

            return;
        }

        // An object with handlers for several events is listed once, at the place of its first
        // registration.
        if (!allGBtnList.Contains(target))
        {
            allGBtnList.Add(target);
        }

        // A plain Action replaces only the handlers of this event and leaves the object's other
        // events alone.
        if (callback is Action plain)
        {
            Pick(target, type)?.Set(plain);
            return;
        }

        // Clears every event of the object first, so a handler that takes the context has to be
        // attached before the plain ones: a click handler set earlier is lost when an onDragMove
        // handler with context follows, but one set afterwards stays.
        target.ClearEvents();
        Pick(target, type)?.Add((Action<UiEventContext>)callback);
    }
}
