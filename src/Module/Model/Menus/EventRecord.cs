using Kelto.Engine;

namespace Kelto.Module;

/// <summary>One step that can be undone, by the function that made it.</summary>
public sealed class EventRecord(FunctionID id, string type, object? data)
{
    public FunctionID id { get; } = id;

    public string type { get; } = type;

    public object? data { get; } = data;

    /// <summary>Seconds of game time.</summary>
    public double time { get; } = World.Current.Clock.GameTime;
}
