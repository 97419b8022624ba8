/*
 * Forwards pointer events on an object to callbacks that are registered by kind. On hands out the
 * list for a kind, and the interface methods, which CanvasEvents.Tell calls, run that list through
 * Call.
 */
using Kelto.Engine;

namespace Kelto.Ui.Canvas;

public enum TriggerKind
{
    Pressed,
    Released,
    Clicked,
    Entered,
    Left,
    DragBegan,
    Dragged,
    DragEnded,
}

/// <summary>Lets code hear what happens to an object without a component class of its own.</summary>
public sealed class CanvasTrigger : Component, ICanvasPress, ICanvasClick, ICanvasHover, ICanvasDrag
{
    [NotCopied]
    private readonly Dictionary<TriggerKind, Listeners<CanvasPointer>> entries = [];

    /// <summary>The listeners for one kind of event.</summary>
    public Listeners<CanvasPointer> On(TriggerKind kind)
    {
        // The list is made on the first request and kept, so later calls for the same kind add to
        // the same listeners.
        if (!entries.TryGetValue(kind, out Listeners<CanvasPointer>? entry))
        {
            entries[kind] = entry = new Listeners<CanvasPointer>();
        }

        return entry;
    }

    void ICanvasPress.Pressed(CanvasPointer pointer) => Call(TriggerKind.Pressed, pointer);

    void ICanvasPress.Released(CanvasPointer pointer) => Call(TriggerKind.Released, pointer);

    void ICanvasClick.Clicked(CanvasPointer pointer) => Call(TriggerKind.Clicked, pointer);

    void ICanvasHover.Entered(CanvasPointer pointer) => Call(TriggerKind.Entered, pointer);

    void ICanvasHover.Left(CanvasPointer pointer) => Call(TriggerKind.Left, pointer);

    void ICanvasDrag.DragBegan(CanvasPointer pointer) => Call(TriggerKind.DragBegan, pointer);

    void ICanvasDrag.Dragged(CanvasPointer pointer) => Call(TriggerKind.Dragged, pointer);

    void ICanvasDrag.DragEnded(CanvasPointer pointer) => Call(TriggerKind.DragEnded, pointer);

    /// <summary>
    /// A kind nobody asked for has no entry and is passed over. The component still counts as a
    /// handler for it, so the search for one stops at this object and doesn't reach those above.
    /// </summary>
    private void Call(TriggerKind kind, CanvasPointer pointer) => entries.GetValueOrDefault(kind)?.Call(pointer);
}
