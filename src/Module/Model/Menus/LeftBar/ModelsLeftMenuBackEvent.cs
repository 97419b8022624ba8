namespace Kelto.Module;

public enum LeftMenuType
{
    SplitMenu,
    TeachMenu,
    ARMenu,
    CursorMenu,
    CutMenu,
}

/// <summary>The undo record of a mode switched on the tool bar.</summary>
public sealed class ModelsLeftMenuBackEvent(LeftMenuType type, bool state)
{
    public LeftMenuType LeftMenuType { get; } = type;

    public bool State { get; } = state;
}
