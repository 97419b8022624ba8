namespace Kelto.Module;

/// <summary>The undo record of one step in the menu of systems.</summary>
public sealed class RightMenu3DBackEvent(bool actionAdd, string menuName)
{
    public bool ActionAdd { get; } = actionAdd;

    public string MenuName { get; } = menuName;
}
