using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Panels of the whole program lie over a model, whose ground may be dark, or over pages, which are light.</summary>
internal static class PanelGround
{
    private const string OfPages = "white";

    private static bool IsOverPages => !OlderView.Current.IsOpen
        && ScenePlaced.FindQuietly<SceneManagement>()?.getCurrentScene() is not { LiesOnPages: false };

    public static void Suit(SceneObject panel)
    {
        foreach (ThemeInitSprite ofModel in panel.AllBelow<ThemeInitSprite>(alsoOff: true))
        {
            ofModel.IsOn = !IsOverPages;
        }

        foreach (CanvasTone tone in panel.AllBelow<CanvasTone>(alsoOff: true))
        {
            tone.Ground = IsOverPages ? OfPages : null;
            tone.Apply();
        }

        foreach (CanvasPart part in panel.AllBelow<CanvasPart>(alsoOff: true))
        {
            part.Ground = IsOverPages ? OfPages : null;
        }
    }
}
