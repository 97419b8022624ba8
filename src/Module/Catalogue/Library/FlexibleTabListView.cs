using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The groups of a tab as tabs of their own over one grid of tiles.</summary>
[CustomGComponent("Chapter", "FlexibleTabListView")]
public sealed class FlexibleTabListView : GPanel<ModelMenuFunction>
{
    private const int LongestName = 16;

    [BindingPath]
    private readonly GDataList _tabList = null!;

    [BindingPath]
    private readonly GDataList _contentList = null!;

    /// <summary>A first tab that doesn't exist counts as 0. A view that is filled already stays as the user left it.</summary>
    public void Update(IReadOnlyList<RecordGroup> groups, int selectIndex)
    {
        if (_tabList.numItems == 0 && groups.Count > 0)
        {
            int first = selectIndex >= 0 && selectIndex < groups.Count ? selectIndex : 0;
            _tabList.Update(groups);
            _tabList.SelectAt(first);
            Show(groups[first]);
        }
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _contentList.SetVirtual();
        _tabList.OnItemRenderer = (_, group, tab) => tab.Text = ((RecordGroup)group!).Head.TextOf("title");
        _tabList.OnItemClick = (_, group, _) => Show((RecordGroup)group!);
        _contentList.OnItemRenderer = (_, item, tile) =>
        {
            ModelTile.Show((UiComponent)tile, (JsonObject)item!, BindingFunction);
            tile.Text = GComponentUtil.GetString_Ellipsis(((JsonObject)item!).TextOf("model_name"), LongestName);
        };
        _contentList.OnItemClick = (_, item, _) => BindingFunction.GotoModelScene((JsonObject)item!);
    }

    private void Show(RecordGroup group)
    {
        _contentList.Update(group.Items);
        _contentList.scrollPane?.ScrollTop();
    }
}
