using Kelto.Engine;
using SkiaSharp;
using Svg.Skia;

namespace Kelto.Ui;

/// <summary>
/// A vector file. Lines in "currentColor" take the tint, areas of the class "f" its soft colour; each pair of
/// colours is recorded once and replayed.
/// </summary>
public sealed class VectorPicture : Picture
{
    private readonly string source;
    private readonly bool takesTint;
    private readonly Dictionary<PictureTint, SKSvg> recorded = [];

    public VectorPicture(string source)
    {
        this.source = source;
        takesTint = source.Contains("currentColor", StringComparison.Ordinal);
        SKRect bounds = Recorded(new PictureTint(Colour.Black)).Picture?.CullRect ?? new SKRect(0, 0, 48, 48);
        Width = bounds.Width;
        Height = bounds.Height;
    }

    public override float Width { get; }

    public override float Height { get; }

    public override void Draw(SKCanvas canvas, SKRect frame, PictureTint tint)
    {
        if (Recorded(tint).Picture is not { } picture || Width <= 0 || Height <= 0)
        {
            return;
        }

        canvas.Save();
        canvas.Translate(frame.Left, frame.Top);
        canvas.Scale(frame.Width / Width, frame.Height / Height);
        canvas.ClipRect(new SKRect(0, 0, Width, Height));
        canvas.DrawPicture(picture);
        canvas.Restore();
    }

    public override void Dispose()
    {
        foreach (SKSvg svg in recorded.Values)
        {
            svg.Dispose();
        }

        base.Dispose();
    }

    private SKSvg Recorded(PictureTint tint)
    {
        tint = takesTint ? tint : default;
        if (!recorded.TryGetValue(tint, out SKSvg? svg))
        {
            svg = new SKSvg();
            svg.FromSvg(takesTint ? Tinted(tint) : source);
            recorded[tint] = svg;
        }

        return svg;
    }

    private string Tinted(PictureTint tint)
    {
        string main = tint.Main.ToString();
        string soft = tint.Soft is { } colour ? $"fill=\"{Opaque(colour)}\"" : "";
        return source
            .Replace("currentColor", main.Length > 7 ? main[..7] : main, StringComparison.Ordinal)
            .Replace("class=\"f\"", soft, StringComparison.Ordinal);
    }

    private static string Opaque(Colour colour) => (colour with { A = 1 }).ToString();
}
