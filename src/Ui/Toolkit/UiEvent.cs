using Kelto.Engine;

namespace Kelto.Ui.Toolkit;

/// <summary>The handlers of one event of one object. The same handler added twice counts once.</summary>
public sealed class UiEvent(UiObject owner, string name)
{
    private Delegate[] handlers = [];
    private Delegate[] capturing = [];

    public string Name { get; } = name;

    public bool HasHandlers => handlers.Length > 0 || capturing.Length > 0;

    public void Add(Action handler) => AddTo(ref handlers, handler);

    public void Add(Action<UiEventContext> handler) => AddTo(ref handlers, handler);

    /// <summary>Runs on the way down to the target, before the target's own handlers.</summary>
    public void AddCapture(Action<UiEventContext> handler) => AddTo(ref capturing, handler);

    /// <summary>Replaces all handlers by one; none leaves no handler.</summary>
    public void Set(Action? handler) => handlers = handler is null ? [] : [handler];

    public void Set(Action<UiEventContext>? handler) => handlers = handler is null ? [] : [handler];

    public void Remove(Action handler) => RemoveKnown(handler);

    public void Clear() => handlers = capturing = [];

    /// <summary>Runs the object's own handlers, as code raises an event. A click on a list's row is told to the list.</summary>
    public void Fire(object? data = null)
    {
        var context = new UiEventContext(Name, owner) { Data = data };
        Run(context, isCapture: true);
        Run(context);
        if (Name == "click" && !owner.IsDisposed)
        {
            owner.Clicked(context);
        }
    }

    /// <summary>Runs the handlers over a snapshot; one that fails doesn't keep the others.</summary>
    internal void Run(UiEventContext context, bool isCapture = false)
    {
        Delegate[] snapshot = isCapture ? capturing : handlers;
        if (snapshot.Length == 0)
        {
            return;
        }

        context.Sender = owner;
        foreach (Delegate handler in snapshot)
        {
            Guard.Run(this, () =>
            {
                if (handler is Action<UiEventContext> full)
                {
                    full(context);
                }
                else
                {
                    ((Action)handler)();
                }
            });
        }
    }

    public override string ToString() => $"{owner} {Name}";

    private void RemoveKnown(Delegate handler)
    {
        handlers = [.. handlers.Where(known => !known.Equals(handler))];
        capturing = [.. capturing.Where(known => !known.Equals(handler))];
    }

    private static void AddTo(ref Delegate[] list, Delegate handler)
    {
        if (!list.Contains(handler))
        {
            list = [.. list, handler];
        }
    }
}
