using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The levels of a tree side by side: each column shows what lies below the chosen entry of the one before it.
/// </summary>
internal sealed class ProgressiveColumns(UiList columns, UiGraph ground, Action<ProgressiveListItem> chosen)
{
    private const float RoomBesideWords = 110;
    private const float RoomBesideName = 60;

    public int Count => columns.ChildCount;

    /// <summary>The place of the chosen entry in each column; -1 where none is.</summary>
    public int[] Path => [.. Enumerable.Range(0, Count).Select(column => EntriesOf(column).SelectedIndex)];

    public void Clear() => CutTo(0);

    /// <summary>Chooses these entries one after the other, as if they had been touched.</summary>
    public void Follow(int[] path)
    {
        for (int i = 0; i < path.Length && Select(i, path[i]) is { } node; i++)
        {
            Open(i, node);
        }
    }

    /// <summary>Adds a column; an empty level has none.</summary>
    public void Add(IReadOnlyList<ProgressiveListItem> nodes)
    {
        if (nodes.Count == 0)
        {
            return;
        }

        var column = (UiComponent)columns.AddItemFromPool()!;
        int index = Count - 1;
        UiList entries = EntriesOf(column);
        entries.RemoveChildrenToPool();
        column.DataB = nodes;
        column.GetChild("edge")?.IsVisible = index > 1; // the second stands on a sheet of its own
        foreach (ProgressiveListItem node in nodes)
        {
            AddEntry(entries, node).GetChild("mark")?.IsVisible = index == 0;
        }

        entries.ScrollPane?.ScrollTop();
        entries.OnClickItem.Set(context => Open(index, (ProgressiveListItem)((UiObject)context.Data!).DataB!));
    }

    /// <summary>Chooses an entry by code; none when there is no such one.</summary>
    public ProgressiveListItem? Select(int column, int entry)
    {
        if (column < 0 || column >= Count || EntriesOf(column) is not { } entries || entry < 0 || entry >= entries.ChildCount)
        {
            return null;
        }

        entries.SelectedIndex = entry;
        return (ProgressiveListItem)entries.GetChildAt(entry).DataB!;
    }

    /// <summary>Wide: each column as its words need, the last one takes the rest. Narrow: all the same.</summary>
    public void Fit(bool isHorizontal)
    {
        float free = ground.Width;
        for (int i = 0; i < Count; i++)
        {
            UiComponent[] entries = [.. EntriesOf(i).Children.Cast<UiComponent>()];
            float width = ground.Width / Count;
            if (isHorizontal)
            {
                float words = entries.Max(entry => ((UiText)entry.GetChild("name")!).TextWidth);
                width = i == Count - 1 ? free : Math.Min(words, ground.Width / 3) + RoomBesideWords;
            }

            free -= width;
            columns.GetChildAt(i).SetSize(width, columns.Height);
            foreach (UiComponent entry in entries)
            {
                float room = width - entry.GetChild("n5")!.Width - RoomBesideName;
                entry.GetChild("name")!.Width = entry.GetChild("selectTitle")!.Width = room;
            }
        }
    }

    private static UiButton AddEntry(UiList entries, ProgressiveListItem node)
    {
        var entry = (UiButton)entries.AddItemFromPool()!;
        entry.DataB = node;
        entry.IsSelected = false;
        entry.GetController("kind")!.SelectedIndex = node.Children.Count > 0 ? 0 : 1;
        entry.GetChild("name")!.Text = entry.GetChild("selectTitle")!.Text = node.Name;
        return entry;
    }

    private void Open(int column, ProgressiveListItem node)
    {
        CutTo(column + 1);
        Add(node.Children);
        chosen(node);
    }

    private void CutTo(int count) => columns.RemoveChildrenToPool(count);

    private UiList EntriesOf(int column) => EntriesOf((UiComponent)columns.GetChildAt(column));

    private static UiList EntriesOf(UiComponent column) => (UiList)column.GetChild("list")!;
}
