namespace Kelto.Module;

/// <summary>
/// Stands in for a function that is still to be built. Its UI is complete at once, so that its scene runs.
/// A search for this class shows what is still to come.
/// </summary>
public abstract class PendingFunction(BaseModelView view, FunctionID fid, bool defaultEventActive)
    : BaseModelFunction(view, fid, defaultEventActive)
{
    public override void Init()
    {
    }

    public override void UiInstance(bool isHorizontal)
    {
    }
}

/// <summary>Stands in for a function of the scene that is still to be built.</summary>
public abstract class PendingSceneFunction(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : BaseNoUISceneFunction(scene, fid, defaultEventActive);
