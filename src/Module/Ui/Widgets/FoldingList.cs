using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A group of records with its own record at the head.</summary>
public sealed record RecordGroup(JsonNode Head, IReadOnlyList<JsonObject> Items);

/// <summary>
/// Groups that fold, in one list whose rows exist only while they are in view: a row for each head, below it rows with
/// one or more items.
/// </summary>
/// <param name="list">Becomes virtual.</param>
/// <param name="headUrl">The template of a group's head.</param>
/// <param name="itemsUrl">The template of a row of items.</param>
/// <param name="perRow">So many items share a row.</param>
internal sealed class FoldingList(GDataList list, string headUrl, string itemsUrl, int perRow)
{
    private readonly List<RecordGroup> groups = [];
    private readonly HashSet<RecordGroup> open = [];
    private List<(RecordGroup Group, JsonObject[]? Items)> rows = [];

    /// <summary>Fills a head; the last value tells whether the group is open.</summary>
    public required Action<UiComponent, RecordGroup, bool> ShowHead { get; init; }

    public required Action<UiComponent, RecordGroup, JsonObject[]> ShowItems { get; init; }

    /// <summary>How groups are that come from now on.</summary>
    public bool IsOpen { get; private set; }

    public void Update(IEnumerable<RecordGroup> shown, bool isOpen)
    {
        groups.Clear();
        groups.AddRange(shown);
        list.SetVirtual();
        list.OnItemProvider = index => rows[index].Items is null ? headUrl : itemsUrl;
        list.OnItemRenderer = (index, _, row) => Show(rows[index], (UiComponent)row);
        SetAll(isOpen);
    }

    public void SetAll(bool isOpen)
    {
        IsOpen = isOpen;
        open.Clear();
        open.UnionWith(isOpen ? groups : []);
        ShowRows();
    }

    public void Toggle(RecordGroup group)
    {
        IsOpen = open.Add(group);
        if (!IsOpen)
        {
            open.Remove(group);
        }

        ShowRows();
    }

    private void Show((RecordGroup Group, JsonObject[]? Items) row, UiComponent component)
    {
        if (row.Items is null)
        {
            ShowHead(component, row.Group, open.Contains(row.Group));
        }
        else
        {
            ShowItems(component, row.Group, row.Items);
        }
    }

    private void ShowRows()
    {
        rows =
        [
            .. groups.SelectMany(group => (open.Contains(group) ? group.Items.Chunk(perRow) : [])
                .Select(items => (group, (JsonObject[]?)items)).Prepend((group, null))),
        ];
        list.Update(rows);
    }
}
