/*
 * Shows the installed list of frequent content, sorted by the counts that HistorySystem keeps.
 * InitData ignores its argument and sorts anew, so new counts show only after it is called again.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.GuanHuai;

/// <summary>The list "常用": always the same content, what was opened most stands first.</summary>
[CustomGComponent("HomePage(GuanHuai)", "layout_used")]
public sealed class layout_used : GLayout, IContentLayout, IContentData
{
    private JsonNode[] _sortData = [];

    public void InitData(JsonNode data)
    {
        _sortData = [.. InOrder()];
        _layout!.ItemCount = _sortData.Length;
        _layout.ResizeToFit();
        // Without installed entries the whole block disappears.
        IsVisible = _sortData.Length > 0;
    }

    public JsonNode? _getItemData(int index) => _sortData[index];

    public void _clickItem(JsonNode data) => Launcher.GotoUsedScene(data);

    public void _renderItem(JsonNode data, UiObject item)
    {
        item.Icon = data.TextOf("first_icon_url");
        item.Text = data.TextOf("struct_name");
    }

    public string? _provideItem(int index) => null;

    internal static IEnumerable<JsonNode> InOrder()
    {
        JsonNode? counts = HistorySystem.Get();
        // The sort is stable: A, B, C with counts 1, 4, 1 become B, A, C, so equal counts keep the
        // installed order.
        return GuanHuaiHistoryHandler.Fixed.OfType<JsonNode>().OrderByDescending(entry => counts.NumberOf(entry.TextOf("struct_name")));
    }
}
