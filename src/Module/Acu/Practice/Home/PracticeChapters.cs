using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A tree of chapters that keeps its place and what the user has folded when it is filled anew.</summary>
internal sealed class PracticeChapters
{
    private const string Root = "ui://AcuPractice/ChapterRoot";
    private const string Head = "ui://AcuPractice/ChapterHead";
    private const int Inner = 0;
    private const int Last = 1;
    private readonly HashSet<string> folded = [];
    private UiTree tree = null!;
    private AcuChapterList? shown;

    public required Action<AcuPracticeChapterData> Open { get; init; }

    /// <summary>What stands beside a chapter; none where nothing is counted.</summary>
    public required Func<AcuPracticeChapterData, string?> Progress { get; init; }

    public bool IsEmpty => tree.RootNode.ChildCount == 0;

    /// <summary>Shows itself in a tree, then in another one when the window has turned.</summary>
    public void StandIn(UiTree place)
    {
        float way = tree?.ScrollPane?.PosY ?? 0;
        tree = place;
        tree.TreeNodeRender = Render;
        tree.TreeNodeWillExpand = (node, isOpen) => _ = isOpen ? folded.Remove(PathOf(node)) : folded.Add(PathOf(node));
        tree.OnClickItem.Set(context =>
        {
            if (tree.NodeOf((UiObject)context.Data!) is { Data: AcuPracticeChapterData chapter })
            {
                Open!(chapter);
            }
        });
        if (shown is not null)
        {
            Fill(shown);
            tree.ScrollPane?.PosY = way;
        }
    }

    public void Fill(AcuChapterList chapters)
    {
        shown = chapters;
        float place = tree.ScrollPane!.PosY;
        tree.Clear();
        foreach (AcuPracticeChapterData top in chapters.systemTest ?? [])
        {
            UiTreeNode root = Folder(tree.RootNode, Root, top);
            foreach (AcuPracticeChapterData middle in top.children ?? [])
            {
                UiTreeNode head = Folder(root, Head, middle);
                foreach (AcuPracticeChapterData chapter in middle.children ?? [])
                {
                    head.AddChild(new UiTreeNode(false) { Data = chapter });
                }

                Unfold(head, middle);
            }

            Unfold(root, top);
        }

        tree.ScrollPane.PosY = place;
    }

    private static string PathOf(UiTreeNode node) => node.Parent is { Level: >= 0 } parent ? $"{parent.Text}/{node.Text}" : node.Text;

    private static UiTreeNode Folder(UiTreeNode parent, string row, AcuPracticeChapterData chapter) =>
        parent.AddChild(new UiTreeNode(true, row) { Text = chapter.chapterName ?? "" });

    /// <summary>Only once it is filled, since a row looks different at the end of its card.</summary>
    private void Unfold(UiTreeNode node, AcuPracticeChapterData chapter) =>
        node.IsExpanded = chapter.children is { Count: > 0 } && !folded.Contains(PathOf(node));

    private void Render(UiTreeNode node, UiComponent row)
    {
        if (node.Data is not AcuPracticeChapterData chapter)
        {
            return;
        }

        string? progress = Progress(chapter);
        row.SetControllerIndex("place", node.Parent!.GetChildIndex(node) == node.Parent.ChildCount - 1 ? Last : Inner);
        row.Write("title_leaf", chapter.chapterName);
        row.Write("progress", progress);
        row.Show("progress", progress is not null);
        if (row.GetChild("ring") is UiRing ring)
        {
            ring.Amount = chapter.totalQuestionNums > 0 ? (float)chapter.completionQuestionNums / chapter.totalQuestionNums : 0;
            row.SetControllerIndex("done", ring.Amount >= 1 ? 1 : 0);
        }
    }
}
