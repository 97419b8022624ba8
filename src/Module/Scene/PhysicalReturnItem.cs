namespace Kelto.Module;

/// <summary>What the back key does before it leaves the scene, for example close a pop-up.</summary>
public sealed class PhysicalReturnItem
{
    public string ExecuteName { get; set; } = "";

    /// <summary>The step is pending.</summary>
    public bool NeedExecute { get; set; }

    /// <summary>The step stays pending after it has run.</summary>
    public bool NeedRetain { get; set; }

    public Action? ExecuteAction { get; set; }
}
