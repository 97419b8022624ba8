/*
 * Draws slides of 960 by 540 and joins them into a film through ffmpeg. MakeFilm runs each slide's
 * Draw in turn, stores the raw pixels in a temporary folder, writes a list of names and durations
 * and lets Encode make the film from it. Write and WriteLines put text on any canvas, also outside
 * a film.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text;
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
                slides[i].SavePlain(Path.Combine(folder, $"{i}.pam"));
            }

            // ffmpeg takes names in such a list as relative to the list's own folder, so bare
            // names suffice.
            string order = string.Concat(slides.Select((slide, i) => string.Create(
                CultureInfo.InvariantCulture, $"file '{i}.pam'\nduration {slide.Seconds}\n")));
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
        // A text of 30 letters without marks gives lines of 12, 12 and 6, each 54 lower. If the
        // 13th letter is a mark, it is drawn too and the next line starts with the 14th. An empty
        // text draws nothing, which the title slide of a StudyFilm relies on.
        for (; words.Length > 0; y += 54)
        {
            int end = Math.Min(LineLength, words.Length);
            end += end < words.Length && "，。、；：？”".Contains(words[end]) ? 1 : 0;
            Write(canvas, words[..end], x, y, 34, SKFontStyle.Normal, "#333333");
            words = words[end..];
        }
    }

    /// <summary>A picture of a slide's size.</summary>
    public static SKImage Picture(Action<SKCanvas> draw)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo(Width, Height, SKColorType.Rgba8888));
        draw(surface.Canvas);
        return surface.Snapshot();
    }

    public void Save(string path)
    {
        using SKImage image = Picture(Draw);
        using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(path, data.ToArray());
    }

    /// <summary>Writes the bare colours: the encoder reads them at once, and the file is soon gone.</summary>
    private void SavePlain(string path)
    {
        using SKImage image = Picture(Draw);
        using SKPixmap pixels = image.PeekPixels();
        using FileStream file = File.Create(path);
        // The header must agree with Picture, whose Rgba8888 gives four bytes a pixel: 960 * 540 *
        // 4 = 2,073,600 bytes follow it.
        file.Write(Encoding.ASCII.GetBytes($"P7\nWIDTH {Width}\nHEIGHT {Height}\nDEPTH 4\nMAXVAL 255\nTUPLTYPE RGB_ALPHA\nENDHDR\n"));
        file.Write(pixels.GetPixelSpan());
    }

    /// <summary>
    /// At two frames a second, a film of 40 seconds has 80 frames. tpad repeats the last picture
    /// for up to 60 seconds, and -t, standing after the input, cuts the result to the wanted
    /// length. Few threads for each encoder suit StudyContent.Build, which makes films in parallel.
    /// </summary>
    private static void Encode(string list, string film, int seconds)
    {
        using Process encoder = Process.Start(new ProcessStartInfo("ffmpeg")
        {
            ArgumentList =
            {
                "-y", "-loglevel", "error", "-threads", "1", "-filter_threads", "1", "-f", "concat", "-i", list, "-t", seconds.ToString(CultureInfo.InvariantCulture),
                "-vf", "format=yuv420p,fps=2,tpad=stop_mode=clone:stop_duration=60", // the last picture has no end of its own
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
