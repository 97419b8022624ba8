/*
 * Lets callers show a panel without spelling out all nine arguments of the full ShowModule. Each
 * overload passes what it was given to Show by name, and Show fills in the rest and makes the full
 * call. Which overload is chosen depends on the static types of the arguments, so adding or
 * changing one can silently redirect existing calls.
 */
namespace Kelto.Module;

/// <summary>The shorter ways to show a panel by name.</summary>
public static partial class UIManager
{
    public static void ShowModule(string name) => Show(name);

    /// <summary>
    /// A bool in second place lands here and is not boxed as data.
    /// </summary>
    public static void ShowModule(string name, bool isResume) => Show(name, isResume: isResume);

    public static void ShowModule(string name, bool isResume, bool isReset) =>
        Show(name, isResume: isResume, isReset: isReset);

    public static void ShowModule(string name, object? data, bool isResume, bool isReset) =>
        Show(name, data: data, isResume: isResume, isReset: isReset);

    public static void ShowModule(string name, object? data) => Show(name, data: data);

    /// <summary>
    /// A string in second place is an anchor type, since string is a better match than object. To
    /// send a string as data, cast it to object or name the argument.
    /// </summary>
    public static void ShowModule(string name, string anchorType) => Show(name, anchorType: anchorType);

    public static void ShowModule(string name, float x, float y, string anchorType) =>
        Show(name, x, y, anchorType: anchorType);

    public static void ShowModule(string name, object? data, string anchorType) =>
        Show(name, data: data, anchorType: anchorType);

    public static void ShowModule(string name, float x, float y, object? data) => Show(name, x, y, data);

    public static void ShowModule(string name, float x, float y, object? data, string anchorType) =>
        Show(name, x, y, data, anchorType);

    public static void ShowModule(string name, object? data, string anchorType, string layerName) =>
        Show(name, data: data, anchorType: anchorType, layerName: layerName);

    public static void ShowModule(string name, float x, float y, object? data, string anchorType, string layerName) =>
        Show(name, x, y, data, anchorType, layerName);

    public static void ShowModule(string name, object? data, string anchorType, int uiLayer) =>
        Show(name, data: data, anchorType: anchorType, uiLayer: uiLayer);

    public static void ShowModule(string name, float x, float y, object? data, string anchorType, int uiLayer) =>
        Show(name, x, y, data, anchorType, uiLayer: uiLayer);

    public static void ShowModule<T>(bool isResume) => ShowModule<T>(isResume, true);

    /// <summary>
    /// Picks the "H" or "V" form for the orientation at the time of the call, if such a name is
    /// defined.
    /// </summary>
    public static void ShowModule<T>(bool isResume, bool isReset) =>
        Show(ModuleNameOf<T>(), isResume: isResume, isReset: isReset);

    /// <summary>
    /// The defaults mean a fresh start: not resumed, and reset. A true isResume only matters for a
    /// cached panel, as ShowModule turns it off when it has to create the proxy.
    /// </summary>
    private static void Show(
        string name, float x = 0, float y = 0, object? data = null, string? anchorType = null, string? layerName = null,
        int uiLayer = -1, bool isResume = false, bool isReset = true) =>
        ShowModule(name, x, y, data, anchorType, layerName, uiLayer, isResume, isReset);
}
