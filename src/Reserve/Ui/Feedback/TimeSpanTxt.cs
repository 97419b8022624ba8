/*
 * Writes the time since startTime into a text at each refresh that the base class schedules, and
 * then raises the update event.
 */
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The time since a start.</summary>
public sealed class TimeSpanTxt : SpanText
{
    public DateTime startTime { get; set; }

    /// <summary>Where counting stops.</summary>
    public DateTime maxTime { get; set; } = DateTime.MaxValue;

    public CanvasText? timeTxt { get; set; }

    /// <summary>The form from one day on.</summary>
    public string dayModeString { get; set; } = "dd天hh:mm:ss";

    public override void UpdatePerTime()
    {
        DateTime now = TimeManager.GetServerLocalDateTime();
        // Stops at maxTime: from 10:00 with a limit of 11:00, the span at 12:00 is still one hour.
        TimeSpan span = (now < maxTime ? now : maxTime) - startTime;
        (timeTxt ??= Object.Get<CanvasText>())?.Text =
            Write(span, span.TotalDays >= 1 ? LangDefined.GetText(dayModeString) : modeString);
        Updated();
    }
}
