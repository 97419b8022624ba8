using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A cut copy that stands for a part of an older view.</summary>
public sealed class CutModelClass
{
    /// <summary>Carries the copy.</summary>
    public SceneObject? father { get; set; }

    public SceneObject? model { get; set; }

    /// <summary>The whole part.</summary>
    public Model? sourceModel { get; set; }

    /// <summary>The asset from which the copy came.</summary>
    public string ModelName { get; set; } = "";
}
