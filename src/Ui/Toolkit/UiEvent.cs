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

    /// <summary>Replaces all handlers by one.</summary>
    public void Set(Action handler) => handlers = [handler];

    public void Set(Action<UiEventContext> handler) => handlers = [handler];

    public void Remove(Delegate handler)
    {
        handlers = [.. handlers.Where(known => !known.Equals(handler))];
        capturing = [.. capturing.Where(known => !known.Equals(handler))];
    }

    public void Clear() => handlers = capturing = [];

    /// <summary>Runs the object's own handlers, as code raises an event.</summary>
    public void Fire(object? data = null) => Run(new UiEventContext(Name, owner) { Data = data });

    /// <summary>Runs the handlers over a snapshot; one that fails doesn't keep the others.</summary>
    internal void Run(UiEventContext context, bool isCapture = false)
    {
        context.Sender = owner;
        foreach (Delegate handler in isCapture ? capturing : handlers)
        {
            Guard.Run($"{owner.Name} {Name}", () =>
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

    private static void AddTo(ref Delegate[] list, Delegate handler)
    {
        if (!list.Contains(handler))
        {
            list = [.. list, handler];
        }
    }
}
