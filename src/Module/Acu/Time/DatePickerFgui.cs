using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Picks a date and a time on five wheels.</summary>
[CustomGComponent("TimeStitch", "date_picker")]
[CustomGComponent("TimeStitch", "date_picker(Horiz)")]
public sealed class DatePickerFgui : CustomGComponent
{
    [BindingPath]
    private readonly UiObject _btnNow = null!;

    [BindingPath]
    private readonly UiObject _btnCancel = null!;

    [BindingPath]
    private readonly UiObject _btnConfirm = null!;

    [BindingPath]
    private readonly GYearPicker _yearPicker = null!;

    [BindingPath]
    private readonly GMonthPicker _monthPicker = null!;

    [BindingPath]
    private readonly GDayPicker _dayPicker = null!;

    [BindingPath]
    private readonly GHourPicker _hourPicker = null!;

    [BindingPath]
    private readonly GMinutePicker _minutePicker = null!;

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _btnNow.OnClick.Add(() => SetDate(DateTime.Now));
        _btnCancel.OnClick.Add(() => SceneManagement.instance.RemoveScene());
        _btnConfirm.OnClick.Add(Confirm);
        SetDate(DatePickerFguiScene.OrigDate);
    }

    private void SetDate(DateTime date)
    {
        foreach (IDatePicker wheel in (IDatePicker[])[_yearPicker, _monthPicker, _dayPicker, _hourPicker, _minutePicker])
        {
            wheel.SetDate(date);
        }
    }

    /// <summary>The month may still be turning, so the day is held within it.</summary>
    private void Confirm()
    {
        int year = _yearPicker.GetDate();
        int month = _monthPicker.GetDate();
        int day = Math.Min(_dayPicker.GetDate(), DateTime.DaysInMonth(year, month));
        var chosen = new DateTime(year, month, day, _hourPicker.GetDate(), _minutePicker.GetDate(), 0);
        DatePickerFguiScene.OnDatePickerDone?.Invoke(chosen);
        SceneManagement.instance.RemoveScene();
    }
}
