using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

/// <summary>
/// A list whose rows can be ticked. The ticks go by the records' ids, so a later answer of the server shifts none.
/// </summary>
internal sealed class ChosenRows(GListDataWrapper list)
{
    private readonly HashSet<string> chosen = [];
    private JsonObject[] rows = [];

    /// <summary>The ids of the ticked rows, in the order of the list.</summary>
    public string[] Ids => [.. rows.Select(IdOf).Where(chosen.Contains)];

    public static string IdOf(JsonNode? row) => row.TextOf("id");

    public void Show(JsonArray records)
    {
        rows = [.. records.OfType<JsonObject>()];
        Redraw();
    }

    /// <summary>An answer may come when the page has gone.</summary>
    public void Redraw()
    {
        if (!((UiList)list).IsDisposed)
        {
            list.Update(rows);
        }
    }

    public void Mark(UiButton row, JsonNode? record) => row.IsSelected = chosen.Contains(IdOf(record));

    /// <summary>Ticks a row, or takes its tick away.</summary>
    public void Toggle(JsonNode? record)
    {
        if (!chosen.Add(IdOf(record)))
        {
            chosen.Remove(IdOf(record));
        }

        Redraw();
    }

    public void Choose(IEnumerable<string> ids)
    {
        chosen.Clear();
        chosen.UnionWith(ids);
        Redraw();
    }

    public void ChooseAll(bool isAll) => Choose(isAll ? rows.Select(IdOf) : []);
}
