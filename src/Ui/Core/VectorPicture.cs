using System.Globalization;
using System.Text.RegularExpressions;
using Kelto.Engine;
using SkiaSharp;
using Svg.Skia;

namespace Kelto.Ui;

/// <summary>
/// A vector file. Lines in "currentColor" take the tint, areas of the class "f" its soft colour; each pair of
/// colours is recorded once and replayed.
/// </summary>
public sealed partial class VectorPicture : Picture
{
    private readonly string source;
    private readonly bool takesTint;
    private readonly Dictionary<PictureTint, SKSvg> recorded = [];

    public VectorPicture(string source)
    {
        this.source = source;
        takesTint = TakesTint(source);
        (Width, Height) = SizeOf(source) ?? Measured();
    }

    public override float Width { get; }

    public override float Height { get; }

    /// <summary>Whether the colours of a vector file depend on where it is shown.</summary>
    public static bool TakesTint(string source) => source.Contains("currentColor", StringComparison.Ordinal);

    public override void Draw(SKCanvas canvas, SKRect frame, PictureTint tint)
    {
        if (Recorded(tint).Picture is { } picture)
        {
            RecordedPicture.Replay(canvas, frame, picture, Width, Height);
        }
    }

    public override void Dispose()
    {
        foreach (SKSvg svg in recorded.Values)
        {
            svg.Dispose();
        }

        base.Dispose();
    }

    /// <summary>The size that the file states; it is read in whole only when it is drawn.</summary>
    private static (float Width, float Height)? SizeOf(string source)
    {
        Match size = StatedSize().Match(source);
        return size.Success
            ? (float.Parse(size.Groups[1].Value, CultureInfo.InvariantCulture), float.Parse(size.Groups[2].Value, CultureInfo.InvariantCulture))
            : null;
    }

    [GeneratedRegex(@"^[^<]*<svg\b[^>]*\swidth=""([\d.]+)""[^>]*\sheight=""([\d.]+)""")]
    private static partial Regex StatedSize();

    private (float Width, float Height) Measured()
    {
        SKRect bounds = Recorded(new PictureTint(Colour.Black)).Picture?.CullRect ?? new SKRect(0, 0, 48, 48);
        return (bounds.Width, bounds.Height);
    }

    private SKSvg Recorded(PictureTint tint)
    {
        tint = takesTint ? tint : default;
        if (!recorded.TryGetValue(tint, out SKSvg? svg))
        {
            svg = new SKSvg();
            Guard.Run("vector picture", () => svg.FromSvg(takesTint ? Tinted(tint) : source)); // a damaged one stays empty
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
