/*
 * Runs a panel with a row of tabs over one set of columns. InitializeTitleList stores the root,
 * makes the tabs and ends in ResetState, which marks the first tab and opens its tree. Marking a
 * tab and filling the columns are separate steps, so code that changes the tab calls both
 * SelectOneOnTitleList and Open. The panel must have been made by UiInstance before either is
 * used.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Several trees in columns, one under each tab. Each opens with its first entry chosen.</summary>
public abstract class BaseProgressiveListV2Function(BaseKeltoScene scene, FunctionID fid, bool defaultEventActive)
    : ProgressivePanelFunction(scene, fid, defaultEventActive)
{
    protected ProgressiveListData? CurrentprogressiveListData { get; private set; }

    protected ProgressiveRoot? _currentRootData { get; private set; }

    protected UiList TitleList => (UiList)Part("TitleList");

    public override void UiInstance(bool isHorizontal)
    {
        MakePanel(UIDisplayArea.Null, 20, ClosePanel, ResetState);
        NavPrefix.IsVisible = NavContent.IsVisible = false;
    }

    /// <summary>The same tab is open with the same entries chosen.</summary>
    public override Action? PrepareNewForm()
    {
        (UiList before, int tab, int[] path) = (MainList, TitleList.SelectedIndex, Columns.Path);
        // The list, the tab and the path are read before this action is made, because a new
        // MakePanel replaces both the columns and the panel in which the lists are looked up.
        return () =>
        {
            if (_currentRootData is { } root)
            {
                InitializeTitleList(root);
                SelectOneOnTitleList(tab);
                Open(root.childrenData[tab]);
                // InitializeTitleList has left the first tab open, so the old tab's tree must
                // stand before this. Follow stops at the first column without a choice: the path
                // 2, 0, -1 opens two entries and leaves the third column unmarked.
                Columns.Follow(path);
                PageState.Carry(before, MainList);
            }
        };
    }

    /// <summary>Classes below extend it.</summary>
    public virtual void ClosePanel() => UiDisplay(false);

    public virtual void InitializeTitleList(ProgressiveRoot root)
    {
        _currentRootData = root;
        title.Text = root.BigTitle;
        TitleList.RemoveChildrenToPool();
        foreach (ProgressiveListData tree in root.childrenData)
        {
            var tab = (UiComponent)TitleList.AddItemFromPool()!;
            tab.GetChild("name")!.Text = tree.PanelTitle;
            tab.OnClick.Set(() => Open(tree));
        }

        ResetState();
    }

    /// <summary>The first tab, as at the start.</summary>
    public void ResetState()
    {
        // A missing root and one without trees both fail this pattern, and nothing is changed.
        if (_currentRootData?.childrenData is [var first, ..])
        {
            SelectOneOnTitleList(0);
            Open(first);
        }
    }

    public void SelectOneOnTitleList(int index)
    {
        if (index < 0 || index >= TitleList.ChildCount)
        {
            kelto_log.error_log($"传入索引异常，请检查--SetTitleBtnState：{index}");
            return;
        }

        TitleList.SelectedIndex = index;
    }

    /// <summary>
    /// Marks the entry and takes its data, but doesn't go through OnChosen or rebuild the columns
    /// to its right; a caller who needs those must add them, as Open does.
    /// </summary>
    public void SelectOneOnMainList(int mainIndex, int itemIndex)
    {
        if (Columns.Select(mainIndex, itemIndex) is { } node)
        {
            data = node.data;
        }
        else
        {
            kelto_log.error_log(
                $"传入索引异常，请检查--SelectOneOnMainList--mainIndex:{mainIndex};itemIndex:{itemIndex}");
        }
    }

    protected override void OnChosen(ProgressiveListItem node)
    {
        IsSend = false;
        data = node.data;
    }

    private void Open(ProgressiveListData tree)
    {
        CurrentprogressiveListData = tree;
        List<ProgressiveListItem> top = tree.ProgressiveListItem.Children;
        Columns.Clear();
        // Cleared first, so a tree without entries doesn't keep the data of the tab before it.
        data = null;
        Columns.Add(top);
        if (top.Count > 0)
        {
            Columns.Add(top[0].Children);
            SelectOneOnMainList(0, 0);
        }

        SuitListSize();
        _currentGcomponent!.ChangeColor();
    }
}
