using System.Text;

namespace Kelto.Module;

/// <summary>A node of a tree with one value.</summary>
public sealed class TreeNode<T>
    where T : notnull
{
    public T Payload { get; set; } = default!;

    public TreeNode<T>? Parent { get; set; }

    /// <summary>None until the first child comes.</summary>
    public List<TreeNode<T>>? Children { get; set; }

    public static TreeNode<T> CopyTransformHierarchy(
        Kelto.Engine.Place transform, Func<Kelto.Engine.Place, T> selector, TreeNode<T>? parent = null)
    {
        var node = new TreeNode<T> { Payload = selector(transform) };
        parent?.AddChild(node);
        foreach (Kelto.Engine.SceneObject child in transform.Object.Children)
        {
            CopyTransformHierarchy(child.Place, selector, node);
        }

        return node;
    }

    public bool IsRoot() => Parent is null;

    public bool IsLeaf() => Children is null;

    public void AddChild(TreeNode<T> node)
    {
        (Children ??= []).Add(node);
        node.Parent = this;
    }

    public List<TreeNode<T>>? Siblings() => Parent?.Children;

    public int SiblingCount() => Siblings()?.Count ?? 0;

    /// <summary>This node, then each child's whole tree.</summary>
    public void TraverseDown(Action<TreeNode<T>> action)
    {
        action(this);
        Children?.ForEach(child => child.TraverseDown(action));
    }

    public void TraverseUp(Action<TreeNode<T>> action)
    {
        for (TreeNode<T>? node = this; node is not null; node = node.Parent)
        {
            action(node);
        }
    }

    public List<TreeNode<T>> Find(Predicate<TreeNode<T>> test)
    {
        var found = new List<TreeNode<T>>();
        TraverseDown(node =>
        {
            if (test(node))
            {
                found.Add(node);
            }
        });
        return found;
    }

    public TreeNode<T> FindRoot() => Parent?.FindRoot() ?? this;

    public int GetLevel() => Parent is null ? 0 : Parent.GetLevel() + 1;

    public string Print(Func<TreeNode<T>, string> toText)
    {
        var text = new StringBuilder();
        TraverseDown(node => text.Append(toText(node)).Append('\n'));
        return text.ToString();
    }

    public Dictionary<T, TreeNode<T>> GetTreeNodeMap() => GetTreeNodeMap(payload => payload);

    public Dictionary<TKey, TreeNode<T>> GetTreeNodeMap<TKey>(Func<T, TKey> keyOf)
        where TKey : notnull => Find(_ => true).ToDictionary(node => keyOf(node.Payload));
}
