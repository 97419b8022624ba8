/*
 * Holds load requests in order of arrival until LoadTemplate is free to take one. The two Add
 * methods wrap a request by names or by prepared items into the same LoadInterfaceItem, and
 * NewFramworkFlag later picks the matching LoadModelforView. LoadTemplate asks IsNull and then
 * calls GetAndRunCacheTask, which starts a single request.
 */
namespace Kelto.Module;

/// <summary>Requests that wait for the loader, oldest first.</summary>
public sealed class CacheTaskQueue
{
    private readonly Queue<LoadInterfaceItem> TaskQueue = [];

    /// <summary>
    /// The OldKeltoScene is made at queueing time, not when the request runs. The lists are kept by
    /// reference, so later changes by the caller reach the waiting request.
    /// </summary>
    public void Add(string name, List<string> emergencyList, List<string>? normalList, Action? fun, bool unload) =>
        TaskQueue.Enqueue(new LoadInterfaceItem
        {
            ViewName = name,
            emergency_list = emergencyList,
            normal_list = normalList,
            all_completed = fun,
            isUnload = unload,
            scene = new OldKeltoScene(),
        });

    public void Add(
        List<LoadListItem> newEmergencyList, List<LoadListItem> newNormalList, List<DownloadFileInfo> downloadList,
        Action? fun) =>
        TaskQueue.Enqueue(new LoadInterfaceItem
        {
            NewFramworkFlag = true,
            new_emergency_list = newEmergencyList,
            new_normal_list = newNormalList,
            download_list = downloadList,
            all_completed = fun,
        });

    public bool IsNull() => TaskQueue.Count == 0;

    /// <summary>
    /// Ticks of the local time at which the oldest request was queued, or 0 when none waits.
    /// </summary>
    public long GetFirstStartTime() => TaskQueue.TryPeek(out LoadInterfaceItem? first) ? first.startTime : 0;

    public void GetAndRunCacheTask()
    {
        // Taken off before it runs, so a nested call during the start gets the next request, not
        // this one again.
        if (!TaskQueue.TryDequeue(out LoadInterfaceItem? task))
        {
            return;
        }

        LoadTemplate loader = LoadTemplate.instance;
        if (task.NewFramworkFlag)
        {
            loader.LoadModelforView(
                task.new_emergency_list, task.new_normal_list, task.download_list, task.all_completed, task.startTime);
        }
        else
        {
            // Set before the start, because ExeEmergencyFun asks this scene whether the requester
            // still wants its callback.
            loader.currentOldScene = task.scene;
            loader.LoadModelforView(
                task.ViewName, task.emergency_list, task.normal_list, task.all_completed, task.isUnload, task.startTime);
        }
    }
}

/// <summary>A request that waits: by names, or by items that a view prepared.</summary>
public sealed class LoadInterfaceItem
{
    public long startTime { get; } = DateTime.Now.Ticks;

    public bool NewFramworkFlag { get; init; }

    public string ViewName { get; init; } = "";

    public List<string> emergency_list { get; init; } = [];

    public List<string>? normal_list { get; init; }

    public Action? all_completed { get; init; }

    public bool isUnload { get; init; }

    public OldKeltoScene? scene { get; init; }

    public List<LoadListItem> new_emergency_list { get; init; } = [];

    public List<LoadListItem> new_normal_list { get; init; } = [];

    public List<DownloadFileInfo> download_list { get; init; } = [];
}
