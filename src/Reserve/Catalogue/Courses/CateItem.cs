namespace Kelto.Module;

/// <summary>A category of apps.</summary>
public sealed class CateItem
{
    public string AppName { get; set; } = "";

    public List<CateItem> Children { get; set; } = [];
}
