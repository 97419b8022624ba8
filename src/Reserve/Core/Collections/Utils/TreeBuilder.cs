namespace Kelto.Utils;

/// <summary>Makes trees of flat lists whose items name their parents.</summary>
public static class TreeBuilder
{
    /// <summary>The roots: items without a parent in the list.</summary>
    public static List<TreeNode<T>> BuildTree<T>(
        IEnumerable<T> items, Func<T, string> getId, Func<T, string?> getParentId)
    {
        ArgumentNullException.ThrowIfNull(items);
        ArgumentNullException.ThrowIfNull(getId);
        ArgumentNullException.ThrowIfNull(getParentId);
        T[] all = [.. items];
        Dictionary<string, TreeNode<T>> nodes = all.ToDictionary(getId, item => new TreeNode<T>(item));
        var roots = new List<TreeNode<T>>();
        foreach (T item in all)
        {
            TreeNode<T> node = nodes[getId(item)];
            if (getParentId(item) is { } parentId && nodes.TryGetValue(parentId, out TreeNode<T>? parent))
            {
                node.Parent = parent;
                parent.Children.Add(node);
            }
            else
            {
                roots.Add(node);
            }
        }

        roots.ForEach(root => SetLayer(root, 0));
        return roots;
    }

    public static void SetLayer<T>(TreeNode<T> node, int layer)
    {
        node.Layer = layer;
        node.Children.ForEach(child => SetLayer(child, layer + 1));
    }

    public static void FindMatchingNodes<T>(TreeNode<T> node, Predicate<T> test, List<TreeNode<T>> matched)
    {
        if (test(node.Data))
        {
            matched.Add(node);
        }

        node.Children.ForEach(child => FindMatchingNodes(child, test, matched));
    }

    /// <summary>The nodes from a root down to the target; empty when it is in none of the trees.</summary>
    public static List<TreeNode<T>> GetPathToNode<T>(IEnumerable<TreeNode<T>> roots, TreeNode<T> target)
    {
        var path = new List<TreeNode<T>>();
        return roots.Any(root => FindPath(root, target, path)) ? path : [];
    }

    public static bool FindPath<T>(TreeNode<T> current, TreeNode<T> target, List<TreeNode<T>> path)
    {
        path.Add(current);
        if (current == target || current.Children.Exists(child => FindPath(child, target, path)))
        {
            return true;
        }

        path.RemoveAt(path.Count - 1);
        return false;
    }
}
