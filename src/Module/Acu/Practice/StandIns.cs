namespace Kelto.Module;

/// <summary>Chooses several points of a meridian together.</summary>
[StandIn]
public sealed class AcuMultiMenuFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);
