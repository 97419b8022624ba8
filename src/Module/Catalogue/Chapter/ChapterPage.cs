/*
 * Leads from the groups of a chapter down to its grid of items. Binding hooks the show methods to
 * the function's callbacks, takes the items from the entry itself or from the server, and then
 * applies the groups. A chosen group goes to the function, which answers through ShowSecondGroups
 * or ShowItems. Subclasses adapt the page by overriding LabelOf and ShowItems.
 */
using System.Text.Json.Nodes;
using Kelto.Ui;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Two rows of groups over a grid of items. The first group of each row is chosen at the start.</summary>
public abstract class ChapterPage : GPanel<ChapterSceneFunction>
{
    [BindingPath("n01")]
    private readonly UiObject back = null!;

    [BindingPath("n02")]
    private readonly UiObject title = null!;

    [BindingPath("n1")]
    private readonly GDataList firstGroups = null!;

    [BindingPath("n2")]
    private readonly GDataList secondGroups = null!;

    [BindingPath("topBg")]
    private readonly UiObject topBg = null!;

    [field: BindingPath("_nullDataTip")]
    protected UiObject EmptyHint { get; } = null!;

    [field: BindingPath("n3")]
    protected GDataList Grid { get; } = null!;

    public override void DoTopAdapter(float height) => topBg.Height += height;

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        secondGroups.Hide();
        Grid.SetVirtual();
        firstGroups.OnItemRenderer = ShowGroup;
        secondGroups.OnItemRenderer = ShowGroup;
        Grid.OnItemRenderer = ShowItem;
        firstGroups.OnItemClick = (_, group, _) => BindingFunction.SecondGroupListData((JsonNode?)group);
        secondGroups.OnItemClick = (_, group, _) => BindingFunction.FilterCurrentSceneListData((JsonNode?)group);
        Grid.OnItemClick = (_, item, _) => BindingFunction.GotoModelScene((JsonNode?)item);
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        ChapterSceneFunction function = BindingFunction;
        back.OnClick.Set(function.GotoBack);
        // Hooked up before the items are taken: applying the groups sets off the filtering, and a
        // result without a callback is dropped silently.
        function.OnSecondGroupListData = ShowSecondGroups;
        function.OnFilteredSceneData = ShowItems;
        if (function.TakeOwnItems())
        {
            ApplyGroupListData();
        }
        else
        {
            new ServerContent(this, function.RequestItems, answer =>
            {
                // The groups are applied even if no item could be read, since they come from the
                // entry and not from the answer.
                bool isFilled = function.TakeItems(answer);
                ApplyGroupListData();
                return isFilled;
            })
            {
                Nothing = null, // each group tells it for itself
            }.Load();
        }

        // Read after TakeOwnItems, because reading a column of films writes the "fy_name" that
        // becomes the title.
        title.Text = function.PageName;
    }

    /// <summary>
    /// The grid is reused from group to group, so each result scrolls it back to the top and sets
    /// the hint anew.
    /// </summary>
    protected virtual void ShowItems(IReadOnlyList<JsonObject> items)
    {
        Grid.Update(items);
        Grid.scrollPane?.ScrollTop();
        EmptyHint.IsVisible = items.Count == 0;
    }

    protected virtual string LabelOf(string name) => name;

    private static void ShowGroup(int index, object? group, UiObject cell) => cell.Text = ((JsonNode?)group).TextOf("fy_name");

    private void ShowItem(int index, object? item, UiObject cell)
    {
        cell.Text = LabelOf(((JsonNode?)item).TextOf("struct_name"));
        cell.Icon = ((JsonNode?)item).TextOf("first_icon_url");
    }

    private void ApplyGroupListData()
    {
        // Without groups the items are matched with the entry's own "cate_id", so a flat chapter
        // shows just those filed directly under it.
        if (BindingFunction.GroupListData is not { } groups)
        {
            firstGroups.Hide();
            BindingFunction.FilterCurrentSceneListData(BindingFunction.BaseData.TextOf("cate_id"));
            return;
        }

        firstGroups.Update(groups);
        firstGroups.ChooseChildAt(0);
        firstGroups.SelectAt(0);
    }

    /// <summary>The row takes no room when there is nothing in it; a few chips stand at the left.</summary>
    private void ShowSecondGroups(IReadOnlyList<JsonObject> groups)
    {
        secondGroups.Update(groups);
        // Needs the update above, since the first chip must exist to be measured. With no groups
        // the height is 0 and no child is asked for.
        secondGroups.size = secondGroups.size with { Y = groups.Count > 0 ? secondGroups.GetChildAt(0).Height : 0 };
        secondGroups.SetAlign(groups.Count > 2 ? Alignment.Middle : Alignment.Start, Alignment.Middle);
        // With no second groups nothing is chosen here; the function then filters by the group of
        // the first row itself.
        if (groups.Count > 0)
        {
            secondGroups.ChooseChildAt(0);
            secondGroups.SelectAt(0);
        }
    }
}
