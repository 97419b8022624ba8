namespace Kelto.Module;

/// <summary>What the back key does before it leaves the scene, for example close a pop-up.</summary>
public sealed class PhysicalReturnItem
{
    private bool isNeeded;

    public string ExecuteName { get; set; } = "";

    /// <summary>The step is pending.</summary>
    public bool NeedExecute
    {
        get => isNeeded && (IsOpen?.Invoke() ?? true);
        set => isNeeded = value;
    }

    /// <summary>The step stays pending after it has run.</summary>
    public bool NeedRetain { get; set; }

    public Action? ExecuteAction { get; set; }

    /// <summary>Tells whether there is something to close; none for a step that is taken and freed.</summary>
    internal Func<bool>? IsOpen { get; set; }
}
