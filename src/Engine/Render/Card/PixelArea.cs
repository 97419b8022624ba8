using System.Numerics;

namespace Kelto.Engine;

/// <summary>Part of a kept picture, whose top row is its first.</summary>
internal readonly record struct PixelArea(int Left, int Top, int Width, int Height)
{
    /// <summary>What a camera's viewport takes.</summary>
    public static PixelArea Of(Camera camera, int pictureHeight)
    {
        Vector4 pixels = camera.PixelRectangle;
        int height = Math.Max(1, (int)pixels.W);
        return new PixelArea((int)pixels.X, pictureHeight - (int)pixels.Y - height, Math.Max(1, (int)pixels.Z), height);
    }
}
