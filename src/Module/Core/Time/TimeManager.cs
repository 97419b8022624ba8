using System.Globalization;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The server's clock: its time at the last answer and the device's time since. Until a server has spoken
/// the device's own clock serves.
/// </summary>
public static class TimeManager
{
    private sealed class State
    {
        public long ServerTimestamp { get; set; }

        public DateTime ServerSyncDateTime { get; set; }

        public int OnlineLength { get; set; }

        public long OnlineSyncTime { get; set; }

        public int AddictedLength { get; set; }

        public int TimeZone { get; set; } = (int)TimeZoneInfo.Local.GetUtcOffset(DateTime.UtcNow).TotalSeconds;

        public long ServerLoginTime { get; set; }

        public long LoginTimestamp { get; set; }

        public Action<TimeResetType>? TimeReset { get; set; }
    }

    private static State Kept => World.Current.Single<State>();

    private static DateTime DeviceNow => World.Current.Clock.UtcNow;

    public static long serverLoginTime => Kept.ServerLoginTime;

    /// <summary>Raised after an answer told the seconds online.</summary>
    public static event Action OnGetRoleOnlineSecEvent
    {
        add => World.Current.Single<OnlineEvents>().Told += value;
        remove => World.Current.Single<OnlineEvents>().Told -= value;
    }

    /// <summary>Raised when the server reports another last login than before.</summary>
    public static event Action OnServerLoginTimeChange
    {
        add => World.Current.Single<OnlineEvents>().LoginChanged += value;
        remove => World.Current.Single<OnlineEvents>().LoginChanged -= value;
    }

    public static long GetServerUtcTimestamp() => Kept.ServerTimestamp == 0
        ? (long)(DeviceNow - TimeConstants.Utc1970).TotalSeconds
        : Kept.ServerTimestamp + (long)(DeviceNow - Kept.ServerSyncDateTime).TotalSeconds;

    public static DateTime GetServerLocalDateTime(int offsetHours = 0) =>
        TimeUtil.ToLocalDateTime(GetServerUtcTimestamp()).AddHours(offsetHours);

    public static DateTime GetServerUtcDateTime(int offsetHours = 0) =>
        TimeUtil.ToUtcDateTime(GetServerUtcTimestamp()).AddHours(offsetHours);

    /// <summary>Seconds between the server's wall clock and UTC.</summary>
    public static int GetServerTimeZone() => Kept.TimeZone;

    public static long GetLoginUtcTimestamp() => Kept.LoginTimestamp;

    public static DateTime GetLoginLocalDateTime() => TimeUtil.ToLocalDateTime(Kept.LoginTimestamp);

    public static DateTime GetLoginUtcDateTime() => TimeUtil.ToUtcDateTime(Kept.LoginTimestamp);

    public static DateTime GetLocalTimeByServerTime(DateTime serverTime) =>
        DateTime.SpecifyKind(serverTime.AddSeconds(-Kept.TimeZone), DateTimeKind.Utc).ToLocalTime();

    public static DateTime GetFiveRefreshLocalTime() => GetZeroRefreshLocalTime().AddHours(5);

    public static DateTime GetZeroRefreshLocalTime() => GetServerLocalDateTime().Date;

    public static int GetDayOnlineLength() =>
        Kept.OnlineLength + (int)(GetServerUtcTimestamp() - Kept.OnlineSyncTime);

    public static long GetCurrentOnlineLength() => GetServerUtcTimestamp() - Kept.LoginTimestamp;

    public static int GetAddictedLength() => Kept.AddictedLength + (int)GetCurrentOnlineLength();

    /// <summary>Takes the clock and the online times from a login's answer.</summary>
    public static void Initialize(IReadOnlyDictionary<string, SpObject> table)
    {
        State state = Kept;
        state.LoginTimestamp = table["timestamp"].AsLong();
        state.ServerLoginTime = table.TryGetValue("LastLoginTime", out SpObject? login) ? login.AsLong() : state.LoginTimestamp;
        state.TimeZone = table["timezone"].AsInt();
        SetServerTimestamp(state.LoginTimestamp);
        state.OnlineSyncTime = state.LoginTimestamp;
        state.OnlineLength = table.TryGetValue("OnlineSec", out SpObject? online) ? online.AsInt() : 0;
        state.AddictedLength = table.TryGetValue("AddictedSec", out SpObject? addicted) ? addicted.AsInt() : 0;
    }

    public static void SetServerTimestamp(long seconds)
    {
        Kept.ServerTimestamp = seconds;
        Kept.ServerSyncDateTime = DeviceNow;
    }

    /// <summary>
    /// Sets the clock by the date that every server's answer carries. It tells whole seconds and may be cached, so a
    /// small difference changes nothing.
    /// </summary>
    public static void TakeAnswerDate(string? httpDate)
    {
        if (DateTimeOffset.TryParse(httpDate, CultureInfo.InvariantCulture, out DateTimeOffset date)
            && Math.Abs(date.ToUnixTimeSeconds() - GetServerUtcTimestamp()) > 1)
        {
            SetServerTimestamp(date.ToUnixTimeSeconds());
        }
    }

    public static void AddTimeResetListener(Action<TimeResetType> listener) =>
        Kept.TimeReset = DelegateUtil.With(Kept.TimeReset, listener);

    public static void RemoveTimeResetListener(Action<TimeResetType> listener) => Kept.TimeReset -= listener;

    /// <summary>The server tells of the night's reset, or of a new day, which also ends the day's online time. No server here does.</summary>
    public static void TakeReset(TimeResetType reset)
    {
        if (reset == TimeResetType.Zero)
        {
            Kept.OnlineLength = 0;
            Kept.OnlineSyncTime = GetServerUtcTimestamp();
        }

        Kept.TimeReset?.Invoke(reset);
    }

    /// <summary>Takes an answer that tells the seconds online and the last login. No server here gives one.</summary>
    public static void TakeOnlineSeconds(IReadOnlyDictionary<string, SpObject> answer)
    {
        State state = Kept;
        state.OnlineLength = answer.TryGetValue("OnlineSec", out SpObject? online) ? online.AsInt() : state.OnlineLength;
        long login = answer.TryGetValue("LastLoginTime", out SpObject? last) ? last.AsLong() : state.ServerLoginTime;
        long before = state.ServerLoginTime;
        state.ServerLoginTime = login;
        if (login != before && before != 0)
        {
            World.Current.Single<OnlineEvents>().RaiseLoginChanged();
        }

        state.OnlineSyncTime = GetServerUtcTimestamp();
        World.Current.Single<OnlineEvents>().RaiseTold();
    }

    private sealed class OnlineEvents
    {
        public event Action? Told;

        public event Action? LoginChanged;

        public void RaiseTold() => Told?.Invoke();

        public void RaiseLoginChanged() => LoginChanged?.Invoke();
    }
}
