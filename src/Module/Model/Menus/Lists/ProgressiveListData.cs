namespace Kelto.Module;

/// <summary>A tree that is shown in columns; the root itself is not shown.</summary>
public class ProgressiveListData
{
    public string PanelTitle { get; set; } = "";

    /// <summary>Stands before the path of the choice.</summary>
    public string CrumbNavigationPrefix { get; set; } = "";

    public ProgressiveListItem ProgressiveListItem { get; set; } = new();
}

/// <summary>Several trees, each under a tab of its own.</summary>
public class ProgressiveRoot
{
    public string BigTitle { get; set; } = "";

    public List<ProgressiveListData> childrenData { get; set; } = [];
}
