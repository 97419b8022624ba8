/*
 * Collects changed areas as a short list of rectangles, merging a new one with those it meets,
 * until Clear empties it.
 */
using SkiaSharp;

namespace Kelto.Ui;

/// <summary>The areas of a layer that have to be painted anew, in window pixels.</summary>
public sealed class Damage
{
    private const int MostAreas = 6;
    private readonly List<SKRect> areas = [];

    public IReadOnlyList<SKRect> Areas => areas;

    public void Add(SKRect area)
    {
        if (area.IsEmpty)
        {
            return;
        }

        // Widened to whole pixels and one more on each side: 10.4 to 20.2 becomes 9 to 22.
        area = new SKRect(MathF.Floor(area.Left) - 1, MathF.Floor(area.Top) - 1, MathF.Ceiling(area.Right) + 1, MathF.Ceiling(area.Bottom) + 1);
        for (int i = areas.Count - 1; i >= 0; i--)
        {
            // A full list gives its last area to the union, so it never holds more than six.
            if (areas[i].IntersectsWith(area) || areas.Count >= MostAreas)
            {
                area = SKRect.Union(area, areas[i]);
                areas.RemoveAt(i);
            }
        }

        areas.Add(area);
    }

    public void Clear() => areas.Clear();
}
