namespace Kelto.Ui.Toolkit;

/// <summary>Which rows are chosen. Rows that are common buttons are never chosen by a tap.</summary>
public partial class UiList
{
    private readonly SortedSet<int> selected = [];
    private UiController? selectionController;

    public UiSelection Selection { get; set; }

    /// <summary>A controller whose page is the chosen row; each follows the other.</summary>
    public UiController? SelectionController
    {
        get => selectionController;
        set
        {
            selectionController = value;
            value?.Connect(this);
        }
    }

    /// <summary>-1 for none. Set by code it raises no event.</summary>
    public int SelectedIndex
    {
        get => selected.Count == 0 ? -1 : selected.Min;
        set
        {
            ClearSelection();
            if (value >= 0)
            {
                AddSelection(value);
            }
        }
    }

    public void AddSelection(int index, bool scrollToView = false)
    {
        if (Selection == UiSelection.Single)
        {
            ClearSelection();
        }

        Mark(index, true);
        if (scrollToView)
        {
            ScrollToView(index);
        }

        if (SelectionController is { } pages && index < pages.PageCount)
        {
            pages.SelectedIndex = index;
        }
    }

    public void RemoveSelection(int index) => Mark(index, false);

    public void ClearSelection()
    {
        foreach (int index in selected.ToArray())
        {
            Mark(index, false);
        }
    }

    public void SelectAll()
    {
        for (int i = 0; i < ItemCount; i++)
        {
            Mark(i, true);
        }
    }

    public void SelectNone() => ClearSelection();

    /// <summary>The positions of all chosen rows, in order.</summary>
    public List<int> GetSelection() => [.. selected];

    internal override void ApplyPage(UiController controller)
    {
        base.ApplyPage(controller);
        if (controller == selectionController && SelectedIndex != controller.SelectedIndex)
        {
            SelectedIndex = controller.SelectedIndex;
        }
        else if (controller == ScrollPane?.PageController)
        {
            ScrollPane.ShowPage(controller.SelectedIndex);
        }
    }

    /// <summary>A tap on a row, before its handlers.</summary>
    internal void Choose(UiButton row)
    {
        int index = ChildIndexToItemIndex(GetChildIndex(row));
        if (Selection == UiSelection.Single)
        {
            AddSelection(index);
        }
        else
        {
            Mark(index, !selected.Contains(index));
        }
    }

    private void Mark(int index, bool isChosen)
    {
        bool isNews = isChosen ? selected.Add(index) : selected.Remove(index);
        int at = ItemIndexToChildIndex(index);
        if (at >= 0 && at < ChildCount && GetChildAt(at) is UiButton row)
        {
            row.IsSelected = isChosen;
        }
    }
}
