namespace Kelto.Module;

/// <summary>Hands a value to all who listen under a text id.</summary>
public sealed class CallDispatcher<T>
{
    private readonly Dictionary<string, List<Action<T>>> _map = [];

    public void AddListener(string callId, Action<T> listener)
    {
        if (!_map.TryGetValue(callId, out List<Action<T>>? listeners))
        {
            _map[callId] = listeners = [];
        }

        if (!listeners.Contains(listener))
        {
            listeners.Add(listener);
        }
    }

    /// <summary>Takes the listener off, or else the first one with the same function on another object.</summary>
    public void RemoveListener(string callId, Action<T> listener)
    {
        if (_map.TryGetValue(callId, out List<Action<T>>? listeners) && !listeners.Remove(listener))
        {
            int at = listeners.FindIndex(known => known.Method == listener.Method);
            if (at >= 0)
            {
                listeners.RemoveAt(at);
            }
        }
    }

    /// <summary>Listeners that an earlier one removes are passed over; those it adds wait for the next call.</summary>
    public void Dispatch(string callId, T param)
    {
        if (_map.TryGetValue(callId, out List<Action<T>>? listeners))
        {
            foreach (Action<T> listener in listeners.ToArray())
            {
                if (listeners.Contains(listener))
                {
                    listener(param);
                }
            }
        }
    }

    public void Clear() => _map.Clear();
}
