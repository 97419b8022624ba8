namespace Kelto.Module;

[StandIn]
public sealed class PaintMapFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);
