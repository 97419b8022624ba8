/*
 * Fills the copied sample courseware with generated media and zips it. Build copies the
 * hand-written files, lets Make produce one picture or film for each row of made.tsv, writes the
 * three sounds, and zips the sample folder last so that the archive contains what was made. The
 * right and wrong sounds lie outside that folder and so stay out of the archive.
 */
using System.IO.Compression;
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Content;

/// <summary>
/// Completes the courseware that is installed with the program: its pages are written by hand, their pictures, film and
/// sounds are made here. The same courseware lies beside it as an archive.
/// </summary>
public static class SampleCourseware
{
    /// <summary>
    /// Pinyin syllables, each ending in the digit of its tone.
    /// </summary>
    private const string Spoken = "ji3 zhu4 ke3 yi3 qian2 qu1, hou4 shen1, ce4 qu1 he2 xuan2 zhuan3";
    private const int FilmSeconds = 20;
    private const float Margin = 80;

    private static readonly SKSizeI page = new(1280, 720);
    private static readonly SKSizeI banner = new(1280, 400);

    public static void Build(string root, string target)
    {
        PlainFiles.CopyFolder(root, target, "courseware");
        string folder = Path.Combine(target, "courseware", "sample");
        var pictures = new StudyPictures(root, target);
        foreach (Table.Row made in Table.Read(Path.Combine(root, "content/courseware/made.tsv")).Rows)
        {
            Make(pictures, folder, made);
        }

        VoiceFile.Write(
        [
            VoiceFile.Of(Path.Combine(folder, "2", "words.ogg"), Spoken),
            new VoiceFile(Path.Combine(target, "courseware", "right.ogg"), () => Notes(659.3f, 987.8f)),
            new VoiceFile(Path.Combine(target, "courseware", "wrong.ogg"), () => Notes(311.1f, 233.1f)),
        ]);
        ZipFile.CreateFromDirectory(folder, folder + ".zip");
    }

    /// <summary>
    /// The row decides what is made: a name ending in .mp4 gives a film, an empty title gives the
    /// named picture unchanged, and any other row is drawn with its title and lines. Among those,
    /// only a file called ground.png is a whole page.
    /// </summary>
    private static void Make(StudyPictures pictures, string folder, Table.Row made)
    {
        string file = Path.Combine(folder, made["file"]);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        // Empty pieces are dropped, so a||b gives two lines and an empty cell gives none.
        string[] lines = made["lines"].Split('|', StringSplitOptions.RemoveEmptyEntries);
        if (file.EndsWith(".mp4", StringComparison.Ordinal))
        {
            new StudyFilm(made["file"], made["title"], made["picture"], FilmSeconds, lines).Make(pictures, folder);
            return;
        }

        using SKImage image = made["title"].Length == 0 ? pictures.Image(made["picture"])
            : Draw(made["title"], lines, isPage: Path.GetFileName(file) == "ground.png");
        using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, data.ToArray());
    }

    /// <summary>A whole page with its heading, or a card for one.</summary>
    private static SKImage Draw(string title, string[] lines, bool isPage)
    {
        // A card paints only its rounded rectangle, which leaves the corners transparent in the
        // PNG; a page is filled completely.
        SKSizeI size = isPage ? page : banner;
        using SKSurface surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        SKCanvas canvas = surface.Canvas;
        if (isPage)
        {
            canvas.Clear(SKColor.Parse("#F2F9FD"));
            using var edge = new SKPaint { Color = SKColor.Parse("#2AA5EA") };
            canvas.DrawRect(Margin, 148, 96, 8, edge);
        }
        else
        {
            using var card = new SKPaint { Color = SKColor.Parse("#D5E9F5"), IsAntialias = true };
            canvas.DrawRoundRect(0, 0, size.Width, size.Height, 64, 64, card);
        }

        float scale = isPage ? 1 : 2;
        Slide.Write(canvas, title, isPage ? Margin : 72, isPage ? 120 : 160, (isPage ? 60 : 38) * scale, SKFontStyle.Bold, "#0070B4");
        for (int i = 0; i < lines.Length; i++)
        {
            // Lines are 60 apart and do not shrink to fit. A card 400 high has room for two, at
            // 290 and 350; a page has room for eight, from 240 to 660.
            Slide.Write(canvas, lines[i], isPage ? Margin : 72, (isPage ? 240 : 290) + (i * 60), (isPage ? 36 : 28) * scale, SKFontStyle.Normal, "#333333");
        }

        return surface.Snapshot();
    }

    /// <summary>Two notes, one after the other.</summary>
    private static short[] Notes(float first, float second)
    {
        const float seconds = 0.7f;
        short[] samples = new short[(int)(seconds * SoundClip.Rate) * 2];
        for (int i = 0; i < samples.Length; i++)
        {
            // The integer division gives two neighbouring samples the same time, one for each
            // channel; dividing by 2f would set the channels apart.
            float time = i / 2 / (float)SoundClip.Rate;
            // Time since the current note began. The second note starts at 0.18 s with volume
            // zero, so it needs no matching phase.
            float inNote = time < 0.18f ? time : time - 0.18f;
            float wave = MathF.Sin(MathF.Tau * (time < 0.18f ? first : second) * time);
            // Volume rises over the first 0.01 s, then decays; at the end of the second note,
            // after 0.52 s, about 4% is left. The factor 0.35 keeps the peak near 11468, within a
            // short.
            samples[i] = (short)(0.35f * short.MaxValue * wave * MathF.Min(1, inNote * 100) * MathF.Exp(-6 * inNote));
        }

        return samples;
    }
}
