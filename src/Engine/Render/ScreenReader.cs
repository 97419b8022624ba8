using SkiaSharp;

namespace Kelto.Engine;

/// <summary>
/// Reads what the window shows. Call it after a wait for the end of the frame to get that frame's picture.
/// Without a window the pages alone are read.
/// </summary>
public static class ScreenReader
{
    public static Texture Read() => Renderer.Of(World.Current)?.ReadWindow() ?? ReadPages();

    /// <summary>A part of the picture, in pixels from the lower left.</summary>
    public static Texture Read(int left, int bottom, int width, int height)
    {
        Texture whole = Read();
        byte[] pixels = new byte[width * height * 4];
        int top = whole.Height - bottom - height;
        for (int row = 0; row < height; row++)
        {
            whole.Pixels.AsSpan(((((top + row) * whole.Width) + left) * 4), width * 4).CopyTo(pixels.AsSpan(row * width * 4));
        }

        whole.Dispose();
        return new Texture(width, height, pixels);
    }

    /// <summary>Saves the picture as a PNG file, which appears whole a little later.</summary>
    public static Task Save(string path)
    {
        Texture picture = Read();
        return Task.Run(() => SafeFile.Write(path, PictureFile.ToPng(picture)));
    }

    private static Texture ReadPages()
    {
        using SKBitmap pages = PageSheets.Current.PaintBitmap(SKColors.Black);
        return new Texture(pages.Width, pages.Height, pages.Bytes);
    }
}
