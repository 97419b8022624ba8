using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The tree at the side of a rehabilitation scene: folders with their entries, one folder open at a time. The first
/// and the last row follow the corners of the menu.
/// </summary>
public abstract class BaseKFRightMenuFunction(BaseModelView mv, FunctionID fid, bool defaultEventActive)
    : BaseModelFunction(mv, fid, defaultEventActive)
{
    private const string RootBtnv = "ui://qfrkbiupl1vv3";
    private const string RootBtnh = "ui://qfrkbiupkzk51u";
    private const string Linev = "ui://qfrkbiupl1vv19";
    private const string Lineh = "ui://qfrkbiupkzk51t";
    private const float Corner = 10;

    // In landscape two entries share a row below their folder's head.
    private const float HeadHeight = 64;
    private const float EntryWidth = 244;
    private const float EntryHeight = 80;

    private object? chosen;
    private float longest;

    protected string PackageName { get; set; } = "KFV2";

    protected bool _isHorizontal { get; private set; }

    protected UIGcomponentAgent? CurrentGcomponent { get; private set; }

    protected UiTree TreeList { get; private set; } = null!;

    /// <summary>In the order of their rows.</summary>
    protected List<UiTreeNode> FolderList { get; } = [];

    /// <summary>Filled by the class below; the root itself has no row.</summary>
    protected KFRightMenuRoot? RightMenuRoot { get; set; }

    /// <summary>The last row has the menu's lower corner.</summary>
    protected bool IsLastNode { get; set; }

    public override void UiInstance(bool isHorizontal)
    {
        _isHorizontal = isHorizontal;
        CurrentGcomponent = UiManager.CreateGcomponentAgent(
            this, PackageName, isHorizontal ? "KFV2RightMenu_H" : "KFV2RightMenu_V", EventActive,
            isHorizontal ? UIDisplayArea.Left : UIDisplayArea.Right, 10,
            isHorizontal ? AnchorPoint.Null : AnchorPoint.UP_Right);
    }

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        TreeList = (UiTree)CurrentGcomponent!.TargetPanel.GetChild("RightList")!;
        longest = TreeList.Height;
        FolderList.Clear();
        TreeList.TreeNodeRender = Fill;
        TreeList.OnClickItem.Set(context =>
        {
            chosen = ((UiObject)context.Data!).DataB;
            FitRows();
            OnClickItem(context);
        });
    }

    /// <summary>The same entry is marked, the same folders are open.</summary>
    public override Action? PrepareNewForm()
    {
        HashSet<object?> closed = [.. FolderList.Where(static folder => !folder.IsExpanded).Select(static folder => folder.Data)];
        return () =>
        {
            FolderList.ForEach(folder => folder.IsExpanded = !closed.Contains(folder.Data));
            FitRows();
        };
    }

    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    public virtual void SetAdapter() => CurrentGcomponent?.SetTopExtend("TitleBg");

    /// <summary>A row was touched; it is the event's data.</summary>
    public virtual void OnClickItem(UiEventContext context)
    {
    }

    /// <summary>Makes the rows of a tree; without a parent those at the top.</summary>
    public virtual void InitTreeMenu(KFRightMenuRoot data, UiTreeNode? parent)
    {
        InstancTreeMenu(data, parent);
        FitRows();
        CurrentGcomponent!.ChangeColor();
    }

    /// <summary>Opens the folder whose row is highlighted and closes all others; from now on the last row keeps its corner.</summary>
    public void SetDefaultSelectRounded(object? highlight)
    {
        chosen = (highlight as UiObject)?.DataB;
        UiTreeNode? open = FolderList.Find(folder => folder.Cell is not null && folder.Cell == highlight);
        FolderList.ForEach(folder => folder.IsExpanded = folder == open);
        IsLastNode = true;
        if (FolderList is [.., var last])
        {
            Round(last);
        }

        FitRows();

        TreeList.TreeNodeWillExpand = onExpand;
    }

    /// <summary>As if it had been touched.</summary>
    protected void Mark(UiButton row)
    {
        chosen = row.DataB;
        row.IsSelected = true;
    }

    /// <summary>The column ends with its last row, so that its lower corners are round; all entries have one size.</summary>
    private void FitRows()
    {
        TreeList.EvenOut();
        if (!_isHorizontal)
        {
            TreeList.FitHeight(longest);
        }
    }

    private void InstancTreeMenu(KFRightMenuRoot data, UiTreeNode? parent)
    {
        UiTreeNode node = parent is null ? TreeList.RootNode : AddRow(data, parent);
        for (int i = 0; i < data.Children.Count; i++)
        {
            if (parent is not null || i > 0)
            {
                node.AddChild(new UiTreeNode(false, _isHorizontal ? Lineh : Linev));
            }

            InstancTreeMenu(data.Children[i], node);
        }
    }

    private UiTreeNode AddRow(KFRightMenuRoot data, UiTreeNode parent)
    {
        var node = new UiTreeNode(data.IsFolder, _isHorizontal ? RootBtnh : RootBtnv) { Data = data, Text = data.TitleName };
        parent.AddChild(node);
        node.IsExpanded = true;
        if (data.IsFolder)
        {
            FolderList.Add(node);
        }

        return node;
    }

    /// <summary>Rows are made anew whenever their folder opens.</summary>
    private void Fill(UiTreeNode node, UiComponent cell)
    {
        if (node.Data is KFRightMenuRoot entry)
        {
            cell.DataB = entry;
            cell.GetController("kind")!.SelectedIndex = entry.Children.Count > 0 ? 0 : 1;
            ((UiButton)cell).IsSelected = entry == chosen;
            if (_isHorizontal)
            {
                (float width, float height) = entry.Children.Count > 0 ? (TreeList.Width, HeadHeight) : (EntryWidth, EntryHeight);
                cell.SetSize(width, height);
            }

            Round(node);
        }
    }

    private void onExpand(UiTreeNode node, bool isExpanding)
    {
        if (FolderList is [.., var last] && node == last)
        {
            Round(last);
        }
    }

    private void Round(UiTreeNode node)
    {
        if (node.Cell?.GetChild("icon") is UiGraph ground)
        {
            bool isFirst = TreeList.RootNode.GetChildAt(0) == node;
            UiManager.SetBtnRounded(ground, isFirst ? Corner : 0, 0, IsLastNode && node == LastRow() ? Corner : 0, 0);
        }
    }

    private UiTreeNode? LastRow() => FolderList is not [.., var last] ? null
        : last is { IsExpanded: true, ChildCount: > 0 } ? last.GetChildAt(last.ChildCount - 1) : last;
}
