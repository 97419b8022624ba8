/*
 * Shows the merged plans as titled sections, each with a row of cards. Data comes down through
 * InitData: the outer list picks the arrays by title, a section makes a card for each plan object,
 * and a card binds its plan to a tap. Views come from pools, so both lists are cleared before they
 * are filled.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The home's sections, one below the other.</summary>
[CustomGComponent("HomePage(KF)", "CustomList")]
public sealed class HomePage_customList : CustomGComponent, IContentData
{
    [BindingPath]
    private readonly UiList _customList = null!;

    /// <summary>Takes the plans of each section by its title.</summary>
    public void InitData(JsonNode merged)
    {
        _customList.RemoveChildrenToPool();
        foreach (string title in new[] { HomePageFgui.Mine, HomePageFgui.Hot })
        {
            // A title missing from the object yields null and takes no item from the pool. The
            // fixed order of titles puts the user's own plans above the hot ones.
            if (merged[title] is JsonArray plans && _customList.AddItemFromPool() is HomePage_customListItem section)
            {
                section.InitData(plans);
                section.Text = title;
            }
        }

        _customList.ResizeToFit();
    }
}

/// <summary>A titled row of plans that scrolls sideways.</summary>
[CustomGComponent("HomePage(KF)", "CustomListItem")]
public sealed class HomePage_customListItem : CustomGLabel, IContentData
{
    [BindingPath]
    private readonly UiList _customList = null!;

    [BindingPath]
    private readonly UiObject _moreBtn = null!;

    private JsonArray _pageData = [];

    public void InitData(JsonNode plans)
    {
        _pageData = (JsonArray)plans;
        // Set rather than Add, because a pooled section can be filled repeatedly and must open its
        // page once per tap.
        _moreBtn.OnClick.Set(OpenPageList);
        _customList.RemoveChildrenToPool();
        foreach (JsonObject plan in _pageData.OfType<JsonObject>())
        {
            if (_customList.AddItemFromPool() is HomePage_customItem item)
            {
                item.InitData(plan);
            }
        }
    }

    private void OpenPageList()
    {
        HomePageMgr._title = Text ?? "";
        // Hands on the whole array, including entries that the row skipped for not being objects.
        HomePageMgr._planListData = _pageData;
        Launcher.MorePage();
    }
}

/// <summary>A plan of the home.</summary>
[CustomGComponent("HomePage(KF)", "CustomItem")]
public sealed class HomePage_customItem : PlanCard, IContentData
{
    public void InitData(JsonNode plan)
    {
        Show(plan, isRecord: false);
        OnClick.Set(() =>
        {
            // No follow-up is passed, so this tap is not carried past the login.
            if (Launcher.MakesureLogin())
            {
                PlanFacts.Open(plan, "id");
            }
        });
    }
}
