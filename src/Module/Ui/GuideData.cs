namespace Kelto.Module;

/// <summary>What the message that shows or hides guide models carries.</summary>
public sealed class GuideData
{
    public bool IsShow { get; set; }

    /// <summary>The guide models that are meant.</summary>
    public List<string> ModelList { get; set; } = [];
}
