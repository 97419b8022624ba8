/*
 * Makes one lesson film from a record: Read takes the fields out, Make plans the slides and hands
 * them to Slide.MakeFilm. The picture and the background are drawn once and shared by all slides.
 * They must stay alive until MakeFilm, which runs the drawing callbacks, has returned.
 */
using System.Text.Json.Nodes;
using SkiaSharp;

namespace Kelto.Content;

/// <summary>A lesson as a film: a title, then one line after the other beside its picture, in exactly the time given.</summary>
public sealed record StudyFilm(string File, string Title, string Picture, int Seconds, string[] Lines)
{
    private const int TitleSeconds = 6;

    public static StudyFilm Read(JsonObject record) => new(
        (record["id"] ?? record["contentUrl"])!.ToString(),
        record["title"]!.ToString(),
        record["picture"]!.ToString(),
        (int)(record["duration"] ?? record["totalDuration"])!,
        [.. record["lines"]!.AsArray().Select(line => line!.ToString())]);

    public void Make(StudyPictures pictures, string folder)
    {
        using SKImage picture = pictures.Image(Picture);
        using SKImage ground = Slide.Picture(canvas => DrawGround(canvas, picture)); // the same for all lines
        var slides = new List<Slide> { new(TitleSeconds, canvas => Draw(canvas, ground, "")) };
        slides.AddRange(Lines.Select(line => new Slide((line.Length / 3) + 5, canvas => Draw(canvas, ground, line))));
        slides[^1] = slides[^1] with { Seconds = Math.Max(1, Seconds - slides.SkipLast(1).Sum(slide => slide.Seconds)) };
        string film = Path.Combine(folder, File);
        Directory.CreateDirectory(Path.GetDirectoryName(film)!);
        Slide.MakeFilm(slides, film);
    }

    private static void DrawGround(SKCanvas canvas, SKImage picture)
    {
        canvas.Clear(SKColor.Parse("#F2F9FD"));
        var place = SKRect.Create(48, 70, 400, 400);
        canvas.Save();
        canvas.ClipRoundRect(new SKRoundRect(place, 32), antialias: true);
        canvas.DrawImage(picture, StudyPictures.Cover(picture, place), place, new SKSamplingOptions(SKCubicResampler.Mitchell));
        canvas.Restore();
    }

    private void Draw(SKCanvas canvas, SKImage ground, string words)
    {
        canvas.DrawImage(ground, 0, 0, SKSamplingOptions.Default);
        // Up to 9 letters keep size 44, and 10 get 42. A row of letters as wide as they are high
        // then ends by x 912, which leaves the same 48 at the right as at the left.
        float size = Math.Min(44, 420f / Title.Length);
        Slide.Write(canvas, Title, 492, words.Length == 0 ? 280 : 130, size, SKFontStyle.Bold, "#0070B4");
        Slide.WriteLines(canvas, words, 492, 210);
    }
}
