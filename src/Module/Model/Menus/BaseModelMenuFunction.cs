namespace Kelto.Module;

/// <summary>A menu of a model view whose state undo records save and bring back.</summary>
public abstract class BaseModelMenuFunction(BaseModelView modelView, FunctionID fid, bool defaultEventActive)
    : BaseModelFunction(modelView, fid, defaultEventActive)
{
    public abstract RecordMenuStateData? SaveMenuStates();

    public abstract void RestoreMenuStates(RecordMenuStateData record);
}
