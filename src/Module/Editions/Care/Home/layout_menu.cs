/*
 * Shows the menu entries that the home page hands over as an array, one item each, and opens the
 * chapter scene of the entry that is clicked.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.GuanHuai;

/// <summary>The subjects, each a large picture with its name.</summary>
[CustomGComponent("HomePage(GuanHuai)", "layout_menu")]
public sealed class layout_menu : GLayout, IContentLayout, IContentData
{
    private JsonArray _layoutData = [];

    public void InitData(JsonNode data)
    {
        // Stored before the count is set, because items are looked up in it by index; data must be
        // an array.
        _layoutData = (JsonArray)data;
        _layout!.ItemCount = _layoutData.Count;
        _layout.ResizeToFit();
    }

    public JsonNode? _getItemData(int index) => _layoutData[index];

    public void _clickItem(JsonNode data) => Launcher.GotoChapterScene(data);

    public void _renderItem(JsonNode data, UiObject item)
    {
        item.Icon = data.TextOf("icon");
        item.Text = data.TextOf("fy_name");
    }

    public string? _provideItem(int index) => null;
}
