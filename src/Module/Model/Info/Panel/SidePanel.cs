using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The information panel at the left of a wide window.</summary>
internal static class SidePanel
{
    private const float Tall = 0.85f;
    private const float OverFigure = 0.7f;
    private const float LowerMargin = 10;

    private static readonly string[] areas = ["ScrowText", "ListContent", "ListContent2", "ListContent3", "MultiPanel"];

    /// <summary>Fits ground and areas to the window; below them there may be the figure that turns with the model.</summary>
    public static void Fit(UiComponent page, bool hasFigure)
    {
        if (page.GetChild("bg") is not { } ground)
        {
            return;
        }

        ground.SetSize(ground.Width, page.Height * (hasFigure ? OverFigure : Tall));
        foreach (UiObject area in areas.Select(page.GetChild).OfType<UiObject>())
        {
            area.SetSize(area.Width, ground.Height - area.Y - LowerMargin);
        }
    }
}
