using System.Text.Encodings.Web;
using System.Text.Json;
using SkiaSharp;
using Svg.Skia;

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
        Parallel.ForEach(films, film => Make(root, folder, film));
        WriteList(root, target, films);
    }

    private static void WriteList(string root, string target, Table.Row[] films)
    {
        string server = JsonDocument.Parse(File.ReadAllText(Path.Combine(root, "content/AppConfig/Network.json")))
            .RootElement.GetProperty("content").GetString()!.TrimEnd('/');
        var body = new Body(root);
        var parts = body.Parts.Select(part => (
                part.Name, Films: films.Where(film => film["muscles"].Split(',').Contains(body.TextKey(part))).ToArray()))
            .Where(part => part.Films.Length > 0);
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

    private static void Make(string root, string folder, Table.Row film)
    {
        Slide[] slides = [.. film["lines"].Split('|').Select(words => new Slide(SecondsEach, canvas => Draw(canvas, root, film, words)))];
        slides[0].Save(Path.Combine(folder, film["number"] + ".png"));
        Slide.MakeFilm(slides, Path.Combine(folder, film["number"] + ".mp4"));
    }

    private static void Draw(SKCanvas canvas, string root, Table.Row film, string words)
    {
        canvas.Clear(SKColor.Parse("#F2F9FD"));
        using var drawing = new SKSvg();
        SKPicture picture = drawing.Load(Path.Combine(root, "content/server/files/fitness/plan", film["picture"] + ".svg"))!;
        canvas.Save();
        canvas.Translate(48, 70);
        canvas.Scale(400 / Math.Max(picture.CullRect.Width, picture.CullRect.Height));
        canvas.DrawPicture(picture);
        canvas.Restore();
        Slide.Write(canvas, film["title"], 492, 150, 44, SKFontStyle.Bold, "#0070B4");
        Slide.WriteLines(canvas, words, 492, 240);
    }
}
