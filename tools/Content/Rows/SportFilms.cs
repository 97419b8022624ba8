using System.Diagnostics;
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using SkiaSharp;
using Svg.Skia;

namespace Kelto.Content;

/// <summary>Makes the short films on muscles from pictures and words, and the list by which parts find them.</summary>
public static class SportFilms
{
    private const int Width = 960;
    private const int Height = 540;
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
        string[] lines = film["lines"].Split('|');
        string slides = Directory.CreateTempSubdirectory("film-").FullName;
        try
        {
            for (int i = 0; i < lines.Length; i++)
            {
                Draw(Path.Combine(slides, $"{i}.png"), root, film, lines[i]);
            }

            File.Copy(Path.Combine(slides, "0.png"), Path.Combine(folder, film["number"] + ".png"), overwrite: true);
            Encode(slides, Path.Combine(folder, film["number"] + ".mp4"));
        }
        finally
        {
            Directory.Delete(slides, recursive: true);
        }
    }

    private static void Draw(string path, string root, Table.Row film, string words)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo(Width, Height));
        SKCanvas canvas = surface.Canvas;
        canvas.Clear(SKColor.Parse("#F2F9FD"));
        using var drawing = new SKSvg();
        SKPicture picture = drawing.Load(Path.Combine(root, "content/server/files/fitness/plan", film["picture"] + ".svg"))!;
        canvas.Save();
        canvas.Translate(48, 70);
        canvas.Scale(400 / Math.Max(picture.CullRect.Width, picture.CullRect.Height));
        canvas.DrawPicture(picture);
        canvas.Restore();
        Write(canvas, film["title"], 150, 44, SKFontStyle.Bold, "#0070B4");
        int row = 0;
        foreach (string line in Lines(words))
        {
            Write(canvas, line, 240 + (54 * row++), 34, SKFontStyle.Normal, "#333333");
        }

        using SKImage image = surface.Snapshot();
        using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(path, data.ToArray());
    }

    /// <summary>Lines of twelve characters; a mark stays with the word before it.</summary>
    private static IEnumerable<string> Lines(string words)
    {
        while (words.Length > 0)
        {
            int end = Math.Min(12, words.Length);
            end += end < words.Length && "，。、；".Contains(words[end]) ? 1 : 0;
            yield return words[..end];
            words = words[end..];
        }
    }

    private static void Write(SKCanvas canvas, string text, float y, float size, SKFontStyle style, string colour)
    {
        using SKTypeface face = SKTypeface.FromFamilyName("Noto Sans CJK SC", style);
        using var font = new SKFont(face, size);
        using var paint = new SKPaint { Color = SKColor.Parse(colour), IsAntialias = true };
        canvas.DrawText(text, 492, y, SKTextAlign.Left, font, paint);
    }

    private static void Encode(string slides, string film)
    {
        string speed = string.Create(CultureInfo.InvariantCulture, $"1/{SecondsEach}");
        using Process encoder = Process.Start(new ProcessStartInfo("ffmpeg")
        {
            ArgumentList =
            {
                "-y", "-loglevel", "error", "-framerate", speed, "-i", Path.Combine(slides, "%d.png"),
                "-r", "6", "-threads", "1", "-preset", "veryfast", "-tune", "stillimage", "-pix_fmt", "yuv420p", "-movflags", "+faststart", film,
            },
        })!;
        encoder.WaitForExit();
        if (encoder.ExitCode != 0)
        {
            throw new InvalidDataException($"ffmpeg could not make {film}.");
        }
    }
}
