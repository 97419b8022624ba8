using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Which buttons of a bar are on and can be used, carried over to the bar's other form.</summary>
internal sealed class BarState(UiComponent bar)
{
    private readonly Dictionary<string, (bool IsSelected, bool IsEnabled, float Alpha)> buttons = bar.Children.OfType<UiButton>()
        .Where(static button => button.Name.Length > 0)
        .ToDictionary(static button => button.Name, static button => (button.IsSelected, button.IsEnabled, button.Alpha));

    public void ApplyTo(UiComponent other)
    {
        foreach (UiButton button in other.Children.OfType<UiButton>())
        {
            if (buttons.TryGetValue(button.Name, out (bool IsSelected, bool IsEnabled, float Alpha) before))
            {
                (button.IsSelected, button.IsEnabled, button.Alpha) = before;
            }
        }
    }
}
