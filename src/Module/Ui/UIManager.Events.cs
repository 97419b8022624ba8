/*
 * Spreads news about panels in two ways: four app-wide delegates, and a dispatcher whose string
 * keys single out one event of one panel. Both are kept in the Shared object, which is fetched
 * through World.Current on each use, so the static class holds no subscriptions itself. The
 * generic and Component overloads only work out the module name and then call the string forms.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What panels tell about themselves: to all, or to those who listen for one panel's event.</summary>
public static partial class UIManager
{
    private sealed partial class Shared
    {
        public Action<string>? RealShow { get; set; }

        public Action<BasePanel>? InitCompleted { get; set; }

        public Action<string, int>? Shown { get; set; }

        public Action<string, bool>? Hidden { get; set; }

        /// <summary>
        /// The key is the module name directly followed by the event name: "TipDialogPanelH" and
        /// "OnOpen" give "TipDialogPanelHOnOpen".
        /// </summary>
        public CallDispatcher<object?> Events { get; } = new();
    }

    public static event Action<string>? OnModuleRealShow
    {
        add => Kept.RealShow += value;
        remove => Kept.RealShow -= value;
    }

    public static event Action<BasePanel>? OnModuleInitCompleted
    {
        add => Kept.InitCompleted += value;
        remove => Kept.InitCompleted -= value;
    }

    /// <summary>A panel's name and its UI layer.</summary>
    public static event Action<string, int>? OnModuleShow
    {
        add => Kept.Shown += value;
        remove => Kept.Shown -= value;
    }

    /// <summary>A panel's name, and whether it went because another one opened.</summary>
    public static event Action<string, bool>? OnModuleHide
    {
        add => Kept.Hidden += value;
        remove => Kept.Hidden -= value;
    }

    /// <summary>
    /// Without listeners the delegate is null and the call does nothing. An exception in one
    /// listener reaches the caller and keeps later listeners from being called.
    /// </summary>
    public static void DispatchModuleRealShow(string name) => Kept.RealShow?.Invoke(name);

    public static void DispatchOnModuleInitCompleted(BasePanel panel) => Kept.InitCompleted?.Invoke(panel);

    public static void DispatchModuleShow(string name, int layer) => Kept.Shown?.Invoke(name, layer);

    public static void DispatchModuleHide(string name, bool isOpenPanel) => Kept.Hidden?.Invoke(name, isOpenPanel);

    /// <summary>Panels themselves tell "OnOpen", "OnClose" and "OnDestory".</summary>
    public static void AddEventListener(string moduleName, string eventName, Action<object?> listener) =>
        Kept.Events.AddListener(moduleName + eventName, listener);

    /// <summary>
    /// The name is settled at this call: for a class with two forms, subscribing in landscape
    /// listens to the "H" form alone.
    /// </summary>
    public static void AddEventListener<T>(string eventName, Action<object?> listener) =>
        AddEventListener(ModuleNameOf<T>(), eventName, listener);

    public static void RemoveEventListener(string moduleName, string eventName, Action<object?> listener) =>
        Kept.Events.RemoveListener(moduleName + eventName, listener);

    public static void DispatchEvent(string moduleName, string eventName, object? data) =>
        Kept.Events.Dispatch(moduleName + eventName, data);

    public static void DispatchEvent<T>(string eventName, object? data) =>
        DispatchEvent(ModuleNameOf<T>(), eventName, data);

    /// <summary>
    /// Strips the suffix of instantiated objects, so that "TipDialogPanelH(Clone)" reaches
    /// listeners of "TipDialogPanelH".
    /// </summary>
    public static void DispatchEvent(Component behaviour, string eventName, object? data) =>
        DispatchEvent(behaviour.Object.Name.Replace("(Clone)", ""), eventName, data);

    /// <summary>
    /// Empties only the keyed events; subscribers of the four app-wide events stay.
    /// </summary>
    public static void RemoveAllEvent() => Kept.Events.Clear();
}
