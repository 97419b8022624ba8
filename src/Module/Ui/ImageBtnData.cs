namespace Kelto.Module;

public enum ImageBtnStyle
{
    None = 0,
    TextBelowImageButton = 1,
    TextOverlayImageButton = 2,
    VideoThumbnailButton = 3,
}

/// <summary>A picture button of a generated menu.</summary>
public class ImageBtnData
{
    public string Name { get; set; } = "";

    /// <summary>The caption while it is selected; empty keeps the usual one.</summary>
    public string SelectName { get; set; } = "";

    public int NameStrLength { get; set; }

    public string IconUrl { get; set; } = "";

    public string SelectIconUrl { get; set; } = "";

    public object? Data { get; set; }

    /// <summary>The kind of menu that the button belongs to, such as "videoList".</summary>
    public string Type { get; set; } = "";

    public ImageBtnStyle ImageBtnStyle { get; set; }
}
