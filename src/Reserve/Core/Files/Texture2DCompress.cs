using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The window's picture in another size.</summary>
public static class Texture2DCompress
{
    /// <summary>Works on all processors; without smoothing each pixel takes the nearest one.</summary>
    public static Texture ThreadedScale(int newWidth, int newHeight, bool useBilinear)
    {
        using Texture screen = ScreenReader.Read();
        byte[] pixels = new byte[newWidth * newHeight * 4];
        Parallel.For(0, newHeight, y =>
        {
            for (int x = 0; x < newWidth; x++)
            {
                for (int part = 0; part < 4; part++)
                {
                    pixels[(((y * newWidth) + x) * 4) + part] = useBilinear
                        ? (byte)MathF.Round(Thumbnail.Sample(screen, x / (float)newWidth, y / (float)newHeight, part))
                        : Thumbnail.Part(screen, x * screen.Width / newWidth, y * screen.Height / newHeight, part);
                }
            }
        });
        return new Texture(newWidth, newHeight, pixels);
    }
}
