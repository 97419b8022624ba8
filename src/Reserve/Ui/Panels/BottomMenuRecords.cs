namespace Kelto.Module;

/// <summary>The undo record of hiding models or making them transparent from the acupuncture bottom menu.</summary>
/// <param name="UISelectAction">0 hidden, 1 made transparent, -1 brought back.</param>
/// <param name="buttonIndex">0 the hide button, 1 the transparency button.</param>
public sealed record BottomMenuModelBackEvent(
    string ModelnameandStateList, int UISelectAction, int buttonIndex, int buttonStates);

/// <summary>The undo record of showing the inner course of a meridian.</summary>
public sealed record BottomMenuNeiBuXunXingBackEvent(bool IsShow);
