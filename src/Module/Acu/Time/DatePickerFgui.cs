/*
 * Joins five wheels into one Moment and hands it to the callback given when the picker was opened.
 * Construction turns the wheels to DatePickerFguiScene.OrigDate; confirming reads them back, calls
 * OnDatePickerDone and closes the scene, while cancelling closes it without a call. When the page
 * changes form, TimeStitchFguiFunction carries Moment over through IMomentPage.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Picks a date and a time on five wheels.</summary>
[CustomGComponent("TimeStitch", "date_picker")]
[CustomGComponent("TimeStitch", "date_picker(Horiz)")]
public sealed class DatePickerFgui : CustomGComponent, IMomentPage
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

    /// <summary>The month may still be turning, so the day is held within it.</summary>
    public DateTime Moment
    {
        get
        {
            (int year, int month) = (_yearPicker.GetDate(), _monthPicker.GetDate());
            // The day wheel is shortened only once the month or year wheel settles. With 31 still
            // in its middle row and February 2023 on the others, this gives 28, where the DateTime
            // constructor would throw.
            int day = Math.Min(_dayPicker.GetDate(), DateTime.DaysInMonth(year, month));
            return new DateTime(year, month, day, _hourPicker.GetDate(), _minutePicker.GetDate(), 0);
        }

        set
        {
            foreach (IDatePicker wheel in (IDatePicker[])[_yearPicker, _monthPicker, _dayPicker, _hourPicker, _minutePicker])
            {
                wheel.SetDate(value);
            }
        }
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _btnNow.OnClick.Add(() => Moment = DateTime.Now);
        _btnCancel.OnClick.Add(() => SceneManagement.instance.RemoveScene());
        _btnConfirm.OnClick.Add(Confirm);
        Moment = DatePickerFguiScene.OrigDate;
    }

    private void Confirm()
    {
        // The wheels are read and the callback runs before the scene is removed.
        DatePickerFguiScene.OnDatePickerDone?.Invoke(Moment);
        SceneManagement.instance.RemoveScene();
    }
}
