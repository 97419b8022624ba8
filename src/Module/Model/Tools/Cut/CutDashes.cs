/*
 * Draws one horizontal dashed line through the middle of its rectangle, whose height is the line's
 * thickness, over a darker, wider copy that sets it off from the background.
 */
using System.Numerics;
using Kelto.Ui;
using Kelto.Ui.Canvas;
using SkiaSharp;

namespace Kelto.Module;

/// <summary>The dashed line of a cut, along its rectangle.</summary>
public sealed class CutDashes : CanvasGraphic
{
    /// <summary>
    /// Round caps lengthen each dash by the stroke's width: at 6 thick, 22 and 16 look like 28 and
    /// 10.
    /// </summary>
    private static readonly float[] dashes = [22, 16];

    protected override float Reach => 8;

    public override void Paint(SKCanvas canvas, Vector2 size)
    {
        using var effect = SKPathEffect.CreateDash(dashes, 0);
        using var paint = new SKPaint
        {
            Color = SKColors.Black.WithAlpha(70), StrokeWidth = size.Y + 4, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round,
            IsAntialias = true, PathEffect = effect,
        };
        canvas.DrawLine(0, size.Y / 2, size.X, size.Y / 2, paint);
        paint.Color = Colour.ToSkia();
        paint.StrokeWidth = size.Y;
        canvas.DrawLine(0, size.Y / 2, size.X, size.Y / 2, paint);
    }
}
