using System.Numerics;
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui.Canvas;

/// <summary>A drawn ground: fill, line, corners and shadow. The colour is multiplied with the fill.</summary>
public sealed class CanvasBox : CanvasGraphic
{
    private BoxLook look = new() { Shape = BoxShape.Rectangle, Fill = Colour.White };

    public BoxLook Look
    {
        get => look;
        set => Change(ref look, value);
    }

    protected internal override float Reach => look.Overhang;

    public override void Paint(SKCanvas canvas, Vector2 size)
    {
        Colour fill = look.Fill;
        BoxLook tinted = look with
        {
            Fill = new Colour(fill.R * Colour.R, fill.G * Colour.G, fill.B * Colour.B, fill.A * Colour.A),
        };
        tinted.Draw(canvas, new SKRect(0, 0, size.X, size.Y));
    }
}
