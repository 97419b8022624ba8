namespace Kelto.Ui.Toolkit;

/// <summary>An entry of a tree: a folder or a leaf. Its row is made when it is first shown.</summary>
public sealed class UiTreeNode(bool isFolder, string? url = null)
{
    private readonly List<UiTreeNode> children = [];
    private string text = "";
    private string secondText = "";
    private string icon = "";
    private bool isExpanded;

    public bool IsFolder { get; } = isFolder;

    /// <summary>The address of this row's template; none takes the tree's default item.</summary>
    public string? Url { get; } = url;

    public object? Data { get; set; }

    public UiTree? Tree { get; internal set; }

    public UiTreeNode? Parent { get; private set; }

    public IReadOnlyList<UiTreeNode> Children => children;

    public int ChildCount => children.Count;

    /// <summary>0 for the nodes right below the root.</summary>
    public int Level => Parent is null ? -1 : Parent.Level + 1;

    /// <summary>The row on the page; none before it is first shown.</summary>
    public UiComponent? Cell { get; internal set; }

    public string Text
    {
        get => text;
        set
        {
            text = value;
            Cell?.Text = value;
        }
    }

    /// <summary>Shown by the row's child "secondTitle".</summary>
    public string SecondText
    {
        get => secondText;
        set
        {
            secondText = value;
            Cell?.GetChild("secondTitle")?.Text = value;
        }
    }

    public string Icon
    {
        get => icon;
        set
        {
            icon = value;
            Cell?.Icon = value;
        }
    }

    public bool IsExpanded
    {
        get => isExpanded;
        set
        {
            if (IsFolder && isExpanded != value)
            {
                isExpanded = value;
                Tree?.FolderChanged(this);
            }
        }
    }

    public UiTreeNode AddChild(UiTreeNode child) => AddChildAt(child, children.Count);

    public UiTreeNode AddChildAt(UiTreeNode child, int index)
    {
        child.Parent?.RemoveChild(child);
        child.Parent = this;
        children.Insert(Math.Clamp(index, 0, children.Count), child);
        child.Join(Tree);
        Tree?.ShowRows();
        return child;
    }

    public void RemoveChild(UiTreeNode child)
    {
        if (children.Remove(child))
        {
            child.Parent = null;
            Tree?.ShowRows();
            child.Join(null);
        }
    }

    public void RemoveChildren()
    {
        foreach (UiTreeNode child in children.ToArray())
        {
            RemoveChild(child);
        }
    }

    public UiTreeNode GetChildAt(int index) => children[index];

    public int GetChildIndex(UiTreeNode child) => children.IndexOf(child);

    internal void Join(UiTree? tree)
    {
        Tree = tree;
        children.ForEach(child => child.Join(tree));
    }

    /// <summary>The nodes below that can be seen, in the order of their rows.</summary>
    internal IEnumerable<UiTreeNode> Seen() =>
        children.SelectMany(child => child.isExpanded ? child.Seen().Prepend(child) : [child]);
}
