namespace Kelto.Module;

/// <summary>One part of an older view record.</summary>
public sealed class modelState
{
    public string N { get; set; } = "";

    /// <summary>Shown, selected, cut and translucent, each 0 or 1, joined by commas.</summary>
    public string T { get; set; } = "";

    public vector3? Loc { get; set; }
}
