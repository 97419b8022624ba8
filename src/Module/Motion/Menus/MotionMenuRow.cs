namespace Kelto.Module;

/// <summary>What a row in the menu of a motion stands for.</summary>
internal sealed record MotionMenuRow(string Name, string Icon, Action? Tap = null)
{
    /// <summary>Rows of systems have buttons for one layer more or less.</summary>
    public SystemLayers? Layers { get; init; }

    /// <summary>What the row has switched on stays when something else is touched; none when the frame only tells the last touch.</summary>
    public Func<bool>? IsOn { get; init; }

    /// <summary>Another look while the folder is open.</summary>
    public string OpenName { get; init; } = Name;

    public string OpenIcon { get; init; } = Icon;
}
