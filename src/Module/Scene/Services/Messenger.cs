/*
 * Keeps a table of handlers under service name plus type, and beside it a list of services with
 * the types they asked for. AddListener fills both; a broadcast walks the list, builds the key for
 * a matching type and calls what the table holds there. The list therefore decides who is asked
 * and in what order, and the table decides what runs. Both live in one State taken from the
 * current world, so no static field holds them.
 */
using Kelto.Engine;

namespace Kelto.Module;

public delegate void MsgCallback();

public delegate void MsgCallback<in T>(T argument);

/// <summary>
/// Carries messages between services that live longer than a scene. A service listens under its own name, and a
/// broadcast reaches every service that asked for that type.
/// </summary>
public static class Messenger
{
    private sealed class State
    {
        /// <summary>
        /// The key is the service name followed directly by the type's text, as Add, Send and
        /// RemoveModuleMsg build it; the three must agree.
        /// </summary>
        public Dictionary<string, Delegate?> EventTable { get; } = [];

        public List<ModuleMsg> ModuleMsgs { get; } = [];
    }

    /// <summary>Per service the types it asked for, in the order of asking.</summary>
    public static IReadOnlyList<ModuleMsg> ModuleMsgs => Kept.ModuleMsgs;

    private static State Kept => World.Current.Single<State>();

    public static void AddListener(MsgType type, MsgCallback handler, string serviceName) =>
        Add(type, handler, serviceName);

    public static void AddListener<T>(MsgType type, MsgCallback<T> handler, string serviceName) =>
        Add(type, handler, serviceName);

    public static void Broadcast(MsgType type) => Send<MsgCallback>(type, listener => listener());

    public static void Broadcast<T>(MsgType type, T argument) =>
        Send<MsgCallback<T>>(type, listener => listener(argument));

    /// <summary>Removes all listeners of a service.</summary>
    public static void RemoveModuleMsg(string serviceName)
    {
        if (Kept.ModuleMsgs.Find(service => service.serviceName == serviceName) is { } service)
        {
            service.msgTypes.ForEach(type => Kept.EventTable.Remove(serviceName + type));
            Kept.ModuleMsgs.Remove(service);
        }
    }

    /// <summary>Forgets every listener; the services stay known.</summary>
    public static void Cleanup() => Kept.EventTable.Clear();

    private static void Add(MsgType type, Delegate handler, string serviceName)
    {
        string key = serviceName + type;
        Delegate? known = Kept.EventTable.GetValueOrDefault(key);
        // Delegate.Combine throws on delegates of different types, such as MsgCallback with
        // MsgCallback<int>. The check comes before anything is stored, so a refused handler leaves
        // list and table unchanged.
        if (known is not null && known.GetType() != handler.GetType())
        {
            kelto_log.error_log(
                $"正在尝试为事件类型 {key} 添加签名不一致的侦听器. 当前侦听器的类型为 {known.GetType().Name} "
                + $"正在添加的侦听器的类型为 {handler.GetType().Name}");
            return;
        }

        ModuleMsg? service = Kept.ModuleMsgs.Find(service => service.serviceName == serviceName);
        if (service is null)
        {
            Kept.ModuleMsgs.Add(service = new ModuleMsg(serviceName));
        }

        service.msgTypes.Add(type);
        Kept.EventTable[key] = Delegate.Combine(known, handler);
    }

    private static void Send<TListener>(MsgType type, Action<TListener> call)
        where TListener : Delegate
    {
        // Walks copies, as a handler may add or remove listeners while it runs, and changing a
        // list under a foreach throws.
        foreach (ModuleMsg service in Kept.ModuleMsgs.ToArray())
        {
            foreach (MsgType _ in service.msgTypes.Where(known => known == type).ToArray())
            {
                Call(service.serviceName + type, call);
            }
        }
    }

    private static void Call<TListener>(string key, Action<TListener> call)
        where TListener : Delegate
    {
        // Reached when the list still names the type but the table has lost it, as after Cleanup.
        if (!Kept.EventTable.TryGetValue(key, out Delegate? listener))
        {
            Log.Info("正在广播消息,但是没有找到接收者---");
        }
        else if (listener is TListener fitting)
        {
            call(fitting);
        }
        else
        {
            Log.Error("广播发现有类型不匹配的接受者-----");
        }
    }
}

/// <summary>One service and the types it listens to.</summary>
public sealed record ModuleMsg(string serviceName)
{
    public List<MsgType> msgTypes { get; } = [];
}
