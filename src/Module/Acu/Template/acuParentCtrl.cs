using Kelto.Engine;

namespace Kelto.Module;

/// <summary>On the object that holds all objects of one acupoint. A point with several spots has a sphere for each.</summary>
[InTemplates]
public sealed class acuParentCtrl : Component
{
    /// <summary>The needles.</summary>
    public List<SceneObject> zhen { get; set; } = [];

    /// <summary>The spheres; the first one's name is the point's.</summary>
    public List<SceneObject> qiu { get; set; } = [];

    /// <summary>The name plate, if it has one.</summary>
    public SceneObject? pai { get; set; }

    public int ShowIndex { get; set; }
}
