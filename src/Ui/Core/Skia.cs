using System.Numerics;
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui;

/// <summary>The program's own values as the drawing library wants them.</summary>
public static class Skia
{
    public static SKColor ToSkia(this Colour colour) =>
        new(Byte(colour.R), Byte(colour.G), Byte(colour.B), Byte(colour.A));

    public static SKPoint ToSkia(this Vector2 point) => new(point.X, point.Y);

    private static byte Byte(float part) => (byte)MathF.Round(Math.Clamp(part, 0, 1) * 255);
}
