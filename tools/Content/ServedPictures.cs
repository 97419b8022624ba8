using SkiaSharp;
using Svg.Skia;

namespace Kelto.Content;

/// <summary>
/// Draws the pictures of the content server. Icons are drawn a second time, in white, for menus that are chosen: those
/// are deep blue on every ground, while the grey of the others is seen on white and on black.
/// </summary>
public static class ServedPictures
{
    private const int Width = 720;
    private const int IconWidth = 360;
    private const string Grey = "#8496A3";
    private const string White = "#FFFFFF";

    public static void Build(string root, string target)
    {
        string from = Path.Combine(root, "content/server/files");
        Parallel.ForEach(Directory.GetFiles(from, "*.svg", SearchOption.AllDirectories), file =>
        {
            string picture = Path.Combine(target, "served", Path.ChangeExtension(Path.GetRelativePath(from, file), null));
            Directory.CreateDirectory(Path.GetDirectoryName(picture)!);
            string drawing = File.ReadAllText(file);
            bool isIcon = Path.GetFileName(Path.GetDirectoryName(file)) == "icon";
            Draw(drawing, isIcon ? IconWidth : Width, picture + ".png");
            if (isIcon)
            {
                Draw(drawing.Replace(Grey, White), IconWidth, picture + "_select.png");
            }
        });
    }

    private static void Draw(string drawing, int width, string picture)
    {
        using SKSvg svg = SKSvg.CreateFromSvg(drawing);
        SKPicture steps = svg.Picture ?? throw new InvalidDataException($"The drawing of {picture} can't be read.");
        float scale = width / steps.CullRect.Width;
        using SKSurface surface = SKSurface.Create(new SKImageInfo(width, (int)MathF.Round(steps.CullRect.Height * scale)));
        surface.Canvas.Scale(scale);
        surface.Canvas.Translate(-steps.CullRect.Left, -steps.CullRect.Top);
        surface.Canvas.DrawPicture(steps);
        using SKImage image = surface.Snapshot();
        using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
        using FileStream file = File.Create(picture);
        data.SaveTo(file);
    }
}
