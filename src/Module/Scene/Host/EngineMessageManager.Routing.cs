/*
 * Opens content by its number. A fixed screen opens at once; other content gets a turn in a queue,
 * refreshes its tables and then becomes a scene, or goes to the older framework when the factory
 * has none. The turns list is the shared state: a request may open only while its turn is first,
 * and one whose turn is gone must stop. So each wait is followed by a check, and the back key
 * gives up all requests by emptying the list.
 */
using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Where a content number leads: to a fixed screen, or through its row to a scene.</summary>
public sealed partial class EngineMessageManager
{
    /// <summary>With a slow or missing server the local tables have to do.</summary>
    private const float RefreshSeconds = 5;

    private const string BackStep = "ContentRequest";

    private static readonly Dictionary<string, (string Key, List<string> Tables)> refreshes = new()
    {
        ["YOGA_ANIMATION"] = MotionTables,
        ["SPORT_ANIMATION"] = MotionTables,
        ["KF_ANIMATION"] = MotionTables,
        ["MODELS"] = BottomTables,
        ["Oral"] = BottomTables,
    };

    /// <summary>
    /// Computed on each read, so the dictionary above can use it while static fields are still
    /// being set up. A static field declared down here would still be empty then.
    /// </summary>
    private static (string Key, List<string> Tables) MotionTables =>
        ("yoga_kf_sport_update", ["kelto_anim_info", "kevr_yoga_description", "res_relation", "res_web"]);

    private static (string Key, List<string> Tables) BottomTables => ("bottom_data_update", ["res_relation", "res_web"]);

    /// <summary>Contents on their way to a scene, oldest first.</summary>
    private readonly List<object> turns = [];

    public void ActualChangeSubModel(string appId, AddScentType type, PPTRkeyMode mode)
    {
        if (FixedScreens.Find(appId) is { } open)
        {
            open(this, appId, type);
        }
        else
        {
            ShowLoading(true, 0, LOAD_STATE.WAIT);
            Tick.StartRoutineInvoke(OpenNoun(appId, type, mode));
        }
    }

    internal static void ShowLoading(bool isShown, float percent, LOAD_STATE state) =>
        ProductLoadingManager.SetProgressPanelState(UIManager.IsHorizontal, isShown, percent, state, isShown, "");

    /// <summary>Tables may take longer for one content than for the next, but scenes open in the order of asking.</summary>
    private IEnumerator OpenNoun(string appId, AddScentType type, PPTRkeyMode mode)
    {
        // A fresh object tells two requests for the same number apart.
        var turn = new object();
        turns.Add(turn);
        BaseKeltoScene? asking = SceneManagement.instance.getCurrentScene();
        asking?.TakeBackKey(BackStep, GiveUpRequests);
        try
        {
            yield return OpenInTurn(appId, type, mode, turn);
        }
        finally
        {
            // Runs after a failure too; a turn left behind would block those after it. The back
            // key is freed only once no request is left.
            turns.Remove(turn);
            if (turns.Count == 0)
            {
                asking?.FreeBackKey(BackStep);
            }
        }
    }

    private void GiveUpRequests()
    {
        // The routines aren't stopped here: each finds its turn missing at its next check and
        // ends.
        turns.Clear();
        ShowLoading(false, 1, LOAD_STATE.NULL);
    }

    private IEnumerator OpenInTurn(string appId, AddScentType type, PPTRkeyMode mode, object turn)
    {
        // The row is read from this table right afterwards, so it comes first. With a second
        // refresh below, a request may wait about 5 + 5 seconds before it queues.
        yield return Refresh(turn, "kevr_noun_update", ["kevr_noun"]);
        if (!turns.Contains(turn))
        {
            yield break;
        }

        if (SceneManagement.instance.GetNounDBData(appId) is not { } row)
        {
            kelto_log.error_log("当前视图不存在------请检查视图数据---" + appId);
            ShowLoading(false, 1, LOAD_STATE.NULL);
            ToastNotFoundSt();
            yield break;
        }

        if (refreshes.TryGetValue(row.sceneType, out (string Key, List<string> Tables) refresh))
        {
            yield return Refresh(turn, refresh.Key, refresh.Tables);
        }

        // If A and B are asked for in that order and B's tables come first, B waits here until A's
        // turn is removed. Giving up ends the wait as well, hence the check after it.
        yield return Wait.Until(() => !turns.Contains(turn) || turns[0] == turn);
        if (!turns.Contains(turn))
        {
            yield break;
        }

        ClearOlderFramework();
        AllowTaps();
        if (!Guard.Run(appId, () => OpenRow(appId, row, type, mode)))
        {
            ShowLoading(false, 1, LOAD_STATE.NULL);
            HttpTool.ToastMsg("内容打开失败，请稍后再试");
        }
    }

    private void OpenRow(string appId, kevr_noun row, AddScentType type, PPTRkeyMode mode)
    {
        if (KeltoSceneFactory.GetKeltoSceneByType(row, mode) is { } scene)
        {
            OpenScene(scene, type);
        }
        else
        {
            OpenInOlderFramework(appId);
        }
    }

    /// <summary>Waits for an update of some tables, but not for ever.</summary>
    private IEnumerator Refresh(object turn, string key, List<string> tables)
    {
        bool isDone = false;
        double latest = World.Clock.GameTime + RefreshSeconds;
        var updater = new DbUpdater { updateKey = key };
        Tick.StartRoutineInvoke(updater.DbUpdate(tables, () =>
        {
            isDone = true;
            if (!updater.IsInBackground)
            {
                // The load that follows counts from 0; without this the panel would stand at 100 % until then.
                ProductLoadingManager.SetProgressPanelState(UIManager.IsHorizontal, true, 0, LOAD_STATE.WAIT, false, "");
            }
        }));
        // Ends on the update, the deadline or giving up, whichever comes first: started at 12, it
        // waits until 17 at the latest. The update itself isn't stopped, and the flag set next
        // keeps a late finish from touching the panel.
        yield return Wait.Until(() => isDone || World.Clock.GameTime >= latest || !turns.Contains(turn));
        updater.IsInBackground = true;
    }
}
