/*
 * Turns value and max into a share and passes it to the children found by name, either of which
 * may be missing. Changes of value, max or size, and construction, all end in ShowValue.
 */
namespace Kelto.Ui.Toolkit;

/// <summary>Shows a share: its child "bar" grows, "ring" closes, "title" may say the percentage.</summary>
public class UiProgressBar : UiComponent
{
    private double value;
    private double max = 100;

    public double Value
    {
        get => value;
        set
        {
            if (this.value != value)
            {
                this.value = value;
                ShowValue();
            }
        }
    }

    public double Max
    {
        get => max;
        set
        {
            max = value;
            ShowValue();
        }
    }

    /// <summary>Writes the percentage into the title.</summary>
    public bool ShowsPercent { get; set; }

    /// <summary>
    /// A max of 0 or less gives 0 instead of a division by zero; 150 of 200 gives 0.75, and 250 of
    /// 200 stops at 1.
    /// </summary>
    private float Part => (float)Math.Clamp(max > 0 ? value / max : 0, 0, 1);

    protected internal override void ConstructFromResource()
    {
        base.ConstructFromResource();
        ShowValue();
    }

    protected override void SizeChanged(float oldWidth, float oldHeight)
    {
        base.SizeChanged(oldWidth, oldHeight);
        // The bar's width is a share of this object's width, so it has to be computed anew.
        ShowValue();
    }

    private void ShowValue()
    {
        if (GetChild("bar") is { } bar)
        {
            bar.Width = Width * Part;
        }

        if (GetChild("ring") is UiRing ring)
        {
            ring.Amount = Part;
        }

        if (ShowsPercent)
        {
            Text = $"{MathF.Round(Part * 100)}%";
        }
    }
}
