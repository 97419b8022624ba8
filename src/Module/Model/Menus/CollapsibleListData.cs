namespace Kelto.Module;

/// <summary>A row of buttons that folds away.</summary>
public class CollapsibleListData
{
    public string Title { get; set; } = "";

    public List<ImageBtnData> List { get; set; } = [];

    public bool IsExpanded { get; set; }
}
