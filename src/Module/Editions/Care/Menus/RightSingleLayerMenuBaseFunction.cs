using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A menu of switches, all on at first.</summary>
public abstract class RightSingleLayerMenuBaseFunction<TEntry>(BaseModelView view, FunctionID fid, bool active)
    : RightMenuBaseFunction<TEntry>(view, fid, active, "RightSingleLayerMenu")
    where TEntry : notnull
{
    private readonly HashSet<TEntry> off = [];

    protected abstract void Switch(TEntry entry, bool isOn);

    protected override void Mark(UiButton item, TEntry entry) => item.IsSelected = !off.Contains(entry);

    protected override void Tap(UiButton item, TEntry entry)
    {
        bool isOn = off.Remove(entry) || !off.Add(entry);
        Switch(entry, isOn);
    }

    protected override void Reset()
    {
        foreach (TEntry entry in off)
        {
            Switch(entry, true);
        }

        off.Clear();
        base.Reset();
    }
}
