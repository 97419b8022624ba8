using System.Globalization;
using Kelto.Engine;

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
