/*
 * Holds the values of one multiple-selection step for undo; the lists are kept by reference, so
 * changing a list after passing it in changes this record too.
 */
namespace Kelto.Module;

/// <summary>The undo record of a step of multiple selection.</summary>
public sealed class ModelsSelectionBackEvent(
    bool isMultiSelect, List<string> lastSelection, List<string> targetSelection, List<RecordMenuStateData> menuData)
{
    public bool IsMultiSelect { get; } = isMultiSelect;

    public List<string> LastSelection { get; } = lastSelection;

    public List<string> TargetSelection { get; } = targetSelection;

    public List<RecordMenuStateData> MenuDataDataList { get; } = menuData;
}
