using Kelto.Engine;

namespace Kelto.Ui.Toolkit;

/// <summary>
/// The words by which code reaches a component's own children. One that the layout lacks leaves an error line; where only
/// some forms of a page have it, the call says so with "mayLack".
/// </summary>
public partial class UiComponent
{
    /// <summary>The one thing that a click on the child does.</summary>
    public void On(string child, Action click, bool mayLack = false) => Named<UiObject>(child, mayLack)?.OnClick.Set(click);

    public void Show(string child, bool isVisible, bool mayLack = false) => Named<UiObject>(child, mayLack)?.IsVisible = isVisible;

    public void Write(string child, string? text, bool mayLack = false) => Named<UiObject>(child, mayLack)?.Text = text;

    /// <summary>Shows a button as chosen, or no longer.</summary>
    public void Mark(string child, bool isChosen, bool mayLack = false) => Named<UiButton>(child, mayLack)?.IsSelected = isChosen;

    /// <summary>A late answer may still write to a page that was left; it has no children any more.</summary>
    private T? Named<T>(string child, bool mayLack)
        where T : UiObject
    {
        T? found = GetChild<T>(child);
        if (found is null && !mayLack && !IsDisposed)
        {
            Log.Error($"{Address()} has no {typeof(T).Name} '{child}' of its own");
        }

        return found;
    }

    /// <summary>The layout file, and within it the name of an inner component.</summary>
    private string Address() => ResourceUrl.Length > 0 || Parent is null ? ResourceUrl : $"{Parent.Address()}/{Name}";
}
