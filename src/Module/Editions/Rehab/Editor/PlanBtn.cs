using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A button of the plan pages: filled when chosen, else quiet.</summary>
[CustomGComponent("CustomPlan", "PlanBtn")]
[CustomGComponent("CustomPlan", "MuscleBtn")]
public sealed class PlanBtn : CustomGButton
{
    [BindingPath]
    private readonly UiController look = null!;

    public bool isSelected { get; private set; } = true;

    public string text
    {
        set => Text = value;
    }

    public bool select
    {
        set
        {
            isSelected = value;
            setSelect(value);
        }
    }

    /// <summary>Only changes the look.</summary>
    public void setSelect(bool isChosen) => look.SelectedIndex = isChosen ? 0 : 1;
}
