/*
 * Keeps rows only for the items in view and takes them from the pool and back as the list scrolls.
 * SetVirtual must come first, as it makes the scroll pane the rest relies on; RefreshVirtualList
 * then counts the lines and renders. Scrolling, refreshing and resizing all end in ShowVirtual,
 * which drops rows out of view, adds missing ones and places them by the line starts in lines.
 * Child i shows item firstShown + i, and in a loop that sum goes through Real to become an item
 * index.
 */
using System.Numerics;

namespace Kelto.Ui.Toolkit;

/// <summary>A list of any length whose rows exist only while they are in view.</summary>
public partial class UiList
{
    /// <summary>
    /// Knows where each line starts; begins with one measured length for all and is corrected by
    /// PlaceRow as real rows appear.
    /// </summary>
    private readonly LineStarts lines = new();
    private int firstShown; // goes on below 0 and beyond the count when the list loops
    /// <summary>
    /// Stops a second pass from starting while a renderer or a size change runs inside the first.
    /// </summary>
    private bool isShowing;

    public bool IsVirtual { get; private set; }

    /// <summary>After the last item comes the first.</summary>
    public bool IsLooping { get; private set; }

    /// <summary>The first item in view.</summary>
    public int FirstIndexInView => IsVirtual ? Real(lines.LineAt(Along(ScrollPane!.Offset) + 0.5f) * PerLine) : FirstChildInView();

    /// <summary>
    /// At least 1, since line numbers are found by dividing by it.
    /// </summary>
    private int PerLine => Layout == UiListLayout.Across ? Math.Max(1, ColumnCount) : 1;

    private float ViewLength => IsDownward ? Height : Width;

    private float LineDistance => IsDownward ? LineGap : ColumnGap;

    private float StartMargin => IsDownward ? MarginTop : MarginLeft;

    public void SetVirtual()
    {
        if (IsVirtual)
        {
            return;
        }

        // Rows made earlier would not match firstShown, so they leave before the list turns
        // virtual.
        RemoveChildrenToPool();
        IsVirtual = true;
        // The pane asks this function for the content's size, as the few children present do not
        // show it.
        MakeScrolling(IsDownward, !IsDownward).VirtualSize = VirtualSize;
    }

    public void SetVirtualAndLoop()
    {
        SetVirtual();
        IsLooping = ScrollPane!.IsEndless = true;
    }

    /// <summary>Renders the rows in view anew, inside the call.</summary>
    public void RefreshVirtualList()
    {
        if (IsVirtual)
        {
            // Rounds up so a part-filled line counts: 7 items at 3 per line make 3 lines.
            lines.Reset((itemCount + PerLine - 1) / PerLine, MeasureLine(), LineDistance, IsLooping);
            // Comes before the rows are shown, because ShowLines reads the pane's offset.
            ScrollPane!.ViewChanged();
            ShowVirtual(true);
        }
    }

    public int ChildIndexToItemIndex(int childIndex) => IsVirtual ? Real(firstShown + childIndex) : childIndex;

    public int ItemIndexToChildIndex(int itemIndex)
    {
        if (!IsVirtual)
        {
            return itemIndex;
        }

        // With 10 items looping and item 8 first, item 1 gives -7 and then child 3. The result is
        // not limited to existing children: an item out of view can give a number below 0 or
        // beyond the last child.
        int child = itemIndex - Real(firstShown);
        return IsLooping && child < 0 ? child + itemCount : child;
    }

    /// <summary>Brings an item into view, as the first one when wished.</summary>
    public void ScrollToView(int index, bool animated = false, bool setFirst = false)
    {
        if (ScrollPane is not { } pane || index < 0 || index >= ItemCount)
        {
            return;
        }

        if (!IsVirtual)
        {
            UiObject row = GetChildAt(index);
            Vector2 around = setFirst ? default : IsDownward ? new Vector2(0, StartMargin) : new Vector2(StartMargin, 0); // the first and last keep off the edge
            pane.ScrollToArea(row.Position - around, row.Size + (2 * around), animated, setFirst);
            return;
        }

        // From here on only line numbers count, so an item without a row can be scrolled to as
        // well.
        int line = NearestTurn(index / PerLine);
        float start = StartMargin + lines.StartOf(line);
        float length = lines.LengthOf(line);
        pane.ScrollToArea(IsDownward ? new Vector2(0, start) : new Vector2(start, 0), IsDownward ? new Vector2(0, length) : new Vector2(length, 0), animated, setFirst);
    }

    /// <summary>
    /// Renders only rows that come into view; those that stay are just placed again.
    /// </summary>
    internal void Scrolled()
    {
        if (IsVirtual)
        {
            ShowVirtual(false);
        }
    }

    private float Along(Vector2 place) => (IsDownward ? place.Y : place.X) - StartMargin;

    /// <summary>
    /// The second remainder lifts negative numbers: of 10 items, -1 becomes 9 and 12 becomes 2.
    /// </summary>
    private int Real(int index) =>
        IsLooping && itemCount > 0 ? ((index % itemCount) + itemCount) % itemCount : index;

    private int FirstChildInView()
    {
        Vector2 offset = ScrollPane?.Offset ?? default;
        // A row must reach more than half a unit past the edge to count; when none does, the -1
        // becomes 0.
        return Math.Max(0, Children.ToList().FindIndex(row =>
            IsDownward ? row.Y + row.Height > offset.Y + 0.5f : row.X + row.Width > offset.X + 0.5f));
    }

    /// <summary>In a loop every line comes again and again; the nearest one is meant.</summary>
    private int NearestTurn(int line)
    {
        int count = lines.Count;
        if (!IsLooping || count == 0)
        {
            return line;
        }

        int now = lines.LineAt(Along(ScrollPane!.Offset) + 0.5f);
        int turn = now - (((now % count) + count) % count) + line;
        // More than half a round away, the neighbouring turn is nearer: 19 is 7 lines from 12, so
        // 9 is taken, 3 lines away.
        return turn - now > count / 2 ? turn - count : now - turn > count / 2 ? turn + count : turn;
    }

    private Vector2 VirtualSize()
    {
        float length = lines.Total + (IsDownward ? MarginTop + MarginBottom : MarginLeft + MarginRight);
        return IsDownward ? new Vector2(Width, length) : new Vector2(length, Height);
    }

    /// <summary>The usual length of a line: that of a row as its layout has it.</summary>
    private float MeasureLine()
    {
        // A shown row is measured if there is one, else one is borrowed from the pool; an empty
        // list measures 0.
        UiObject? row = itemCount == 0 ? null : ChildCount > 0 ? GetChildAt(0) : pool.Take(UrlOf(0));
        if (row is null)
        {
            return 0;
        }

        FitVirtual(row);
        if (row.Parent is null)
        {
            // Only a borrowed row has no parent; a shown one must stay in the list.
            pool.Return(row);
        }

        return IsDownward ? row.Height : row.Width;
    }

    private void FitVirtual(UiObject row)
    {
        if (IsDownward)
        {
            Stretch(row, PerLine > 1 ? MathF.Floor(Cell) : InnerWidth);
        }
        else if (ScrollPane!.IsPaged)
        {
            row.SetSize(Width, Height); // a page each
        }
    }

    /// <summary>Gives the rows in view the list's new size, without rendering them anew. The page in view stays there.</summary>
    private void FitView()
    {
        // Read before the lengths change, as the same offset may then point to another item.
        int first = FirstIndexInView;
        foreach (UiObject row in Children)
        {
            FitVirtual(row);
        }

        if (ScrollPane!.IsPaged)
        {
            // Pages follow the list's size, so lengths measured at the old size no longer hold.
            lines.Forget();
            lines.Reset(lines.Count, MeasureLine(), LineDistance, IsLooping);
            ScrollToView(first, setFirst: true);
        }

        ShowVirtual(false);
    }

    /// <summary>Keeps exactly the rows in view; new ones are rendered, all of them when asked.</summary>
    private void ShowVirtual(bool all)
    {
        if (isShowing || !IsVirtual)
        {
            return;
        }

        isShowing = isArranging = true;
        try
        {
            ShowLines(all);
        }
        finally
        {
            // Cleared even when a renderer throws, or the list would never show rows again.
            isShowing = isArranging = false;
        }
    }

    private void ShowLines(bool all)
    {
        float from = Along(ScrollPane!.Offset);
        int line = itemCount == 0 ? 0 : lines.LineAt(from);
        int first = line * PerLine;
        // One past the last item of the last line in view, by the lengths known so far; it may
        // exceed the item count.
        int end = itemCount == 0 ? first : (lines.LineAt(from + ViewLength) + 1) * PerLine;
        (int kept, int keptEnd) = KeepBetween(first, end);
        int shown = 0;
        // Asks for the line's start in each round, because PlaceRow may just have corrected the
        // lengths before it. More or fewer rows than estimated can thus be needed.
        for (; itemCount > 0 && (IsLooping || line < lines.Count) && lines.StartOf(line) < from + ViewLength; line++)
        {
            for (int place = 0; place < PerLine && (IsLooping || first + shown < itemCount); place++)
            {
                int index = first + shown;
                ShowRow(index, shown++, index >= kept && index < keptEnd, all);
                PlaceRow(GetChildAt(shown - 1), line, place);
            }
        }

        // Rows left over behind the last one placed.
        RemoveVirtual(shown, ChildCount - 1);
        // Set last, since KeepBetween needs the old value to know which items the children show.
        firstShown = first;
    }

    /// <summary>Takes off the rows that have left the view and says which ones stay.</summary>
    private (int From, int End) KeepBetween(int first, int end)
    {
        // Old rows 5 to 10 and a new range of 8 to 13 share 8 to 10: the first three rows go and
        // (8, 11) is returned.
        int from = Math.Max(first, firstShown);
        int last = Math.Min(end, firstShown + ChildCount);
        if (last <= from)
        {
            RemoveVirtual(0, ChildCount - 1);
            return (first, first);
        }

        // The back goes first; taking rows from the front would shift these child numbers.
        RemoveVirtual(last - firstShown, ChildCount - 1);
        RemoveVirtual(0, from - firstShown - 1);
        return (from, last);
    }

    private void RemoveVirtual(int from, int to)
    {
        // Runs backwards so that the numbers still to come stay valid; does nothing when to is
        // below from.
        for (int i = to; i >= from; i--)
        {
            RemoveChildToPool(GetChildAt(i));
        }
    }

    private void ShowRow(int index, int at, bool isThere, bool isRendered)
    {
        string url = UrlOf(Real(index));
        // An ItemProvider may now name another template for this item, so the row is exchanged and
        // rendered as new.
        if (isThere && ItemProvider is not null && !pool.IsOf(GetChildAt(at), url))
        {
            RemoveChildToPoolAt(at);
            isThere = false;
        }

        UiObject row = isThere
            ? GetChildAt(at)
            : AddChildAt(pool.Take(url) ?? throw new InvalidOperationException($"{this}: there is no row '{url}'."), at);
        // Pooled rows carry the look of an earlier item, so a new one is always fitted, rendered
        // and given its selection.
        if (!isThere || isRendered)
        {
            FitVirtual(row);
            ItemRenderer?.Invoke(Real(index), row);
            if (row is UiButton button && Selection != UiSelection.None)
            {
                button.IsSelected = selected.Contains(Real(index));
            }
        }
    }

    private void PlaceRow(UiObject row, int line, int place)
    {
        float length = IsDownward ? row.Height : row.Width;
        // The line's first item sets the length afresh, so a line can also shrink; the others can
        // only lengthen it.
        lines.SetLength(line, place == 0 ? length : Math.Max(length, lines.LengthOf(line))); // the longest item makes the line
        float start = StartMargin + lines.StartOf(line);
        // In a grid with cells of 100 and a gap of 10, place 2 lies at 220; a single row is set
        // aside within the free width.
        float across = PerLine > 1 ? place * (Cell + ColumnGap) : Aside(InnerWidth - row.Width);
        row.SetPosition(IsDownward ? MarginLeft + across : start, IsDownward ? start : MarginTop);
    }
}
