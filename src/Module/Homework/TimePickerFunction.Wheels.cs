/*
 * Runs the hour and minute wheels of the time picker. StartWheels takes the selected time into the
 * two kept texts, then fills each wheel and turns it to that time. When a wheel reports, Choose
 * stores the row in its middle and rewrites the time on show; TakeTurningWheels reads the middles
 * directly.
 */
using System.Globalization;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The wheels: five rows in view, the chosen one in the middle, after the last comes the first.</summary>
public sealed partial class TimePickerFunction
{
    /// <summary>
    /// Half of the five rows in view, without the middle one.
    /// </summary>
    private const int RowsAbove = 2;

    [BindingPath]
    private readonly UiList _hourList = null!;

    [BindingPath]
    private readonly UiList _minuteList = null!;

    private string _chooseHour = "00";
    private string _chooseMinute = "00";

    private static string TwoDigits(int number) => number.ToString("00", CultureInfo.InvariantCulture);

    private void StartWheels()
    {
        Choose(ref _chooseHour, TwoDigits(selectDateTime.Hour));
        Choose(ref _chooseMinute, TwoDigits(selectDateTime.Minute));
        StartWheel(_hourList, 24, selectDateTime.Hour, hour => Choose(ref _chooseHour, hour));
        StartWheel(_minuteList, 60, selectDateTime.Minute, minute => Choose(ref _chooseMinute, minute));
    }

    /// <summary>A user in a hurry confirms while a wheel still turns: what stands in its middle counts.</summary>
    private void TakeTurningWheels()
    {
        _chooseHour = ListWheel.Middle(_hourList).Text!;
        _chooseMinute = ListWheel.Middle(_minuteList).Text!;
    }

    /// <summary>
    /// The ref points at one of the two fields, so the assignment must come before the text, which
    /// is built from both.
    /// </summary>
    private void Choose(ref string kept, string chosen)
    {
        kelto_log.error_log($"滚动完成前选择时间为 {kept}");
        kept = chosen;
        _time.Text = $"{_chooseHour}:{_chooseMinute}";
        kelto_log.error_log($"滚动完成后选择时间为 {kept}");
    }

    private static void StartWheel(UiList wheel, int count, int chosen, Action<string> choose)
    {
        wheel.SetVirtualAndLoop();
        wheel.ItemRenderer = static (index, row) => row.Text = TwoDigits(index);
        wheel.ItemCount = count;
        ListWheel.Start(wheel, () => choose(ListWheel.Middle(wheel).Text ?? ""));
        // The list scrolls by its top row, so the target is two rows earlier; adding count keeps
        // it from going negative. Hour 1 gives (1 - 2 + 24) % 24 = 23, and the rows 23, 00, 01,
        // 02, 03 have 01 in the middle.
        wheel.ScrollToView((chosen - RowsAbove + count) % count, setFirst: true);
        ListWheel.Fade(wheel);
    }
}
