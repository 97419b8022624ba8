namespace Kelto.Module;

/// <summary>Stands in for a function that is still to be built. Its UI is complete at once, so that its scene runs.</summary>
[StandIn]
public abstract class PendingFunction(BaseModelView view, FunctionID fid, bool defaultEventActive)
    : BaseModelFunction(view, fid, defaultEventActive);

/// <summary>Stands in for a function of the scene that is still to be built.</summary>
[StandIn]
public abstract class PendingSceneFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : BaseNoUISceneFunction(scene, fid, defaultEventActive);
