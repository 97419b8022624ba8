/*
 * Turns picture names into PNG files and their addresses on the content server. AddressOf answers
 * without drawing and only notes the name in drawn; the picture is made when DrawAll or Image
 * first asks for its value. Names must therefore be noted before DrawAll, which writes one file
 * for each. The body's surfaces are read at the first need and shared with MotionPictures.
 * DrawBanner builds on Image and writes its files itself.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Text.Json.Nodes;
using SkiaSharp;
using Svg.Skia;

namespace Kelto.Content;

/// <summary>
/// Draws the pictures that the study records name: "heart.svg", "body:PART,PART@45" with the parts marked (":gray" for
/// a locked stage), "noun:NUMBER@0" and "badge:新".
/// </summary>
public sealed class StudyPictures
{
    private const string Served = "/study/";
    private const int DrawingWidth = 600;
    private const float MarkedShare = 0.62f;
    private const float WholeShare = 0.88f;
    private static readonly Vector3 marked = new(0.1f, 0.56f, 0.92f);

    private readonly string root;
    private readonly string target;
    private readonly Body body;
    private readonly Lazy<Dictionary<string, PartSurface>> surfaces;
    private readonly Lazy<Dictionary<string, Table.Row>> nouns;
    private readonly MotionPictures motions;
    /// <summary>
    /// GetOrAdd may build two Lazy objects when threads meet, but it stores and returns one, so a
    /// picture is drawn once. A Lazy also keeps an exception: a name that failed fails again.
    /// </summary>
    private readonly ConcurrentDictionary<string, Lazy<byte[]>> drawn = new();

    public StudyPictures(string root, string target)
    {
        (this.root, this.target, body) = (root, target, new Body(root));
        surfaces = new(() => BodySurfaces.Read(target));
        nouns = new(() => Table.Read(Path.Combine(root, "content/rows/nouns.tsv")).Rows.ToDictionary(noun => noun["number"]));
        motions = new MotionPictures(root, target, body, surfaces);
    }

    /// <summary>The path of a picture or film on the content server; none for any other text.</summary>
    public string? AddressOf(string name)
    {
        // StudyFilm.Make and DrawBanner write these files, so nothing is noted for DrawAll.
        if (name.StartsWith("film/", StringComparison.Ordinal) || name.StartsWith("banner/", StringComparison.Ordinal))
        {
            return Served + name;
        }

        if (!name.EndsWith(".svg", StringComparison.Ordinal) && !name.StartsWith("body:", StringComparison.Ordinal)
            && !name.StartsWith("noun:", StringComparison.Ordinal) && !name.StartsWith("badge:", StringComparison.Ordinal))
        {
            return null;
        }

        Picture(name);
        return Served + FileOf(name);
    }

    public void DrawAll()
    {
        // Joined by hand, since Served starts with a slash and Path.Combine would then drop
        // target.
        Directory.CreateDirectory(target + "/served" + Served);
        // Without buffering a thread takes one picture at a time; otherwise it could hold a batch
        // of slow ones while other threads stand idle.
        Parallel.ForEach(Partitioner.Create(drawn, EnumerablePartitionerOptions.NoBuffering), picture => File.WriteAllBytes(target + "/served" + Served + FileOf(picture.Key), picture.Value.Value));
    }

    public SKImage Image(string name) => SKImage.FromEncodedData(Picture(name).Value);

    /// <summary>A content seen from the front, without a ground.</summary>
    /// <param name="noun">Its number.</param>
    /// <param name="middle">The parts that fill the picture's height.</param>
    /// <param name="width">Of the picture.</param>
    /// <param name="height">Of the picture.</param>
    public SKImage Figure(string noun, string middle, int width, int height) => SKImage.FromEncodedData(ModelPictures.Draw(
        [.. Of(body.Expand(nouns.Value[noun]["shown"]))], [.. Of(body.Expand(middle))], 0, 0.9f, width, height, hasGround: false));

    /// <summary>A banner: words at the left, the picture at the right, running into the ground.</summary>
    public void DrawBanner(JsonObject banner)
    {
        (int width, int height) = (984, 400);
        using SKSurface surface = SKSurface.Create(new SKImageInfo(width, height));
        SKColor[] ground = banner["ground"]!.ToString() switch
        {
            "sky" => [SKColor.Parse("#0070B4"), SKColor.Parse("#62BDEB")],
            "sea" => [SKColor.Parse("#1C6B60"), SKColor.Parse("#7CC7BA")],
            _ => [SKColor.Parse("#004E7F"), SKColor.Parse("#2AA5EA")],
        };
        using SKShader across = SKShader.CreateLinearGradient(new SKPoint(0, 0), new SKPoint(width, 0), ground, SKShaderTileMode.Clamp);
        using var paper = new SKPaint { Shader = across };
        surface.Canvas.DrawPaint(paper);
        using SKImage picture = Image(banner["picture"]!.ToString());
        var place = SKRect.Create(width - 500, 0, 500, height);
        // The layer confines the fade to the picture: DstIn on the bare canvas would wipe out the
        // ground as well. The picture is absent at x 484, half there at 564 and full from 644 on.
        surface.Canvas.SaveLayer();
        surface.Canvas.DrawImage(picture, Cover(picture, place), place, new SKSamplingOptions(SKCubicResampler.Mitchell));
        using SKShader soft = SKShader.CreateLinearGradient(
            new SKPoint(place.Left, 0), new SKPoint(place.Left + 160, 0), [SKColors.Transparent, SKColors.Black], SKShaderTileMode.Clamp);
        using var edge = new SKPaint { Shader = soft, BlendMode = SKBlendMode.DstIn };
        surface.Canvas.DrawPaint(edge);
        surface.Canvas.Restore();
        Slide.Write(surface.Canvas, banner["title"]!.ToString(), 48, 160, 64, SKFontStyle.Bold, "#FFFFFF");
        string[] lines = banner["text"]!.ToString().Split('，');
        for (int i = 0; i < lines.Length; i++)
        {
            Slide.Write(surface.Canvas, lines[i], 48, 234 + (56 * i), 38, SKFontStyle.Normal, "#FFFFFF");
        }

        using SKImage image = surface.Snapshot();
        // The banner must still hold its names as in the record, such as "banner/a.png", because
        // they serve as paths below the served folder; an address would repeat /study/. Both keys
        // need a value.
        foreach (string key in new[] { "picUrl", "padPicUrl" })
        {
            string file = target + "/served" + Served + banner[key];
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, Png(image));
        }
    }

    /// <summary>The part of a picture that fills a place without being stretched.</summary>
    public static SKRect Cover(SKImage picture, SKRect place)
    {
        // The smaller ratio keeps the cut within the picture: 600 by 600 for a place of 500 by 400
        // gives 1.2, thus a cut of 600 by 480 that starts at y 60.
        float scale = Math.Min(picture.Width / place.Width, picture.Height / place.Height);
        (float width, float height) = (place.Width * scale, place.Height * scale);
        return SKRect.Create((picture.Width - width) / 2, (picture.Height - height) / 2, width, height);
    }

    /// <summary>
    /// "heart.svg" becomes heart-svg.png and "badge:新" becomes badge-65b0.png. AddressOf and
    /// DrawAll both take the name from here, so address and file agree.
    /// </summary>
    private static string FileOf(string name) =>
        string.Concat(name.Select(letter => letter switch
        {
            ':' or ',' or '@' or '.' => "-",
            > (char)127 => ((int)letter).ToString("x4", CultureInfo.InvariantCulture),
            _ => letter.ToString(),
        })) + ".png";

    private static byte[] Png(SKImage image)
    {
        using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    private Lazy<byte[]> Picture(string name) => drawn.GetOrAdd(name, _ => new Lazy<byte[]>(() => Draw(name)));

    private byte[] Draw(string name)
    {
        // "body:a,b@45:gray" splits into "body", "a,b@45" and "gray"; for a body, a third piece of
        // any wording means gray. Names that begin with "noun:" or "body:" need their @ and angle,
        // which Side reads.
        string[] named = name.Split(':');
        return named[0] switch
        {
            "badge" => Badge(named[1]),
            "noun" => Noun(nouns.Value[named[1].Split('@')[0]], Side(named[1])),
            "body" => Marked(named[1].Split('@')[0], Side(named[1]), isGray: named.Length > 2),
            _ => Drawing(name),
        };
    }

    private byte[] Noun(Table.Row noun, int degrees) => motions.Has(noun["number"])
        ? motions.Draw(noun, degrees)
        : ModelPictures.Draw([.. Of(body.Expand(noun["shown"]))], [.. Of(NounRows.Middle(body, noun))], degrees, WholeShare);

    private static int Side(string name) => int.Parse(name.Split('@')[1], CultureInfo.InvariantCulture);

    /// <summary>The named parts among bones, and among the muscles that don't lie over them.</summary>
    private byte[] Marked(string names, int degrees, bool isGray)
    {
        BodyPart[] about = body.Expand(names);
        HashSet<string> chosen = [.. about.Select(part => part.Name)];
        // A muscle of a lower layer could cover the chosen ones: with chosen muscles in layers 2
        // and 3 this is 3, and other muscles show from layer 3 on. Without a chosen muscle the
        // bound is int.MaxValue, so just the bones stay, short of a muscle at that very layer.
        int deepest = about.Where(part => part.IsMuscle).Select(part => part.Layer).DefaultIfEmpty(int.MaxValue).Max();
        IEnumerable<BodyPart> around = body.Parts.Where(part =>
            !chosen.Contains(part.Name) && (part.System == "bone" || (part.IsMuscle && part.Layer >= deepest)));
        // Applied after Mark, because Gray knows the marked parts by the exact colour that Mark
        // gave them.
        Func<PartSurface, PartSurface> look = isGray ? Gray : surface => surface;
        return ModelPictures.Draw(
            [.. Of(around).Select(look), .. about.SelectMany(part => Of([part]).Select(surface => Mark(part, surface))).Select(look)],
            [.. Of(about)], degrees, MarkedShare);
    }

    /// <summary>Organs have colours of their own, by which they are known.</summary>
    private static PartSurface Mark(BodyPart part, PartSurface surface) =>
        part.System == "organ" ? surface : surface with { Colour = marked, Flesh = [] };

    /// <summary>
    /// Marked parts get 0.42, the rest 0.5 plus 0.35 of their brightness: black 0.5, white 0.85.
    /// With colours from 0 to 1 the marked ones are thus the darkest. A chosen organ keeps its own
    /// colour in Mark and so counts among the rest.
    /// </summary>
    private static PartSurface Gray(PartSurface surface) => surface with
    {
        Colour = new Vector3(surface.Colour == marked ? 0.42f : 0.5f + (0.35f * Vector3.Dot(surface.Colour, new Vector3(0.3f, 0.59f, 0.11f)))),
        Flesh = [],
    };

    private IEnumerable<PartSurface> Of(IEnumerable<BodyPart> parts) =>
        parts.Select(part => SurfaceOf(part.Name)).OfType<PartSurface>();

    /// <summary>Copies of a part bear its name behind a prefix.</summary>
    private PartSurface? SurfaceOf(string name)
    {
        // "x_y_heart" is looked up as it stands, then as "y_heart", then as "heart". If none is
        // known the result is null, and Of drops the part.
        while (!surfaces.Value.ContainsKey(name) && name.Contains('_'))
        {
            name = name[(name.IndexOf('_') + 1)..];
        }

        return surfaces.Value.GetValueOrDefault(name);
    }

    private byte[] Drawing(string name)
    {
        using var drawing = new SKSvg();
        SKPicture steps = drawing.Load(Path.Combine(root, "content/ui/Pictures", name))
            ?? throw new InvalidDataException($"The drawing {name} can't be read.");
        // The width is fixed and the height follows: a drawing of 300 by 200 is scaled by 2 to 600
        // by 400.
        float scale = DrawingWidth / steps.CullRect.Width;
        using SKSurface surface = SKSurface.Create(new SKImageInfo(DrawingWidth, (int)MathF.Round(steps.CullRect.Height * scale)));
        surface.Canvas.Scale(scale);
        surface.Canvas.DrawPicture(steps);
        using SKImage image = surface.Snapshot();
        return Png(image);
    }

    /// <summary>
    /// One letter gives a width of 60, two give 92: 32 for each, the size of the type, and 14 at
    /// both ends. The corner radius of 24 is half the height, so the ends are round.
    /// </summary>
    private static byte[] Badge(string word)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo(60 + (32 * (word.Length - 1)), 48));
        using var ground = new SKPaint { Color = SKColor.Parse("#FFC24B"), IsAntialias = true };
        surface.Canvas.DrawRoundRect(surface.Canvas.DeviceClipBounds, 24, 24, ground);
        Slide.Write(surface.Canvas, word, 14, 36, 32, SKFontStyle.Bold, "#333333");
        using SKImage image = surface.Snapshot();
        return Png(image);
    }
}
