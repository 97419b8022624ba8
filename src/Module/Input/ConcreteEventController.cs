using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Names each handler after its method, and remembers the keys that it has registered.</summary>
public sealed class ConcreteEventController : EventControllerOpera
{
    private const float RemovalSeconds = 0.5f;
    private readonly List<string> KeyEventNameList = [];
    private readonly Dictionary<(object Queue, string Name), string> removals = [];
    private int removalCount;

    /// <summary>The shared one; a caller may also keep its own.</summary>
    public static ConcreteEventController Instance
    {
        get => World.Current.Single<ConcreteEventController>();
        set => World.Current.SetSingle(value);
    }

    private static TimerQueue Timers => EventController.Instance.systemTimerQueue;

    private static KeyEventExeQueue Keys => EventController.Instance.systemKeyEventQueue;

    public override void AddController(EventExeQueue<Vector3, object?> queue, Action<Vector3> handler, WINDOWS_MODE mode) =>
        Add(queue, handler, mode);

    public override void AddController(EventExeQueue<Vector3, Vector3> queue, Action<Vector3> handler, WINDOWS_MODE mode) =>
        Add(queue, handler, mode);

    /// <summary>While the handler is registered, only filtered handlers of that queue run.</summary>
    public override void AddControllerWithFilter(
        EventExeQueue<Vector3, object?> queue, Action<Vector3> handler, WINDOWS_MODE mode)
    {
        Add(queue, handler, mode);
        queue.addFilter(handler.Method.Name);
    }

    /// <summary>Takes effect half a second later, so that the tap that closes something doesn't go through it.</summary>
    public override void RemoveController(EventExeQueue<Vector3, object?> queue, Action<Vector3> handler)
    {
        string name = handler.Method.Name;
        string timer = $"RemoveController{removalCount++}";
        if (removals.TryGetValue((queue, name), out string? before))
        {
            Timers.cancelOnetimeTimer(before);
        }

        removals[(queue, name)] = timer;
        Timers.registerOnetimeTimer(timer, RemovalSeconds, () =>
        {
            removals.Remove((queue, name));
            Remove(queue, handler);
            kelto_log.error_log("RemoveFilter ------------- ");
        });
    }

    public void RegisterKeyCodeEvent(Key keyCode, Action<KeyboardKeys> handler, bool isStartAdd, bool isAddFilter) =>
        RegisterKeyCodeEvent([keyCode], handler, isStartAdd, isAddFilter);

    /// <summary>Any of the keys calls the handler.</summary>
    /// <param name="keyCodes">The keys.</param>
    /// <param name="handler">What they call.</param>
    /// <param name="isStartAdd">Removes all keys registered before.</param>
    /// <param name="isAddFilter">Holds back all keys that are not in the filter.</param>
    public void RegisterKeyCodeEvent(Key[] keyCodes, Action<KeyboardKeys> handler, bool isStartAdd, bool isAddFilter)
    {
        if (isStartAdd)
        {
            RemoveAllKeyEvent();
        }

        var trigger = new TriggerKeys();
        string name = "RegistKeyWithName_";
        foreach (Key key in keyCodes)
        {
            trigger.addOR(new KeyboardKeys(key));
            name += "_" + key;
        }

        Keys.addController(name, handler, trigger, WINDOWS_MODE.IN_MODEL_WIN);
        if (isAddFilter)
        {
            Keys.addFilter(name);
        }

        KeyEventNameList.Add(name);
    }

    public void RemoveAllKeyEvent()
    {
        foreach (string name in KeyEventNameList)
        {
            Keys.removeFilter(name);
            Keys.removeController(name);
        }

        KeyEventNameList.Clear();
    }

    private static void Remove<W>(EventExeQueue<Vector3, W> queue, Action<Vector3> handler)
    {
        queue.removeFilter(handler.Method.Name);
        queue.removeController(handler.Method.Name, handler);
    }

    private void Add<W>(EventExeQueue<Vector3, W> queue, Action<Vector3> handler, WINDOWS_MODE mode)
    {
        // A removal still under way would take the new handler with it.
        if (removals.Remove((queue, handler.Method.Name), out string? timer))
        {
            Timers.cancelOnetimeTimer(timer);
            Remove(queue, handler);
        }

        queue.addController(handler.Method.Name, handler, mode);
    }
}
