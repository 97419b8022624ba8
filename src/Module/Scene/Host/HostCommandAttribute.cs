namespace Kelto.Module;

/// <summary>
/// Marks the static method of a feature that follows commands of the host. It may ask for the command, its data
/// (a text) and the <see cref="EngineMessageManager"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class HostCommandAttribute(params SceneReactMessage[] commands) : FoundAttribute
{
    public IReadOnlyList<SceneReactMessage> Commands { get; } = commands;
}
