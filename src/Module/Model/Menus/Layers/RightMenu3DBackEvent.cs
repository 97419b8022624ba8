namespace Kelto.Module;

/// <summary>The undo record of one step in the menu of systems.</summary>
public sealed class RightMenu3DBackEvent(bool actionAdd, string menuName)
{
    public bool ActionAdd { get; } = actionAdd;

    public string MenuName { get; } = menuName;

    /// <summary>The parts that the step showed or hid; those of its layer that were so already aren't among them.</summary>
    public List<string> Changed { get; init; } = [];

    /// <summary>The layers before and after the step.</summary>
    public (int Before, int After) Layers { get; init; }
}
