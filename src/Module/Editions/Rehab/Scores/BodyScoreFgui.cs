using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The reports of posture assessments, a tab for each kind. More of them load at the list's end.</summary>
[CustomGComponent("KFBodyScorePage", "BodyScorePage")]
public sealed class BodyScoreFgui : CustomGComponent
{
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

    private readonly List<JsonNode> reports = [];
    private JsonArray kinds = [];
    private int page = 1;
    private int _currentType;
    private bool _isLoading;
    private bool _hasMore = true;

    private string CurrentTabName => UserSystem.Of(kinds[_currentType], "name");

    /// <summary>Shows the first page of a kind; answers for another kind come too late.</summary>
    public void RefreshAppraisList(int index)
    {
        _currentType = index;
        page = 1;
        _hasMore = true;
        Load();
    }

    public void LoadMoreData()
    {
        if (!_isLoading && _hasMore && kinds.Count > 0)
        {
            page++;
            Load();
        }
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _topAdapter.Height = TopAdapter.GetHeight();
        _back.OnClick.Add(() => SceneManagement.instance.RemoveScene());
        _tabBarList.OnItemRenderer = (index, data, item) =>
        {
            item.Text = UserSystem.Of((JsonNode?)data, "name");
            ((UiComponent)item).SetControllerIndex("selected", index == _currentType ? 1 : 0);
        };
        _tabBarList.OnItemClick = (index, _, _) => Select(index);
        _appraise.OnItemProvider = index => index == 0 ? "ui://KFBodyScorePage/NewestReport" : "ui://KFBodyScorePage/appraiseitem";
        _appraise.OnItemRenderer = (_, data, item) => Show((JsonNode)data!, (Appraiseitem)item);
        PullStrip.Above(_appraise.scrollPane, () => RefreshAppraisList(_currentType));
        _appraise.scrollPane?.OnScroll.Add(LoadMoreNearTheEnd);
        LoadKinds();
    }

    private void LoadKinds()
    {
        _failed.IsVisible = false;
        BodyScoreMgr.GetAppraiseType(
            text =>
            {
                if (!IsDisposed && BaseListPage.Parse(text)?["data"] is JsonArray { Count: > 0 } found)
                {
                    kinds = found;
                    Select(0);
                }
            },
            error => Fail(error, LoadKinds));
    }

    private void Select(int index)
    {
        reports.Clear();
        _appraise.Update(reports);
        _currentType = index;
        _tabBarList.Update(kinds);
        RefreshAppraisList(index);
    }

    private void Load()
    {
        (int kind, int asked) = (_currentType, page);
        _isLoading = true;
        _failed.IsVisible = false;
        BodyScoreMgr.GetAppraiseList(
            UserSystem.Of(kinds[kind], "code"),
            asked,
            limit,
            text =>
            {
                if (!IsDisposed && (kind, asked) == (_currentType, page))
                {
                    _isLoading = false;
                    Take(BaseListPage.Parse(text)?["page"]?["list"] as JsonArray ?? []);
                }
            },
            error =>
            {
                if (!IsDisposed && (kind, asked) == (_currentType, page))
                {
                    _isLoading = false;
                    page = Math.Max(page - 1, 1); // the next pull asks for it again
                    Fail(error, () => RefreshAppraisList(_currentType));
                }
            });
    }

    private void Take(JsonArray found)
    {
        if (page == 1)
        {
            reports.Clear();
        }

        reports.AddRange(found.OfType<JsonNode>());
        _hasMore = found.Count >= limit;
        _noData.SelectedIndex = reports.Count == 0 ? 1 : 0;
        _appraise.Update(reports);
    }

    private void Fail(string error, Action retry)
    {
        if (!IsDisposed && reports.Count == 0)
        {
            _noData.SelectedIndex = 0;
            _failed.Tell(error, retry);
        }
    }

    private void LoadMoreNearTheEnd()
    {
        if (_appraise.scrollPane is { } pane && reports.Count > 0 && pane.IsBottomMost)
        {
            LoadMoreData();
        }
    }

    private void Show(JsonNode report, Appraiseitem item)
    {
        string name = UserSystem.Of(report, "appraise_name");
        item.icon = UserSystem.Of(kinds[_currentType], "icon");
        item.name = UserSystem.Of(report, "mb_name");
        item.title = StringUtils.isNull(name) ? CurrentTabName : name;
        item.time = UserSystem.Of(report, "add_time");
        item.viewBtn.OnClick.Set(() => Open(report));
    }

    private static void Open(JsonNode report)
    {
        kelto_log.kelto_write_log("查看评估PDF" + UserSystem.Of(report, "id"));
        BodyScoreMgr.GetPDFLink(UserSystem.Of(report, "id"), text =>
        {
            string link = UserSystem.Of(BaseListPage.Parse(text)?["data"], "pdfLink");
            if (StringUtils.isNull(link))
            {
                HttpTool.ToastMsg("生成中，请稍后再试");
                return;
            }

            var page = new JsonObject { ["title"] = UserSystem.Of(report, "mb_name"), ["url"] = link };
            BaseHevoFguiScene.Create("WebView", "WebViewPanel", page).AddExitFunction().Goto(AddScentType.Overlay);
        });
    }
}
