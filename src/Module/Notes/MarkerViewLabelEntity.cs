namespace Kelto.Module;

/// <summary>One label of a saved mark.</summary>
public sealed class MarkerViewLabelEntity
{
    public string mvNo { get; set; } = "";

    /// <summary>Runs on over all views of the mark.</summary>
    public string mvlId { get; set; } = "";

    public string cnName { get; set; } = "";

    /// <summary>The part that carries the label.</summary>
    public string smName { get; set; } = "";

    public string introduction { get; set; } = "";

    /// <summary>Where the point stands, as <see cref="MarkLabelItem.locationParams"/>.</summary>
    public string ballCameraParams { get; set; } = "";

    /// <summary>Where the card stands: its middle in pixels of the window in which it was saved.</summary>
    public string labelCameraParams { get; set; } = "";
}
