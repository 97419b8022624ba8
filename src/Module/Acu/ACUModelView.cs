using System.Numerics;

namespace Kelto.Module;

/// <summary>The view of acupoints and meridians on the body.</summary>
[StandIn]
public class ACUModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 screenLocation)
    : AnatomyModelView(scene, noun, id, screenLocation)
{
    /// <summary>Shows the body's anatomy rather than its points.</summary>
    public bool AnatomyFlag { get; set; }
}
