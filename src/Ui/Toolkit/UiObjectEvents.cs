namespace Kelto.Ui.Toolkit;

/// <summary>The events of an object. Each is made when somebody first asks for it.</summary>
public partial class UiObject
{
    private Dictionary<string, UiEvent>? events;

    /// <summary>A tap, or a click of the mouse; a double tap gives two, counted 1 and 2.</summary>
    public UiEvent OnClick => Event("click");

    public UiEvent OnTouchBegin => Event("touchBegin");

    public UiEvent OnTouchMove => Event("touchMove");

    public UiEvent OnTouchEnd => Event("touchEnd");

    public UiEvent OnRollOver => Event("rollOver");

    public UiEvent OnRollOut => Event("rollOut");

    public UiEvent OnSizeChanged => Event("sizeChanged");

    public UiEvent OnAddedToStage => Event("addedToStage");

    public UiEvent OnRemovedFromStage => Event("removedFromStage");

    public UiEvent OnFocusIn => Event("focusIn");

    public UiEvent OnFocusOut => Event("focusOut");

    public UiEvent OnKeyDown => Event("keyDown");

    public UiEvent OnDragStart => Event("dragStart");

    public UiEvent OnDragMove => Event("dragMove");

    public UiEvent OnDragEnd => Event("dragEnd");

    /// <summary>An event by its name; pages use names of their own too.</summary>
    public UiEvent Event(string name)
    {
        events ??= [];
        if (!events.TryGetValue(name, out UiEvent? found))
        {
            events[name] = found = new UiEvent(this, name);
        }

        return found;
    }

    /// <summary>Takes all handlers off; the object's own behaviour stays.</summary>
    public void ClearEvents()
    {
        foreach (UiEvent known in events?.Values.ToArray() ?? [])
        {
            known.Clear();
        }
    }
}
