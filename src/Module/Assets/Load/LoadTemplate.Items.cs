/*
 * Loads a request's items one at a time, with the urgent list before the normal one. startLoading
 * resets the counts and GoOn takes an item; LoadItem runs ItemReading, whose callback EndItem
 * registers the object, gives it to its owner, counts progress and lets ChooseNextWork carry on.
 * workLoadItem marks the item in work and keeps a second chain from starting beside the first.
 * When both lists are empty, RunWaitingWork turns to what has queued up meanwhile.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>One item after the other. Each ends, with its object or without, and takes the work on.</summary>
public sealed partial class LoadTemplate
{
    private const string ProgressTimer = "LoadTaskProgressCheck";

    private readonly List<PriorityLoadTask> PriorityTaskList = [];
    private List<LoadListItem> currentEmergencyLoadList = [];
    private List<LoadListItem> currentNormalLoadList = [];
    private LoadListItem? workLoadItem;
    private Action? StopedExeFun;
    private bool StopFlag;
    private int _currentEmergencyCount;
    /// <summary>
    /// Urgent items that have ended, failed ones included; missed counts the failed ones among
    /// them.
    /// </summary>
    private int finished;
    private int missed;
    private double start_time;

    private void startLoading()
    {
        kelto_log.kelto_write_log("start Loading");
        // An item still in load adds one: three listed urgent items and it make 4.
        _currentEmergencyCount = currentEmergencyLoadList.Count + (workLoadItem is null ? 0 : 1);
        finished = missed = 0;
        if (workLoadItem is not null)
        {
            loadState = LOAD_STATE.LOADING;
            return; // its end carries the work on
        }

        start_time = World.Clock.RealTime;
        if (currentEmergencyLoadList.Count > 0)
        {
            SendLoadProgress(0);
        }

        GoOn();
    }

    private void GoOn()
    {
        workLoadItem = TakeNext();
        if (workLoadItem is { } next)
        {
            loadState = LOAD_STATE.LOADING;
            LoadItem(next);
            return;
        }

        loadState = LOAD_STATE.WAIT;
        RunWaitingWork();
    }

    private LoadListItem? TakeNext()
    {
        foreach (List<LoadListItem> list in new[] { currentEmergencyLoadList, currentNormalLoadList })
        {
            while (list.Count > 0)
            {
                LoadListItem item = list[0];
                list.RemoveAt(0);
                // An item made by a model view that no longer has its view is dropped unloaded.
                if (!item.IsNewFramework || item.modelView is not null)
                {
                    return item;
                }
            }
        }

        return null;
    }

    private void LoadItem(LoadListItem item)
    {
        Log.Info("loadAssetWorkloadItem: " + item.assetName);
        // The view's living model parent comes first, then the item's own parent, then the
        // loader's. ItemReading refuses an item that has a view but no parent.
        SceneObject? parent = item.modelView?.ModelOperatorHandle?.modelParent.Alive() ?? item.parent ?? modelParent;
        Timers.registerOnetimeTimer(ProgressTimer, 0.5f, AutoUpdateProgress);
        Run(ItemReading.Load(item, parent, error => EndItem(item, error)));
    }

    private void EndItem(LoadListItem item, string? error)
    {
        Timers.cancelOnetimeTimer(ProgressTimer);
        if (error is null)
        {
            // A saved piece that couldn't be read also comes here, without an error and with a
            // null sceneObject.
            AddWorkItemtoLoadedDic(item, item.sceneObject);
            Guard.Run(item.assetName, () => GiveToOwner(item)); // all other content waits for the end of this one
        }
        else
        {
            kelto_log.error_log($"obj load failed.  {item.assetName}: {error}");
            missed += item.IsEmergency ? 1 : 0;
            ShowPanel(Percent, LOAD_STATE.LOADERROR);
        }

        // Must run before workLoadItem is cleared: SendLoadProgress reads the view from it. A
        // request that a callback starts here also finds it set, so startLoading returns and
        // ChooseNextWork below carries on.
        CountProgress(item);
        // Done after a failure too, so that no task waits for an asset that won't come.
        Guard.Each(
            PriorityTaskList.Where(task => task.ModelView == item.modelView), task => task.Remove(item.assetName));
        PriorityTaskList.RemoveAll(task => task.AssetList.Count == 0);
        workLoadItem = null;
        if (EndStop())
        {
            clearLoading(item.modelView?.Scene);
        }

        ChooseNextWork(item);
    }

    private static void GiveToOwner(LoadListItem item)
    {
        // ItemReading has already shown a cut piece through ShowCutPiece.
        if (item.type == LoadListItem.ModelFile || item.sceneObject is not { } thing)
        {
            return;
        }

        if (item.modelView?.ModelOperatorHandle is not null)
        {
            ShowInView(item, thing);
        }
        else
        {
            bool isLater = item.flag is LOAD_FLAG.NORMAL_NOEND or LOAD_FLAG.NORMAL_END;
            ModelControll.instance?.incrementInitModel(thing, isLater, true);
        }
    }

    private static void ShowInView(LoadListItem item, SceneObject thing)
    {
        Log.Info("Asset Loaded!:" + item.assetName);
        item.modelView?.ShowModelbyAsset(thing);
        item.modelView?.LoadAssetAfter(thing);
        Log.Info("Asset Init and show:" + item.assetName);
    }

    private void CountProgress(LoadListItem item)
    {
        if (item.IsEmergency)
        {
            finished++;
        }

        if (!LoadFinished)
        {
            // Two of four urgent items ended give 0.5; without urgent items the bar is full at
            // once. After LoadFinished nothing more is sent, so normal items don't move it.
            SendLoadProgress(_currentEmergencyCount == 0 ? 1 : (float)finished / _currentEmergencyCount);
        }

        double seconds = World.Clock.RealTime - start_time;
        // The flag alone ends the urgent part, even if this very item failed.
        if (item.flag == LOAD_FLAG.EMERGENCY_END)
        {
            FinishEmergencyPart();
            kelto_log.kelto_write_log($"emergency tasks load times: {seconds}");
            if (item.loaded_scene == BaseView)
            {
                EndStartUp();
            }
        }
        else if (item.flag == LOAD_FLAG.NORMAL_END)
        {
            kelto_log.kelto_write_log(item.loaded_scene + ":加载完成所有任务");
            kelto_log.kelto_write_log($"all tasks load times: {seconds}");
        }

        if (item is { IsLastOne: true, modelView: { } view })
        {
            Guard.Run(view.Scene, view.Scene.AllAssetsLoaded);
        }
    }

    /// <summary>With nothing to show the error stays, and its button leads back.</summary>
    private void FinishEmergencyPart()
    {
        // Three missed of three keep the error and drop the callback; two missed of three still
        // count as something to show. During INIT the callback is run in either case.
        if (missed > 0 && missed == finished && loadPase != LOAD_PHASE.INIT)
        {
            LoadFinished = true;
            emergency_fun = null;
            return;
        }

        HidePanel();
        ExeEmergencyFun();
    }

    /// <summary>Tells the requester once, unless the views have changed while it waited.</summary>
    private void ExeEmergencyFun()
    {
        LoadFinished = true;
        Action? completed = emergency_fun;
        // Cleared before the call, because the callback may begin a request that sets its own.
        emergency_fun = null;
        // Without a remembered scene the callback counts as wanted.
        bool isWanted = currentOldScene?.isCurrentVaild() ?? true;
        currentOldScene = null;
        if (isWanted && completed is not null)
        {
            Guard.Run(nameof(LoadTemplate), completed);
        }
    }

    /// <summary>Content that the host asked for comes first, then waiting requests, then what is left of this one.</summary>
    private void ChooseNextWork(LoadListItem done)
    {
        if (workLoadItem is not null || workDownloadItem is not null)
        {
            return; // a callback has begun something new
        }

        // Waiting requests overtake normal items that are left, but not urgent ones.
        if (currentEmergencyLoadList.Count == 0 && !SystemCacheTasks.IsNull())
        {
            loadState = LOAD_STATE.WAIT;
            SystemCacheTasks.GetAndRunCacheTask();
            return;
        }

        bool isAllDone = currentEmergencyLoadList.Count + currentNormalLoadList.Count == 0;
        // Both lists must be empty. Beyond that, either the item belongs to BaseView, or
        // _isNotSceneInnerLoad is set and NewLoadModelForViewFlag isn't.
        if (isAllDone && ((_isNotSceneInnerLoad && !NewLoadModelForViewFlag) || done.loaded_scene == BaseView))
        {
            kelto_log.kelto_write_log("LoadAllComplete");
            EngineMessageManager.SendMessageToRN("LoadAllComplete", null, "");
        }

        GoOn();
    }

    /// <summary>The loader has nothing to do: what had to wait for it gets its turn.</summary>
    private void RunWaitingWork()
    {
        if (loadPase == LOAD_PHASE.INIT)
        {
            return;
        }

        // One kind of work per call: a waiting app ID goes before the queued requests.
        if (EngineMessageManager.Instance.IsCacheAppID())
        {
            EngineMessageManager.Instance.RunNextAppID();
        }
        else if (!SystemCacheTasks.IsNull())
        {
            SystemCacheTasks.GetAndRunCacheTask();
        }
    }

    private void SendLoadProgress(float progress)
    {
        if (!_isNotSceneInnerLoad)
        {
            return;
        }

        // Kept even when the panel isn't shown, since AutoUpdateProgress adds to it. The 0 from
        // startLoading just resets it, as no item is in work then.
        Percent = progress;
        kelto_log.kelto_write_log($"model load progress {progress * 100}");
        if (workLoadItem?.modelView is { } view && view.Scene == SceneManagement.instance.getCurrentScene())
        {
            ShowPanel(progress, LOAD_STATE.LOADING);
        }
    }

    /// <summary>The bar creeps on while one item loads, but not past that item's share.</summary>
    private void AutoUpdateProgress()
    {
        if (!LoadFinished && _currentEmergencyCount > 0)
        {
            // With one of four items ended the limit is 0.5: from 0.48 the bar moves to 0.49, and
            // there it stays, because 0.505 would be past the limit.
            bool hasRoom = Percent + 0.015f < (finished + 1f) / _currentEmergencyCount;
            SendLoadProgress(hasRoom ? Percent + 0.01f : Percent);
        }

        // The timer fires once, so it is set again here until EndItem cancels it.
        Timers.registerOnetimeTimer(ProgressTimer, 0.5f, AutoUpdateProgress);
    }
}
