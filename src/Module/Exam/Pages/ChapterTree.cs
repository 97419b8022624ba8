using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// Chapters that fold, each over a card of what it holds. Filled anew it keeps its place and what the user has folded.
/// </summary>
/// <typeparam name="T">What a chapter holds.</typeparam>
internal sealed class ChapterTree<T>
    where T : class
{
    private const string Name = "ui://Exercises/BankName";
    private const string Head = "ui://Exercises/ChapterHead";
    private readonly HashSet<string> folded = [];
    private UiTree tree = null!;

    public required Action<UiComponent, T> Show { get; init; }

    public required Action<T> Open { get; init; }

    public bool IsEmpty => tree.RootNode.ChildCount == 0;

    /// <summary>To be filled then. A page in the other form has another tree.</summary>
    public void StandIn(UiTree place)
    {
        tree = place;
        tree.TreeNodeRender = Render;
        tree.TreeNodeWillExpand = (node, isOpen) => _ = isOpen ? folded.Remove(node.Text) : folded.Add(node.Text);
        tree.OnClickItem.Add(context =>
        {
            if (tree.NodeOf((UiObject)context.Data!) is { Data: T leaf })
            {
                Open(leaf);
            }
        });
    }

    /// <param name="name">Stands above all chapters; empty for none.</param>
    /// <param name="chapters">Those without content are left out.</param>
    public void Fill(string name, IEnumerable<(string Title, IReadOnlyList<T> Leaves)> chapters)
    {
        float place = tree.ScrollPane!.PosY;
        tree.Clear();
        UiTreeNode[] nodes = [.. chapters.Where(chapter => chapter.Leaves.Count > 0).Select(chapter => Chapter(chapter.Title, chapter.Leaves))];
        if (nodes.Length > 0 && name.Length > 0)
        {
            tree.RootNode.AddChild(new UiTreeNode(false, Name) { Text = name });
        }

        Array.ForEach(nodes, node => tree.RootNode.AddChild(node));
        tree.ScrollPane.PosY = place;
    }

    private UiTreeNode Chapter(string title, IReadOnlyList<T> leaves)
    {
        var chapter = new UiTreeNode(true, Head) { Text = title, IsExpanded = !folded.Contains(title) };
        foreach (T leaf in leaves)
        {
            chapter.AddChild(new UiTreeNode(false) { Data = leaf });
        }

        return chapter;
    }

    private void Render(UiTreeNode node, UiComponent row)
    {
        if (node.Data is T leaf)
        {
            int index = node.Parent!.GetChildIndex(node);
            bool isLast = index == node.Parent.ChildCount - 1;
            row.SetControllerIndex("place", (index, isLast) switch { (0, true) => 3, (_, true) => 2, (0, _) => 0, _ => 1 });
            Show(row, leaf);
        }
    }
}
