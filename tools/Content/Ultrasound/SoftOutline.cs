using SkiaSharp;

namespace Kelto.Content;

/// <summary>Makes the corners of a cut surface round and its straight edges uneven, as flesh under a probe is.</summary>
internal static class SoftOutline
{
    private const float Step = 6;
    private const int Reach = 5;
    private const float Uneven = 22;

    public static SKPath Of(SKPath outline)
    {
        using var soft = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        using var measure = new SKPathMeasure(outline, true);
        do
        {
            int count = (int)(measure.Length / Step);
            if (count < 3)
            {
                continue;
            }

            SKPoint[] points = [.. Enumerable.Range(0, count).Select(i => measure.GetPosition(i * measure.Length / count))];
            int reach = Math.Min(Reach, count / 16); // a small vessel stays as large as it is
            points = [.. Smooth(Smooth(points, reach), reach).Select(Move)];
            soft.MoveTo(points[0]);
            Array.ForEach(points[1..], soft.LineTo);
            soft.Close();
        }
        while (measure.NextContour());

        return soft.Detach();
    }

    private static SKPoint[] Smooth(SKPoint[] points, int reach) => [.. points.Select((_, i) =>
    {
        var near = Enumerable.Range(i - reach, (2 * reach) + 1).Select(k => points[(k + points.Length) % points.Length]);
        return new SKPoint(near.Average(point => point.X), near.Average(point => point.Y));
    })];

    /// <summary>By the place alone, so that neighbours keep their common border.</summary>
    private static SKPoint Move(SKPoint point) => new(
        point.X + (Uneven * (Grain.At(point.X / 110, point.Y / 110, 21) - 0.5f)),
        point.Y + (Uneven * (Grain.At(point.X / 90, point.Y / 130, 22) - 0.5f)));
}
