using Kelto.Ui.Canvas;

namespace Kelto.Module;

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
