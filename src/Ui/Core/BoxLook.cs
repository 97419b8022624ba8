/*
 * Describes how a box is drawn and draws it onto a canvas. Draw lays down the shadow, then the
 * fill, then the line, each over the one before, with one paint shared by the three steps. Outline
 * builds the shape for them and for callers that clip. A look left at its defaults has the shape
 * None and draws nothing.
 */
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui;

/// <summary>The radii of a box in the order top left, top right, bottom left, bottom right.</summary>
public readonly record struct Corners(float TopLeft, float TopRight, float BottomLeft, float BottomRight)
{
    public Corners(float all)
        : this(all, all, all, all)
    {
    }
}

/// <summary>
/// Y shifts the shadow down the canvas and half of Blur is its deviation: Y 4 and Blur 20 give a
/// deviation of 10 and an Overhang of 34.
/// </summary>
public readonly record struct Shadow(float Y, float Blur, Colour Colour);

public enum BoxShape
{
    None,
    Rectangle,
    RoundedRectangle,
    Ellipse,
}

/// <summary>A drawn ground: fill, line, corners and shadow.</summary>
public readonly record struct BoxLook
{
    public BoxShape Shape { get; init; }

    public Colour Fill { get; init; }

    public Colour Line { get; init; }

    /// <summary>The line lies inside the box.</summary>
    public float LineWidth { get; init; }

    public Corners Corners { get; init; }

    public Shadow Shadow { get; init; }

    /// <summary>
    /// A shadow alone doesn't count: without a visible fill or line, Draw paints nothing.
    /// </summary>
    public bool IsSeen => Shape != BoxShape.None && (Fill.A > 0 || (LineWidth > 0 && Line.A > 0));

    /// <summary>How far the drawing reaches beyond the box. A blur fades out at three times its deviation, which is half its size.</summary>
    public float Overhang => Shadow.Colour.A > 0 ? (1.5f * Shadow.Blur) + Math.Abs(Shadow.Y) : 0;

    public void Draw(SKCanvas canvas, SKRect box)
    {
        if (!IsSeen || box.Width <= 0 || box.Height <= 0)
        {
            return;
        }

        using SKRoundRect shape = Outline(box, 0);
        using var paint = new SKPaint { IsAntialias = true };
        DrawShadow(canvas, shape, paint);
        if (Fill.A > 0)
        {
            paint.Color = Fill.ToSkia();
            canvas.DrawRoundRect(shape, paint);
        }

        // A stroke spreads half its width to either side, so its path is moved in by that half to
        // end at the box's edge.
        if (LineWidth > 0 && Line.A > 0)
        {
            using SKRoundRect inner = Outline(box, LineWidth / 2);
            paint.Color = Line.ToSkia();
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = LineWidth;
            canvas.DrawRoundRect(inner, paint);
        }
    }

    /// <summary>The outline as a shape to clip by.</summary>
    public SKRoundRect Outline(SKRect box, float inset)
    {
        box.Inflate(-inset, -inset);
        var shape = new SKRoundRect();
        if (Shape == BoxShape.Ellipse)
        {
            shape.SetOval(box);
            return shape;
        }

        Corners radii = Shape == BoxShape.RoundedRectangle ? Corners : default;
        SKPoint Radius(float radius)
        {
            // The box is already inset here, so adding the inset gives back half the shorter side
            // of the full box. For 100 by 40, radius 30 and inset 2, the limit is 20 and the
            // result 18, which keeps both curves around one centre.
            float fitting = Math.Max(0, Math.Min(radius, Math.Min(box.Width, box.Height) / 2 + inset) - inset);
            return new SKPoint(fitting, fitting);
        }

        // SetRectRadii takes the corners clockwise from the top left, while Corners lists bottom
        // left before bottom right.
        shape.SetRectRadii(
            box,
            [Radius(radii.TopLeft), Radius(radii.TopRight), Radius(radii.BottomRight), Radius(radii.BottomLeft)]);
        return shape;
    }

    private void DrawShadow(SKCanvas canvas, SKRoundRect shape, SKPaint paint)
    {
        if (Shadow.Colour.A <= 0)
        {
            return;
        }

        using SKMaskFilter blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Math.Max(0.01f, Shadow.Blur / 2));
        paint.MaskFilter = blur;
        paint.Color = Shadow.Colour.ToSkia();
        canvas.Save();
        canvas.Translate(0, Shadow.Y);
        canvas.DrawRoundRect(shape, paint);
        canvas.Restore();
        // The fill and the line use the same paint next and would be blurred too.
        paint.MaskFilter = null;
    }
}
