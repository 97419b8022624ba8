/*
 * Lays out 480 months around the chosen date as pages of a scrolling list, and turns taps and
 * scrolls into a new chosen date. UiInstance builds the month data from selectDateTime, which must
 * be set before it runs; UiInstanceAfter then hooks up the buttons and jumps to the middle page.
 * ShowMonth fills a page, SetDate stores a date and MarkDays marks it. Confirm adds the wheels'
 * hour and minute and hands the text to TimePickerScene.
 */
using System.Globalization;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A calendar that turns month by month, and two wheels for hour and minute.</summary>
public sealed partial class TimePickerFunction(BaseKeltoScene scene)
    : PageFunction(scene, "TimePicker", "TimePicker", FunctionID.TimePickerFunction)
{
    private const int dayContentCount = 480;
    private const int Middle = dayContentCount / 2;
    private const string DateForm = "yyyy-MM-dd";

    private readonly List<DateTime[]> dayContentData = [];
    /// <summary>
    /// Runs in step with dayContentData: one index gives a page's month here and its 42 days there.
    /// </summary>
    private readonly List<DateTime> dayContentMonthData = [];

    [BindingPath]
    private readonly UiList _weekList = null!;

    [BindingPath]
    private readonly UiList _dayContentList = null!;

    [BindingPath]
    private readonly UiController _timeChoose = null!;

    [BindingPath]
    private readonly UiButton _date = null!;

    [BindingPath]
    private readonly UiButton _time = null!;

    [BindingPath]
    private readonly UiButton _confirm = null!;

    [BindingPath]
    private readonly UiButton cancel = null!;

    private int currentScrollDayContentIndex = Middle;

    /// <summary>The chosen date; the time stands in the wheels.</summary>
    public DateTime selectDateTime { get; set; }

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        // Runs from -240 to 239, so index 240 holds the chosen month. AddMonths throws outside the
        // years of DateTime, so the chosen date must keep 20 years clear of both ends.
        for (int month = -Middle; month < dayContentCount - Middle; month++)
        {
            DateTime date = selectDateTime.AddMonths(month);
            dayContentData.Add(GridOf(date));
            dayContentMonthData.Add(date);
        }

        BindingPathAttribute.AutoBindPath(this, Page);
    }

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        _date.OnClick.Add(() => ShowPage(0));
        _time.OnClick.Add(() => ShowPage(1));
        _confirm.OnClick.Add(Confirm);
        cancel.OnClick.Add(GoBack);
        _weekList.ItemRenderer = (index, day) => day.Text = "日一二三四五六"[index].ToString();
        _weekList.ItemCount = 7;
        StartWheels();
        SetDate(selectDateTime);
        ShowPage(0);
        _dayContentList.SetVirtual();
        _dayContentList.ItemRenderer = (index, page) => ShowMonth(index, (DayContentList)page);
        _dayContentList.ScrollPane!.OnScrollEnd.Add(MonthTurned);
        JumpTo(Middle, "跳转到");
    }

    /// <summary>Six weeks from a Sunday; a month that begins on one shows the whole week before it too.</summary>
    internal static DateTime[] GridOf(DateTime month)
    {
        var first = new DateTime(month.Year, month.Month, 1);
        // September 2024 begins on a Sunday, so 7 days go before it and the grid runs from 25
        // August to 5 October. May 2024 begins on a Wednesday, gets 3 and starts on 28 April. At
        // most 7 + 31 = 38 cells are needed, so 42 hold any month whole.
        int before = first.DayOfWeek == DayOfWeek.Sunday ? 7 : (int)first.DayOfWeek;
        return [.. Enumerable.Range(0, 42).Select(day => first.AddDays(day - before))];
    }

    private void ShowPage(int page)
    {
        _timeChoose.SelectedIndex = page;
        _date.IsSelected = page == 0;
        _time.IsSelected = page == 1;
    }

    private void SetDate(DateTime date)
    {
        selectDateTime = date;
        _date.Text = date.ToString(DateForm, CultureInfo.InvariantCulture);
    }

    private void ShowMonth(int index, DayContentList page)
    {
        page.indexDateTime = dayContentMonthData[index];
        page.Update(dayContentData[index]);
        // Assigned and not added, so a page filled again for another month drops the callbacks of
        // the earlier one.
        page.onClickDay = date =>
        {
            SetDate(date);
            MarkDays(page);
        };
        page.onClickLastMonthDay = date => TurnTo(index - 1, date, "跳转上一页");
        page.onClickNextMonthDay = date => TurnTo(index + 1, date, "跳转下一页");
        MarkDays(page);
    }

    private void MarkDays(DayContentList page)
    {
        page.ClearMarks();
        page.SelectDay(DateTime.Today, true);
        page.SelectDay(selectDateTime, false);
    }

    /// <summary>A grey day at the edge of a month leads to its own month.</summary>
    private void TurnTo(int month, DateTime date, string told)
    {
        // The first page has none before it and the last none after; a grey day that leads there
        // changes neither date nor page.
        if (month is >= 0 and < dayContentCount)
        {
            SetDate(date);
            JumpTo(month, told);
        }
    }

    private void JumpTo(int month, string told)
    {
        currentScrollDayContentIndex = month;
        _dayContentList.ItemCount = dayContentCount;
        _dayContentList.ScrollToView(month, animated: false, setFirst: true);
        kelto_log.error_log(told + currentScrollDayContentIndex);
    }

    /// <summary>The chosen date goes along with the months, unless a day was tapped while they still turned.</summary>
    private void MonthTurned()
    {
        int month = _dayContentList.FirstIndexInView;
        DateTime shown = dayContentMonthData[month];
        kelto_log.error_log($"滚动完成前选择时间为 {selectDateTime}");
        // Moves the date by the months between it and the shown page: from 31 December 2024 to
        // February 2025 that is 12 + 2 - 12 = 2, which gives 28 February. A date already in the
        // shown month moves by 0 and keeps its day.
        SetDate(selectDateTime.AddMonths(((shown.Year - selectDateTime.Year) * 12) + shown.Month - selectDateTime.Month));
        currentScrollDayContentIndex = month;
        MarkDays((DayContentList)_dayContentList.GetChildAt(_dayContentList.ItemIndexToChildIndex(month)));
        kelto_log.error_log($"滚动完成后选择时间为 {selectDateTime}");
        kelto_log.error_log($"滚动到{currentScrollDayContentIndex}");
    }

    private void Confirm()
    {
        TakeTurningWheels();
        string chosen = $"{selectDateTime.ToString(DateForm, CultureInfo.InvariantCulture)} {_chooseHour}:{_chooseMinute}:00";
        kelto_log.kelto_write_log("选择日期：" + chosen);
        // Goes before GoBack: the scene answers with an empty text when it is disposed, and a task
        // keeps its first result.
        TimePickerScene.SetResult(chosen);
        GoBack();
    }
}
