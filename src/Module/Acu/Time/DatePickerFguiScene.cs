using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Five wheels over the page below: the date and the time that it should show.</summary>
public sealed class DatePickerFguiScene() : PageScene("DatePicker", "DatePicker")
{
    private sealed class Pick
    {
        public Action<DateTime>? Done { get; set; }

        public DateTime From { get; set; } = DateTime.Now;
    }

    /// <summary>Told the chosen moment.</summary>
    public static Action<DateTime>? OnDatePickerDone
    {
        get => World.Current.Single<Pick>().Done;
        set => World.Current.Single<Pick>().Done = value;
    }

    /// <summary>The moment that the wheels begin with.</summary>
    public static DateTime OrigDate
    {
        get => World.Current.Single<Pick>().From;
        set => World.Current.Single<Pick>().From = value;
    }

    public static void Goto(Action<DateTime> callback, DateTime origDate)
    {
        OnDatePickerDone = callback;
        OrigDate = origDate;
        SceneManagement.Open(new DatePickerFguiScene(), AddScentType.Popup);
    }

    protected override BaseSceneFunction MakePage() => new TimeStitchFguiFunction(this, "date_picker");
}
