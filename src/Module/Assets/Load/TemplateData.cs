using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Sits on the root of a model template and lists its parts: names and parts in step.</summary>
[InTemplates]
public sealed class TemplateData : Component
{
    public string[] name { get; set; } = [];

    public Model?[] models { get; set; } = [];

    public List<MatRelationModels> matRelationModels { get; set; } = [];
}

/// <summary>The objects that share a material.</summary>
public sealed class MatRelationModels
{
    public string matName { get; set; } = "";

    public List<SceneObject> models { get; set; } = [];
}
