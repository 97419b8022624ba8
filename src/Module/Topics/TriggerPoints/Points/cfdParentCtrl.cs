using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A trigger point: its crosses, and as its last child the area where it hurts.</summary>
[InTemplates]
public sealed class cfdParentCtrl : Component
{
    public List<SceneObject> cfdXList { get; set; } = [];

    /// <summary>Crosses inside the pain area.</summary>
    public List<SceneObject> cfdTongQuXList { get; set; } = [];
}
