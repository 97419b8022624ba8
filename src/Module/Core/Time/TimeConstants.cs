/*
 * Fixes the hours at which a day can reset and the unit lengths in seconds that TimeUtil divides
 * by.
 */
namespace Kelto.Module;

/// <summary>The hour of a daily reset.</summary>
public enum TimeResetType
{
    Zero = 0,
    Five = 5,
    NightNine = 21,
}

public static class TimeConstants
{
    public const int YearSecond = 31536000;
    /// <summary>
    /// Counts 31 days against the year's 365, so twelve of these exceed one year.
    /// </summary>
    public const int MonthSecond = 2678400;
    public const int WeekSecond = 604800;
    public const int DaySecond = 86400;
    public const int HourSecond = 3600;
    public const int MinuteSecond = 60;

    public static DateTime Utc1970 { get; } = DateTime.UnixEpoch;

    public static DateTime Utc2100 { get; } = new(2100, 1, 1, 0, 0, 0, DateTimeKind.Utc);
}
