/*
 * Draws the poses of PoseRecord with FrontFigure before a wall and floor, into a wide film, an
 * upright film and one still picture of the upright size. Build makes the folders first, since the
 * files are written straight into them. Film and the still share Draw, which paints wall and floor
 * over the whole canvas for each pose, so nothing of the previous frame remains.
 */
using System.Numerics;
using SkiaSharp;

namespace Kelto.Content;

/// <summary>The film in which a person makes the movement of 3.txt, a picture for each of its lines, and what a capture of it shows.</summary>
public static class PoseFilm
{
    /// <summary>
    /// The deepest bend: 108 / 144 = 0.75, which PoseRecord turns into a bend of Swing(0.5) = 1
    /// with the arms lowered. If PoseRecord.Frames changes, this number has to change with it.
    /// </summary>
    private const int BentFrame = 108;

    /// <summary>Metres that the camera sees at least, with both arms stretched.</summary>
    private const float Wide = 1.95f;
    private const float High = 2.5f;
    private const float Floor = 0.22f;

    private static readonly SKSizeI beside = new(960, 720);
    private static readonly SKSizeI upright = new(720, 960);
    private static readonly SKColor[] wall = [SKColor.Parse("#4C9CCB"), SKColor.Parse("#3283B3")];
    private static readonly SKColor[] floor = [SKColor.Parse("#27709E"), SKColor.Parse("#3A86B2")];
    private static readonly SKColor shade = SKColor.Parse("#1F6A9C");

    public static void Build(string root, string target)
    {
        Directory.CreateDirectory(Path.Combine(target, "Pose"));
        Directory.CreateDirectory(Path.Combine(target, "served/capture"));
        Film(Path.Combine(target, "Pose/film.mp4"), beside);
        Film(Path.Combine(target, "served/capture/squat.mp4"), upright);
        using SKSurface picture = SKSurface.Create(new SKImageInfo(upright.Width, upright.Height));
        Draw(picture.Canvas, upright, [.. PoseRecord.PointsOf(BentFrame)]);
        using SKImage image = picture.Snapshot();
        using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(Path.Combine(target, "served/capture/squat.png"), data.ToArray());
    }

    private static void Film(string path, SKSizeI size)
    {
        using var film = new FilmWriter(path, size.Width, size.Height);
        for (int frame = 0; frame < PoseRecord.Frames; frame++)
        {
            Draw(film.Canvas, size, [.. PoseRecord.PointsOf(frame)]);
            film.Add();
        }
    }

    private static void Draw(SKCanvas canvas, SKSizeI size, Vector3[] points)
    {
        // The smaller ratio makes both Wide and High fit. At 960 by 720 the height decides, with
        // 720 / 2.5 = 288 pixels a metre; at 720 by 960 the width does, with 720 / 1.95 = about
        // 369.
        float scale = MathF.Min(size.Width / Wide, size.Height / High);
        float ground = size.Height - (Floor * scale);
        float edge = ground - (0.12f * scale);
        Shade(canvas, new SKRect(0, 0, size.Width, edge), wall);
        Shade(canvas, new SKRect(0, edge, size.Width, size.Height), floor);
        canvas.Save();
        // From here on a unit is a metre and the origin lies between the feet, as in the points of
        // PoseRecord, but y still grows downwards. Restore undoes this before the next frame.
        canvas.Translate(size.Width / 2f, ground);
        canvas.Scale(scale);
        using var below = new SKPaint { Color = shade, IsAntialias = true };
        canvas.DrawOval(0, 0, 0.34f, 0.06f, below);
        FrontFigure.Draw(canvas, points);
        canvas.Restore();
    }

    private static void Shade(SKCanvas canvas, SKRect area, SKColor[] colours)
    {
        using SKShader shader = SKShader.CreateLinearGradient(new SKPoint(0, area.Top), new SKPoint(0, area.Bottom), colours, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(area, paint);
    }
}
