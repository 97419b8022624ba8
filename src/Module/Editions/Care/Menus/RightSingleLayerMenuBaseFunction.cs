/*
 * Keeps a menu of independent switches by remembering only the entries that differ from their
 * first state. A tap flips an entry in that set and passes the resulting state to the subclass
 * through Switch.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A menu of switches, most of them on at first.</summary>
public abstract class RightSingleLayerMenuBaseFunction<TEntry>(BaseModelView view, FunctionID fid, bool active)
    : RightMenuBaseFunction<TEntry>(view, fid, active, "RightSingleLayerMenu")
    where TEntry : notnull
{
    /// <summary>Those that stand otherwise than at first.</summary>
    private readonly HashSet<TEntry> changed = [];

    protected virtual bool IsOnAtFirst(TEntry entry) => true;

    protected abstract void Switch(TEntry entry, bool isOn);

    protected override void Mark(UiButton item, TEntry entry) => item.IsSelected = IsOn(entry);

    protected override void Tap(UiButton item, TEntry entry)
    {
        // Remove returns false if the entry was not in the set, so one call both tests and flips.
        if (!changed.Remove(entry))
        {
            changed.Add(entry);
        }

        Switch(entry, IsOn(entry));
    }

    protected override void Reset()
    {
        // Only changed entries are sent back to their first state. The set must be empty before
        // the base call, which marks the rows from it.
        foreach (TEntry entry in changed)
        {
            Switch(entry, IsOnAtFirst(entry));
        }

        changed.Clear();
        base.Reset();
    }

    /// <summary>
    /// On at first and unchanged is on, on at first and changed is off; for an entry that starts
    /// off it is the reverse.
    /// </summary>
    private bool IsOn(TEntry entry) => IsOnAtFirst(entry) != changed.Contains(entry);
}
