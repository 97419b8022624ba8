using System.Numerics;

namespace Kelto.Module;

/// <summary>Stands in for the view of a topic that is still to be built: it shows the models of its content.</summary>
[StandIn]
public abstract class PendingView : FullAnatomyModelView
{
    protected PendingView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
        : base(scene, noun, id, place, false)
    {
    }

    protected PendingView(BaseKeltoScene scene, MarkerEntity mark, FunctionID id, Vector3 place, PPTRkeyMode mode)
        : base(scene, mark, id, place, mode)
    {
    }

    /// <summary>Some parts, perhaps of another view.</summary>
    protected PendingView(
        BaseKeltoScene scene, Vector3 place, AnatomyModelView? parent, string models, string sceneType)
        : base(scene, place, parent, models, sceneType, FunctionID.ModelView_Anatomy, false)
    {
    }
}
