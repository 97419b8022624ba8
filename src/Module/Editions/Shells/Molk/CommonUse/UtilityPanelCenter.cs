/*
 * Draws two lists of feature tiles, the chosen ones and all by group, and reports clicks through
 * OnAdd, OnDelete and OnOpen. ShowGroups builds the grouped tiles and leaves each feature in its
 * tile's Data. Show refills the chosen list but only switches the marks of the grouped tiles,
 * reading that Data back, so it has to run again after ShowGroups. The choice itself stays with
 * the caller.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.P_MOLK;

/// <summary>The chosen features, below them all features by groups.</summary>
[CustomGComponent("UtilityPanelPage", "UtilityPanelCenter")]
public sealed class UtilityPanelCenter : CustomGComponent
{
    [BindingPath]
    private readonly UiList _commonUseList = null!;

    [BindingPath]
    private readonly UiList _allFeaturesList = null!;

    public Action<JsonObject>? OnAdd { get; set; }

    public Action<JsonObject>? OnDelete { get; set; }

    public Action<JsonObject>? OnOpen { get; set; }

    public void ShowGroups((string Title, JsonObject[] Features)[] groups) => _allFeaturesList.Fill(groups, (row, group) =>
    {
        row.Text = group.Title;
        Features(row).Fill(group.Features, (tile, feature) =>
        {
            // OnAdd is read here, while the tile is filled, so it must be set before ShowGroups;
            // OnOpen below is read only at the click.
            ShowFeature(tile, feature, OnAdd);
            tile.Data = feature;
            tile.OnClick.Set(() => OnOpen?.Invoke(feature));
        });
    });

    /// <summary>Shows the choice, and a mark on each feature that may be added or taken away now.</summary>
    public void Show(IReadOnlyList<JsonObject> chosen, bool isEditing, Func<JsonObject, bool> canAdd)
    {
        _commonUseList.Fill(chosen, (tile, feature) =>
        {
            ShowFeature(tile, feature, OnDelete);
            ((UiComponent)tile).SetControllerIndex("editor", isEditing ? 1 : 0);
        });
        // Walks the tiles that ShowGroups made instead of filling them again, so a change of the
        // choice costs only a switch of marks.
        foreach (UiComponent tile in _allFeaturesList.Children.SelectMany(row => Features(row).Children).OfType<UiComponent>())
        {
            tile.SetControllerIndex("editor", canAdd((JsonObject)tile.Data!) ? 1 : 0);
        }
    }

    private static UiList Features(UiObject row) => ((UiComponent)row).GetChild<UiList>("_layoutItemList")!;

    /// <summary>
    /// The mark keeps the delegate passed in here; setting OnAdd or OnDelete later doesn't reach
    /// tiles already filled.
    /// </summary>
    private static void ShowFeature(UiObject tile, JsonObject feature, Action<JsonObject>? change)
    {
        tile.Text = feature.TextOf("modelName");
        tile.Icon = feature.TextOf("modelIcon");
        ((UiComponent)tile).GetChild("mark")!.OnClick.Set(context =>
        {
            context.StopPropagation(); // else the feature opens, too
            change?.Invoke(feature);
        });
    }
}
