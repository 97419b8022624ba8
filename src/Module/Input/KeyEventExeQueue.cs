using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Keys that must be held together.</summary>
public sealed class KeyboardKeys
{
    public KeyboardKeys()
    {
    }

    public KeyboardKeys(Key key) => add(key);

    public List<Key> andKeys { get; } = [];

    internal bool IsHeld => andKeys.TrueForAll(World.Current.Input.IsKeyHeld);

    public void add(Key key) => andKeys.Add(key);
}

/// <summary>What sets off a shortcut: any of the first list, or all of the second.</summary>
public sealed class TriggerKeys
{
    public List<KeyboardKeys> conditionOR { get; } = [];

    public List<KeyboardKeys> conditionAND { get; } = [];

    public void addOR(KeyboardKeys keys) => conditionOR.Add(keys);

    public void addAND(KeyboardKeys keys) => conditionAND.Add(keys);
}

/// <summary>The named shortcuts. They are tested when a key goes down.</summary>
public sealed class KeyEventExeQueue
{
    private readonly List<Shortcut> shortcuts = [];
    private readonly NameFilter filterNameQueue = new();
    private bool isPaused;

    /// <summary>The last one of a name holds.</summary>
    public void addController(string name, Action<KeyboardKeys> handler, TriggerKeys triggerKeys, WINDOWS_MODE mode)
    {
        var shortcut = new Shortcut(name, handler, triggerKeys);
        int at = shortcuts.FindIndex(known => known.Name == name);
        if (at >= 0)
        {
            shortcuts[at] = shortcut;
        }
        else
        {
            shortcuts.Add(shortcut);
        }
    }

    public void removeController(string name) => shortcuts.RemoveAll(known => known.Name == name);

    /// <summary>A question over everything has all keys for itself.</summary>
    public bool IsTaken => !filterNameQueue.IsEmpty;

    /// <summary>While any name is in the filter, only those named there are called.</summary>
    public void addFilter(string name) => filterNameQueue.Add(name);

    public void removeFilter(string name) => filterNameQueue.Remove(name);

    public void Pause() => isPaused = true;

    public void Play() => isPaused = false;

    public bool isNULL() => shortcuts.Count == 0;

    public void Execute()
    {
        foreach (Shortcut shortcut in isPaused ? [] : shortcuts)
        {
            if (!filterNameQueue.Allows(shortcut.Name))
            {
                continue;
            }

            if (shortcut.Trigger.conditionOR.Find(keys => keys.IsHeld) is { } held)
            {
                ExeCache.push(new EXEParaforKey(shortcut.Handler, held));
            }

            List<KeyboardKeys> all = shortcut.Trigger.conditionAND;
            if (all.Count > 0 && all.TrueForAll(keys => keys.IsHeld))
            {
                ExeCache.push(new EXEParaforKey(shortcut.Handler, all[^1]));
            }
        }
    }

    private sealed record Shortcut(string Name, Action<KeyboardKeys> Handler, TriggerKeys Trigger);
}
