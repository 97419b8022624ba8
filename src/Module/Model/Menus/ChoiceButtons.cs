using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A few buttons of a page of which one is chosen.</summary>
internal sealed class ChoiceButtons(UIGcomponentAgent page, IReadOnlyList<string> names)
{
    private readonly UiButton[] buttons = [.. names.Select(name => (UiButton)page.TargetPanel.GetChild(name)!)];

    public void OnTap(Action<string> act)
    {
        foreach (UiButton button in buttons)
        {
            button.OnClick.Set(() =>
            {
                act(button.Name);
                Choose(button.Name);
            });
        }
    }

    public void Choose(string name)
    {
        foreach (UiButton button in buttons)
        {
            button.IsSelected = button.Name == name;
            page.SetButtonColor(button, button.IsSelected ? ButtonSate.Select : ButtonSate.Normal);
        }
    }
}
