namespace Kelto.Module;

/// <summary>A node of a list that leads down step by step.</summary>
public class ProgressiveListItem
{
    public string Name { get; set; } = "";

    /// <summary>0 at the top.</summary>
    public int Layer { get; set; }

    public object? data { get; set; }

    public ProgressiveListItem? Parent { get; set; }

    public List<ProgressiveListItem> Children { get; set; } = [];

    public bool NextLayerRefresh { get; set; }
}
