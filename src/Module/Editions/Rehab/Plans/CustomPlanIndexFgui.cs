/*
 * Shows the user's own training plans in a list that loads page by page, with a button that opens
 * the plan editor as an overlay. All the wiring is done once in ConstructFromResource: rows are
 * drawn by Show, a click on one opens its details by its "id", and ServerList fetches the pages
 * through HomePageMgr.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The plans that the user has made, and the way to a new one. No page leads here.</summary>
[CustomGComponent("CustomPlan", "CustomPlanIndex")]
public sealed class CustomPlanIndexFgui : CustomGComponent
{
    /// <summary>
    /// Used both in the request and as PageSize, so that the list reckons with the same page length
    /// as the server.
    /// </summary>
    private const int limit = 20;

    [BindingPath]
    private readonly NavBar navBar = null!;

    [BindingPath]
    private readonly UiObject createBtn = null!;

    [BindingPath]
    private readonly GListDataWrapper list = null!;

    [BindingPath]
    private readonly FailedNotice _failed = null!;

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        navBar.isLightContent = false;
        navBar.title = "定制方案";
        createBtn.OnClick.Set(() => BaseHevoFguiScene.Goto("CustomPlan", nameof(EditPlan), AddScentType.Overlay));
        list.OnItemRenderer = (_, plan, item) => Show((JsonObject)plan!, (UiComponent)item);
        list.OnItemClick = (_, plan, _) => PlanFacts.Open((JsonObject)plan!, "id");
        // Loading starts last, when the renderer and the click handler are already in place for
        // the rows that arrive.
        new ServerList(list, (page, done, failed) => HomePageMgr.GetMyCareatePlanListData($"{page}", $"{limit}", done, failed))
        {
            PageSize = limit, Failed = _failed,
        }.Load();
    }

    private static void Show(JsonObject plan, UiComponent row)
    {
        row.GetChild("n1")!.Icon = plan.TextOf("iconUrl");
        row.Write("n2", plan.TextOf("name"));
        row.Write("n5", $"{plan.TextOf("duration")}分钟");
        row.Write("n7", $"{plan.TextOf("animationNums")}个动作");
    }
}
