namespace Kelto.Module;

/// <summary>
/// A page bound to its function. The function puts itself into <see cref="Kelto.Ui.Toolkit.UiObject.DataB"/>;
/// the page wires itself up once, in the first frame in which it is shown afterwards.
/// </summary>
public abstract class GPanel<T> : CustomGComponent
    where T : class
{
    private bool bindingDataB;

    /// <summary>Binds the page at once, as a page does with a panel inside it.</summary>
    public T SharedData
    {
        set
        {
            DataB = value;
            bindingDataB = true;
            WaitBindingDataB();
        }
    }

    public T BindingFunction =>
        DataB as T ?? throw new InvalidOperationException($"当前界面{GetType().Name}绑定Function数据异常");

    /// <summary>The function is there: wire buttons and lists and ask for data. Call the base first.</summary>
    protected virtual void WaitBindingDataB()
    {
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        DoTopAdapter(TopAdapter.GetHeight());
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!bindingDataB && DataB is not null)
        {
            WaitBindingDataB();
            bindingDataB = true; // only now: a failed attempt is made again in the next frame
        }
    }
}
