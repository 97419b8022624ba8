namespace Kelto.Module;

/// <summary>Where a page or panel shows. In each area but Null one hides the other; the last one shown is on top.</summary>
public enum UIDisplayArea
{
    Top,
    Bottom,
    Left,
    Right,
    Center,
    Null,
}

/// <summary>The point that stays in place when a portrait page is scaled; Null pages are not scaled.</summary>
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
