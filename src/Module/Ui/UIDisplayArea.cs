namespace Kelto.Module;

/// <summary>Where a page shows; in each area but Null one page hides the one before.</summary>
public enum UIDisplayArea
{
    Top,
    Bottom,
    Left,
    Right,
    Center,
    Null,
}

/// <summary>The corner from which a portrait page is scaled.</summary>
public enum AnchorPoint
{
    Center,
    UP_Left,
    UP_Right,
    Low_Left,
    Low_Right,
    Top,
    Null,
}
