/*
 * Makes a film and a cover picture for each row of sport-films.tsv, then writes getKevrData.json,
 * which lists the films and tells for each part which of them show it. Build sets up the body and
 * the pictures once and shares them among the films, which are made in parallel. A film and a part
 * belong together when the part's TextKey is among the film's muscles; Make and WriteList both go
 * by this.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using SkiaSharp;

namespace Kelto.Content;

/// <summary>Makes the short films on muscles from pictures and words, and the list by which parts find them.</summary>
public static class SportFilms
{
    private const int SecondsEach = 5;

    public static void Build(string root, string target)
    {
        Table.Row[] films = Table.Read(Path.Combine(root, "content/rows/sport-films.tsv")).Rows;
        string folder = Path.Combine(target, "served/film/sport");
        Directory.CreateDirectory(folder);
        var body = new Body(root);
        var pictures = new StudyPictures(root, target);
        // Films run side by side and name their files by the film's number, so two rows with the
        // same number would write to the same files.
        Parallel.ForEach(films, film => Make(body, pictures, folder, film));
        WriteList(root, target, body, films);
    }

    private static void WriteList(string root, string target, Body body, Table.Row[] films)
    {
        // The slash at the end is cut because the addresses below add their own. They leave out
        // "served", under which the files lie in the target folder.
        string server = JsonDocument.Parse(File.ReadAllText(Path.Combine(root, "content/AppConfig/Network.json")))
            .RootElement.GetProperty("content").GetString()!.TrimEnd('/');
        // Keys are compared whole between the commas, so a muscle whose key merely begins like
        // another isn't taken. Parts without a film drop out before the numbering, which leaves
        // the ids of refList without gaps from 1.
        var parts = body.Parts.Select(part => (
                part.Name, Films: films.Where(film => film["muscles"].Split(',').Contains(body.TextKey(part))).ToArray()))
            .Where(part => part.Films.Length > 0);
        // For a part with two films of one kind, videos holds both numbers but menus names the
        // kind once.
        var list = new
        {
            VideoList = films.Select(film => new
            {
                no = film["number"],
                classify = film["kind"],
                name = film["title"],
                icon = $"{server}/film/sport/{film["number"]}.png",
                id = film.Number("number"),
                type = film["kind"],
                url = $"{server}/film/sport/{film["number"]}.mp4",
            }),
            refList = parts.Select((part, i) => new
            {
                videos = string.Join(",", part.Films.Select(film => film["number"])),
                id = i + 1,
                sm_name = part.Name,
                menus = string.Join(",", part.Films.Select(film => film["kind"]).Distinct()),
            }),
        };
        File.WriteAllText(
            Path.Combine(target, "getKevrData.json"),
            JsonSerializer.Serialize(list, new JsonSerializerOptions { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping }));
    }

    /// <summary>The muscles of one side, marked on the body, are the film's cover and stand beside its words.</summary>
    private static void Make(Body body, StudyPictures pictures, string folder, Table.Row film)
    {
        string[] muscles = film["muscles"].Split(',');
        // Takes names with "_L" in them, so a muscle's other parts under the same key aren't
        // marked.
        IEnumerable<string> shown = body.Parts
            .Where(part => part.Name.Contains("_L", StringComparison.Ordinal) && muscles.Contains(body.TextKey(part))).Select(part => part.Name);
        // For the parts A_L and B_L and the side "front" this gives "body:A_L,B_L@front". Film and
        // cover use the same text, so they show the same picture.
        string picture = $"body:{string.Join(',', shown)}@{film["side"]}";
        string[] lines = film["lines"].Split('|');
        // The time grows with the words: 4 lines give 5 × (4 + 3) = 35 seconds. An empty column
        // still splits into one empty line and gives 20.
        new StudyFilm(film["number"] + ".mp4", film["title"], picture, SecondsEach * (lines.Length + 3), lines).Make(pictures, folder);
        using SKImage cover = pictures.Image(picture);
        new Slide(0, canvas =>
        {
            SKRect whole = canvas.DeviceClipBounds;
            canvas.Clear(SKColor.Parse("#D5E9F5"));
            canvas.DrawImage(cover, StudyPictures.Cover(cover, whole), whole, new SKSamplingOptions(SKCubicResampler.Mitchell));
        }).Save(Path.Combine(folder, film["number"] + ".png"));
    }
}
