/*
 * Lists the member's collected plans, a page at a time. An entry is a record about a plan, so the
 * cards read the record's names and a click goes by "planId".
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

[CustomGComponent("MyCollection", "CustomItem")]
public sealed class MyCollection_CustomItem : PlanCard;

/// <summary>The plans that the user has collected.</summary>
[CustomGComponent("MyCollection", "MyCollectionPage")]
public sealed class MyCollectionFgui : BaseListPage
{
    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        OfferWhenEmpty(Launcher.HomePage);
    }

    protected override void SetTitle() => _title = "我的收藏";

    protected override void FetchData(Action<string> callback, Action<string> failed) =>
        MineMgr.GetMyCollection($"{currentPage}", $"{pageSize}", callback, failed);

    protected override void RenderListItem(UiObject item, JsonNode data) => (item as PlanCard)?.Show(data, isRecord: true);

    /// <summary>
    /// Open writes this number under "id" as well, which is where PlanDetail looks for it.
    /// </summary>
    protected override void HandleItemClick(JsonNode data) => PlanFacts.Open(data, "planId");
}
