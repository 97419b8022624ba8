using System.Numerics;
using SkiaSharp;

namespace Kelto.Content;

/// <summary>The film in which a person makes the movement of 3.txt, a picture for each of its lines, and what a capture of it shows.</summary>
public static class PoseFilm
{
    private const int Width = 720;
    private const int Height = 960;
    private const float PixelsPerMetre = 430;
    private const int BentFrame = 108;
    private static readonly SKColor ground = SKColor.Parse("#E2F3FD");
    private static readonly SKColor floor = SKColor.Parse("#CBE8FA");
    private static readonly SKColor near = SKColor.Parse("#FFFFFF");
    private static readonly SKColor shade = SKColor.Parse("#B9CEDC");

    /// <summary>Two points of the body, thickness in metres.</summary>
    private static readonly (int From, int To, float Thick)[] limbs =
    [
        (11, 13, 0.09f), (13, 15, 0.075f), (15, 19, 0.07f), (12, 14, 0.09f), (14, 16, 0.075f), (16, 20, 0.07f),
        (23, 25, 0.14f), (25, 27, 0.11f), (27, 31, 0.08f), (24, 26, 0.14f), (26, 28, 0.11f), (28, 32, 0.08f),
        (11, 12, 0.12f), (11, 23, 0.16f), (12, 24, 0.16f), (23, 24, 0.16f),
    ];

    public static void Build(string root, string target)
    {
        Directory.CreateDirectory(Path.Combine(target, "Pose"));
        Directory.CreateDirectory(Path.Combine(target, "served/capture"));
        using (var film = new FilmWriter(Path.Combine(target, "Pose/film.mp4"), Width, Height))
        {
            for (int frame = 0; frame < PoseRecord.Frames; frame++)
            {
                Draw(film.Canvas, [.. PoseRecord.PointsOf(frame)]);
                film.Add();
            }
        }

        File.Copy(Path.Combine(target, "Pose/film.mp4"), Path.Combine(target, "served/capture/squat.mp4"), overwrite: true);
        using SKSurface picture = SKSurface.Create(new SKImageInfo(Width, Height));
        Draw(picture.Canvas, [.. PoseRecord.PointsOf(BentFrame)]);
        using SKImage image = picture.Snapshot();
        using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(Path.Combine(target, "served/capture/squat.png"), data.ToArray());
    }

    private static void Draw(SKCanvas canvas, Vector3[] points)
    {
        canvas.Clear(ground);
        using var paint = new SKPaint { IsAntialias = true, Color = floor };
        canvas.DrawOval(Width / 2, Height - 90, 240, 36, paint);
        paint.StrokeCap = SKStrokeCap.Round;
        foreach (SKColor colour in new[] { shade, near })
        {
            float border = colour == shade ? 8 : 0;
            paint.Color = colour;
            foreach ((int from, int to, float thick) in limbs.OrderByDescending(limb => points[limb.From].Z + points[limb.To].Z))
            {
                paint.StrokeWidth = (thick * PixelsPerMetre) + border;
                canvas.DrawLine(At(points[from]), At(points[to]), paint);
            }

            canvas.DrawCircle(At((points[7] + points[8]) / 2), (0.11f * PixelsPerMetre) + (border / 2), paint);
        }
    }

    private static SKPoint At(Vector3 point) => new((Width / 2) + (point.X * PixelsPerMetre), Height - 90 - (point.Y * PixelsPerMetre));
}
