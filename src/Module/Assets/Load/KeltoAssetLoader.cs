using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Loads the assets of one scene load. Two routines run side by side: one brings what a view needs before it can run,
/// the other all else, with what a view suddenly wants ahead of the rest. A cancelled loader stays cancelled.
/// </summary>
public class KeltoAssetLoader
{
    private readonly Queue<LoadListItem> emergencyLoadQueue = [];
    private readonly Queue<LoadListItem> priorityLoadQueue = [];
    private readonly Queue<LoadListItem> normalLoadQueue = [];
    private readonly HashSet<LoadListItem> prioritised = [];
    private readonly HashSet<LoadListItem> failed = [];
    private readonly List<LoadListItem> everyItem = [];
    private readonly List<PriorityLoadTask> waitingTasks = [];
    private float _currentProgress;
    private int itemsInLoad;
    private bool _cancelLoading;
    private bool mustRelease;

    public event Action<float>? OnEmergencyLoadProgress;

    public event Action? OnEmergencyLoadComplete;

    public event Action? OnPriorityLoadComplete;

    public event Action? OnNormalLoadComplete;

    /// <summary>The item has its object.</summary>
    public event Action<LoadListItem>? OnItemLoadComplete;

    public event Action<LoadListItem, float>? OnLoadFailed;

    public void Enqueue(LoadListItem item)
    {
        everyItem.Add(item);
        bool isUrgent = item.flag is LOAD_FLAG.EMERGENCY_END or LOAD_FLAG.EMERGENCY_NOEND;
        (isUrgent ? emergencyLoadQueue : normalLoadQueue).Enqueue(item);
    }

    public IEnumerator StartProcessEmergencyQueue()
    {
        int initialCount = emergencyLoadQueue.Count;
        while (!_cancelLoading && emergencyLoadQueue.TryDequeue(out LoadListItem? item))
        {
            yield return LoadAsset(item);
            _currentProgress = 1 - ((float)emergencyLoadQueue.Count / initialCount);
            Raise(() => OnEmergencyLoadProgress?.Invoke(_currentProgress));
        }

        Raise(() => OnEmergencyLoadComplete?.Invoke());
    }

    public IEnumerator StartProcessNormalQueue()
    {
        yield return ProcessPriorityQueue();
        while (!_cancelLoading && normalLoadQueue.TryDequeue(out LoadListItem? item))
        {
            if (!prioritised.Contains(item))
            {
                yield return LoadAsset(item);
            }

            yield return ProcessPriorityQueue();
        }

        Raise(() => OnNormalLoadComplete?.Invoke());
    }

    /// <summary>Moves some of a view's assets ahead; calls back once, when the view has them all.</summary>
    public void PriorityLoadAssets(BaseModelView modelView, List<string> assetList, Action? callbackMothed)
    {
        LoadListItem[] missing = [.. everyItem.Where(item =>
            item.modelView == modelView && assetList.Contains(item.assetName) && IsStillToCome(item))];
        if (missing.Length == 0)
        {
            callbackMothed?.Invoke();
            return;
        }

        waitingTasks.Add(new PriorityLoadTask(modelView, missing.Select(item => item.assetName), callbackMothed));
        foreach (LoadListItem item in missing.Where(normalLoadQueue.Contains))
        {
            if (prioritised.Add(item))
            {
                priorityLoadQueue.Enqueue(item);
            }
        }
    }

    /// <summary>What is in load ends silently; then all that was loaded is released.</summary>
    public void CancelLoading()
    {
        kelto_log.kelto_write_log($"KeltoAssetLoader里的CancelLoading,是否正在加载中：{itemsInLoad > 0}");
        _cancelLoading = true;
        mustRelease = true;
        waitingTasks.Clear();
        emergencyLoadQueue.Clear();
        priorityLoadQueue.Clear();
        normalLoadQueue.Clear();
    }

    /// <summary>Gives back every object that this loader made; waits for those in load if it was cancelled.</summary>
    public void ReleaseResources()
    {
        kelto_log.kelto_write_log($"ReleaseResources,是否正在加载中:{itemsInLoad > 0}");
        if (itemsInLoad > 0)
        {
            return;
        }

        mustRelease = false;
        foreach (LoadListItem item in everyItem)
        {
            LoadTemplate.instance.UnloadSecondLoadedAsset(item);
        }

        everyItem.Clear();
        prioritised.Clear();
    }

    private bool IsStillToCome(LoadListItem item) => item.sceneObject is null && !failed.Contains(item);

    private IEnumerator ProcessPriorityQueue()
    {
        bool hadAny = priorityLoadQueue.Count > 0;
        while (!_cancelLoading && priorityLoadQueue.TryDequeue(out LoadListItem? item))
        {
            yield return LoadAsset(item);
        }

        if (hadAny)
        {
            Raise(() => OnPriorityLoadComplete?.Invoke());
        }
    }

    private IEnumerator LoadAsset(LoadListItem item)
    {
        kelto_log.kelto_write_log("LoadAsset:" + item.assetName);
        itemsInLoad++;
        string? error = null;
        SceneObject? parent = item.modelView is { } view ? view.ModelOperatorHandle?.modelParent.Alive() : item.parent;
        yield return ItemReading.Load(item, parent, reason => error = reason);
        itemsInLoad--;
        if (_cancelLoading)
        {
            EndCancelled(item);
            yield break;
        }

        if (error is null)
        {
            Raise(() => OnItemLoadComplete?.Invoke(item));
        }
        else
        {
            failed.Add(item);
            kelto_log.error_log($"Failed to load asset with key: {item.assetName}, Status: {error}");
            Raise(() => OnLoadFailed?.Invoke(item, _currentProgress));
        }

        Raise(() => CloseTasks(item));
    }

    /// <summary>The release finds its objects in the registry, so a late one goes there too.</summary>
    private void EndCancelled(LoadListItem item)
    {
        if (item.sceneObject is not null)
        {
            LoadTemplate.instance.AddWorkItemtoLoadedDic(item, item.sceneObject);
        }

        if (mustRelease && itemsInLoad == 0)
        {
            ReleaseResources();
        }
    }

    private void CloseTasks(LoadListItem item)
    {
        foreach (PriorityLoadTask task in waitingTasks.Where(task => task.ModelView == item.modelView).ToArray())
        {
            task.Remove(item.assetName);
            if (task.AssetList.Count == 0)
            {
                waitingTasks.Remove(task);
            }
        }
    }

    /// <summary>One asset that its view can't take must not keep the others from coming.</summary>
    private void Raise(Action report)
    {
        if (!_cancelLoading)
        {
            Guard.Run(nameof(KeltoAssetLoader), report);
        }
    }
}
