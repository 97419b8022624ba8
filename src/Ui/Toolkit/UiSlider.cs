/*
 * A slider that turns the finger's place along its width into a value between min and max, and the
 * value back into the width of its bar and the place of its grip. Touches go through TakeFrom,
 * which sets Value and fires "changed" if it differs; code that sets Value, Min or Max only
 * redraws through ShowValue.
 */
using System.Numerics;

namespace Kelto.Ui.Toolkit;

/// <summary>
/// A value to drag: its child "bar" covers the share up to the "grip". Only the user's hand raises the events.
/// </summary>
public class UiSlider : UiComponent
{
    private double value;
    private double min;
    private double max = 100;

    public UiSlider() => IsOpaque = true;

    public double Value
    {
        get => value;
        set
        {
            // Rounds first and clamps after, so the limits win over whole numbers. Math.Clamp
            // throws if its lower limit is above its upper one, which the inner Max prevents while
            // Min and Max are being set one after the other.
            double wanted = Math.Clamp(IsWhole ? Math.Round(value) : value, min, Math.Max(min, max));
            if (this.value != wanted)
            {
                this.value = wanted;
                ShowValue();
            }
        }
    }

    public double Min
    {
        get => min;
        set
        {
            min = value;
            Value = Math.Max(this.value, min);
            // Needed even if the value stays, because its share changes: 50 in 0 to 100 is a half,
            // but in 25 to 100 a third.
            ShowValue();
        }
    }

    public double Max
    {
        get => max;
        set
        {
            max = value;
            Value = Math.Min(this.value, max);
            ShowValue();
        }
    }

    /// <summary>
    /// Doesn't round the present value; the next assignment does.
    /// </summary>
    public bool IsWhole { get; set; }

    public UiEvent OnChanged => Event("changed");

    public UiEvent OnGripTouchEnd => Event("gripTouchEnd");

    /// <summary>
    /// An empty or reversed range gives 0 instead of a division by zero.
    /// </summary>
    private double Part => max > min ? (value - min) / (max - min) : 0;

    internal override void Pressed(UiTouch touch)
    {
        base.Pressed(touch);
        TakeFrom(touch);
    }

    /// <summary>
    /// A mostly vertical drag is refused here, which leaves it to a scrolling parent.
    /// </summary>
    internal override bool TakesDrag(UiTouch touch) => MathF.Abs(touch.Position.X - touch.Start.X) >= MathF.Abs(touch.Position.Y - touch.Start.Y);

    internal override void Dragged(UiTouch touch) => TakeFrom(touch);

    internal override void Released(UiTouch touch)
    {
        base.Released(touch);
        FireKnown("gripTouchEnd");
    }

    protected internal override void ConstructFromResource()
    {
        base.ConstructFromResource();
        // The children exist only after the base call, so bar and grip can't be placed earlier.
        ShowValue();
    }

    protected override void SizeChanged(float oldWidth, float oldHeight)
    {
        base.SizeChanged(oldWidth, oldHeight);
        ShowValue();
    }

    private void TakeFrom(UiTouch touch)
    {
        double before = value;
        Vector2 point = FromRoot(touch.Position);
        // On a width of 300, a touch at 75 in a range of 0 to 100 gives 25; touches outside give
        // the nearest end.
        Value = min + ((max - min) * Math.Clamp(point.X / Math.Max(1, Width), 0, 1));
        // Compares after rounding and clamping, so a drag within the same whole number raises
        // nothing.
        if (before != value)
        {
            FireKnown("changed");
        }
    }

    private void ShowValue()
    {
        float x = (float)(Width * Part);
        if (GetChild("bar") is { } bar)
        {
            bar.Width = x;
        }

        if (GetChild("grip") is { } grip)
        {
            // Centres the grip on the bar's end, so at both ends half of it stands out.
            grip.X = x - (grip.Width / 2);
        }
    }
}
