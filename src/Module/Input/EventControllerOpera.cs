/*
 * Gives each combination of queue type and operation an empty virtual method, so that a derived
 * class overrides only what it supports. A call to one that is not overridden is silently ignored.
 */
using System.Numerics;

namespace Kelto.Module;

/// <summary>Registers handlers without choosing names for them. What a kind doesn't offer does nothing.</summary>
public abstract class EventControllerOpera
{
    public virtual void AddController(EventExeQueue<Vector3, object?> queue, Action<Vector3> handler, WINDOWS_MODE mode)
    {
    }

    public virtual void AddController(EventExeQueue<Vector3, Vector3> queue, Action<Vector3> handler, WINDOWS_MODE mode)
    {
    }

    public virtual void AddControllerWithFilter(EventExeQueue<Vector3, object?> queue, Action<Vector3> handler, WINDOWS_MODE mode)
    {
    }

    /// <summary>
    /// A queue of object needs its own overload, because EventExeQueue is a class and its type
    /// arguments do not convert.
    /// </summary>
    public virtual void AddControllerWithFilter(EventExeQueue<object, object?> queue, Action<Vector3> handler, WINDOWS_MODE mode)
    {
    }

    public virtual void AddControllerWithFilter(EventExeQueue<Vector3, Vector3> queue, Action<Vector3> handler, WINDOWS_MODE mode)
    {
    }

    /// <summary>
    /// Without a name, the queue and the handler are all that tells which registration is meant.
    /// </summary>
    public virtual void RemoveController(EventExeQueue<Vector3, object?> queue, Action<Vector3> handler)
    {
    }

    public virtual void RemoveController(EventExeQueue<object, object?> queue, Action<Vector3> handler)
    {
    }

    public virtual void RemoveController(EventExeQueue<Vector3, Vector3> queue, Action<Vector3> handler)
    {
    }
}
