using System.Globalization;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Covers the view while a film of it is made, and says how far it is. Its ring goes to and fro between two colours.</summary>
public sealed class GIFSharePanel : BasePanel
{
    private const float Seconds = 1;

    private static readonly Colour[] whiteColors = [Colour.Parse("#0094E5"), Colour.Parse("#14A898")];
    private static readonly Colour[] blackAndGreyColors = [Colour.Parse("#4DB8F0"), Colour.Parse("#F5B82E")];

    private CanvasBox? ring;

    public override void BaseAwake()
    {
        base.BaseAwake();
        ring = Object.Find("ApertureCircle")!.GetBelow<CanvasBox>(alsoOff: true);
    }

    public void Show(float progress) => Object.Find("ApertureCircle/Text-precent")!.Get<CanvasText>()!.Text =
        (progress * 100).ToString("0", CultureInfo.InvariantCulture) + "%";

    protected override void FrameTick()
    {
        if (ring is null)
        {
            return;
        }

        Colour[] colours = Kelto.Ui.Palette.Current.Ground == "white" ? whiteColors : blackAndGreyColors;
        float way = (float)(World.Clock.GameTime / Seconds % 2);
        float share = way > 1 ? 2 - way : way;
        (Colour from, Colour to) = (colours[0], colours[1]);
        ring.Look = ring.Look with
        {
            Line = new Colour(from.R + ((to.R - from.R) * share), from.G + ((to.G - from.G) * share), from.B + ((to.B - from.B) * share)),
        };
    }
}
