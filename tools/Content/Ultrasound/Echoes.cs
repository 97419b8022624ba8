using SkiaSharp;

namespace Kelto.Content;

/// <summary>What sends echoes in its own way.</summary>
public enum Tissue
{
    Fat,
    Muscle,
    Tendon,
    Nerve,
    Vessel,
    Bone,
}

/// <summary>Turns a map of tissues into the greys of an ultrasound picture. The probe lies along the upper edge.</summary>
/// <param name="tissues">Drawn in the colours of <see cref="Mark"/>.</param>
/// <param name="isAlongFibres">Muscles show long stripes instead of short ones.</param>
public sealed class Echoes(SKBitmap tissues, bool isAlongFibres)
{
    private const int Cortex = 14;

    /// <summary>Points of skin under the probe.</summary>
    private const int Skin = 12;

    private readonly int width = tissues.Width;
    private readonly int height = tissues.Height;
    private readonly SKColor[] marks = tissues.Pixels;

    /// <summary>The colour that stands for a tissue; neighbours with other numbers are parted by a bright line.</summary>
    public static SKColor Mark(Tissue tissue, int number) => new((byte)tissue, (byte)(number & 255), (byte)(number >> 8));

    public SKBitmap Draw()
    {
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        float[] sheaths = Sheaths();
        int[] bones = Bones();
        var greys = new SKColor[marks.Length];
        for (int y = 0; y < height; y++)
        {
            for (int x = 0; x < width; x++)
            {
                int at = (y * width) + x;
                float echo = y >= bones[x] ? BehindBone(x, y, y - bones[x]) : Own(marks[at], x, y) + sheaths[at];
                echo += y < Skin ? 0.5f : 0;
                byte grey = (byte)Math.Clamp(255 * echo * Speckle(x, y) * (1.15f - (0.45f * y / height)), 0, 255);
                greys[at] = new SKColor(grey, grey, grey);
            }
        }

        picture.Pixels = greys;
        return picture;
    }

    /// <summary>Bone throws everything back: a bright line, then a shadow.</summary>
    private static float BehindBone(int x, int y, int depth) =>
        depth < Cortex ? 1.15f * (1 - ((float)depth / Cortex)) : 0.03f + (0.06f * Grain.At(x / 60f, y / 24f, 5) * MathF.Exp(-depth / 120f));

    private float Own(SKColor mark, int x, int y)
    {
        // Fibres and septa wind a little; each muscle has its own slant.
        float across = x + (70 * Grain.At(x / 120f, y / 90f, 11));
        float down = y + (46 * Grain.At(x / 150f, y / 120f, 12)) + (x * 0.06f * ((mark.Green % 5) - 2));
        float cloud = Grain.At(x / 75f, y / 55f, 13);
        return (Tissue)mark.Red switch
        {
            Tissue.Fat => 0.16f + (0.16f * cloud) + (0.55f * Grain.Peak(Grain.At(across / 150, down / 7.5f, 1), 0.7f)),
            Tissue.Muscle when isAlongFibres => 0.1f + (0.1f * cloud)
                + (0.85f * Grain.Peak(Grain.At(across / 260, down / 6.5f, 2), 0.64f)) + (0.4f * Grain.Peak(Grain.At(across / 110, down / 3.4f, 3), 0.6f)),
            Tissue.Muscle => 0.09f + (0.13f * cloud)
                + ((0.2f + cloud) * Grain.Peak(Grain.At(across / 34, down / 6.5f, 3), 0.68f)) + (0.3f * Grain.Peak(Grain.At(across / 13, down / 4.2f, 6), 0.64f)),
            Tissue.Tendon => 0.4f + (0.5f * Grain.At(across / 160, down / 4, 4)),
            Tissue.Nerve => 0.2f + (0.6f * Grain.Peak(Grain.At(x / 9f, y / 9f, 4), 0.5f)),
            _ => 0.02f,
        };
    }

    /// <summary>Sheaths lie bright between neighbours, brightest under the fat and where they lie flat under the probe; their edges are soft.</summary>
    private float[] Sheaths()
    {
        var lines = new float[marks.Length];
        for (int y = 1; y < height; y++)
        {
            for (int x = 1; x < width; x++)
            {
                int at = (y * width) + x;
                (SKColor own, SKColor above, SKColor beside) = (marks[at], marks[at - width], marks[at - 1]);
                float strength = own != above ? 1 : own != beside ? 0.3f : 0;
                if (strength > 0)
                {
                    bool isFascia = (Tissue)own.Red == Tissue.Fat || (Tissue)above.Red == Tissue.Fat;
                    lines[at] = strength * (isFascia ? 4.6f : 3.2f) * (0.35f + (0.9f * Grain.At(x / 48f, y / 48f, 9)));
                }
            }
        }

        for (int i = 0; i < 2; i++)
        {
            lines = Blur(Blur(lines, 1, 3), width, 2);
        }

        return lines;
    }

    private static float[] Blur(float[] values, int step, int reach)
    {
        var soft = new float[values.Length];
        for (int at = reach * step; at < values.Length - (reach * step); at++)
        {
            for (int k = -reach; k <= reach; k++)
            {
                soft[at] += values[at + (k * step)] / ((2 * reach) + 1);
            }
        }

        return soft;
    }

    /// <summary>Where the first bone begins below each point of the probe; two that meet make no step.</summary>
    private int[] Bones()
    {
        const int reach = 9;
        int[] first = [.. Enumerable.Range(0, width).Select(x =>
            Enumerable.Range(0, height).FirstOrDefault(y => (Tissue)marks[(y * width) + x].Red == Tissue.Bone, height))];
        return [.. first.Select((depth, x) => depth == height ? height : (int)first[Math.Max(0, x - reach)..Math.Min(width, x + reach + 1)]
            .Where(near => near < height).Average())];
    }

    private static float Speckle(int x, int y) => 0.3f + (1.1f * Grain.At(x / 2.8f, y / 1.7f, 7)) + (0.35f * Grain.At(x / 1.2f, y / 1.1f, 8));
}
