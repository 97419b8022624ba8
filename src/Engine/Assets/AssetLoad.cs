namespace Kelto.Engine;

/// <summary>A template on its way into the scene. It always ends: with an instance, or with an error.</summary>
public sealed class AssetLoad(string key) : IPending
{
    public string Key { get; } = key;

    public bool IsDone { get; private set; }

    /// <summary>Why there is no instance; none when all went well.</summary>
    public string? Error { get; private set; }

    public SceneObject? Instance { get; private set; }

    internal bool IsReleased { get; set; }

    internal void Finish(SceneObject? instance, string? error)
    {
        Instance = instance;
        Error = error;
        IsDone = true;
    }
}
