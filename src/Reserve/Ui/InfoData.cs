namespace Kelto.Module;

/// <summary>A block of text that a menu shows.</summary>
public sealed class InfoData
{
    public string info { get; set; } = "";

    /// <summary>As high as its text.</summary>
    public bool AutoAdapterHeight { get; set; }

    public bool isShowCloseBtn { get; set; }
}
