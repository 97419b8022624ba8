namespace Kelto.Module;

/// <summary>A menu of a model view whose state undo records save and bring back.</summary>
public abstract class BaseModelMenuFunction : BaseModelFunction
{
    protected BaseModelMenuFunction(BaseModelView modelView, FunctionID fid, bool defaultEventActive)
        : base(modelView, fid, defaultEventActive) => UiManager.RegisterMenu(this);

    public abstract RecordMenuStateData? SaveMenuStates();

    public abstract void RestoreMenuStates(RecordMenuStateData record);
}
