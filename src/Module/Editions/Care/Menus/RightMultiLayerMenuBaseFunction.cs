using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>How an entry of three states looks, by the pages of its tile.</summary>
public enum MultiLayerState
{
    Hidden,
    Shown,
    Chosen,
}

/// <summary>A menu whose entries are hidden, shown or chosen; one is chosen at most. The model knows, the menu only shows it.</summary>
public abstract class RightMultiLayerMenuBaseFunction<TEntry>(BaseModelView view, FunctionID fid, bool active)
    : RightMenuBaseFunction<TEntry>(view, fid, active, "RightMultiLayerMenu")
{
    protected abstract MultiLayerState StateOf(TEntry entry);

    protected override void Mark(UiButton item, TEntry entry) => item.SetControllerIndex("btnType", (int)StateOf(entry));
}
