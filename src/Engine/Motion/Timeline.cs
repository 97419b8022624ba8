namespace Kelto.Engine;

/// <summary>What a timeline does at its end.</summary>
public enum TimelineWrap
{
    /// <summary>Stops; the last pose stays until somebody moves on.</summary>
    None,

    /// <summary>Goes on playing and shows its last moment.</summary>
    Hold,

    Loop,
}

/// <summary>Clips on tracks. Authored at 24 frames a second, but all times are seconds.</summary>
[InTemplates]
public sealed class Timeline
{
    public string Name { get; set; } = "";

    /// <summary>In the order of the player's outputs.</summary>
    public List<TimelineTrack> Tracks { get; set; } = [];

    public double Duration => Tracks.SelectMany(track => track.Clips).Select(clip => clip.End).DefaultIfEmpty().Max();
}

/// <summary>Clips that follow each other and act on one object.</summary>
[InTemplates]
public sealed class TimelineTrack
{
    /// <summary>Callers find the track by this name.</summary>
    public string Name { get; set; } = "";

    /// <summary>What the clips act on unless the player binds something else.</summary>
    public SceneObject? Target { get; set; }

    public List<TimelineClip> Clips { get; set; } = [];
}
