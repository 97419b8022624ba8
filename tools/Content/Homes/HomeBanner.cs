using System.Text.Json.Nodes;
using SkiaSharp;
using Svg.Skia;

namespace Kelto.Content;

/// <summary>Draws a banner as wide as a home's page: words at the left, at the right a drawing without its own ground.</summary>
public static class HomeBanner
{
    private const int Width = 984;
    private const int WordsHeight = 136;
    private const float Middle = 730;
    private const int FigureWidth = 500;
    private const string Paper = """<path fill="url(#paper)" d="M0 0H300V300H0z"/>""";

    /// <summary>Colours from left to right, and that of the words.</summary>
    private static readonly Dictionary<string, (string[] Ground, string Words)> grounds = new()
    {
        ["deep"] = (["#0069AA", "#0070B4", "#0094E5"], "#FFFFFF"),
        ["mint"] = (["#D3EDE9", "#BDE2DC", "#A6D7D0"], "#333333"),
        ["sky"] = (["#DDF0FB", "#C3E4F7", "#9CD0EF"], "#333333"),
    };

    /// <param name="banner">Names its title, text, ground and picture, perhaps its height; "JCMXST001M:TouLuGu" is a content framed on a part.</param>
    /// <param name="folder">The folder of the drawings.</param>
    /// <param name="pictures">Draws contents.</param>
    /// <param name="file">Where the banner goes.</param>
    public static void Draw(JsonObject banner, string folder, StudyPictures pictures, string file)
    {
        int height = banner["height"]?.GetValue<int>() ?? 336;
        (string[] ground, string words) = grounds[banner["ground"]!.ToString()];
        using SKSurface surface = SKSurface.Create(new SKImageInfo(Width, height));
        SKCanvas canvas = surface.Canvas;
        using SKShader across = SKShader.CreateLinearGradient(
            default, new SKPoint(Width, 0), [.. ground.Select(SKColor.Parse)], [0, 0.45f, 1], SKShaderTileMode.Clamp);
        using var paper = new SKPaint { Shader = across };
        canvas.DrawPaint(paper);
        using var ring = new SKPaint { Color = SKColors.White.WithAlpha(30), IsAntialias = true };
        canvas.DrawCircle(Middle, height / 2f, 210, ring);
        canvas.DrawCircle(Middle, height / 2f, 142, ring);
        string picture = banner["picture"]!.ToString();
        if (picture.Split(':') is [var noun, var middle])
        {
            using SKImage figure = pictures.Figure(noun, middle, FigureWidth, height);
            canvas.DrawImage(figure, Middle - (FigureWidth / 2), 0, SKSamplingOptions.Default);
        }
        else
        {
            DrawPicture(canvas, File.ReadAllText(Path.Combine(folder, picture)), height);
        }

        int top = (height - WordsHeight) / 2;
        Slide.Write(canvas, banner["title"]!.ToString(), 48, top + 54, 50, SKFontStyle.Bold, words);
        Slide.Write(canvas, banner["text"]!.ToString(), 48, top + 120, 38, SKFontStyle.Normal, words);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using SKImage image = surface.Snapshot();
        using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, data.ToArray());
    }

    /// <summary>As high as the banner; a wide drawing runs out at the right.</summary>
    private static void DrawPicture(SKCanvas canvas, string drawing, int height)
    {
        using SKSvg svg = SKSvg.CreateFromSvg(drawing.Replace(Paper, ""));
        SKRect whole = SizeOf(drawing);
        float scale = height / whole.Height;
        canvas.Save();
        canvas.Translate(Math.Min(Middle - (whole.Width * scale / 2), Width - (whole.Width * scale)), 0);
        canvas.Scale(scale);
        canvas.DrawPicture(svg.Picture);
        canvas.Restore();
    }

    private static SKRect SizeOf(string drawing)
    {
        float Number(string name)
        {
            int start = drawing.IndexOf($" {name}=\"", StringComparison.Ordinal) + name.Length + 3;
            return float.Parse(drawing[start..drawing.IndexOf('"', start)], System.Globalization.CultureInfo.InvariantCulture);
        }

        return SKRect.Create(Number("width"), Number("height"));
    }
}
