/*
 * Lays a one-time hint over the bar that points at the chooseAcu button. UiInstance calls it for
 * the cut anatomy, and a stored setting keeps it from returning.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The first time in the cut anatomy: where to choose a point.</summary>
public partial class AcuLeftMenuFunction
{
    private const string GuideShown = "AcuGuide";

    private void ShowGuideOnce()
    {
        // An absent setting reads as -1. If the button is missing, the method returns before the
        // setting is stored, so the hint can still come later.
        if (World.Current.Settings.GetInt(GuideShown, -1) != -1 || Bar.GetChild("chooseAcu") is not { } button)
        {
            return;
        }

        World.Current.Settings.Set(GuideShown, 0);
        var guide = (UiComponent)UiPackage.Create("firstPage", isHorizontal ? "AcuGuide_H" : "AcuGuide")!;
        Bar.AddChild(guide);
        guide.SetSize(Bar.Width, Bar.Height);
        guide.TieTo(Bar, UiTie.Size);
        UiObject copy = guide.GetChild("chooseAcu")!;
        UiObject finger = guide.GetChild("fingerAnim")!;
        UiObject tip = guide.GetChild("tip")!;
        // Measured before anything moves: with the button at 300 and its copy at 240, all three
        // parts go down by 60.
        float down = button.Y - copy.Y;
        foreach (UiObject part in (UiObject[])[copy, finger, tip])
        {
            part.Y += down;
        }

        GetScene().TakeBackKeyWhile(GuideShown, () => !guide.IsDisposed, guide.Dispose);
        copy.OnClick.Set(() =>
        {
            guide.Dispose();
            OpenPointSearch();
        });
    }
}
