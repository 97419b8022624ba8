/*
 * Computes each byte of the target as a weighted mean of nine samples of the source. Make walks
 * over the target's pixels and their four channels, Soften adds up the nine samples, and Sample
 * blends the four source pixels around a point.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Scales a picture down through a 3 by 3 softening, so that thin lines survive.</summary>
internal static class Thumbnail
{
    /// <summary>
    /// Row by row, the centre weighing most. The nine add up to 1, so an even area keeps its
    /// brightness.
    /// </summary>
    private static readonly float[] weights = [1 / 16f, 1 / 8f, 1 / 16f, 1 / 8f, 1 / 4f, 1 / 8f, 1 / 16f, 1 / 8f, 1 / 16f];

    public static Texture Make(Texture source, int width, int height)
    {
        byte[] pixels = new byte[width * height * 4];
        for (int y = 0; y < height; y++)
        {
            for (int x = 0; x < width; x++)
            {
                for (int part = 0; part < 4; part++)
                {
                    pixels[(((y * width) + x) * 4) + part] = Soften(source, x, y, width, height, part);
                }
            }
        }

        return new Texture(width, height, pixels);
    }

    private static byte Soften(Texture source, int x, int y, int width, int height, int part)
    {
        float sum = 0;
        for (int i = 0; i < 9; i++)
        {
            // The neighbours lie one target pixel apart, so the softening widens as the picture
            // shrinks. At width 5 and x 0, u is -0.25, 0 and 0.25; Sample clamps the first to the
            // edge.
            float u = (x + (i % 3) - 1) / (float)(width - 1);
            float v = (y + (i / 3) - 1) / (float)(height - 1);
            sum += weights[i] * Sample(source, u, v, part);
        }

        return (byte)Math.Clamp(MathF.Round(sum), 0, 255);
    }

    /// <summary>
    /// With a source 11 wide, u 0.25 gives x 2.5: halfway between columns 2 and 3. At u 1 the Min
    /// below keeps the right column inside the picture.
    /// </summary>
    internal static float Sample(Texture source, float u, float v, int part)
    {
        float x = Math.Clamp(u, 0, 1) * (source.Width - 1);
        float y = Math.Clamp(v, 0, 1) * (source.Height - 1);
        int left = (int)x;
        int top = (int)y;
        int right = Math.Min(left + 1, source.Width - 1);
        int bottom = Math.Min(top + 1, source.Height - 1);
        float upper = float.Lerp(Part(source, left, top, part), Part(source, right, top, part), x - left);
        float lower = float.Lerp(Part(source, left, bottom, part), Part(source, right, bottom, part), x - left);
        return float.Lerp(upper, lower, y - top);
    }

    internal static byte Part(Texture source, int x, int y, int part) =>
        source.Pixels![(((y * source.Width) + x) * 4) + part];
}
