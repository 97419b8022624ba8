using SkiaSharp;

namespace Kelto.Content;

/// <summary>A rounded limb along a middle line. Across it goes from -1 to 1, along it from 0 to 1.</summary>
/// <param name="line">The points that the middle passes.</param>
/// <param name="left">Half widths along the side -1.</param>
/// <param name="right">Half widths along the side 1.</param>
public sealed class FigureLimb(SKPoint[] line, float[] left, float[] right)
{
    private const int Steps = 12;
    private const int PatchSteps = 10;
    private const float Near = 0.02f;
    private static readonly float[] round = [-45, 0, 45];

    /// <summary>The closed edge with both ends rounded.</summary>
    public SKPoint[] Edge()
    {
        var edge = new List<SKPoint>();
        edge.AddRange(Enumerable.Range(0, Steps + 1).Select(i => At(-1, i / (float)Steps)));
        edge.AddRange(End(Middle(0.96f), Middle(1), Width(1, 1)));
        edge.AddRange(Enumerable.Range(0, Steps + 1).Select(i => At(1, 1 - (i / (float)Steps))));
        edge.AddRange(End(Middle(0.04f), Middle(0), Width(0, 1)));
        return [.. edge];
    }

    /// <summary>A muscle on the limb: from one side to the other, from one place along it to another.</summary>
    public SKPoint[] Muscle(float[] place)
    {
        (float from, float to, float start, float end) = (place[0], place[1], place[2], place[3]);
        float middle = (from + to) / 2;
        SKPoint Point(int i, float side)
        {
            float part = i / (float)PatchSteps;
            float full = MathF.Pow(MathF.Max(0, MathF.Sin(MathF.PI * part)), 0.6f);
            return At(float.Lerp(middle, side, full), float.Lerp(start, end, part));
        }

        return
        [
            .. Enumerable.Range(0, PatchSteps + 1).Select(i => Point(i, from)),
            .. Enumerable.Range(1, PatchSteps - 1).Select(i => Point(PatchSteps - i, to)),
        ];
    }

    private static IEnumerable<SKPoint> End(SKPoint before, SKPoint end, float width)
    {
        float way = MathF.Atan2(end.Y - before.Y, end.X - before.X) * 180 / MathF.PI;
        return round.Select(turn => FigureJoints.Go(end, way + turn, width));
    }

    private SKPoint At(float across, float along)
    {
        SKPoint before = Middle(MathF.Max(0, along - Near));
        SKPoint after = Middle(MathF.Min(1, along + Near));
        SKPoint way = after - before;
        float length = way.Length is > 0 and var real ? real : 1;
        float width = Width(along, across) * across / length;
        SKPoint middle = Middle(along);
        return new SKPoint(middle.X - (way.Y * width), middle.Y + (way.X * width));
    }

    private float Width(float along, float side)
    {
        float[] widths = side < 0 ? left : right;
        (int first, float part) = Place(along, widths.Length - 1);
        return float.Lerp(widths[first], widths[first + 1], part * part * (3 - (2 * part)));
    }

    private SKPoint Middle(float along)
    {
        int last = line.Length - 1;
        (int i, float part) = Place(along, last);
        SKPoint start = line[i];
        SKPoint end = line[i + 1];
        SKPoint before = i > 0 ? line[i - 1] : Beyond(line[0], line[1]);
        SKPoint after = i + 2 <= last ? line[i + 2] : Beyond(line[last], line[last - 1]);
        return new SKPoint(Curve(before.X, start.X, end.X, after.X, part), Curve(before.Y, start.Y, end.Y, after.Y, part));
    }

    private static SKPoint Beyond(SKPoint end, SKPoint next) => new((2 * end.X) - next.X, (2 * end.Y) - next.Y);

    private static (int First, float Part) Place(float along, int pieces)
    {
        float at = Math.Clamp(along * pieces, 0, pieces);
        int first = Math.Min((int)at, pieces - 1);
        return (first, at - first);
    }

    private static float Curve(float a, float b, float c, float d, float part) => 0.5f * ((2 * b) + ((c - a) * part)
        + (((2 * a) - (5 * b) + (4 * c) - d) * part * part) + (((3 * b) - a - (3 * c) + d) * part * part * part));
}
