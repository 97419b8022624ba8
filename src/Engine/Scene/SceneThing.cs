namespace Kelto.Engine;

/// <summary>What can be destroyed while others still hold it: objects and their components.</summary>
public abstract class SceneThing
{
    /// <summary>True once the thing has left the scene; a kept reference then counts as absent.</summary>
    public bool IsGone { get; internal set; }
}

public static class SceneThingExtensions
{
    /// <summary>The thing itself while it exists, none once it has been destroyed.</summary>
    public static T? Alive<T>(this T? thing)
        where T : SceneThing => thing is { IsGone: false } ? thing : null;
}
