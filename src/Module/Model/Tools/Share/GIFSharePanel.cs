using System.Globalization;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Covers the view while a film of it is made, and says how far it is.</summary>
public sealed class GIFSharePanel : BasePanel
{
    public void Show(float progress) => Object.Find("ApertureCircle/Text-precent")!.Get<CanvasText>()!.Text =
        (progress * 100).ToString("0", CultureInfo.InvariantCulture) + "%";
}
