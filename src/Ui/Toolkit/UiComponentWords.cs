namespace Kelto.Ui.Toolkit;

/// <summary>
/// The words by which code reaches a page's named children. A child that this form of the page lacks is passed over.
/// </summary>
public partial class UiComponent
{
    /// <summary>The one thing that a click on the child does.</summary>
    public void On(string child, Action click) => GetChild(child)?.OnClick.Set(click);

    public void Show(string child, bool isVisible) => GetChild(child)?.IsVisible = isVisible;

    public void Write(string child, string? text) => GetChild(child)?.Text = text;

    /// <summary>Shows a button as chosen, or no longer.</summary>
    public void Mark(string child, bool isChosen) => GetChild<UiButton>(child)?.IsSelected = isChosen;
}
