using System.Globalization;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Keeps a text up to date with a span of time by the server's clock.</summary>
public abstract class SpanText : Component
{
    private Routine? refresh;

    /// <summary>0 refreshes every second, all else every minute.</summary>
    public int mode { get; set; }

    public string modeString { get; set; } = "hh:mm:ss";

    public event Action? OnUpdateEvent;

    public abstract void UpdatePerTime();

    /// <summary>"dd", "hh", "mm" and "ss" stand for the parts of the span, all else for itself.</summary>
    internal static string Write(TimeSpan span, string format) => format
        .Replace("dd", Two(span.Days)).Replace("hh", Two(span.Hours))
        .Replace("mm", Two(span.Minutes)).Replace("ss", Two(span.Seconds));

    protected static string Two(int number) => number.ToString("00", CultureInfo.InvariantCulture);

    protected void Updated() => OnUpdateEvent?.Invoke();

    protected override void SwitchedOn()
    {
        UpdatePerTime();
        refresh = Repeat(mode == 0 ? 1 : 60, UpdatePerTime);
    }

    protected override void SwitchedOff() => Stop(refresh);
}

/// <summary>The time left until an end.</summary>
public sealed class LeftTimeTxt : SpanText
{
    private string zeroSpan = "";

    public event Action? OnCompleteEvent;

    public DateTime endTime { get; set; }

    public CanvasText? leftTxt { get; set; }

    /// <summary>Counts days as hours.</summary>
    public bool isDisplayAllHours { get; set; }

    /// <summary>The text of the end keeps the first form, whatever the running text takes later.</summary>
    protected override void Created() => zeroSpan = Write(TimeSpan.Zero, modeString);

    public bool IsComplete() => TimeManager.GetServerLocalDateTime() >= endTime;

    public override void UpdatePerTime()
    {
        TimeSpan left = endTime - TimeManager.GetServerLocalDateTime();
        bool isOver = left <= TimeSpan.Zero;
        (leftTxt ??= Object.Get<CanvasText>())?.Text = isOver ? zeroSpan
            : isDisplayAllHours ? $"{Two((int)left.TotalHours)}:{Write(left, "mm:ss")}"
            : Write(left, modeString);
        if (isOver)
        {
            OnCompleteEvent?.Invoke();
        }
        else
        {
            Updated();
        }
    }
}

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
        TimeSpan span = (now < maxTime ? now : maxTime) - startTime;
        (timeTxt ??= Object.Get<CanvasText>())?.Text =
            Write(span, span.TotalDays >= 1 ? LangDefined.GetText(dayModeString) : modeString);
        Updated();
    }
}
