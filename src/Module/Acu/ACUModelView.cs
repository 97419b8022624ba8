using System.Numerics;

namespace Kelto.Module;

/// <summary>The view of acupoints and meridians on the body.</summary>
public class ACUModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 screenLocation)
    : AnatomyModelView(scene, noun, id, screenLocation);
