namespace Kelto.Module;

public enum ImageBtnStyle
{
    None = 0,
    TextBelowImageButton = 1,
    TextOverlayImageButton = 2,
    VideoThumbnailButton = 3,
}

/// <summary>A button with a picture.</summary>
public class ImageBtnData
{
    public string Name { get; set; } = "";

    public string IconUrl { get; set; } = "";

    public string Type { get; set; } = "";

    public object? Data { get; set; }

    public ImageBtnStyle ImageBtnStyle { get; set; }
}
