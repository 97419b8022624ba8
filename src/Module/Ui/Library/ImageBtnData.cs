using System.Text.Json.Nodes;

namespace Kelto.Module;

public enum ImageBtnStyle
{
    None,
    TextBelowImageButton,
    TextOverlayImageButton,
    VideoThumbnailButton,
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

/// <summary>A picture that can be ticked.</summary>
public sealed class ImageCheckBtnData
{
    public string Name { get; set; } = "";

    public int NameStrLength { get; set; }

    public string IconUrl { get; set; } = "";

    public bool IsSelect { get; set; }

    public object? data { get; set; }
}

/// <summary>One stage of the challenge game as the server describes it.</summary>
public sealed class GameDataJson
{
    public List<JsonObject> questions { get; set; } = [];

    public JsonObject? challengeTollgate { get; set; }
}
