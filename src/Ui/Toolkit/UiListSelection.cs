namespace Kelto.Ui.Toolkit;

/// <summary>
/// Which rows are chosen. Rows that are common buttons are never chosen by a tap. A row takes its choice along when
/// others come or go before it; a virtual list, whose rows come and go with the view, remembers positions.
/// </summary>
public partial class UiList
{
    private readonly SortedSet<int> selected = [];
    private readonly HashSet<UiObject> chosen = []; // rows that can't show it themselves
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
        get => IsVirtual ? (selected.Count == 0 ? -1 : selected.Min) : FirstChosen();
        set
        {
            if (value < 0 || Selection != UiSelection.Single)
            {
                ClearSelection();
            }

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
            Clear(but: index);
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

    public void ClearSelection() => Clear(but: -1);

    /// <summary>The positions of all chosen rows, in order.</summary>
    public List<int> GetSelection() =>
        IsVirtual ? [.. selected] : [.. Enumerable.Range(0, ChildCount).Where(index => IsChosen(GetChildAt(index)))];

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
            Mark(index, !(IsVirtual ? selected.Contains(index) : IsChosen(row)));
        }
    }

    private bool IsChosen(UiObject row) => row is UiButton button ? button.IsSelected : chosen.Contains(row);

    private int FirstChosen()
    {
        for (int i = 0; i < ChildCount; i++)
        {
            if (IsChosen(GetChildAt(i)))
            {
                return i;
            }
        }

        return -1;
    }

    private void Clear(int but)
    {
        foreach (int index in GetSelection())
        {
            if (index != but)
            {
                Mark(index, false);
            }
        }
    }

    private void Mark(int index, bool isChosen)
    {
        if (IsVirtual)
        {
            _ = isChosen ? selected.Add(index) : selected.Remove(index);
        }

        int at = ItemIndexToChildIndex(index);
        if (at < 0 || at >= ChildCount)
        {
            return;
        }

        UiObject row = GetChildAt(at);
        if (row is UiButton button)
        {
            button.IsSelected = isChosen;
        }
        else
        {
            _ = isChosen ? chosen.Add(row) : chosen.Remove(row);
        }
    }
}
