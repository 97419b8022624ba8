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

    /// <summary>Runs instead of showing content.</summary>
    public Action? onClick { get; set; }

    /// <summary>Hears when the menu is chosen and when it no longer is.</summary>
    public Action<bool>? onCheckClick { get; set; }

    public bool isSceneEntry() => Data is null;

    /// <summary>Counts a touch on the menu.</summary>
    public void PopBuryingPointer() => MenuUse.Report(PublicData.instance.kevrNoun, Name, "");
}
