using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The parts of a scene that brings its own list. None here does: the parts of a view are its own.</summary>
public sealed class SceneModels : Component
{
    public static SceneModels? instance => ScenePlaced.FindQuietly<SceneModels>();

    /// <summary>Those with which the scene begins.</summary>
    public List<string> initModels { get; } = [];

    public List<string> currentModels { get; } = [];

    public List<string> selection { get; } = [];
}
