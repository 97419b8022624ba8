namespace Kelto.Utils;

/// <summary>What a tree view shows of a node's data.</summary>
public interface ITreeNodeData
{
    string name { get; }

    string icon_url { get; }
}

/// <summary>A node of a tree view.</summary>
public sealed class TreeNode<T>(T data)
{
    public T Data { get; } = data;

    public List<TreeNode<T>> Children { get; } = [];

    public TreeNode<T>? Parent { get; set; }

    public bool IsExpanded { get; set; }

    public int Layer { get; set; }
}
