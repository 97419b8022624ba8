namespace Kelto.Module;

/// <summary>A drawing over a saved view.</summary>
public sealed class MarkerDrawEntity
{
    public string drawId { get; set; } = "";

    public string drawNo { get; set; } = "";

    public string drawName { get; set; } = "";

    public string drawDepth { get; set; } = "";

    public string drawPostion { get; set; } = "";

    public string iconUrl { get; set; } = "";

    public string mkNo { get; set; } = "";

    public string drawSort { get; set; } = "";

    public string generateImgUrl { get; set; } = "";

    public string loacalImgUrl { get; set; } = "";
}
