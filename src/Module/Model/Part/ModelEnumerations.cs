/*
 * Names the operations on a part and the four sides of its look that PartLook combines. None is
 * not zero here, so a default ModelDyeType is DyeJk.
 */
namespace Kelto.Module;

/// <summary>What can be done to a part.</summary>
public enum ModelOperaType
{
    CancelHighlight,
    CancelTansparent,
    CancelDye,
    Display,
    Hide,
    DyeJk,
    DyeYd,
    DyeWd,
    DyeXt,
    DyeYc,
    DyeSd,
    Highlight,
    Transparent,
    Normal,
    OverCursor,
    CancelOverCursor,
}

public enum ModelVisibleType
{
    Display,
    Hide,
}

public enum ModelDyeType
{
    DyeJk,
    DyeYd,
    DyeWd,
    DyeXt,
    DyeYc,
    DyeSd,
    None,
}

public enum ModelSelectType
{
    Highlight,
    None,
}

public enum ModelTransType
{
    Transparent,
    None,
}
