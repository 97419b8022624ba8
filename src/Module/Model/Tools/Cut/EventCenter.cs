/*
 * Keeps one combined delegate for each event kind in a table taken from the current world, so
 * senders and listeners need not know each other. The first listener to a kind fixes its delegate
 * type; adding, removing or broadcasting with another type throws until the last listener has gone
 * and the entry is dropped. Broadcast runs the handlers at once, on the caller's thread, in the
 * order they were added.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The cutting tools' own messages. All listeners to one kind take the same values.</summary>
public static class EventCenter
{
    private sealed class Table
    {
        public Dictionary<EventType, Delegate> Handlers { get; } = [];
    }

    private static Dictionary<EventType, Delegate> Handlers => World.Current.Single<Table>().Handlers;

    public static void AddListener(EventType kind, Action handler) => Add(kind, handler);

    public static void AddListener<T>(EventType kind, Action<T> handler) => Add(kind, handler);

    public static void RemoveListener(EventType kind, Action handler) => Remove(kind, handler);

    public static void RemoveListener<T>(EventType kind, Action<T> handler) => Remove(kind, handler);

    /// <summary>Nothing happens when nobody listens.</summary>
    public static void Broadcast(EventType kind) => Find<Action>(kind)?.Invoke();

    public static void Broadcast<T>(EventType kind, T value) => Find<Action<T>>(kind)?.Invoke(value);

    private static void Add(EventType kind, Delegate handler)
    {
        Delegate? known = Handlers.GetValueOrDefault(kind);
        if (known is not null && known.GetType() != handler.GetType())
        {
            throw new InvalidOperationException(
                $"尝试为事件{kind}添加不同类型的委托，当前事件所对应的委托是{known.GetType()}，要添加的委托是{handler.GetType()}");
        }

        // Combine accepts null for the first listener. The same handler added twice runs twice for
        // each broadcast.
        Handlers[kind] = Delegate.Combine(known, handler);
    }

    private static void Remove(EventType kind, Delegate handler)
    {
        if (!Handlers.TryGetValue(kind, out Delegate? known))
        {
            throw new InvalidOperationException($"移除监听事件错误：没有事件码{kind}");
        }

        if (known.GetType() != handler.GetType())
        {
            throw new InvalidOperationException(
                $"移除监听事件错误：尝试为事件{kind}移除不同类型的委托，当前事件所对应的委托为{known.GetType()}，要移除的委托是{handler.GetType()}");
        }

        // Takes off one occurrence, the last that matches. A handler that was not added leaves the
        // list as it was, without an error.
        if (Delegate.Remove(known, handler) is { } rest)
        {
            Handlers[kind] = rest;
        }
        else
        {
            // An entry without handlers must go, or its kind would stay bound to the old delegate
            // type.
            Handlers.Remove(kind);
        }
    }

    private static T? Find<T>(EventType kind)
        where T : Delegate => Handlers.GetValueOrDefault(kind) switch
        {
            null => null,
            T handler => handler,
            _ => throw new InvalidOperationException($"广播事件错误：事件{kind}对应委托有不同的类型"),
        };
}
