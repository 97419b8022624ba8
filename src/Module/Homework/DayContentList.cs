/*
 * Draws one page of day cells and turns a tap on a cell into one of three callbacks. Update keeps
 * the dates and sets the item count, Render fills a cell from the date at the same index, and
 * Click goes back from the tapped cell to that date. Both compare months with indexDateTime, so it
 * has to be set before Update. Render also clears the marks of its cell, so SelectDay belongs
 * after Update.
 */
using System.Globalization;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>One month of the calendar with the days around it.</summary>
[CustomGComponent("TimePicker", "DayContenView")]
public sealed class DayContentList : GPanel<TimePickerFunction>
{
    private const float OtherMonth = 0.4f;

    [BindingPath]
    private readonly UiList _dayList = null!;

    private IReadOnlyList<DateTime> _days = [];

    /// <summary>A date of the month that the page shows.</summary>
    public DateTime indexDateTime { get; set; }

    public Action<DateTime>? onClickDay { get; set; }

    public Action<DateTime>? onClickLastMonthDay { get; set; }

    public Action<DateTime>? onClickNextMonthDay { get; set; }

    public void Update(IReadOnlyList<DateTime> days)
    {
        _days = days;
        _dayList.ItemRenderer = Render;
        _dayList.OnClickItem.Set(Click);
        _dayList.ItemCount = days.Count;
    }

    /// <summary>Marks a day when the page has it.</summary>
    public void SelectDay(DateTime date, bool isToday)
    {
        // Compares without the time of day. A date that the page lacks gives -1 and changes
        // nothing; marks set earlier stay until ClearMarks.
        int at = _days.ToList().FindIndex(day => day.Date == date.Date);
        if (at >= 0)
        {
            Mark(_dayList.GetChildAt(at), isSelected: true, isToday);
        }
    }

    internal void ClearMarks()
    {
        foreach (UiObject day in _dayList.Children)
        {
            Mark(day, isSelected: false, isToday: false);
        }
    }

    private static void Mark(UiObject day, bool isSelected, bool isToday)
    {
        ((UiButton)day).IsSelected = isSelected;
        ((UiButton)day).SetControllerIndex("_current", isToday ? 1 : 0);
    }

    private void Render(int index, UiObject cell)
    {
        DateTime day = _days[index];
        bool isOwn = day.Month == indexDateTime.Month;
        cell.Alpha = isOwn ? 1 : OtherMonth;
        // With indexDateTime in March, 1 March reads "3月" and 2 March "2", while 1 April reads "1"
        // and is dimmed.
        cell.Text = isOwn && day.Day == 1
            ? $"{day.Month}[size=25]月[/size]"
            : day.Day.ToString(CultureInfo.InvariantCulture);
        Mark(cell, isSelected: false, isToday: false);
    }

    private void Click(UiEventContext context)
    {
        DateTime day = _days[_dayList.GetChildIndex((UiObject)context.Data!)];
        // AddMonths carries over the year: with indexDateTime in January, a December day matches
        // the month before. Months further away fall through to onClickDay.
        Action<DateTime>? answer = day.Month == indexDateTime.AddMonths(-1).Month ? onClickLastMonthDay
            : day.Month == indexDateTime.AddMonths(1).Month ? onClickNextMonthDay
            : onClickDay;
        answer?.Invoke(day);
    }
}
