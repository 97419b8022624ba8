namespace Kelto.Module;

/// <summary>One menu of the information panels.</summary>
public class ModelMenuItemData
{
    public string ParentId { get; set; } = "";

    public string Type { get; set; } = "";

    public string IconUrl { get; set; } = "";

    public string SelectIconUrl { get; set; } = "";

    public string Name { get; set; } = "";

    public string Id { get; set; } = "";

    public object? Data { get; set; }
}
