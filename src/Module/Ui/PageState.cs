using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>What somebody has opened, switched on, typed, chosen and scrolled to on a page, carried over to the page's other form.</summary>
internal static class PageState
{
    /// <summary>Follow from what a button is.</summary>
    private static readonly string[] ownControllers = ["button", "grayed"];

    public static void Carry(UiComponent from, UiComponent to)
    {
        CarryControllers(from, to);
        foreach ((UiObject before, UiObject now) in Pairs(from, to))
        {
            CarryPart(before, now);
        }

        to.ScrollPane?.PosY = from.ScrollPane?.PosY ?? 0;
    }

    /// <summary>For a page that fills its parts itself.</summary>
    public static void CarryControllers(UiComponent from, UiComponent to)
    {
        foreach (UiController shown in from.Controllers.Where(static one => !ownControllers.Contains(one.Name)))
        {
            if (to.GetController(shown.Name) is { } same && same.PageCount == shown.PageCount)
            {
                same.SelectedIndex = shown.SelectedIndex;
            }
        }
    }

    private static void CarryPart(UiObject from, UiObject to)
    {
        switch (from, to)
        {
            case (UiInput { IsEditable: true } typed, UiInput field):
                field.Text = typed.Text;
                if (typed.IsFocused)
                {
                    field.RequestFocus();
                }

                break;
            case (UiSlider moved, UiSlider slider):
                slider.Value = moved.Value;
                break;
            case (UiButton pressed, UiButton button):
                (button.IsSelected, button.IsGrayed, button.IsTouchable, button.Alpha) = (pressed.IsSelected, pressed.IsGrayed, pressed.IsTouchable, pressed.Alpha);
                Carry(pressed, button);
                break;
            case (UiComponent part, UiComponent same):
                Carry(part, same);
                break;
        }
    }

    /// <summary>Rows belong together by their place, all else by its name.</summary>
    private static IEnumerable<(UiObject Before, UiObject Now)> Pairs(UiComponent from, UiComponent to) => from is UiList && to is UiList
        ? from.Children.Zip(to.Children)
        : from.Children.Where(static child => child.Name.Length > 0).Select(child => (child, to.GetChild(child.Name)!)).Where(static pair => pair.Item2 is not null);
}
