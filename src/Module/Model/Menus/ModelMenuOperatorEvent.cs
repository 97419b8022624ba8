namespace Kelto.Module;

/// <summary>The selection before and after a command of a menu.</summary>
public sealed class ModelMenuOperatorEvent(SelectionInformation lastSelection, SelectionInformation currentSelection)
{
    public SelectionInformation LastSelection { get; } = lastSelection;

    public SelectionInformation CurrentSelection { get; } = currentSelection;
}
