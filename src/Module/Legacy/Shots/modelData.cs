namespace Kelto.Module;

/// <summary>One part in the older form of saved views.</summary>
public sealed class modelData
{
    public string name { get; set; } = "";

    public bool isselect { get; set; }

    public bool isTrans { get; set; }

    public bool isActive { get; set; }

    public bool isSignShow { get; set; }

    /// <summary>The state to which the part resets.</summary>
    public int indexState { get; set; }
}
