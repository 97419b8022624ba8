namespace Kelto.Module;

/// <summary>One step of selection with what belongs to its kind; a view keeps the last one.</summary>
public sealed class KeltoSelectInformation(KeltoSelectType type, object? objectData)
{
    public KeltoSelectType SelectType { get; } = type;

    public object? ObjectData { get; } = objectData;
}

/// <summary>The selection before and after a wish to select.</summary>
public sealed class ModelsSelectEvent(
    SelectionInformation lastSelection, SelectionInformation currentSelection, InputSelectEvent selectEvent)
{
    public SelectionInformation LastSelection { get; } = lastSelection;

    public SelectionInformation CurrentSelection { get; } = currentSelection;

    public InputSelectEvent SelectEvent { get; } = selectEvent;
}

/// <summary>The undo record of a step of selection.</summary>
public sealed class KeltoSelectClickBackEvent(
    KeltoSelectInformation last, KeltoSelectInformation target, RecordMenuStateData? bottomMenuState)
{
    public KeltoSelectInformation Last { get; } = last;

    public KeltoSelectInformation Target { get; } = target;

    public RecordMenuStateData? BottomMenuState { get; } = bottomMenuState;

    /// <summary>What the step did to the parts; none when its maker doesn't tell.</summary>
    internal IReadOnlyList<PartChange>? Changes { get; init; }
}

/// <summary>A selection made in a parent, layer or search menu; with it the menu also finds its place again.</summary>
public sealed class ModelsSelectBackEvent(string? parentModelName, string? currentModelName, List<string> modelNameList)
{
    public string? ParentModelName { get; } = parentModelName;

    public string? CurrentModelName { get; } = currentModelName;

    public List<string> ModelNameList { get; } = modelNameList;
}
