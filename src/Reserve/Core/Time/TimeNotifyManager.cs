/*
 * Keeps a list of moments with their callbacks and checks it on a one-second tick against the
 * server's clock. A due moment is told, then either moved on by whole periods or removed.
 * Initialize must run first, as it subscribes the tick and adds the hourly notice behind
 * OnIntClockCome; Clear empties the list and stops the tick, but leaves the handlers of that
 * event. The list, callbacks and handlers live in one state object held by the world.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A moment of which somebody wants to be told, once or again after some minutes.</summary>
public sealed class TimeNotifyInfo
{
    private DateTime date;

    /// <summary>0 tells once.</summary>
    public int needResetMinutes { get; set; }

    public object? passData { get; set; }

    public DateTime Date
    {
        get => date;
        set
        {
            date = value;
            // Whole seconds, so moments within the same second share an Id.
            Id = value.Ticks / TimeSpan.TicksPerSecond;
        }
    }

    public long Id { get; private set; }
}

/// <summary>Tells of moments as the server's clock passes them.</summary>
public static class TimeNotifyManager
{
    private sealed class State
    {
        public List<TimeNotifyInfo> List { get; } = [];

        public Dictionary<TimeNotifyInfo, Action<TimeNotifyInfo>> CallBack { get; } = [];

        public Action<int>? IntClockCome { get; set; }
    }

    private static State Kept => World.Current.Single<State>();

    /// <summary>Raised at each full hour of the device, with the hour.</summary>
    public static event Action<int> OnIntClockCome
    {
        add => Kept.IntClockCome += value;
        remove => Kept.IntClockCome -= value;
    }

    public static void Initialize()
    {
        Clear();
        Tick.AddFixedSecondsInvoke(OnTimerElapsed);
        // Rounds down after adding an hour: 14:20 becomes 15:00, and 23:40 becomes midnight of the
        // next day.
        DateTime next = DateTime.Now.AddHours(1);
        AddNotifyInfo(
            new TimeNotifyInfo { Date = next.Date.AddHours(next.Hour), needResetMinutes = 60 },
            info => Kept.IntClockCome?.Invoke(info.Date.Hour));
    }

    public static void OnTimerElapsed(float seconds)
    {
        DateTime now = TimeManager.GetServerLocalDateTime();
        // The copy lets callbacks and RemoveTimeNotify change the list during the loop.
        foreach (TimeNotifyInfo info in Kept.List.Where(info => info.Date <= now).ToArray())
        {
            if (Kept.CallBack.TryGetValue(info, out Action<TimeNotifyInfo>? callback))
            {
                // The callback runs before the date moves on, so the hourly notice still reads the
                // hour that was due.
                Guard.Run(nameof(TimeNotifyManager), () => callback(info)); // a failure must not come again every second
            }

            if (info.needResetMinutes != 0)
            {
                info.Date = GetRecentDate(info.Date, info.needResetMinutes, now);
            }
            else
            {
                RemoveTimeNotify(info);
            }
        }
    }

    /// <summary>The next date after now that lies whole periods behind the current one.</summary>
    public static DateTime GetRecentDate(DateTime current, int minutes, DateTime now)
    {
        if (minutes == 0 || current == DateTime.MinValue)
        {
            return now;
        }

        // Missed periods are skipped in one step: from 10:00 with 60 minutes, at 12:30, 2.5
        // periods round up to 3 and give 13:00. Math.Max moves a date that equals now by one
        // period, where it would otherwise stay put.
        return current > now
            ? current
            : current.AddMinutes(minutes * Math.Max(1, Math.Ceiling((now - current).TotalMinutes / minutes)));
    }

    public static void AddNotifyInfo(TimeNotifyInfo info, Action<TimeNotifyInfo> callback)
    {
        Kept.List.Add(info);
        // The key is the object itself, not its date, so rescheduling keeps the callback attached.
        Kept.CallBack[info] = callback;
    }

    public static void RemoveTimeNotify(TimeNotifyInfo info)
    {
        Kept.List.Remove(info);
        Kept.CallBack.Remove(info);
    }

    public static List<TimeNotifyInfo> GetTimeListById(long id) => Kept.List.FindAll(info => info.Id <= id);

    public static List<TimeNotifyInfo> GetTimeListByPassData(object data) =>
        Kept.List.FindAll(info => ReferenceEquals(info.passData, data));

    /// <summary>
    /// The search returns a list of its own, so removing while walking it is possible.
    /// </summary>
    public static void RemoveTimeNotifyByPassData(object data) => GetTimeListByPassData(data).ForEach(RemoveTimeNotify);

    public static int OnTimeSort(TimeNotifyInfo x, TimeNotifyInfo y) => x.Id.CompareTo(y.Id);

    /// <summary>
    /// This is the live list, so changes by the caller affect what is told.
    /// </summary>
    public static List<TimeNotifyInfo> GetTimeNotifyList() => Kept.List;

    public static void Clear()
    {
        Kept.List.Clear();
        Kept.CallBack.Clear();
        Tick.RemoveFixedSecondsInvoke(OnTimerElapsed);
    }
}
