using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Groups of tiles that fold one by one and all at once; open at first.</summary>
[CustomGComponent("Chapter", "FlexibleGroupListView")]
public sealed class FlexibleGroupListView : GPanel<ModelMenuFunction>
{
    private const int TilesPerRow = 4;

    [BindingPath]
    private readonly GDataList _groupList = null!;

    private FoldingList folding = null!;
    private bool isFilled;

    /// <summary>Whether all groups were unfolded last, not folded. Single groups that the user folds don't change it.</summary>
    public bool IsOpen { get; private set; } = true;

    /// <summary>What the user has folded stays so when the page comes into view again.</summary>
    public void Update(IReadOnlyList<RecordGroup> groups)
    {
        if (!isFilled)
        {
            isFilled = true;
            folding.Update(groups, isOpen: true);
        }
    }

    public void SetGroupListExtendAndContract(bool isExtend)
    {
        IsOpen = isExtend;
        folding.SetAll(isExtend);
        kelto_log.kelto_write_log(isExtend ? "展开手风琴" : "收起手风琴");
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        folding = new FoldingList(_groupList, "ui://Chapter/GroupHead", "ui://Chapter/TileRow", TilesPerRow)
        {
            ShowHead = (head, group, isOpen) =>
            {
                head.Text = group.Head.TextOf("title");
                head.GetChild("count")!.Text = group.Items.Count.ToString();
                head.SetControllerIndex("open", isOpen ? 1 : 0);
                head.OnClick.Set(() => folding.Toggle(group));
            },
            ShowItems = (row, _, items) =>
            {
                for (int i = 0; i < TilesPerRow; i++)
                {
                    ShowTile((UiComponent)row.GetChildAt(i), i < items.Length ? items[i] : null);
                }
            },
        };
    }

    private void ShowTile(UiComponent tile, JsonObject? item)
    {
        tile.IsVisible = item is not null;
        if (item is not null)
        {
            ModelTile.Show(tile, item, BindingFunction);
            tile.OnClick.Set(() => BindingFunction.GotoModelScene(item));
        }
    }
}

/// <summary>A model's picture and name, or those of a film.</summary>
internal static class ModelTile
{
    public static void Show(UiComponent tile, JsonObject item, ModelMenuFunction function)
    {
        tile.Text = item.TextOf("model_name");
        tile.Icon = item.TextOf("icon_url");
        tile.SetControllerIndex("type", function.ShowsFilms ? 1 : 0);
    }
}
