/*
 * Shows what is left of a rest as a number and a ring. Begin sets the length; from then on each
 * frame takes its time off while the training both plays and rests, and Show redraws the two. At
 * zero the count just stops: this view ends no rest itself, and a tap on stop only calls Skip.
 */
using System.Globalization;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Counts a rest down. It stands still whenever the session does.</summary>
[CustomGComponent("VideoPlayer", "RestView")]
public sealed class TrainRest : CustomGComponent
{
    private const float Line = 32;

    [BindingPath]
    private readonly UiText _total = null!;

    [BindingPath]
    private readonly UiText _minute = null!;

    [BindingPath]
    private readonly UiRing _progress = null!;

    [BindingPath]
    private readonly UiObject stop = null!;

    private float whole;
    private float left;

    public Action? Skip { get; set; }

    public void Begin(int seconds)
    {
        whole = left = seconds;
        _total.Text = $"共{seconds}秒";
        Show();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _progress.Line = Line;
        stop.OnClick.Set(() => Skip?.Invoke());
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (left > 0 && TrainDefined.Instance is { playing: true, IsResting: true })
        {
            left = Math.Max(0, left - World.Current.Clock.FrameTime);
            Show();
        }
    }

    private void Show()
    {
        // Rounding up keeps a 1 on view until the rest is over: 0.2 seconds left still show 1. A
        // rest of 0 seconds gets the amount 0, not a division by zero.
        _minute.Text = MathF.Ceiling(left).ToString(CultureInfo.InvariantCulture);
        _progress.Amount = whole > 0 ? left / whole : 0;
    }
}
