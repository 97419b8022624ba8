/*
 * Paints a standing figure from pose points as overlapping rounded limbs on a canvas. Draw
 * projects the points flat by dropping their depth, derives the middles of shoulders, hips and
 * head from pairs, and calls Limb from the farthest shape to the nearest, so the order of those
 * calls decides what covers what. Limb turns a centre line and its widths into an outline, has
 * Smooth round it, and fills it with one gradient. Lengths are in metres, so the canvas must
 * already be scaled when Draw is called.
 */
using System.Numerics;
using SkiaSharp;

namespace Kelto.Content;

/// <summary>The white training figure as a camera sees it from the front, through the points that a pose finder gives. In metres.</summary>
internal static class FrontFigure
{
    /// <summary>The left points; the right ones follow them.</summary>
    private const int Ear = 7, Shoulder = 11, Elbow = 13, Wrist = 15, Finger = 19, Hip = 23, Knee = 25, Ankle = 27, Toe = 31;

    /// <summary>
    /// Spread from the top left to the bottom right corner of each limb's bounds, so the first tone
    /// is the lit side.
    /// </summary>
    private static readonly SKColor[] tones = [SKColor.Parse("#FFFFFF"), SKColor.Parse("#EAF3F9"), SKColor.Parse("#B9D0DF")];

    /// <summary>What lies nearer to the camera is drawn later.</summary>
    public static void Draw(SKCanvas canvas, Vector3[] points)
    {
        // The trunk and neck have no points of their own; they hang on the middles of the pairs.
        SKPoint shoulders = Middle(Shoulder);
        SKPoint hips = Middle(Hip);
        SKPoint skull = Middle(Ear);
        // Unit direction from hips to shoulders, negative in Y on the canvas. The floor of 0.01
        // keeps the division finite when both middles fall together; the direction is then zero
        // and the offsets along it vanish.
        SKPoint up = Part(shoulders - hips, 1 / MathF.Max((shoulders - hips).Length, 0.01f));
        for (int side = 0; side < 2; side++)
        {
            // The foot comes before the shin, so that the shin covers the ankle.
            Limb(canvas, [At(Ankle + side), At(Toe + side)], [0.036f, 0.045f]);
            Limb(canvas, [At(Knee + side), Between(At(Knee + side), At(Ankle + side), 0.3f), At(Ankle + side)], [0.05f, 0.058f, 0.032f]);
        }

        Limb(canvas, [shoulders, Between(shoulders, skull, 0.75f)], [0.062f, 0.05f]);
        Limb(
            canvas,
            [hips - Part(up, 0.03f), Between(hips, shoulders, 0.12f), Between(hips, shoulders, 0.42f), Between(hips, shoulders, 0.8f), shoulders + Part(up, 0.01f)],
            [0.13f, 0.155f, 0.13f, 0.18f, 0.15f]);
        // After the trunk, so that thighs and arms lie over it. Within an arm the order is hand,
        // forearm, upper arm: each next limb covers the joint where the last one began.
        for (int side = 0; side < 2; side++)
        {
            Limb(canvas, [At(Hip + side), Between(At(Hip + side), At(Knee + side), 0.4f), At(Knee + side)], [0.086f, 0.082f, 0.054f]);
            Limb(canvas, [At(Wrist + side), At(Finger + side)], [0.026f, 0.03f]);
            Limb(canvas, [At(Elbow + side), Between(At(Elbow + side), At(Wrist + side), 0.3f), At(Wrist + side)], [0.038f, 0.042f, 0.025f]);
            Limb(canvas, [At(Shoulder + side), Between(At(Shoulder + side), At(Elbow + side), 0.4f), At(Elbow + side)], [0.054f, 0.052f, 0.038f]);
        }

        Limb(canvas, [skull - Part(up, 0.045f), skull + Part(up, 0.04f)], [0.068f, 0.08f]);

        // Y is negated because it grows downwards on a canvas.
        SKPoint At(int point) => new(points[point].X, -points[point].Y);
        // Takes the left index only, since the right point of a pair is the next one: 11 gives the
        // middle of 11 and 12.
        SKPoint Middle(int left) => Between(At(left), At(left + 1), 0.5f);
    }

    /// <summary>Light comes from the upper left.</summary>
    private static void Limb(SKCanvas canvas, SKPoint[] line, float[] widths)
    {
        using SKPath path = Smooth(new FigureLimb(line, widths, widths).Edge());
        SKRect box = path.Bounds;
        using SKShader shader = SKShader.CreateLinearGradient(
            new SKPoint(box.Left, box.Top), new SKPoint(box.Right, box.Bottom), tones, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        canvas.DrawPath(path, paint);
    }

    /// <summary>Bends at each corner from the middle of one side to that of the next.</summary>
    private static SKPath Smooth(SKPoint[] corners)
    {
        using var edge = new SKPathBuilder();
        // Starts halfway along the closing side, so that the last curve ends where the first
        // began. The corners only pull the line and are not touched: for a square (0,0), (2,0),
        // (2,2), (0,2) it starts at (0,1) and bends towards (0,0) to reach (1,0). At least one
        // corner is needed.
        edge.MoveTo(Between(corners[^1], corners[0], 0.5f));
        for (int i = 0; i < corners.Length; i++)
        {
            edge.QuadTo(corners[i], Between(corners[i], corners[(i + 1) % corners.Length], 0.5f));
        }

        edge.Close();
        // Hands the path over to the caller, which disposes it; the builder itself ends here.
        return edge.Detach();
    }

    private static SKPoint Between(SKPoint from, SKPoint to, float part) => from + Part(to - from, part);

    private static SKPoint Part(SKPoint way, float part) => new(way.X * part, way.Y * part);
}
