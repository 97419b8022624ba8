namespace Kelto.Module;

/// <summary>The numbers by which content rows, marks and menus tell how a part shows.</summary>
internal static class PartState
{
    public const int HighlightedTranslucent = -4;
    public const int Highlighted = -3;
    public const int Background = -2;
    public const int Shown = -1;
    public const int Hidden = 0;
    public const int Translucent = 1;
    public const int TranslucentFixed = 2;
    public const int ShownFixed = 3;
    public const int HiddenFixed = 4;
}
