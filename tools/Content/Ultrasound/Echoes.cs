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
/// <param name="isAlongFibres">Muscles show long stripes instead of dots.</param>
public sealed class Echoes(SKBitmap tissues, bool isAlongFibres)
{
    /// <summary>Points from a border within which its bright line lies.</summary>
    private const int Border = 4;
    private const int Cortex = 16;

    private readonly int width = tissues.Width;
    private readonly int height = tissues.Height;

    /// <summary>The colour that stands for a tissue; neighbours with other numbers are parted by a bright line.</summary>
    public static SKColor Mark(Tissue tissue, int number) => new((byte)tissue, (byte)(number & 255), (byte)(number >> 8));

    public SKBitmap Draw()
    {
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        SKColor[] marks = tissues.Pixels;
        var greys = new SKColor[marks.Length];
        for (int x = 0; x < width; x++)
        {
            int bone = -1;
            for (int y = 0; y < height; y++)
            {
                int at = (y * width) + x;
                bone = bone < 0 && (Tissue)marks[at].Red == Tissue.Bone ? y : bone;
                float echo = bone >= 0 ? BehindBone(x, y, y - bone) : Own((Tissue)marks[at].Red, x, y) + Line(marks, x, y);
                byte grey = (byte)Math.Clamp(255 * echo * Speckle(x, y) * (1.1f - (0.35f * y / height)), 0, 255);
                greys[at] = new SKColor(grey, grey, grey);
            }
        }

        picture.Pixels = greys;
        return picture;
    }

    /// <summary>Bone throws everything back: a bright line, then a shadow.</summary>
    private static float BehindBone(int x, int y, int depth) =>
        depth < Cortex ? 1.1f - (0.7f * depth / Cortex) : 0.03f + (0.05f * Noise(x / 60f, y / 24f, 5) * MathF.Exp(-depth / 120f));

    private float Own(Tissue tissue, int x, int y) => tissue switch
    {
        Tissue.Fat => 0.2f + (0.55f * Peak(Noise(x / 90f, y / 7f, 1), 0.62f)),
        Tissue.Muscle when isAlongFibres => 0.13f + (0.75f * Peak(Noise(x / 210f, (y + (x * 0.06f)) / 6.5f, 2), 0.62f)),
        Tissue.Muscle => 0.13f + (0.8f * Peak(Noise(x / 26f, y / 6f, 3), 0.7f)),
        Tissue.Tendon => 0.42f + (0.5f * Noise(x / 160f, y / 4f, 4)),
        Tissue.Nerve => 0.25f + (0.5f * Peak(Noise(x / 9f, y / 9f, 4), 0.55f)),
        _ => 0.02f,
    };

    /// <summary>Sheaths lie bright between neighbours, brightest where they lie flat under the probe.</summary>
    private float Line(SKColor[] marks, int x, int y)
    {
        SKColor own = marks[(y * width) + x];
        if (y < Border * 3)
        {
            return 0.55f;
        }

        bool isFlat = own != marks[((y - Border) * width) + x] || own != marks[(Math.Min(y + Border, height - 1) * width) + x];
        bool isUpright = own != marks[(y * width) + Math.Max(x - Border, 0)] || own != marks[(y * width) + Math.Min(x + Border, width - 1)];
        return isFlat ? 0.62f : isUpright ? 0.22f : 0;
    }

    private static float Speckle(int x, int y) => 0.35f + (0.95f * Noise(x / 3.2f, y / 2.1f, 7)) + (0.3f * Noise(x / 1.3f, y / 1.3f, 8));

    /// <summary>Only what stands out, from 0 to 1.</summary>
    private static float Peak(float value, float from) => Math.Max(0, value - from) / (1 - from);

    /// <summary>Even from 0 to 1, smooth between the points of a lattice.</summary>
    private static float Noise(float x, float y, int kind)
    {
        (int left, int top) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        (float right, float down) = (Ease(x - left), Ease(y - top));
        return float.Lerp(
            float.Lerp(Chance(left, top, kind), Chance(left + 1, top, kind), right),
            float.Lerp(Chance(left, top + 1, kind), Chance(left + 1, top + 1, kind), right),
            down);
    }

    private static float Ease(float share) => share * share * (3 - (2 * share));

    private static float Chance(int x, int y, int kind)
    {
        uint mixed = ((uint)x * 374761393u) + ((uint)y * 668265263u) + ((uint)kind * 2246822519u);
        mixed = (mixed ^ (mixed >> 13)) * 1274126177u;
        return ((mixed ^ (mixed >> 16)) & 0xFFFF) / 65535f;
    }
}
