namespace Kelto.Module;

[StandIn]
public sealed class ZSMXPointFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

[StandIn]
public sealed class ZSMXRightMenuFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);
