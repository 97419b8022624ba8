/*
 * Shows a number with a minus and a plus key, and serves both a plan's rounds and an action's
 * numbers through two small subclasses that set the start and the upper limit. Presses go through
 * Change, which checks the limits, and then through count, which redraws.
 */
using System.Globalization;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A number between two keys that change it within limits.</summary>
public abstract class PlanCounter(int first, int last) : CustomGComponent
{
    private const int least = 1;

    [BindingPath]
    private readonly UiController state = null!;

    [BindingPath("count")]
    private readonly UiObject shown = null!;

    [BindingPath]
    private readonly UiObject minus = null!;

    [BindingPath]
    private readonly UiObject plus = null!;

    private bool isEnabled = true;

    public int numValue { get; private set; } = first;

    public Action<int>? onChange { get; set; }

    /// <summary>
    /// Setting it from code neither checks the limits nor calls onChange; that is done for presses
    /// alone.
    /// </summary>
    public int count
    {
        get => numValue;
        set
        {
            numValue = value;
            init();
        }
    }

    /// <summary>One that doesn't apply shows 0 and takes no touches.</summary>
    public bool isEnable
    {
        set
        {
            // The number is kept while 0 is shown, and comes back when the counter is enabled
            // again.
            isEnabled = value;
            init();
        }
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        minus.OnClick.Set(() => Change(-1));
        plus.OnClick.Set(() => Change(1));
        init();
    }

    private void init()
    {
        shown.Text = (isEnabled ? numValue : 0).ToString(CultureInfo.InvariantCulture);
        state.SelectedIndex = isEnabled ? 0 : 1;
        minus.IsGrayed = !isEnabled || numValue <= least;
        plus.IsGrayed = !isEnabled || numValue >= last;
    }

    private void Change(int step)
    {
        int wanted = numValue + step;
        // Tests just the limit in the direction of the step. With a last of 10, plus at 10 is
        // refused, while a value of 12 set from code can still be brought down to 11.
        if (isEnabled && (step > 0 ? wanted <= last : wanted >= least))
        {
            count = wanted;
            onChange?.Invoke(wanted);
        }
    }
}

/// <summary>The rounds of a plan.</summary>
[CustomGComponent("CustomPlan", "TurnCountView")]
public sealed class TurnCountView() : PlanCounter(first: 3, last: 10);

/// <summary>How often, how long or with how much rest an action is done.</summary>
[CustomGComponent("CustomPlan", "OpreatorView")]
public sealed class OpreatorView() : PlanCounter(first: 1, last: 99);
