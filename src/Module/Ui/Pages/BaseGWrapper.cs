using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A handier face for a child of a page; bound fields of such a type are made with their page.</summary>
public abstract class BaseGWrapper<T>
    where T : UiObject
{
    protected T _gComponent { get; private set; } = null!;

    public static implicit operator T(BaseGWrapper<T> wrapper) => wrapper._gComponent;

    protected virtual void Awake(T gComponent) => _gComponent = gComponent;
}
