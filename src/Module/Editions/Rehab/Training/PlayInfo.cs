using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A piece of a session's timeline.</summary>
public abstract class PlayInfo
{
    /// <summary>Its place in the list.</summary>
    public int Id { get; set; }

    /// <summary>The action that this piece announces; -1 for all other pieces.</summary>
    public int animIndex { get; init; } = -1;

    public string clipName { get; init; } = "";

    /// <summary>The timeline holds at the end of the piece until it is let go on.</summary>
    public bool wait { get; init; }

    public Action? Start { get; init; }

    public Action? End { get; init; }

    public double StartTime { get; set; }

    public double EndTime { get; set; }

    public abstract double Length { get; }
}

/// <summary>Something is said.</summary>
public sealed class AudioPlayInfo : PlayInfo
{
    public required SoundClip clip { get; init; }

    public override double Length => clip.Length;
}

/// <summary>Silence.</summary>
public sealed class EmptyPlayInfo : PlayInfo
{
    public int null_clip_time { get; init; }

    public override double Length => null_clip_time;
}
