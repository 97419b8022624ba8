using System.Diagnostics;
using System.Globalization;
using SkiaSharp;

namespace Kelto.Content;

/// <summary>A still picture that a film shows for some seconds.</summary>
public sealed record Slide(int Seconds, Action<SKCanvas> Draw)
{
    private const int Width = 960;
    private const int Height = 540;
    private const int LineLength = 12;

    public static void MakeFilm(IReadOnlyList<Slide> slides, string film)
    {
        string folder = Directory.CreateTempSubdirectory("film-").FullName;
        try
        {
            for (int i = 0; i < slides.Count; i++)
            {
                slides[i].Save(Path.Combine(folder, $"{i}.png"));
            }

            string order = string.Concat(slides.Select((slide, i) => string.Create(
                CultureInfo.InvariantCulture, $"file '{i}.png'\nduration {slide.Seconds}\n")));
            string list = Path.Combine(folder, "slides.txt");
            File.WriteAllText(list, order);
            Encode(list, film, slides.Sum(slide => slide.Seconds));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    public static void Write(SKCanvas canvas, string text, float x, float y, float size, SKFontStyle style, string colour)
    {
        using SKTypeface face = SKTypeface.FromFamilyName("Noto Sans CJK SC", style);
        using var font = new SKFont(face, size);
        using var paint = new SKPaint { Color = SKColor.Parse(colour), IsAntialias = true };
        canvas.DrawText(text, x, y, SKTextAlign.Left, font, paint);
    }

    /// <summary>Writes a longer text in short lines; a mark stays with the word before it.</summary>
    public static void WriteLines(SKCanvas canvas, string words, float x, float y)
    {
        for (; words.Length > 0; y += 54)
        {
            int end = Math.Min(LineLength, words.Length);
            end += end < words.Length && "，。、；：？”".Contains(words[end]) ? 1 : 0;
            Write(canvas, words[..end], x, y, 34, SKFontStyle.Normal, "#333333");
            words = words[end..];
        }
    }

    public void Save(string path)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo(Width, Height));
        Draw(surface.Canvas);
        using SKImage image = surface.Snapshot();
        using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(path, data.ToArray());
    }

    private static void Encode(string list, string film, int seconds)
    {
        using Process encoder = Process.Start(new ProcessStartInfo("ffmpeg")
        {
            ArgumentList =
            {
                "-y", "-loglevel", "error", "-f", "concat", "-i", list, "-t", seconds.ToString(CultureInfo.InvariantCulture),
                "-vf", "fps=2,tpad=stop_mode=clone:stop_duration=60", // the last picture has no end of its own
                "-g", "20", "-threads", "1", "-preset", "veryfast", "-tune", "stillimage", "-pix_fmt", "yuv420p",
                "-movflags", "+faststart", film,
            },
        })!;
        encoder.WaitForExit();
        if (encoder.ExitCode != 0)
        {
            throw new InvalidDataException($"ffmpeg could not make {film}.");
        }
    }
}
