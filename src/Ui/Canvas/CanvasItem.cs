using System.Numerics;
using SkiaSharp;

namespace Kelto.Ui.Canvas;

/// <summary>One visible widget as it comes onto the screen.</summary>
internal readonly record struct CanvasItem(
    CanvasGraphic Graphic, SKMatrix ToScreen, Vector2 Size, float Alpha, SKRect Clip, bool TakesTouches, int Version)
{
    /// <summary>What it covers of the screen; shadows and thick lines may reach a little further.</summary>
    public SKRect Bounds => ToScreen.MapRect(new SKRect(-Reach, -Reach, Size.X + Reach, Size.Y + Reach));

    private float Reach => Graphic.Reach;

    public bool Covers(SKPoint point) =>
        Clip.Contains(point) && ToScreen.TryInvert(out SKMatrix back)
        && new SKRect(0, 0, Size.X, Size.Y).Contains(back.MapPoint(point));
}
