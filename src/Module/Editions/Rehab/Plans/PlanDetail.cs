/*
 * Shows one plan and lets the user collect, share or train it. PlanFacts.Open puts the plan into
 * CustomPlanMgr.planDetailParam before it goes to this page; from there only the id is used, and
 * RequestPlanDetail fetches the rest into planDetailData. RefreshUI then fills the page, enables
 * the start button and looks through the member's collection to set the star. Start hands the
 * loaded plan to the shared TrainDefined, which leads to the download view or straight to the
 * training.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A plan with its actions; it can be collected, shared and trained.</summary>
[CustomGComponent("CustomPlan", "PlanDetail")]
public sealed class PlanDetail : CustomGComponent
{
    /// <summary>For plans without a picture of their own.</summary>
    private const string UsualPicture = "/fitness/plan/plan.png";

    [BindingPath]
    private readonly NavBar navBar = null!;

    [BindingPath]
    private readonly UiComponent content = null!;

    [BindingPath]
    private readonly UiObject startBtn = null!;

    [BindingPath]
    private readonly CollectBtn collectBtn = null!;

    [BindingPath]
    private readonly UiObject _waiting = null!;

    [BindingPath]
    private readonly FailedNotice _failed = null!;

    /// <summary>
    /// Null until the first successful answer. Sharing and starting become available only after
    /// that, while Collect checks for null itself.
    /// </summary>
    private JsonNode? planDetailData;

    private string PlanId => planDetailData.TextOf("id");

    /// <summary>
    /// The trailing slash is trimmed because UsualPicture begins with one; the joined address would
    /// otherwise contain "//fitness".
    /// </summary>
    private string Picture => planDetailData.TextOf("iconUrl") is { Length: > 0 } own
        ? own
        : ServerAddresses.Current.Content.TrimEnd('/') + UsualPicture;

    public void RequestPlanDetail()
    {
        _failed.IsVisible = false;
        _waiting.IsVisible = true;
        CustomPlanMgr.GetPlanDetail(CustomPlanMgr.planDetailParam.TextOf("id"), answer =>
        {
            if (!IsDisposed && answer?["plan"] is { } plan)
            {
                _waiting.IsVisible = false;
                // The server names the actions "details", but RefreshUI and Start read
                // "animations". The clone is needed because a JsonNode can have only one parent.
                plan["animations"] = plan.In("details")?.DeepClone();
                planDetailData = plan;
                navBar.rightAction = Share; // before, there is nothing to share
                // RefreshUI reads planDetailData, so the assignment above has to come first.
                RefreshUI();
            }
        }, error =>
        {
            if (!IsDisposed)
            {
                _waiting.IsVisible = false;
                _failed.Tell(error, RequestPlanDetail);
            }
        });
    }

    public void RefreshUI()
    {
        content.IsVisible = startBtn.IsEnabled = true;
        string Of(string key) => planDetailData.TextOf(key);
        // With 8 actions, 3 rounds and a duration of 20 this gives "20分钟", "8个动作/3轮" and
        // "动作解析(8个)".
        foreach ((string child, string text) in new[]
        {
            ("name", Of("name")), ("description", Of("description")), ("suitCrowds", Of("suitCrowds")), ("equip", Of("equip")),
            ("minutes", $"{Of("duration")}分钟"), ("rounds", $"{Of("animationNums")}个动作/{Of("rounds")}轮"),
            ("heading", $"动作解析({Of("animationNums")}个)"),
        })
        {
            content.GetChild(child)!.Text = text;
        }

        content.GetChild("picture")!.Icon = Picture;
        // A plan whose actions are missing or not an array gets an empty list.
        JsonArray actions = planDetailData!["animations"] as JsonArray ?? [];
        var list = (UiList)content.GetChild("list")!;
        list.ItemRenderer = (index, item) => Show(actions[index], (UiComponent)item);
        list.ItemCount = actions.Count;
        list.ResizeToFit();
        GetCollectList(ShowCollected);
    }

    /// <summary>Whether this plan is among the member's collected ones, however many these are.</summary>
    public void GetCollectList(Action<bool> callback) => LookThrough(1, callback);

    /// <summary>
    /// First of two steps: the server supplies the address to share for this plan, and
    /// ShareInterfaceResult then sends it. An answer without an address ends in a message to the
    /// user.
    /// </summary>
    public void Share() => HttpTool.HttpGetWithHeaderToken(
        NewNetInterface.HEVO.getPlanDetailShareCallUrl + Uri.EscapeDataString(PlanId),
        text =>
        {
            string url = Json.Read(text).TextOf("url");
            if (url.Length > 0)
            {
                ShareInterfaceResult(url);
            }
            else
            {
                HttpTool.ToastMsg("分享失败，请稍后再试");
            }
        },
        null);

    public void ShareInterfaceResult(string webUrl) => Guard.Follow(this, Share(webUrl));

    /// <summary>
    /// The picture is downloaded first because its bytes go along with the link. If that download
    /// isn't successful, an empty array is sent and the link is still shared.
    /// </summary>
    private async Task Share(string webUrl)
    {
        kelto_log.kelto_write_log("康复方案详情分享");
        using WebRequest picture = WebRequest.Get(Picture);
        await picture.SendAsync();
        // The clock's reading is joined on with "&", which counts on webUrl already having a
        // query.
        WxSdk.Inst.ShareWeb(
            $"{webUrl}&{World.Current.Clock.RealTime:0}",
            planDetailData.TextOf("name"),
            planDetailData.TextOf("animationNums") + "个动作",
            picture.IsOk ? picture.Bytes : [],
            (int)WxSdk.EShareSceneType.WXSceneSession);
    }

    /// <summary>How often or how long, how long to hold, and the rest afterwards.</summary>
    internal static string Effort(JsonNode? action)
    {
        string unit = action.TextOf("unitType");
        // "次秒" stands for repetitions that are each held, so the count is given in "次" and only
        // this unit gets the part about holding. Ten repetitions held for 5 with a break of 30
        // give "次数：10次", "保持：5秒" and "休息：30秒"; with the unit "秒" and 40 the first part is "秒数：40秒"
        // and the second is empty. Counts below 1 leave their part empty.
        string word = unit == "次秒" ? "次" : unit;
        int Of(string key) => action.TextOf(key).ToInt32();
        return string.Join(
            ' ',
            Of("unitNum") < 1 ? "" : $"{word}数：{Of("unitNum")}{word} ",
            unit == "次秒" && Of("keepTimes") >= 1 ? $"保持：{Of("keepTimes")}秒 " : "",
            Of("breakTime") < 1 ? "" : $"休息：{Of("breakTime")}秒 ");
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        navBar.rightItemUrl = "ui://CustomPlan/Share";
        // Both stay like this until RefreshUI has a plan to show, so Start can't be clicked
        // without data.
        content.IsVisible = startBtn.IsEnabled = false;
        startBtn.OnClick.Add(Start);
        collectBtn.OnClick.Add(Collect);
        RequestPlanDetail();
    }

    /// <summary>
    /// Asks for page after page until the plan is found or a page has fewer than 100 entries, which
    /// marks the end. With 230 collected plans the third page, with 30, is the last; with exactly
    /// 200 the third is empty and ends the search with false. The callback comes once, and not at
    /// all when a request fails, so the star then stays as it was.
    /// </summary>
    private void LookThrough(int page, Action<bool> callback)
    {
        const int size = 100;
        MineMgr.GetMyCollection(page.ToString(CultureInfo.InvariantCulture), $"{size}", text =>
        {
            JsonArray plans = Json.Read(text).In("page").ListOf("list");
            if (plans.Any(plan => plan.TextOf("planId") == PlanId) || plans.Count < size)
            {
                callback(plans.Any(plan => plan.TextOf("planId") == PlanId));
            }
            else
            {
                LookThrough(page + 1, callback);
            }
        }, null);
    }

    /// <summary>Trains the plan, after its missing films and sounds have been fetched.</summary>
    private void Start()
    {
        // Start is its own callback for the login, and nothing below runs unless MakesureLogin
        // returns true.
        if (!Launcher.MakesureLogin(Start))
        {
            return;
        }

        if (planDetailData.ListOf("animations").Count == 0)
        {
            HttpTool.ToastMsg("请先添加动作");
            return;
        }

        TrainDefined training = TrainDefined.Instance;
        // Keep this order: the shared training first gets this plan, LoadData and GetAssetsUrl
        // then work on it, and only after them is isNeedDownLoad read.
        training.SetPlan(planDetailData!);
        training.LoadData();
        training.GetAssetsUrl();
        if (AssetsManager.Instance.isNeedDownLoad)
        {
            BaseHevoFguiScene.Goto("VideoPlayer", "downloadView", AddScentType.Popup);
        }
        else
        {
            training.StartTrain();
        }
    }

    private static void Show(JsonNode? action, UiComponent row)
    {
        row.GetChild("n1")!.Icon = action.TextOf("iconUrl");
        row.GetChild("n2")!.Text = action.TextOf("animationName");
        row.GetChild("n3")!.Text = action.TextOf("animationType");
        row.GetChild("n7")!.Text = Effort(action);
    }

    private void ShowCollected(bool isCollected)
    {
        // The answers about the collection and the undoing in Collect can come after the page has
        // closed.
        if (!IsDisposed)
        {
            collectBtn.collect = isCollected;
            collectBtn.refresh();
            collectBtn.Text = isCollected ? "已收藏" : "收藏";
        }
    }

    /// <summary>The star changes at once, and back when the server has not taken it.</summary>
    private void Collect()
    {
        if (planDetailData is null)
        {
            return;
        }

        // The button's own state is the one to turn round. On failure each branch sets the fixed
        // opposite value, so it doesn't depend on what the button shows by then.
        bool isCollected = !collectBtn.collect;
        ShowCollected(isCollected);
        if (isCollected)
        {
            kelto_log.kelto_write_log("点击了收藏");
            CustomPlanMgr.addCollect(new() { ["planId"] = PlanId }, null, _ => ShowCollected(false));
        }
        else
        {
            kelto_log.kelto_write_log("取消了收藏");
            CustomPlanMgr.cancelCollection(PlanId, null, _ => ShowCollected(true));
        }
    }
}
