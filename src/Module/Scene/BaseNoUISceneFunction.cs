namespace Kelto.Module;

/// <summary>A scene function without a page.</summary>
public abstract class BaseNoUISceneFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : BaseSceneFunction(scene, fid, defaultEventActive);
