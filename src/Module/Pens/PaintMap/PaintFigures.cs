using System.Numerics;
using Kelto.Engine;
using Kelto.Ui;
using SkiaSharp;

namespace Kelto.Module;

/// <summary>The figures of the paint map as lines through points, in pixels from the lower left.</summary>
internal static class PaintFigures
{
    private const int OvalSteps = 64;

    /// <summary>The lines of a figure from where the press began to where the finger is.</summary>
    public static List<Vector2[]> Lines(FigureMode figure, Vector2 from, Vector2 to, float width) => figure switch
    {
        FigureMode.arrow => Arrow(from, to, width),
        FigureMode.circal => [Oval(from, Vector2.Abs(to - from))],
        _ => Box(Vector2.Min(from, to), Vector2.Max(from, to), width / 2),
    };

    /// <summary>Words as a picture.</summary>
    public static Texture Text(string words, PaintSetting brush)
    {
        using TextBlock block = TextBlock.Make(words, new TextStyle(brush.TextSize) { IsBold = true }, new TextFrame());
        using var picture = new SKBitmap(
            Math.Max(1, (int)MathF.Ceiling(block.Width)), Math.Max(1, (int)MathF.Ceiling(block.Height)), SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using (var canvas = new SKCanvas(picture))
        {
            canvas.Clear(new SKColor(0));
            block.Draw(canvas, 0, 0, block.Width, brush.Colour);
        }

        return new Texture(picture.Width, picture.Height, picture.Bytes);
    }

    private static List<Vector2[]> Arrow(Vector2 from, Vector2 to, float width)
    {
        Vector2 ahead = Vector2.Normalize(to - from);
        var side = new Vector2(-ahead.Y, ahead.X);
        float head = MathF.Min((4 * width) + 12, Vector2.Distance(from, to));
        Vector2 End(float way) => to - (head * (ahead + (way * side)));
        return [[from, to], [End(0.7f), to + (ahead * width / 4)], [to + (ahead * width / 4), End(-0.7f)]];
    }

    private static Vector2[] Oval(Vector2 middle, Vector2 radii) =>
    [
        .. Enumerable.Range(0, OvalSteps + 2).Select(step =>
        {
            (float y, float x) = MathF.SinCos(step * MathF.Tau / OvalSteps);
            return middle + (radii * new Vector2(x, y));
        }),
    ];

    /// <summary>Each side reaches over the corners, so that they are whole.</summary>
    private static List<Vector2[]> Box(Vector2 least, Vector2 most, float over) =>
    [
        [new(least.X - over, least.Y), new(most.X + over, least.Y)],
        [new(most.X, least.Y - over), new(most.X, most.Y + over)],
        [new(most.X + over, most.Y), new(least.X - over, most.Y)],
        [new(least.X, most.Y + over), new(least.X, least.Y - over)],
    ];
}
