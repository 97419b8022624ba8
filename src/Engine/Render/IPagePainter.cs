using SkiaSharp;

namespace Kelto.Engine;

/// <summary>
/// Paints 2D pages over the 3D picture. Each painter has a sheet of its own, as large as the window and
/// kept between frames, so a turning model costs no page anything and a page costs the model nothing.
/// Register it with <see cref="PageSheets.Add"/>.
/// </summary>
public interface IPagePainter
{
    /// <summary>Sheets and cameras lie over each other in rising order; of equal ones the sheet is on top.</summary>
    float Order { get; }

    /// <summary>
    /// What looks different since the last <see cref="Paint"/>, in pixels from the upper left; empty when nothing does.
    /// Asked once a frame, after layout and after all render textures of the frame have been drawn.
    /// </summary>
    SKRectI Damage { get; }

    /// <summary>
    /// Paints in pixels from the upper left. The canvas is clipped to the damage and empty there; what stays
    /// empty shows the 3D picture below.
    /// </summary>
    void Paint(SKCanvas canvas);
}
