namespace Kelto.Module;

/// <summary>Lines around the parts that a label names.</summary>
[StandIn]
public sealed class OutLineFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);
