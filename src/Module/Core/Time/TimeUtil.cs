/*
 * Turns seconds and spans into dates and readable text. ToLocalDateTime adds the offset that
 * TimeManager keeps, and TimeManager in turn builds its server dates with the conversions here.
 * Relative ages and the day checks compare with the server's wall clock, so dates handed to them
 * must be on that clock too. Worded results pass through Fill, which looks up the language first.
 */
namespace Kelto.Module;

/// <summary>Durations and ages as people read them.</summary>
public static class TimeUtil
{
    /// <summary>
    /// Ordered from longest to shortest, because GetTimeOffsetString takes the first unit that
    /// fits.
    /// </summary>
    private static readonly (int Seconds, string Text)[] units =
    [
        (TimeConstants.YearSecond, "{0}年"),
        (TimeConstants.MonthSecond, "{0}月"),
        (TimeConstants.DaySecond, "{0}天"),
        (TimeConstants.HourSecond, "{0}小时"),
        (TimeConstants.MinuteSecond, "{0}分钟"),
    ];

    /// <summary>
    /// Shifts the value but keeps its kind as UTC, so calling ToLocalTime on the result would shift
    /// it a second time.
    /// </summary>
    public static DateTime ToLocalDateTime(long seconds) =>
        TimeConstants.Utc1970.AddSeconds(seconds + TimeManager.GetServerTimeZone());

    public static DateTime ToUtcDateTime(long seconds) => TimeConstants.Utc1970.AddSeconds(seconds);

    public static TimeSpan ConvertToTimeSpan(long seconds) => TimeSpan.FromSeconds(seconds);

    /// <summary>
    /// With 3661 seconds the plain form is "01:01:01"; with 61 it is "01:01", or "00:01:01" when
    /// isShowH is set.
    /// </summary>
    public static string Format(uint seconds, bool isShowTimeTxt, bool isShowH)
    {
        uint hours = seconds / 3600;
        uint minutes = seconds % 3600 / 60;
        uint rest = seconds % 60;
        if (seconds > 3599 || isShowH)
        {
            return isShowTimeTxt
                ? Fill("{0}小时{1}分{2}秒", hours, minutes, rest)
                : $"{GetTimeString(hours)}:{GetTimeString(minutes)}:{GetTimeString(rest)}";
        }

        return isShowTimeTxt
            ? Fill("0小时{0}分{1}秒", minutes, rest)
            : $"{GetTimeString(minutes)}:{GetTimeString(rest)}";
    }

    public static string GetTimeString(long number) => number.ToString("D2");

    public static string ToString(TimeSpan span, string format) => format
        .Replace("dd", span.Days.ToString())
        .Replace("hh", GetTimeString(span.Hours))
        .Replace("mm", GetTimeString(span.Minutes))
        .Replace("ss", GetTimeString(span.Seconds));

    public static string GetFullOffsetString(long seconds) => GetFullOffsetString(ConvertToTimeSpan(seconds));

    public static string GetFullOffsetString(TimeSpan span)
    {
        if (Math.Abs(span.Days) > 0)
        {
            return Fill("{0}天{1}小时{2}分钟{3}秒", span.Days, span.Hours, span.Minutes, span.Seconds);
        }

        if (span.Hours >= 1)
        {
            return Fill("{0}小时{1}分钟{2}秒", span.Hours, span.Minutes, span.Seconds);
        }

        return span.Minutes < 1 ? Fill("{0}秒", span.Seconds) : Fill("{0}分钟{1}秒", span.Minutes, span.Seconds);
    }

    /// <summary>How long ago a date is, in the largest unit that fits below the range.</summary>
    public static string GetTimeOffsetString(
        DateTime date, int maxRangeSecond, bool needCutOff, bool needAfterBeforeString)
    {
        TimeSpan span = TimeManager.GetServerLocalDateTime() - date;
        string text = "";
        long count = Math.Abs((long)span.TotalSeconds);
        (int Seconds, string Text) unit = (1, "{0}秒");
        // A unit must be shorter than the range and fit at least once. For 90000 seconds and a
        // range of 86400, days fail the strict comparison and hours give 25, which needCutOff
        // lowers to 24.
        int fitting = Array.FindIndex(units, unit => maxRangeSecond > unit.Seconds && count / unit.Seconds > 0);
        unit = fitting >= 0 ? units[fitting] : unit;
        count /= unit.Seconds;
        if (count > 0)
        {
            text = Fill(unit.Text, needCutOff ? Math.Min(count, maxRangeSecond / unit.Seconds) : count);
        }

        if (!needAfterBeforeString)
        {
            return text;
        }

        // Less than a second either way reads as just now, which also covers the empty text of a
        // zero count.
        return span.TotalSeconds >= 1 ? Fill("{0}前", text) : span.TotalSeconds <= -1 ? Fill("{0}后", text) : Fill("刚刚");
    }

    public static string GetDayOfWeekName(int dayOfWeek) =>
        dayOfWeek is >= 0 and <= 6 ? Fill("周" + "日一二三四五六"[dayOfWeek]) : "";

    /// <summary>Whether a time lies in the server's current day, which begins at five in the morning.</summary>
    public static bool IsInTodayTime(DateTime time)
    {
        DateTime now = TimeManager.GetServerLocalDateTime();
        // Before five the day began yesterday: midnight less 19 hours is 05:00 of the day before.
        DateTime begin = now.Date.AddHours(now.Hour < 5 ? -19 : 5);
        return time >= begin && time <= begin.AddDays(1).AddSeconds(-1);
    }

    public static bool IsInToday(DateTime time)
    {
        DateTime today = TimeManager.GetServerLocalDateTime().Date;
        return time >= today.AddSeconds(-1) && time <= today.AddDays(1).AddSeconds(-1);
    }

    /// <summary>
    /// The pattern itself is the lookup key, so changing a literal changes which translation is
    /// found.
    /// </summary>
    private static string Fill(string text, params object[] values) => string.Format(LangDefined.GetText(text), values);
}
