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

/// <summary>Names commands of the host whose tool is still to be built; they only leave a line in the log.</summary>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
public sealed class StandInCommandsAttribute(params SceneReactMessage[] commands) : Attribute
{
    public IReadOnlyList<SceneReactMessage> Commands { get; } = commands;
}
