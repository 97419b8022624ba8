namespace Kelto.Module;

/// <summary>A part's parent, and whether it may stand alone.</summary>
public sealed class SoloRelationInfo
{
    public string parent { get; set; } = "";

    public string support_solo { get; set; } = "";
}
