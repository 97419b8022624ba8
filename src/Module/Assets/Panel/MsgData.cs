namespace Kelto.Module;

/// <summary>A line for the progress panel.</summary>
public sealed class MsgData
{
    /// <summary>"0" shows text and progress, "-1" only the text.</summary>
    public string code { get; set; } = "";

    /// <summary>In percent, without the sign.</summary>
    public string Progress { get; set; } = "";

    public string msg { get; set; } = "";

    public string fileName { get; set; } = "";

    /// <summary>With one, the panel has a button that cancels.</summary>
    public Action? CancelAction { get; set; }
}
