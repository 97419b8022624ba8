using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The list of parts that are selected together. A touch on a row lets its part go.</summary>
internal sealed class SelectedParts(UiList list, Action<string> letGo)
{
    private readonly List<string> names = [];

    /// <summary>The names that a message about the selection brings: those of a selection, or a single one.</summary>
    public static List<string> NamesOf(object message) =>
        message is SelectionInformation selection ? [.. selection.SelectionModelNameList] : [$"{message}"];

    /// <summary>Whether nothing is selected; some send an empty name then.</summary>
    public static bool IsNone(List<string> names) => names is [] or [""];

    /// <summary>Takes in what was selected since and drops what no longer is. What has no title gets no row.</summary>
    public void Follow(IReadOnlyList<string> selected, Func<string, string?> titleOf)
    {
        names.Except(selected).ToList().ForEach(Remove);
        foreach (string name in selected.Except(names).ToArray())
        {
            if (titleOf(name) is { } title)
            {
                Add(name, title);
            }
        }
    }

    /// <summary>Empties the list.</summary>
    /// <returns>The name of the part that stood there alone.</returns>
    public string? Clear()
    {
        string? only = names is [var single] ? single : null;
        list.RemoveChildrenToPool();
        names.Clear();
        return only;
    }

    public void Add(string name, string title)
    {
        UiObject row = list.AddItemFromPool()!;
        row.Name = name;
        row.Text = title;
        row.DataB = new MultiItemData(name, title);
        row.Data = "GP:Normal-Select";
        row.OnClick.Set(() =>
        {
            letGo(name);
            Remove(name);
        });
        names.Add(name);
        list.ScrollPane?.ScrollBottom();
    }

    private void Remove(string name)
    {
        if (list.GetChild(name) is { } row)
        {
            list.RemoveChildToPool(row);
        }

        names.Remove(name);
    }
}
