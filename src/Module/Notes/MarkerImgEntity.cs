namespace Kelto.Module;

/// <summary>A picture that was laid over a saved view, with its size and its place on the screen.</summary>
public sealed class MarkerImgEntity
{
    public string url { get; set; } = "";

    public string localurl { get; set; } = "";

    public string width { get; set; } = "";

    public string height { get; set; } = "";

    public string setPosX { get; set; } = "";

    public string setPosY { get; set; } = "";
}
