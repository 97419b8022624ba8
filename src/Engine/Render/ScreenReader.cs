using SkiaSharp;

namespace Kelto.Engine;

/// <summary>
/// Reads what the window shows. Call it after a wait for the end of the frame to get that frame's picture.
/// Without a window the pages alone are read.
/// </summary>
public static class ScreenReader
{
    /// <param name="asSeen">While things move, the picture that shows meanwhile.</param>
    public static Texture Read(bool asSeen = false) => Renderer.Of(World.Current)?.ReadWindow(asSeen) ?? ReadPages();

    /// <summary>A part of the picture, in pixels from the lower left. What lies beside the window stays clear.</summary>
    public static Texture Read(int left, int bottom, int width, int height)
    {
        using Texture whole = Read();
        byte[] pixels = new byte[width * height * 4];
        int top = whole.Height - bottom - height;
        int first = Math.Max(0, -left);
        int count = Math.Min(width, whole.Width - left) - first;
        for (int row = Math.Max(0, -top); row < Math.Min(height, whole.Height - top) && count > 0; row++)
        {
            whole.Pixels.AsSpan(((((top + row) * whole.Width) + left + first) * 4), count * 4).CopyTo(pixels.AsSpan(((row * width) + first) * 4));
        }

        return new Texture(width, height, pixels);
    }

    private static Texture ReadPages()
    {
        using SKBitmap pages = PageSheets.Current.PaintBitmap(SKColors.Black);
        return new Texture(pages.Width, pages.Height, pages.Bytes);
    }
}
