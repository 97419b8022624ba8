/*
 * Tests the server's time against spans looked up by id, and works out when a span closes. A
 * Normal span runs once between two full dates, an EveryDay span opens at the same hours within a
 * range of dates, and other types repeat weekly. The first two keep year, month, day, hour, minute
 * and second in their arrays; the weekly ones keep weekday, hour, minute and second, which is why
 * TimeOf starts at 3 or at 1.
 */
namespace Kelto.Module;

/// <summary>Whether the server's clock stands in one of the configured time windows.</summary>
public static class SystemTimeManager
{
    private static DateTime Now => TimeManager.GetServerLocalDateTime();

    /// <summary>0 is always in time, an unknown id never.</summary>
    public static bool IsInTime(int id) =>
        id == 0 || (SystemTimeDefined.GetInstance().GetSystemTimeDefinition(id)?.spans.Exists(IsSystemTimeDefInTime) ?? false);

    /// <summary>A span without its ends is never open.</summary>
    public static bool IsSystemTimeDefInTime(SystemTimeSpanDefinition span) =>
        span is { start: { } start, end: { } end } && IsInTime(span.type, start, end, Now);

    /// <summary>
    /// The latest end among the spans; an unknown id or an empty list gives DateTime.MinValue.
    /// </summary>
    public static DateTime GetTodayLastTime(int id) =>
        SystemTimeDefined.GetInstance().GetSystemTimeDefinition(id)?.spans.Select(GetTodayLastTime).DefaultIfEmpty().Max() ?? DateTime.MinValue;

    public static DateTime GetTodayLastTime(SystemTimeSpanDefinition span)
    {
        if (span is not { start: { } start, end: { } end })
        {
            return DateTime.MinValue;
        }

        // Outside its range of dates, an EveryDay span answers with the end of its last day
        // instead of today's closing time.
        return span.type switch
        {
            SystemTimeType.Normal => ToDate(end),
            SystemTimeType.EveryDay => IsInBigDate(start, end, Now) ? Now.Date + TimeOf(end, 3) : EndOfDay(DayOf(end)),
            _ => GetWeekDate(Now.Date, end[0], backwards: false) + TimeOf(end, 1),
        };
    }

    /// <summary>The next day of that weekday, the given date included; 7 is Sunday.</summary>
    public static DateTime GetWeekDate(DateTime date, int weekday, bool backwards)
    {
        while ((int)date.DayOfWeek != weekday % 7)
        {
            date = date.AddDays(backwards ? -1 : 1);
        }

        return date;
    }

    /// <summary>
    /// Both EveryDay times are laid on the current date, so such a window lies within one day.
    /// </summary>
    private static bool IsInTime(SystemTimeType type, int[] start, int[] end, DateTime now) => type switch
    {
        SystemTimeType.Normal => IsBetween(now, ToDate(start), ToDate(end)),
        SystemTimeType.EveryDay => IsInBigDate(start, end, now)
            && IsBetween(now, now.Date + TimeOf(start, 3), now.Date + TimeOf(end, 3)),
        _ => IsInWeeklyWindow(start, end, now),
    };

    private static bool IsInBigDate(int[] start, int[] end, DateTime now) =>
        IsBetween(now, DayOf(start), EndOfDay(DayOf(end)));

    /// <summary>Weekday, hour, minute, second; a window may run past Sunday.</summary>
    private static bool IsInWeeklyWindow(int[] from, int[] to, DateTime now)
    {
        // Sunday counts as 7 to match the configured weekdays, so that it sorts after Saturday.
        int today = now.DayOfWeek == DayOfWeek.Sunday ? 7 : (int)now.DayOfWeek;
        int first = from[0];
        int last = to[0];
        DateTime begin = GetWeekDate(now.Date, first, backwards: true) + TimeOf(from, 1);
        DateTime end = GetWeekDate(now.Date, last, backwards: false) + TimeOf(to, 1);
        if (first <= last)
        {
            // The weekday test is needed beside the dates: on a Friday, a window from Tuesday to
            // Thursday has its begin last Tuesday and its end next Thursday, so the dates alone
            // would count as open.
            return today >= first && today <= last && IsBetween(now, begin, end);
        }

        // Here the window runs over the turn of the week. From Friday (5) to Monday (1), Sunday
        // (7) is open since last Friday's begin, Wednesday (3) fails the first test, and Monday
        // falls through to the check of the end.
        if (today > last)
        {
            return today >= first && now >= begin;
        }

        return now <= end;
    }

    private static bool IsBetween(DateTime time, DateTime begin, DateTime end) => time >= begin && time <= end;

    private static DateTime ToDate(int[] parts) => new DateTime(parts[0], parts[1], parts[2]) + TimeOf(parts, 3);

    /// <summary>Year, month, day; 0 stands for the current one.</summary>
    private static DateTime DayOf(int[] parts)
    {
        DateTime now = Now;
        return new DateTime(
            parts[0] == 0 ? now.Year : parts[0], parts[1] == 0 ? now.Month : parts[1], parts[2] == 0 ? now.Day : parts[2]);
    }

    private static TimeSpan TimeOf(int[] parts, int from) => new(parts[from], parts[from + 1], parts[from + 2]);

    private static DateTime EndOfDay(DateTime day) => day.AddDays(1).AddSeconds(-1);
}
