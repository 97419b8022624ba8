/*
 * Turns nested records into nodes of a folding tree and draws their cells. ConstructFromResource
 * finds the tree and hooks up the callbacks, so it has to run before RenderData or Clear.
 * RenderData only builds nodes; RenderTreeNode later writes a node's texts into the cell it is
 * given.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A record of a folding list. Its data are texts: "root" alone, or a title and what stands beside it.</summary>
public sealed class TreeListViewData
{
    public string Title { get; set; } = "";

    public string SecondTitle { get; set; } = "";

    public bool IsExpend { get; set; }

    public object? Data { get; set; }

    public List<TreeListViewData> Childs { get; } = [];

    public void AddChild(TreeListViewData child) => Childs.Add(child);
}

/// <summary>A folding list of records.</summary>
public class TreeListView : UiComponent
{
    public UiTree tree { get; private set; } = null!;

    /// <summary>Adds a record with all below it; without a parent at the top.</summary>
    public void RenderData(TreeListViewData data, UiTreeNode? parentNode)
    {
        // The node is attached before its children are visited, so the tree grows from the top
        // down and siblings keep the order of Childs.
        var node = new UiTreeNode(data.IsExpend) { Data = data.Data };
        (parentNode ?? tree.RootNode).AddChild(node);
        node.Text = data.Title;
        node.SecondText = data.SecondTitle;
        node.IsExpanded = data.IsExpend;
        foreach (TreeListViewData child in data.Childs)
        {
            RenderData(child, node);
        }
    }

    public void Clear() => tree.Clear();

    /// <summary>
    /// The orientation alone picks the cell's resource; the index plays no part.
    /// </summary>
    public string ItemProvider(int index) => UIManager.IsHorizontal ? "ui://l9x5xiqmuor0e" : "ui://l9x5xiqmuor0i";

    public virtual void onClickItem(UiEventContext context)
    {
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        tree = (UiTree)GetChild("list")!;
        tree.TreeNodeRender = RenderTreeNode;
        tree.ItemProvider = ItemProvider;
        tree.OnClickItem.Add(onClickItem);
    }

    private static void RenderTreeNode(UiTreeNode node, UiComponent cell)
    {
        if (node.Data is null)
        {
            return;
        }

        // Data has to be a string array. With ["root"] the controller goes to 1 and no text is
        // written; with ["Chapter 1", "3/5"] it goes to 0, both title fields get "Chapter 1" and
        // progress gets "3/5".
        string[] texts = (string[])node.Data;
        bool isRoot = texts[0] == "root";
        cell.SetControllerIndex("root", isRoot ? 1 : 0);
        if (!isRoot)
        {
            cell.Write("title", texts[0]);
            cell.Write("title_leaf", texts[0]);
            cell.Write("progress", texts[1]);
        }

        ComLibUtil.RefreshColor(cell);
    }
}
