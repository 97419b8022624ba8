using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Switches buttons of a page on and off in the colours of the theme.</summary>
internal static class ButtonStates
{
    public static void SetBtnState(this UIGcomponentAgent page, UiButton? button, bool isSelected)
    {
        if (button is not null)
        {
            button.IsSelected = isSelected;
            page.SetButtonColor(button, isSelected ? ButtonSate.Select : ButtonSate.Normal);
        }
    }
}
