using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Sits on a template of trigger points and lists their objects, each named by its number.</summary>
[InTemplates]
public sealed class cfdModelList : Component
{
    public List<SceneObject> cfdModel { get; set; } = [];
}
