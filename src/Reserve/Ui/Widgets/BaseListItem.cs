using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A row of a <see cref="BaseList{TItem,TData}"/>.</summary>
public abstract class BaseListItem<TData> : Component
{
    private TData? _info;

    public TData? Info => _info;

    /// <summary>The row's place when it was added.</summary>
    public int index { get; set; } = -1;

    /// <summary>To be called after the row has changed its own size.</summary>
    [field: NotCopied]
    public Action? UpdateLayoutAction { get; set; }

    public virtual void Init(TData? info)
    {
        RemoveEvent();
        _info = info;
        RefreshUI();
    }

    public virtual void UpdateUI() => RefreshUI();

    public abstract void RefreshUI();

    public virtual void AddEvent()
    {
    }

    public virtual void RemoveEvent()
    {
    }
}
