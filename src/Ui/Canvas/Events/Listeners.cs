using Kelto.Engine;

namespace Kelto.Ui.Canvas;

/// <summary>
/// An ordered list of callbacks. One that is added twice runs twice; removing takes out the newest. A call goes over
/// the list as it stood when the call began, and one that fails doesn't keep the others.
/// </summary>
public sealed class Listeners
{
    private Action[] actions = [];

    public void Add(Action action) => actions = [.. actions, action];

    public void Remove(Action action) => actions = Without(actions, action);

    /// <summary>Replaces all others.</summary>
    public void Set(Action action) => actions = [action];

    public void Clear() => actions = [];

    public void Call()
    {
        foreach (Action action in actions)
        {
            Guard.Run("listener", action);
        }
    }

    internal static T[] Without<T>(T[] actions, T action)
        where T : Delegate
    {
        int at = Array.LastIndexOf(actions, action);
        return at < 0 ? actions : [.. actions[..at], .. actions[(at + 1)..]];
    }
}

/// <summary>The same with one value for all callbacks.</summary>
public sealed class Listeners<T>
{
    private Action<T>[] actions = [];

    public bool IsEmpty => actions.Length == 0;

    public void Add(Action<T> action) => actions = [.. actions, action];

    public void Remove(Action<T> action) => actions = Listeners.Without(actions, action);

    public void Clear() => actions = [];

    public void Call(T value)
    {
        foreach (Action<T> action in actions)
        {
            Guard.Run("listener", () => action(value));
        }
    }
}
