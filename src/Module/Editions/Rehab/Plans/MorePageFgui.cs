/*
 * Lists the plans of one home section, a page at a time. HomePageMgr._title has to be set
 * beforehand, because it is both the heading and the choice of request: HomePageFgui.Hot fetches
 * the hot plans, another title the member's own.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>All plans of one section of the home.</summary>
[CustomGComponent("MyCollection", "MorePage")]
public sealed class MorePageFgui : BaseListPage
{
    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        OfferWhenEmpty(Launcher.NewPlan);
    }

    protected override void SetTitle() => _title = HomePageMgr._title;

    protected override void FetchData(Action<string> callback, Action<string> failed)
    {
        if (HomePageMgr._title == HomePageFgui.Hot)
        {
            HomePageMgr.GetHotPlanListData($"{currentPage}", $"{pageSize}", callback, failed);
        }
        else
        {
            HomePageMgr.GetMyCareatePlanListData($"{currentPage}", $"{pageSize}", callback, failed);
        }
    }

    protected override void RenderListItem(UiObject item, JsonNode data) => (item as PlanCard)?.Show(data, isRecord: false);

    protected override void HandleItemClick(JsonNode data)
    {
        // The same click is handed over as the callback, and the plan opens only when
        // MakesureLogin returns true.
        if (Launcher.MakesureLogin(() => HandleItemClick(data)))
        {
            PlanFacts.Open(data, "id");
        }
    }
}
