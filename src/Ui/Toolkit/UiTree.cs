namespace Kelto.Ui.Toolkit;

/// <summary>A list whose rows are the open nodes of a tree. One tap opens or closes a folder.</summary>
public class UiTree : UiList
{
    private readonly Dictionary<UiObject, UiTreeNode> nodes = [];
    private bool isShowing;

    public UiTree() => RootNode = new UiTreeNode(true) { Tree = this };

    /// <summary>Never shown itself.</summary>
    public UiTreeNode RootNode { get; }

    /// <summary>How far each level is moved in; shown by the row's child "indent".</summary>
    public float Indent { get; set; } = 48;

    /// <summary>Fills a row whenever it is shown.</summary>
    public Action<UiTreeNode, UiComponent>? TreeNodeRender { get; set; }

    /// <summary>Before a folder opens (true) or closes.</summary>
    public Action<UiTreeNode, bool>? TreeNodeWillExpand { get; set; }

    public UiTreeNode? NodeOf(UiObject row) => nodes.GetValueOrDefault(row);

    /// <summary>Takes all rows back to the pool and forgets the nodes.</summary>
    public void Clear()
    {
        RootNode.RemoveChildren();
        ShowRows();
    }

    internal void RowTapped(UiObject row)
    {
        if (NodeOf(row) is { IsFolder: true } folder)
        {
            folder.IsExpanded = !folder.IsExpanded;
        }
    }

    internal void FolderChanged(UiTreeNode folder)
    {
        TreeNodeWillExpand?.Invoke(folder, folder.IsExpanded);
        folder.Cell?.GetController("expanded")?.SelectedIndex = folder.IsExpanded ? 1 : 0;
        ShowRows();
    }

    /// <summary>Makes the rows those of the open nodes, inside the call.</summary>
    internal void ShowRows()
    {
        if (isShowing)
        {
            return;
        }

        isShowing = true;
        Hold();
        try
        {
            UiTreeNode[] open = [.. RootNode.Seen()];
            var kept = new HashSet<UiTreeNode>(open);
            foreach (UiObject row in Children.ToArray())
            {
                if (nodes.TryGetValue(row, out UiTreeNode? node) && !kept.Contains(node))
                {
                    node.Cell = null;
                    nodes.Remove(row);
                    RemoveChildToPool(row);
                }
            }

            for (int i = 0; i < open.Length; i++)
            {
                ShowRow(open[i], i);
            }
        }
        finally
        {
            Release();
            isShowing = false;
        }
    }

    private void ShowRow(UiTreeNode node, int index)
    {
        if (node.Cell is { } shown)
        {
            if (GetChildIndex(shown) != index)
            {
                SetChildIndex(shown, index);
            }

            return;
        }

        if (GetFromPool(node.Url) is not UiComponent row)
        {
            return;
        }

        node.Cell = row;
        nodes[row] = node;
        row.GetChild("indent")?.Width = Math.Max(0, node.Level) * Indent;
        row.GetController("expanded")?.SelectedIndex = node.IsExpanded ? 1 : 0;
        row.GetController("leaf")?.SelectedIndex = node.IsFolder ? 0 : 1;
        (row.Text, row.Icon) = (node.Text, node.Icon.Length > 0 ? node.Icon : row.Icon);
        row.GetChild("secondTitle")?.Text = node.SecondText;
        AddChildAt(row, index);
        TreeNodeRender?.Invoke(node, row);
    }
}
