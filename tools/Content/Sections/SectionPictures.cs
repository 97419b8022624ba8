/*
 * Cuts the body along the plane of each section and draws what is met there. Build joins the skin
 * once, then Draw uses a SectionCut to get the outlines of the surfaces, layer by layer, and saves
 * one picture of the whole cut and one for each region. The lines that Draw returns become the
 * list of regions, which SectionRows reads for the database. A region has the same key in its
 * picture's name and in that list.
 */
using Kelto.Content.Modelling;
using SkiaSharp;

namespace Kelto.Content;

/// <summary>Slices the surfaces of the body and draws each cut, and over it each of its regions.</summary>
public static class SectionPictures
{
    /// <summary>
    /// The first two digits are the opacity: D9 is 217 of 255, about 85 percent, so the cut beneath
    /// still shows through.
    /// </summary>
    private const string Chosen = "#D90094E5";
    private const string Line = "#5B4038";

    /// <summary>Smaller cuts can't be told apart.</summary>
    private const float LeastSide = 12;

    /// <summary>What lies over what, and its colour.</summary>
    private static readonly (string System, string Colour)[] layers =
        [("muscle", "#C4574B"), ("tendon", "#EFE6D2"), ("bone", "#F3ECD9"), ("vein", "#3E6FC4"), ("artery", "#D7302B"), ("nerve", "#F0C43C")];

    /// <summary>Which part each region is; the database tells of them.</summary>
    public static string ListIn(string root) => Path.Combine(root, "artifacts/body/sections.tsv");

    public static void Build(string root, string target)
    {
        BodyKit body = BodyKit.Of(root);
        string folder = Path.Combine(target, "served/poumian/v5");
        Directory.CreateDirectory(folder);
        Surface skin = WholeSkin(body);
        // Sections are drawn in parallel, but AsOrdered keeps their lines in the order of the
        // table, on which the ids in the database rest. ToArray finishes the drawing before the
        // list is written, so a failed section leaves the old list as it was.
        IEnumerable<string> regions = body.Table("sections").Rows.AsParallel().AsOrdered().SelectMany(row => Draw(body, skin, row, folder)).ToArray();
        File.WriteAllLines(ListIn(root), regions.Prepend("number\tregion\tpart"));
    }

    /// <summary>
    /// With the skin in one surface, the cut gives a single path for it that can be filled as the
    /// ground. Parts whose key begins with PF_PEWA are left out.
    /// </summary>
    private static Surface WholeSkin(BodyKit body)
    {
        var skin = new Surface("PiFu");
        foreach (Surface part in body.System("skin").Where(part => !part.Key.StartsWith("PF_PEWA", StringComparison.Ordinal)))
        {
            skin.Join(part.Renamed(part.Key));
        }

        return skin;
    }

    /// <summary>
    /// Regions stand in the order of the layers, and later ones are painted over earlier ones,
    /// nerves last. Sizes are in pixels of the picture: an outline of 30 by 5 stays, one of 12 by
    /// 12 goes, as the longer side must exceed 12.
    /// </summary>
    private static string[] Draw(BodyKit body, Surface skin, Table.Row row, string folder)
    {
        var cut = new SectionCut(row);
        (string Part, string Colour, SKPath Outline)[] regions =
        [
            .. from layer in layers
               from surface in body.System(layer.System)
               let outline = cut.Of(surface)
               where outline is not null && Math.Max(outline.Bounds.Width, outline.Bounds.Height) > LeastSide
               select (surface.Key, layer.Colour, outline),
        ];
        using SKPath? around = cut.Of(skin);
        Save(Path.Combine(folder, row["number"] + ".png"), canvas =>
        {
            Fill(canvas, around, "#F6D9A8", "#C98F6B", 7);
            foreach ((_, string colour, SKPath outline) in regions)
            {
                Fill(canvas, outline, colour, Line, 2);
            }
        });
        return
        [
            .. regions.Select((region, i) =>
            {
                // Numbers count from 1 within the section and have at least two digits: the first
                // region of section 3 is "3_01". They come after small cuts are dropped, so
                // another LeastSide can renumber regions.
                string key = $"{row["number"]}_{i + 1:00}";
                // Drawn alone on a clear ground of the same size and place as the whole cut, so it
                // fits when laid over it.
                Save(Path.Combine(folder, key + ".png"), canvas => Fill(canvas, region.Outline, Chosen, "#FFFFFF", 4));
                // The outline was needed for the whole cut above and for its own picture, and can
                // go now. The regions must not be drawn again after this.
                region.Outline.Dispose();
                return $"{row["number"]}\t{key}\t{region.Part}";
            }),
        ];
    }

    private static void Fill(SKCanvas canvas, SKPath? outline, string colour, string edge, float width)
    {
        using var fill = new SKPaint { Color = SKColor.Parse(colour), IsAntialias = true };
        using var line = new SKPaint { Color = SKColor.Parse(edge), IsAntialias = true, IsStroke = true, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round };
        canvas.DrawPath(outline, fill);
        canvas.DrawPath(outline, line);
    }

    private static void Save(string path, Action<SKCanvas> draw)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo(SectionCut.Size, SectionCut.Size, SKColorType.Rgba8888, SKAlphaType.Premul));
        draw(surface.Canvas);
        using SKImage image = surface.Snapshot();
        using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(path, data.ToArray());
    }
}
