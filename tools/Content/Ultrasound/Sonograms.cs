/*
 * Makes one PNG for each row of the probes table. ProbePlace finds where the probe stands,
 * SectionCut gives the outline of each body surface in that plane, and Draw paints the outlines
 * into a map whose colours are codes for tissues. Echoes turns the map into greys, and Save
 * softens them and marks the muscle in question. The rows run in parallel and share one body, skin
 * and surface search.
 */
using Kelto.Content.Modelling;
using SkiaSharp;

namespace Kelto.Content;

/// <summary>Draws what an ultrasound probe shows at each of its places: the body is cut there, and its tissues send their echoes back.</summary>
public static class Sonograms
{
    public const string Folder = "served/ultrasound";

    /// <summary>Millimetres from the skin to the lower edge.</summary>
    private const float Depth = 78;

    private const string Chosen = "#7CCBF7";

    /// <summary>What lies over what.</summary>
    private static readonly (string System, Tissue Tissue)[] layers =
    [
        ("muscle", Tissue.Muscle), ("tendon", Tissue.Tendon), ("nerve", Tissue.Nerve), ("vein", Tissue.Vessel), ("artery", Tissue.Vessel), ("bone", Tissue.Bone),
    ];

    public static void Build(string root, string target)
    {
        BodyKit body = BodyKit.Of(root);
        string folder = Path.Combine(target, Folder);
        Directory.CreateDirectory(folder);
        BodyPlaces skin = body.PlacesOn("skin", BodyShape.Man);
        var flesh = new SurfaceSearch(body.System("muscle"));
        Parallel.ForEach(body.Table("probes").Rows, row =>
            File.WriteAllBytes(Path.Combine(folder, row["key"] + ".png"), Draw(body, row, ProbePlace.Of(row, skin, flesh))));
    }

    private static byte[] Draw(BodyKit body, Table.Row row, ProbePlace place)
    {
        // The centre lies half the depth below the skin, 39 of 78 millimetres, and the cut reaches
        // 39 to each side of it, so the upper edge falls on the skin.
        var cut = new SectionCut(place.Skin - (place.Up * Depth / 2), place.Along, place.Up, Depth / 2);
        string muscle = PartNames.Side(row["muscle"], "L");
        SKPath? chosen = null;
        using var tissues = new SKBitmap(new SKImageInfo(SectionCut.Size, SectionCut.Size, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using (var canvas = new SKCanvas(tissues))
        {
            // What no surface covers counts as fat. It has number 0, and the outlines count from
            // 1.
            canvas.Clear(Echoes.Mark(Tissue.Fat, 0));
            int number = 0;
            // Later layers paint over earlier ones, so the order of the table decides which tissue
            // wins where outlines overlap.
            foreach ((string system, Tissue tissue) in layers)
            {
                foreach (Surface surface in body.System(system))
                {
                    if (cut.Of(surface) is { } edges)
                    {
                        SKPath outline = SoftOutline.Of(edges);
                        // The paint isn't antialiased, because a blended edge pixel would be read
                        // as another tissue or number. Each outline gets a new number, so that two
                        // touching muscles still differ and Echoes draws a sheath between them:
                        // the second outline, if a muscle, is (1, 2, 0), and number 300 would be
                        // (1, 44, 1).
                        using var fill = new SKPaint { Color = Echoes.Mark(tissue, ++number) };
                        canvas.DrawPath(outline, fill);
                        chosen = surface.Key == muscle ? outline : chosen;
                    }
                }
            }
        }

        // Thrown before anything is written for this row, so no picture appears without its marked
        // muscle.
        if (chosen is null)
        {
            throw new InvalidDataException($"probes.tsv: '{row["key"]}' doesn't show {muscle}");
        }

        return Save(new Echoes(tissues, isAlongFibres: row["turn"] == "90").Draw(), chosen);
    }

    /// <summary>The echoes run into each other sideways; the muscle in question gets a dashed line around it.</summary>
    private static byte[] Save(SKBitmap echoes, SKPath chosen)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo(SectionCut.Size, SectionCut.Size));
        using var blur = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(1.3f, 0.7f) };
        using var line = new SKPaint
        {
            Color = SKColor.Parse(Chosen), IsAntialias = true, IsStroke = true, StrokeWidth = 4, PathEffect = SKPathEffect.CreateDash([16, 12], 0),
        };
        using SKImage grey = SKImage.FromBitmap(echoes);
        // The blur belongs to this paint alone; the dashed line is drawn afterwards and stays
        // sharp.
        surface.Canvas.DrawImage(grey, 0, 0, SKSamplingOptions.Default, blur);
        surface.Canvas.DrawPath(chosen, line);
        using SKImage image = surface.Snapshot();
        using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
        // The bitmap comes from Echoes.Draw and is handed over to this method, which frees it once
        // the picture is encoded.
        echoes.Dispose();
        return data.ToArray();
    }
}
