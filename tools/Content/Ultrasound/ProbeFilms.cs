/*
 * Renders each probe at three heights over the thigh and makes a still picture and a film from the
 * results. Build gathers the body surfaces, the probe template and the camera angles once, then
 * handles the probes in parallel, each writing files named after its own number. One Draw renders
 * the model to image bytes, and the other lays such an image out with title and words on a slide.
 * The surfaces and the template are read from the target folder, so they must have been built
 * before this runs.
 */
using System.Globalization;
using System.Numerics;
using Kelto.Content.Modelling;
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Content;

/// <summary>Pictures and short films of how an ultrasound probe is brought to its place.</summary>
public static class ProbeFilms
{
    public const string Folder = "served/film/ultrasound";
    private const float Share = 0.92f;
    private const int Side = 400;

    /// <summary>Metres above the skin from which the probe comes.</summary>
    private static readonly float[] heights = [0.09f, 0.045f, 0];

    /// <summary>
    /// A part, probe or view that the tables name but the loaded data lacks ends the build with an
    /// exception, since each is looked up by key or taken with First.
    /// </summary>
    public static void Build(string root, string target)
    {
        string films = Path.Combine(target, Folder);
        string pictures = Path.Combine(target, Sonograms.Folder);
        Directory.CreateDirectory(films);
        Directory.CreateDirectory(pictures);
        Dictionary<string, PartSurface> surfaces = BodySurfaces.Read(target);
        var body = new Body(root);
        PartSurface[] thigh = [.. body.Expand("DiWeiGu,KuanGu_L,KuanGu_R,TuiGu_L,TuiGu_R,KuanJi,DaTuiJi").Select(part => surfaces[part.Name])];
        byte[] file = File.ReadAllBytes(Path.Combine(target, $"templates/{Probes.Template}.glb"));
        Dictionary<string, TemplateNode> probes = TemplateReader.Read(Probes.Template, file).Root.Children.ToDictionary(probe => probe.Name);
        ILookup<string, string> views = Rows("kevr_jg_muscle_tantou").ToLookup(row => row["jg_tantou_no"], row => row["camera_params"]);
        Parallel.ForEach(Rows("kevr_jg_tantou_info"), row =>
        {
            string number = row["jg_tantou_no"];
            // The angle is the second field between the @ signs of the probe's first view:
            // "a@90@b" gives 90.
            int degrees = int.Parse(views[number].First().Split('@')[1], CultureInfo.InvariantCulture);
            // The order of the heights matters: Slides takes the steps by index, and the last one,
            // at height 0, is also the still picture.
            byte[][] steps = [.. heights.Select(height => Draw(thigh, surfaces["GuGu_L"], probes[number], height, degrees))];
            File.WriteAllBytes(Path.Combine(pictures, number + "_place.png"), steps[^1]);
            Slide.MakeFilm([.. Slides(row["name"], row["jg_description"], steps)], Path.Combine(films, number + ".mp4"));
        });

        Table.Row[] Rows(string table) => Table.Read(Path.Combine(root, $"content/rows/tables/{table}.tsv")).Rows;
    }

    /// <summary>The first sentence tells how the patient lies; the probe comes with the others.</summary>
    private static IEnumerable<Slide> Slides(string title, string words, byte[][] steps)
    {
        // Splitting removes the full stop, so it is put back. "A。B。" gives "A。" for the first
        // slide and "B。" for the other two; a single sentence stands on all three. Words without
        // any sentence would fail at the first index.
        string[] sentences = [.. words.Split('。', StringSplitOptions.RemoveEmptyEntries).Select(sentence => sentence + "。")];
        yield return new Slide(4, canvas => Draw(canvas, title, sentences[0], steps[0]));
        yield return new Slide(1, canvas => Draw(canvas, title, sentences[^1], steps[1]));
        yield return new Slide(6, canvas => Draw(canvas, title, sentences[^1], steps[2]));
    }

    private static void Draw(SKCanvas canvas, string title, string words, byte[] step)
    {
        canvas.Clear(SKColor.Parse("#F2F9FD"));
        using SKImage picture = SKImage.FromEncodedData(step);
        canvas.DrawImage(picture, SKRect.Create(48, 70, Side, Side), new SKSamplingOptions(SKCubicResampler.Mitchell));
        Slide.Write(canvas, title, 492, 130, 44, SKFontStyle.Bold, "#0070B4");
        Slide.WriteLines(canvas, words, 492, 210);
    }

    private static byte[] Draw(PartSurface[] thigh, PartSurface femur, TemplateNode probe, float height, int degrees)
    {
        PlaceValues place = probe.Place;
        // The rotation comes first and the translation second, as the product applies its left
        // matrix first. The lift follows the probe's own Y axis and not the vertical, so a slanted
        // probe slides in along its slant: 0.045 puts it 4.5 cm back on that line, and 0 leaves it
        // at its place in the template.
        Matrix4x4 standing = Matrix4x4.CreateFromQuaternion(place.Rotation)
            * Matrix4x4.CreateTranslation(place.Position + (Vector3.Transform(Vector3.UnitY, place.Rotation) * height));
        int cable = probe.Mesh!.SubMeshStarts[1];
        // Both surfaces are built from the whole mesh, one per material. Each then keeps only its
        // side of the index where the second submesh starts, so no triangle is drawn in both
        // materials. The mesh therefore needs two submeshes and two materials, in this order.
        PartSurface white = BodySurfaces.Surface(probe.Mesh, probe.Materials[0]!, standing);
        PartSurface dark = BodySurfaces.Surface(probe.Mesh, probe.Materials[1]!, standing);
        return ModelPictures.Draw(
            [.. thigh, white with { Triangles = white.Triangles[..cable] }, dark with { Triangles = dark.Triangles[cable..] }],
            [femur], degrees, Share, Side, Side);
    }
}
