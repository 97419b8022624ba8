namespace Kelto.Ui.Toolkit;

/// <summary>The events of an object. Each is made when somebody first asks for it.</summary>
public partial class UiObject
{
    private static readonly string[] touchEvents = ["click", "touchBegin", "rollOver", "rollOut"];
    private Dictionary<string, UiEvent>? events;

    /// <summary>A tap, or a click of the mouse; a double tap gives two, counted 1 and 2.</summary>
    public UiEvent OnClick => Event("click");

    public UiEvent OnTouchBegin => Event("touchBegin");

    public UiEvent OnRollOver => Event("rollOver");

    public UiEvent OnRollOut => Event("rollOut");

    public UiEvent OnSizeChanged => Event("sizeChanged");

    public UiEvent OnFocusIn => Event("focusIn");

    public UiEvent OnFocusOut => Event("focusOut");

    /// <summary>A key or a typed sign for the focused object; its data is the <see cref="TypedKey"/>. Stopping swallows it.</summary>
    public UiEvent OnKeyDown => Event("keyDown");

    public UiEvent OnDragStart => Event("dragStart");

    public UiEvent OnDragMove => Event("dragMove");

    public UiEvent OnDragEnd => Event("dragEnd");

    /// <summary>A tap on a link in a text below; its data is what the link names.</summary>
    public UiEvent OnClickLink => Event("link");

    internal bool HasTouchHandlers =>
        events is not null && Array.Exists(touchEvents, name => events.TryGetValue(name, out UiEvent? known) && known.HasHandlers);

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

    /// <summary>Raises an event of any name on this object alone.</summary>
    public void DispatchEvent(string name, object? data = null) => FireKnown(name, data);

    /// <summary>Raises an event that those above hear too, from the root down and up again.</summary>
    public void BubbleEvent(string name, object? data = null) =>
        UiDispatch.Send(this, new UiEventContext(name, this) { Data = data });

    /// <summary>Takes all handlers off; the object's own behaviour stays.</summary>
    public void ClearEvents()
    {
        foreach (UiEvent known in events?.Values.ToArray() ?? [])
        {
            known.Clear();
        }
    }

    internal UiEvent? KnownEvent(string name) => events?.GetValueOrDefault(name);

    /// <summary>Costs nothing when nobody listens.</summary>
    internal void FireKnown(string name, object? data = null) => KnownEvent(name)?.Fire(data);
}
