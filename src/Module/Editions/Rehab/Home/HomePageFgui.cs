/*
 * Fills the home tab from two independent server requests. InitData sends both; an answer runs
 * Show, which stores its array and rebuilds the list from whatever both fields hold by then, while
 * a failure goes to ShowFailure. Together, isWaiting and HasPlans decide between the waiting sign,
 * the offline notice and the plans.
 */
using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The tab "首页": the user's own plans, popular ones, and the way to a new one.</summary>
[CustomGComponent("HomePage(KF)", "home_page")]
public sealed class HomePageFgui : CustomGComponent, IContentData
{
    internal const string Mine = "我的锻炼方案";
    internal const string Hot = "热门方案";
    private const string page = "1";
    private const string limit = "100";
    private const float PatienceSeconds = 0.6f;

    [BindingPath]
    private readonly UiObject _customized = null!;

    [BindingPath]
    private readonly UiList _customList = null!;

    [BindingPath]
    private readonly UiComponent _offline = null!;

    [BindingPath]
    private readonly UiObject _waiting = null!;

    private JsonArray? _hotPlanData;
    private JsonArray? _myCrectPlanData;
    private bool isWaiting;

    /// <summary>
    /// True once either list has been stored, even an empty one, so a server that answers without
    /// plans does not count as offline.
    /// </summary>
    private bool HasPlans => (_hotPlanData ?? _myCrectPlanData) is not null;

    /// <summary>Asks for both lists; each answer shows what is known by then.</summary>
    public void InitData(JsonNode data)
    {
        isWaiting = true;
        _offline.IsVisible = false;
        Tick.StartRoutineInvoke(TellOfWaiting());
        HomePageMgr.GetMyCareatePlanListData(page, limit, text => Show(ref _myCrectPlanData, text), ShowFailure);
        HomePageMgr.GetHotPlanListData(page, limit, text => Show(ref _hotPlanData, text), ShowFailure);
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _customized.OnClick.Add(Launcher.NewPlan);
        _offline.On("button", Retry);
    }

    internal static JsonObject MergePlanData(JsonArray? hot, JsonArray? mine)
    {
        var merged = new JsonObject();
        foreach ((string name, JsonArray? plans) in new[] { (Mine, mine), (Hot, hot) })
        {
            if (plans is { Count: > 0 })
            {
                // A JsonNode can have just one parent, and the same array is merged again when the
                // other answer arrives; without a copy that second merge would throw. With three
                // hot plans and an empty own list, the result holds the hot key alone.
                merged[name] = plans.DeepClone();
            }
        }

        return merged;
    }

    /// <summary>The guest's session may be missing as well.</summary>
    private void Retry()
    {
        InitData(new JsonObject());
        if (UserSystem.Instance.Token.Length == 0)
        {
            SessionCheck.Start();
        }
    }

    /// <summary>A slow server must not look like an empty page.</summary>
    private IEnumerator TellOfWaiting()
    {
        yield return Wait.RealSeconds(PatienceSeconds);
        if (!IsDisposed)
        {
            // An answer within 0.6 seconds has already cleared isWaiting, so the sign does not
            // flash up; on a retry with a list already stored it stays hidden too.
            _waiting.IsVisible = isWaiting && !HasPlans;
        }
    }

    private void EndWaiting()
    {
        isWaiting = false;
        _waiting.IsVisible = false;
        Splash.Hide();
    }

    private void Show(ref JsonArray? section, string answer)
    {
        kelto_log.kelto_write_log(answer);
        section = Json.Read(answer).In("page").ListOf("list");
        SessionCheck.StartMissing();
        if (!IsDisposed)
        {
            CheckAndUpdateCustomList();
        }
    }

    /// <summary>Plans that are already there stay. After an expired session the next one asks again.</summary>
    private void ShowFailure(string error)
    {
        // Await is reached just for an expired session, and before the check for a disposed page.
        // When it returns true, the waiting state is left as it is.
        bool isRenewed = SessionEnd.Is(error) && SessionCheck.Await();
        if (!IsDisposed && !isRenewed)
        {
            EndWaiting();
            _offline.IsVisible = !HasPlans;
        }
    }

    private void CheckAndUpdateCustomList()
    {
        EndWaiting();
        _offline.IsVisible = false;
        // The first answer may have put a sections item here already; without clearing, the second
        // would add another one below it.
        _customList.RemoveChildrenToPool();
        if (HasPlans && _customList.AddItemFromPool() is HomePage_customList sections)
        {
            sections.InitData(MergePlanData(_hotPlanData, _myCrectPlanData));
        }

        _customList.ResizeToFit();
    }
}
