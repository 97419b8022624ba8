namespace Kelto.Module;

/// <summary>A function that acts on one or more model views: a tool or a panel.</summary>
public abstract class BaseModelFunction : BaseFunction
{
    protected BaseModelFunction(BaseModelView modelView, FunctionID fid, bool defaultEventActive)
        : base(fid, defaultEventActive)
    {
        ModelView = modelView;
        modelView.AddModelFunction(this);
        IsModelFunction = true;
    }

    protected BaseModelFunction(List<BaseModelView> views, FunctionID fid, bool defaultEventActive)
        : base(fid, defaultEventActive)
    {
        _mvs = views;
        foreach (BaseModelView view in views)
        {
            view.AddModelFunction(this);
        }

        IsModelFunction = views.Count > 0;
        ModelView = views.FirstOrDefault()!;
    }

    /// <summary>The view that the function belongs to; the first of several.</summary>
    public BaseModelView ModelView { get; protected set; }

    /// <summary>Every view that the function serves when it was made for several.</summary>
    public List<BaseModelView> _mvs { get; } = [];

    public Action? OnDispose { get; set; }

    public override BaseKeltoScene GetScene() => ModelView.Scene;

    public override void UiDispose() => OnDispose?.Invoke();

    public override void EventRegister(bool enable, bool changeActive)
    {
    }

    public override void UiDisplay(bool visible)
    {
    }

    /// <summary>Brings up a function that is not stepped by its view.</summary>
    public virtual void Start()
    {
        Init();
        UiInstance(UiManager.IsHorizontal);
    }

    public void SendMessageInModelView(FunctionID target, SceneMessageCMD cmd, object? para)
    {
        if (IsRepeating)
        {
            return;
        }

        if (_mvs.Count == 0)
        {
            ModelView?.SendMessageInModelView(Id, target, cmd, para, false);
            return;
        }

        foreach (BaseModelView view in _mvs.ToArray())
        {
            view?.SendMessageInModelView(Id, target, cmd, para, false);
        }
    }
}
