namespace Kelto.Module;

/// <summary>One pose of a saved mark with its labels.</summary>
public sealed class MarkerViewEntity
{
    /// <summary>Its place among the mark's views; those without labels count too, but aren't saved.</summary>
    public int mvSort { get; set; }

    public string mvCameraParams { get; set; } = "";

    public string mvNo { get; set; } = "";

    public string mkNo { get; set; } = "";

    public List<MarkerViewLabelEntity> markerViewLabelList { get; set; } = [];
}
