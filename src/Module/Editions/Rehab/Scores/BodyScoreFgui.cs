/*
 * Shows posture reports with a tab for each kind. ServerList asks for pages through Ask, which
 * first fetches the kinds if there are none yet and then the reports of the kind at _currentType.
 * Select changes that index, redraws the tabs and loads the other list. A click on a report
 * fetches the link to its PDF and opens it in a web view.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The reports of posture assessments, a tab for each kind. More of them load at the list's end.</summary>
[CustomGComponent("KFBodyScorePage", "BodyScorePage")]
public sealed class BodyScoreFgui : CustomGComponent
{
    /// <summary>
    /// Serves both as the list's PageSize and as the limit in the request; the two have to agree
    /// for the list to judge whether a page is full.
    /// </summary>
    private const int limit = 10;

    [BindingPath]
    private readonly UiObject _back = null!;

    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath]
    private readonly GListDataWrapper _tabBarList = null!;

    [BindingPath]
    private readonly GListDataWrapper _appraise = null!;

    [BindingPath]
    private readonly UiController _noData = null!;

    [BindingPath]
    private readonly FailedNotice _failed = null!;

    private ServerList reports = null!;
    /// <summary>
    /// Empty until the server has named the kinds, and Ask takes emptiness as the sign to fetch
    /// them.
    /// </summary>
    private JsonArray kinds = [];
    private int _currentType;

    /// <summary>
    /// Valid only once kinds is filled and _currentType lies within it; rows are drawn only after
    /// that.
    /// </summary>
    private string CurrentTabName => kinds[_currentType].TextOf("name");

    /// <summary>Shows the first page of a kind.</summary>
    public void RefreshAppraisList(int index)
    {
        _currentType = index;
        reports.Load();
    }

    public void LoadMoreData() => reports.LoadMore();

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _topAdapter.Height = TopAdapter.GetHeight();
        _back.OnClick.Add(() => SceneManagement.instance.RemoveScene());
        // The mark on the current tab is set only while drawing, so a change of _currentType shows
        // after the tabs are updated.
        _tabBarList.OnItemRenderer = (index, data, item) =>
        {
            item.Text = ((JsonNode?)data).TextOf("name");
            ((UiComponent)item).SetControllerIndex("selected", index == _currentType ? 1 : 0);
        };
        _tabBarList.OnItemClick = (index, _, _) => Select(index);
        // The first position gets the larger form. Both forms are made as Appraiseitem, so the
        // cast in the renderer below holds for either.
        _appraise.OnItemProvider = index => index == 0 ? "ui://KFBodyScorePage/NewestReport" : "ui://KFBodyScorePage/appraiseitem";
        _appraise.OnItemRenderer = (_, data, item) => Show((JsonNode)data!, (Appraiseitem)item);
        reports = new ServerList(_appraise, Ask)
        {
            PageSize = limit, TellsEnd = true, Nothing = isEmpty => _noData.SelectedIndex = isEmpty ? 1 : 0, Failed = _failed,
        };
        reports.Load();
    }

    private void Select(int index)
    {
        // The index comes first, because both the redrawn tabs and the request for the new list
        // read it.
        _currentType = index;
        _tabBarList.Update(kinds);
        reports.LoadOther();
    }

    /// <summary>The kinds come first; without any there are no reports.</summary>
    private void Ask(int page, Action<string> done, Action<string> failed)
    {
        if (kinds.Count > 0)
        {
            BodyScoreMgr.GetAppraiseList(kinds[_currentType].TextOf("code"), page, limit, done, failed);
            return;
        }

        BodyScoreMgr.GetAppraiseType(
            text =>
            {
                kinds = Json.Read(text).ListOf("data");
                if (kinds.Count == 0)
                {
                    // Without kinds there is nothing to ask reports for, so this answer itself
                    // ends the load.
                    done(text);
                }
                else if (!IsDisposed)
                {
                    _tabBarList.Update(kinds);
                    // Calls itself with the same page and handlers; kinds is filled now, so this
                    // time the reports are requested.
                    Ask(page, done, failed);
                }
            },
            failed);
    }

    private void Show(JsonNode report, Appraiseitem item)
    {
        string name = report.TextOf("appraise_name");
        item.icon = kinds[_currentType].TextOf("icon");
        item.name = report.TextOf("mb_name");
        // A report without a name of its own takes the name of its tab.
        item.title = StringUtils.isNull(name) ? CurrentTabName : name;
        item.time = report.TextOf("add_time");
        // Replaces the earlier handler, so a reused row opens the report it now shows.
        item.viewBtn.OnClick.Set(() => Open(report));
    }

    private static void Open(JsonNode report)
    {
        kelto_log.kelto_write_log("查看评估PDF" + report.TextOf("id"));
        BodyScoreMgr.GetPDFLink(report.TextOf("id"), text =>
        {
            string link = Json.Read(text).In("data").TextOf("pdfLink");
            // An empty link means there is no PDF to open yet; the user is told to try again later
            // and no page opens.
            if (StringUtils.isNull(link))
            {
                HttpTool.ToastMsg("生成中，请稍后再试");
                return;
            }

            var page = new JsonObject { ["title"] = report.TextOf("mb_name"), ["url"] = link };
            BaseHevoFguiScene.Create("WebView", "WebViewPanel", page).AddExitFunction().Goto(AddScentType.Overlay);
        });
    }
}
