namespace Kelto.Module;

/// <summary>A function of a model view that has no UI.</summary>
public abstract class BaseNoUIModelFuction(BaseModelView modelView, FunctionID fid, bool defaultEventActive)
    : BaseModelFunction(modelView, fid, defaultEventActive);
