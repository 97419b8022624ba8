/*
 * Gives the number wheels their ranges and their parts of a date, and keeps the day wheel as long
 * as its month. A year or month wheel that settles calls GDayPicker's static setters, which write
 * the world's single Shown and run RefreshLimit; the day wheel subscribed there adjusts its count.
 * The wheels thus need no reference to one another, but day wheels in one world share that state.
 */
using Kelto.Engine;

namespace Kelto.Module;

public interface IDatePicker
{
    int GetDate();

    void SetDate(DateTime dateTime);
}

/// <summary>The years for which the calendar has pairs of stem and branch.</summary>
[CustomGComponent("TimeStitch", "style_picker_year")]
public sealed class GYearPicker : PickerWheel
{
    private const int _startYear = 1900;
    private const int _endYear = 2100;

    public GYearPicker()
        : base(_startYear, _endYear - _startYear + 1, "{0:0000}年", isLooping: false)
    {
    }

    protected override int PartOf(DateTime date) => date.Year;

    protected override void Settled(int year) => GDayPicker.setYear(year);
}

[CustomGComponent("TimeStitch", "style_picker_month")]
public sealed class GMonthPicker() : PickerWheel(1, 12, "{0:00}月")
{
    protected override int PartOf(DateTime date) => date.Month;

    protected override void Settled(int month) => GDayPicker.setMonth(month);
}

[CustomGComponent("TimeStitch", "style_picker_hour")]
public sealed class GHourPicker() : PickerWheel(0, 24, "{0:00}时")
{
    protected override int PartOf(DateTime date) => date.Hour;
}

[CustomGComponent("TimeStitch", "style_picker_min")]
public sealed class GMinutePicker() : PickerWheel(0, 60, "{0:00}分")
{
    protected override int PartOf(DateTime date) => date.Minute;
}

/// <summary>Has as many days as the month beside it. A day beyond its end goes on from the beginning.</summary>
[CustomGComponent("TimeStitch", "style_picker_day")]
public sealed class GDayPicker() : PickerWheel(1, 31, "{0:00}日")
{
    /// <summary>
    /// Minus one means not yet known; until both year and month are set, DaysNow allows 31 days.
    /// </summary>
    private sealed class Shown
    {
        public int Year { get; set; } = -1;

        public int Month { get; set; } = -1;

        public int Day { get; set; } = -1;

        public Action? RefreshLimit { get; set; }
    }

    private static Shown Now => World.Current.Single<Shown>();

    public static void setYear(int year)
    {
        Now.Year = year;
        Now.RefreshLimit?.Invoke();
    }

    public static void setMonth(int month)
    {
        Now.Month = month;
        Now.RefreshLimit?.Invoke();
    }

    public override void SetDate(DateTime dateTime)
    {
        (Now.Year, Now.Month, Now.Day) = (dateTime.Year, dateTime.Month, dateTime.Day);
        // The length must fit the new month before the wheel turns, since TurnTo wraps by Count:
        // going from a 28-day month to a 31st, the old count would bring up day 3.
        Count = DaysNow();
        base.SetDate(dateTime);
        Log.Info($"②  {Count} {First}");
    }

    public override void Dispose()
    {
        // Shown belongs to the world, not to the wheel; without this a settled year or month would
        // still call FitMonth on a disposed wheel.
        Now.RefreshLimit -= FitMonth;
        base.Dispose();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        Now.RefreshLimit += FitMonth;
    }

    protected override int PartOf(DateTime date) => date.Day;

    protected override void Settled(int day) => Now.Day = day;

    private static int DaysNow() => Now.Year < 0 || Now.Month < 0 ? 31 : DateTime.DaysInMonth(Now.Year, Now.Month);

    private void FitMonth()
    {
        // January to March keeps 31 days and moves nothing. From 31 January to a 28-day February,
        // index 30 wraps past the end and the wheel shows day 3.
        if (Count != DaysNow())
        {
            Count = DaysNow();
            TurnTo(Now.Day, animated: false);
            Log.Info($"①  {Count} {First}");
        }
    }
}
