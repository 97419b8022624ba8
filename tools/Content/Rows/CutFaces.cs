/*
 * Assigns a tissue to the parts that need one and draws a colour picture and a relief for each
 * tissue. Build writes the two lists under Cut, then fills builtin/Maps. Organs and cartilage get
 * round cells, the other tissues get fields with walls, and both patterns rest on the same search
 * for the nearest random centres. Heights from that search drive the colour as well as the relief,
 * so the two pictures of a tissue match point for point.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Kelto.Content;

/// <summary>
/// What shows where the body is cut: pictures and reliefs of tissues, for organs each its own. The skin is open at its
/// borders and shows the fat on its inner side.
/// </summary>
public static class CutFaces
{
    private const int Side = 256;
    /// <summary>
    /// Stands both in the table of bundles and in TissueOf. The two must agree, or parts would name
    /// a picture that isn't drawn.
    /// </summary>
    private const string Sinew = "Sinew";

    /// <summary>Colour, cells along a side of the picture, and how much darker their gaps are.</summary>
    private static readonly (string Name, string Organs, string Colour, int Cells, float Contrast)[] tissues =
    [
        ("Gland", "^(GanZang|PiZang|YiXian|ShenZang|ShenShangXian|JiaZhuangXian)", "#9C5A48", 24, 0.28f),
        ("Lung", "^Fei_", "#DDAAA6", 26, 0.4f),
        ("Brain", "^(DaNao|XiaoNao|NaoGan)", "#E6D3C6", 12, 0.12f),
        ("HeartMuscle", "^XinZang", "#A4423A", 16, 0.3f),
        ("Wall", "", "#DB9A8B", 20, 0.18f),
    ];

    /// <summary>
    /// Kept out of the organs' table because its pattern is tried on bones and ligaments. The
    /// organs' table ends with an empty pattern that matches any name, so its order matters too.
    /// </summary>
    private static readonly (string Name, string Parts, string Colour, int Cells, float Contrast) cartilage =
        ("Cartilage", "RuanGu|ZhuiJianPan|BanYueBan", "#CBD6DB", 10, 0.08f);

    /// <summary>Fields with walls between them: the tissue's colour, that of the walls, fields along a side, and the walls' share of one.</summary>
    private static readonly (string Name, string Colour, string Walls, int Cells, float Width)[] bundles =
    [
        ("Marrow", "#A84A42", "#E8C9B4", 22, 0.3f),
        ("Fibres", "#A8443B", "#DDA096", 15, 0.13f),
        ("Fat", "#EBCB7E", "#F6E4B4", 18, 0.14f),
        (Sinew, "#E6DAC0", "#CDBF9F", 26, 0.12f),
    ];

    public static void Build(string root, string target)
    {
        // The copy comes first, so a picture drawn below replaces a copied one of the same name.
        PlainFiles.CopyFolder(root, target, "builtin");
        var body = new Body(root);
        // Parts without a tissue form the group with the null key, which is dropped.
        var matList = body.Parts.GroupBy(TissueOf, part => part.Name).Where(tissue => tissue.Key is not null).Select(tissue => new
        {
            IsCutting = true,
            ModelName = tissue,
            Mat_A = tissue.Key,
            Mat_N = tissue.Key + "Relief",
        });
        Write(target, "CuttingConfig.json", new { matList });
        Write(target, "OneSideModel.json", new { modelname = body.Parts.Where(part => part.System == "skin").Select(part => part.Name) });
        Directory.CreateDirectory(Path.Combine(target, "builtin/Maps"));
        foreach ((string name, _, string colour, int cells, float contrast) in tissues.Append(cartilage))
        {
            // The number of cells is also the seed, so each build draws the same picture, and a
            // new number changes the pattern as well as its scale.
            float[,] heights = Cells(cells, new Random(cells));
            // Full colour at a cell's centre, darkest in the gaps: a contrast of 0.28 leaves 0.72
            // of the light where the height is 0.
            Draw(target, name, (x, y) => Shade(SKColor.Parse(colour), 1 - (contrast * (1 - heights[x, y]))));
            Draw(target, name + "Relief", (x, y) => Slope(heights, x, y));
        }

        foreach ((string name, string colour, string walls, int cells, float width) in bundles)
        {
            (float[,] heights, float[,] shades) = Fields(cells, width, new Random(cells));
            // Height 0 gives the bare wall colour and height 1 the shaded field, with a blend
            // between them.
            Draw(target, name, (x, y) => Mix(SKColor.Parse(walls), Shade(SKColor.Parse(colour), shades[x, y]), heights[x, y]));
            Draw(target, name + "Relief", (x, y) => Slope(heights, x, y));
        }
    }

    /// <summary>None for bones and muscles, which have faces of their own.</summary>
    private static string? TissueOf(BodyPart part) => part.System switch
    {
        "organ" => tissues.First(tissue => Regex.IsMatch(part.Name, tissue.Organs)).Name,
        "bone" or "ligament" when Regex.IsMatch(part.Name, cartilage.Parts) => cartilage.Name,
        "ligament" or "tendon" => Sinew,
        _ => null,
    };

    private static void Write(string target, string name, object content)
    {
        Directory.CreateDirectory(Path.Combine(target, "Cut"));
        File.WriteAllText(Path.Combine(target, "Cut", name), JsonSerializer.Serialize(content));
    }

    /// <summary>Rounded cells, one at a random place in each field of a grid; the picture repeats without a seam.</summary>
    private static float[,] Cells(int count, Random random)
    {
        var centres = new (float X, float Y)[count, count];
        foreach ((int x, int y) in Places(count))
        {
            // Centres are measured in fields, not pixels: the one in column 3 lies from 3 up to 4.
            centres[x, y] = (x + random.NextSingle(), y + random.NextSingle());
        }

        var heights = new float[Side, Side];
        foreach ((int x, int y) in Places(Side))
        {
            // The pixel is first turned into fields: with 16 of them, pixel 128 lies at 8. The
            // height falls evenly from 1 at the centre to 0 at a distance of one field or more.
            heights[x, y] = 1 - Math.Min(1, Nearest(centres, count, x * count / (float)Side, y * count / (float)Side));
        }

        return heights;
    }

    /// <summary>Angular fields that press against each other: 0 on the walls, 1 inside, and for each field a shade of its own.</summary>
    private static (float[,] Heights, float[,] Shades) Fields(int count, float width, Random random)
    {
        var centres = new (float X, float Y)[count, count];
        foreach ((int x, int y) in Places(count))
        {
            centres[x, y] = (x + random.NextSingle(), y + random.NextSingle());
        }

        var heights = new float[Side, Side];
        var shades = new float[Side, Side];
        foreach ((int x, int y) in Places(Side))
        {
            (float nearest, float second, int field) = NearestTwo(centres, count, x * count / (float)Side, y * count / (float)Side);
            // On a border both centres are equally far, so the difference is 0. It reaches 1 once
            // it equals the width: with 0.3, a difference of 0.15 gives 0.5.
            heights[x, y] = Math.Clamp((second - nearest) / width, 0, 1);
            // Scatters neighbouring numbers over 0.9 to 1.04: field 3 gives 111 % 101 = 10, hence
            // 0.914. Shade casts to a byte, so a colour channel times 1.04 must stay below 256.
            shades[x, y] = 0.9f + (0.14f * (field * 37 % 101 / 100f));
        }

        return (heights, shades);
    }

    private static float Nearest((float X, float Y)[,] centres, int count, float x, float y) =>
        NearestTwo(centres, count, x, y).Nearest;

    /// <summary>
    /// Also returns the nearest centre's number, which is the same for all pixels of a field, even
    /// across the picture's edge.
    /// </summary>
    private static (float Nearest, float Second, int Field) NearestTwo((float X, float Y)[,] centres, int count, float x, float y)
    {
        (float nearest, float second, int field) = (float.MaxValue, float.MaxValue, 0);
        // The field and its eight neighbours are enough for Cells: a centre two fields off is more
        // than one field away, where the height is 0 anyway.
        for (int i = -1; i <= 1; i++)
        {
            for (int j = -1; j <= 1; j++)
            {
                (int column, int row) = ((int)x + i, (int)y + j);
                (float cx, float cy) = centres[(column + count) % count, (row + count) % count];
                // The index wraps round, and the centre is then moved back beside the point. With
                // 12 fields, column -1 takes a centre at 11.4 and places it at -0.6. Without this
                // the edges wouldn't join.
                float dx = cx - ((column + count) % count) + column - x;
                float dy = cy - ((row + count) % count) + row - y;
                float away = MathF.Sqrt((dx * dx) + (dy * dy));
                if (away < nearest)
                {
                    (nearest, second, field) = (away, nearest, ((column + count) % count * count) + ((row + count) % count));
                }
                else
                {
                    // A centre that isn't the nearest may still be the second. In the other branch
                    // the old nearest moves down to second.
                    second = Math.Min(second, away);
                }
            }
        }

        return (nearest, second, field);
    }

    /// <summary>
    /// Runs along x first: with a side of 256, place 257 is (1, 1). The order also decides which
    /// random numbers a centre gets.
    /// </summary>
    private static IEnumerable<(int X, int Y)> Places(int side) =>
        Enumerable.Range(0, side * side).Select(place => (place % side, place / side));

    private static SKColor Shade(SKColor colour, float light) =>
        new((byte)(colour.Red * light), (byte)(colour.Green * light), (byte)(colour.Blue * light));

    /// <summary>
    /// The share must lie in 0 to 1. The difference is an int, so it may be negative when the
    /// second colour is darker.
    /// </summary>
    private static SKColor Mix(SKColor from, SKColor to, float share)
    {
        byte Part(byte start, byte end) => (byte)(start + ((end - start) * share));
        return new SKColor(Part(from.Red, to.Red), Part(from.Green, to.Green), Part(from.Blue, to.Blue));
    }

    /// <summary>The direction of the surface as a colour, blue for level.</summary>
    private static SKColor Slope(float[,] heights, int x, int y)
    {
        // Neighbours are taken round the edge, so the relief repeats without a seam like the
        // heights.
        float across = heights[(x + Side - 1) % Side, y] - heights[(x + 1) % Side, y];
        float along = heights[x, (y + Side - 1) % Side] - heights[x, (y + 1) % Side];
        float length = MathF.Sqrt((across * across) + (along * along) + 1);
        // Maps -1 to 1 onto 0 to 255. Level ground gives (127, 127, 255).
        static byte Part(float value) => (byte)((value + 1) * 127.5f);
        return new SKColor(Part(across / length), Part(along / length), Part(1 / length));
    }

    private static void Draw(string target, string name, Func<int, int, SKColor> colour)
    {
        using var picture = new SKBitmap(Side, Side, SKColorType.Rgba8888, SKAlphaType.Opaque);
        foreach ((int x, int y) in Places(Side))
        {
            picture.SetPixel(x, y, colour(x, y));
        }

        using FileStream file = File.Create(Path.Combine(target, "builtin/Maps", name + ".png"));
        picture.Encode(file, SKEncodedImageFormat.Png, 100);
    }
}
