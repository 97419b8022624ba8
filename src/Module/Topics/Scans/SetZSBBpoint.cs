using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The points that a scanned model brings along for its marks, each named like its mark.</summary>
[InTemplates]
public sealed class SetZSBBpoint : Component
{
    public List<SceneObject> point { get; set; } = [];
}
