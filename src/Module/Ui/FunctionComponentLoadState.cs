/*
 * Tracks which of a function's components have loaded, registered through AddComponent and
 * reported through LoadedComponent.
 */
namespace Kelto.Module;

/// <summary>The UI of one function and how much of it has loaded.</summary>
public sealed class FunctionComponentLoadState
{
    private readonly List<UniversalUIComponent> ComponentList = [];
    /// <summary>
    /// Runs parallel to ComponentList: the same index means the same component, so both must grow
    /// together.
    /// </summary>
    private readonly List<bool> LoadedList = [];

    public int LoadedCount { get; private set; }

    public void AddComponent(UniversalUIComponent component)
    {
        if (!ComponentList.Contains(component))
        {
            ComponentList.Add(component);
            LoadedList.Add(false);
        }
    }

    public void LoadedComponent(UniversalUIComponent component)
    {
        int at = ComponentList.IndexOf(component);
        // Unknown components and repeated reports are ignored, so LoadedCount can't exceed the
        // number registered.
        if (at >= 0 && !LoadedList[at])
        {
            LoadedList[at] = true;
            LoadedCount++;
        }
    }

    public bool isAllFgui() => ComponentList.TrueForAll(component => component.IsFGUI);

    /// <summary>
    /// Also true while nothing is registered, as 0 equals 0.
    /// </summary>
    public bool IsLoadedAll() => LoadedCount == ComponentList.Count;
}
