/*
 * Paints a square picture in three layers, each over the last: marrow or a plain colour, a soft
 * reddish band along the edges, then the light rim. Sizes start in metres and are turned into
 * pixels by way of the face's longest side, which fills the square. Paint does it all in one call
 * and returns the texture.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui;
using SkiaSharp;

namespace Kelto.Module;

/// <summary>Draws the face of a cut bone: marrow, reddish towards the edge, and the light rim of hard bone. May run on any thread.</summary>
internal sealed class CutFacePicture(BoneMono looks, Texture? marrow, Vector2[][] edges, Vector3 size)
{
    private const float Sharpness = 6000; // pixels a metre
    private const int LeastSide = 128;
    private const int MostSide = 1024;

    /// <summary>Hard bone is about this share of the whole, and so many metres at least and at most.</summary>
    private const float RimShare = 0.07f;
    private const float LeastRim = 0.0012f;
    private const float MostRim = 0.0035f;
    private const float MarrowSize = 0.04f;

    /// <summary>
    /// Colours and length are worked out at construction, so Paint doesn't read the looks component
    /// from its own thread.
    /// </summary>
    private readonly SKColor rimColour = looks.lineColor.ToSkia();
    private readonly SKColor innerColour = looks.inSideColor.ToSkia();
    /// <summary>
    /// The lower bound keeps the divisions by length from meeting zero on an empty face.
    /// </summary>
    private readonly float length = MathF.Max(1e-4f, MathF.Max(size.X, MathF.Max(size.Y, size.Z)));

    public Texture Paint()
    {
        int side = Math.Clamp((int)(length * Sharpness), LeastSide, MostSide);
        // A face 0.04 metres long gets about 240 pixels a side; its rim is 0.0028 metres, within
        // the limits, and so about 16.8 pixels.
        float rim = Math.Clamp(length * RimShare, LeastRim, MostRim) / length * side;
        var info = new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        byte[] pixels = new byte[info.BytesSize];
        using var bitmap = new SKBitmap(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            Fill(canvas, side);
            using SKPath path = Outline(side);
            // A stroke lies half on each side of the outline, so this band reaches 2.25 rims
            // inwards and the next one a single rim. The light rim comes second, or the reddish
            // band would tint it.
            Stroke(canvas, path, innerColour.WithAlpha(110), rim * 4.5f, rim);
            Stroke(canvas, path, rimColour, rim * 2, rim * 0.2f);
        }

        bitmap.GetPixelSpan().CopyTo(pixels);
        return new Texture(side, side, pixels) { Name = nameof(CutFacePicture) };
    }

    private static void Stroke(SKCanvas canvas, SKPath path, SKColor colour, float width, float blur)
    {
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, MathF.Max(0.3f, blur));
        using var paint = new SKPaint
        {
            Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round, Color = colour, IsAntialias = true,
            MaskFilter = filter,
        };
        canvas.DrawPath(path, paint);
    }

    /// <summary>The marrow keeps its grain, however large the face is.</summary>
    private void Fill(SKCanvas canvas, int side)
    {
        // Without a marrow picture, or without its pixels, the inner colour alone fills the
        // square.
        if (marrow?.Pixels is not { } grain)
        {
            canvas.Clear(innerColour);
            return;
        }

        // One tile spans MarrowSize on the face: at 0.04 metres and 240 pixels it fills the side,
        // so a picture 480 pixels wide is scaled by 0.5.
        float scale = MarrowSize / length * side / marrow.Width;
        var info = new SKImageInfo(marrow.Width, marrow.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using SKImage picture = SKImage.FromPixelCopy(info, grain);
        using var shader = SKShader.CreateImage(
            picture, SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear),
            SKMatrix.CreateScale(scale, scale));
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawPaint(paint);
    }

    /// <summary>Places run upwards, rows of the picture down.</summary>
    private SKPath Outline(int side)
    {
        using var builder = new SKPathBuilder();
        foreach (Vector2[] edge in edges)
        {
            // Edge places are shares of the side: with 240 pixels, (0.25, 0.75) lands at (60, 60).
            builder.AddPoly([.. edge.Select(at => new SKPoint(at.X * side, (1 - at.Y) * side))]);
        }

        return builder.Detach();
    }
}
