/*
 * Tests weekly windows, notifications and retries against a controlled time. SetServer fixes the
 * server's wall clock, which the windows and notifications read, while retries advance with the
 * frames the test runs. The constructor ties the World's clock to game time and starts Tick before
 * any test uses them.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>What happens at certain times or again and again.</summary>
public sealed class TimeWindowTests : IDisposable
{
    /// <summary>
    /// A real Monday, so adding 4 days gives Friday and 6 gives Sunday.
    /// </summary>
    private static readonly DateTimeOffset monday = new(2026, 3, 2, 10, 0, 0, TimeSpan.Zero);

    private readonly World world = new();

    public TimeWindowTests()
    {
        world.Clock.UseSource(() => world.Clock.GameTime);
        Tick.Initialize(new SceneObject("global"));
    }

    public void Dispose() => world.Dispose();

    /// <summary>From Friday 20:00 to Tuesday 08:00.</summary>
    [Theory]
    [InlineData(0, 10, true)]
    [InlineData(1, 9, false)]
    [InlineData(2, 10, false)]
    [InlineData(4, 19, false)]
    [InlineData(4, 21, true)]
    [InlineData(5, 10, true)]
    [InlineData(6, 23, true)]
    public void AWeeklyWindowMayRunPastSunday(int day, int hour, bool isOpen)
    {
        SetServer(monday.Date.AddDays(day).AddHours(hour));
        // The lists hold weekday, hour, minute and second. The start, day 5, is later in the week
        // than the end, day 2, so the window wraps: Saturday is inside, Wednesday is not.
        var span = new SystemTimeSpanDefinition { type = (SystemTimeType)2, start = [5, 20, 0, 0], end = [2, 8, 0, 0] };
        Assert.Equal(isOpen, SystemTimeManager.IsSystemTimeDefInTime(span));
        Assert.Equal(8, SystemTimeManager.GetTodayLastTime(span).Hour);
    }

    [Fact]
    public void ANotificationMovesOnByWholePeriods()
    {
        DateTime date = monday.DateTime;
        // After 150 minutes with a period of 60, the next whole step is 180.
        Assert.Equal(date.AddMinutes(180), TimeNotifyManager.GetRecentDate(date, 60, date.AddMinutes(150)));
        SetServer(monday);
        int told = 0;
        // Now depends on the server time set above; both dates lie one minute back, so both are
        // due at once.
        var again = new TimeNotifyInfo { Date = Now.AddMinutes(-1), needResetMinutes = 60 };
        var once = new TimeNotifyInfo { Date = Now.AddMinutes(-1) };
        TimeNotifyManager.AddNotifyInfo(again, _ => told++);
        TimeNotifyManager.AddNotifyInfo(once, _ => told++);
        TimeNotifyManager.OnTimerElapsed(1);
        // The second call tells nothing: the repeating entry has moved 60 minutes on, to 59
        // minutes ahead, and the single one is gone.
        TimeNotifyManager.OnTimerElapsed(1);
        Assert.Equal(2, told);
        Assert.Equal([again], TimeNotifyManager.GetTimeNotifyList());
    }

    [Fact]
    public void ARetryGoesOnUntilItIsReset()
    {
        var times = new List<int>();
        var retry = new TimeRetry<string>(3, (time, _) => times.Add(time));
        retry.Start("data");
        for (int i = 0; i < 6; i++)
        {
            world.Frame.Run(1.01f);
        }

        retry.Reset();
        world.Frame.Run(1.01f);
        // The count passes the 3 given to the constructor, so that number does not limit the
        // tries.
        Assert.Equal([1, 2, 3, 4], times);
    }

    private static DateTime Now => TimeManager.GetServerLocalDateTime();

    /// <summary>The wall clock at the server, whatever the zone of this device.</summary>
    private static void SetServer(DateTimeOffset wall) =>
        TimeManager.SetServerTimestamp(new DateTimeOffset(wall.DateTime, TimeSpan.Zero).ToUnixTimeSeconds() - TimeManager.GetServerTimeZone());
}
