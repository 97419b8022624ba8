namespace Kelto.Module;

/// <summary>The last command that a menu followed; to come back to its state the menu follows it again.</summary>
public sealed class RecordMenuData
{
    public SceneMessageCMD cmd { get; set; }

    public object? para { get; set; }
}
