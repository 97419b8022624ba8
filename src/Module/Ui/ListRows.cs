using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

internal static class ListRows
{
    /// <summary>Replaces a list's rows by one for each entry.</summary>
    public static void Fill<T>(this UiList list, IEnumerable<T> entries, Action<UiObject, T> render)
    {
        list.RemoveChildrenToPool();
        foreach (T entry in entries)
        {
            render(list.AddItemFromPool()!, entry);
        }
    }

    /// <summary>Shows a record by its name and picture; a tap opens it.</summary>
    /// <param name="tile">A row of a list.</param>
    /// <param name="record">As the server sent it.</param>
    /// <param name="name">Where the record has its name.</param>
    /// <param name="picture">Where it has the picture's address.</param>
    /// <param name="open">None for a record that opens nothing.</param>
    public static void Show(this UiObject tile, JsonNode? record, string name, string picture, Action? open)
    {
        tile.Text = record.TextOf(name);
        tile.Icon = record.TextOf(picture);
        tile.OnClick.Set(open);
    }
}
