using SkiaSharp;

namespace Kelto.Ui;

/// <summary>The areas of a layer that have to be painted anew, in window pixels.</summary>
public sealed class Damage
{
    private const int MostAreas = 6;
    private readonly List<SKRect> areas = [];

    public bool IsEmpty => areas.Count == 0;

    public IReadOnlyList<SKRect> Areas => areas;

    public void Add(SKRect area)
    {
        if (area.IsEmpty)
        {
            return;
        }

        area = new SKRect(MathF.Floor(area.Left) - 1, MathF.Floor(area.Top) - 1, MathF.Ceiling(area.Right) + 1, MathF.Ceiling(area.Bottom) + 1);
        for (int i = areas.Count - 1; i >= 0; i--)
        {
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

/// <summary>
/// A painted sheet the size of the window. It keeps its picture between frames; only damaged areas are painted
/// again. On the graphics card when the canvas is, in memory else.
/// </summary>
public sealed class PaintedLayer : IDisposable
{
    private SKSurface? surface;
    private SKSizeI size;
    private object? card;

    /// <summary>How often an area was painted, for those who measure.</summary>
    public int PaintCount { get; private set; }

    /// <summary>Paints what is damaged and shows the sheet on the canvas.</summary>
    public void Draw(SKCanvas canvas, SKSizeI wanted, Damage damage, Action<SKCanvas, SKRect> paint)
    {
        if (surface is null || size != wanted || !ReferenceEquals(card, canvas.Context))
        {
            Renew(canvas, wanted);
            damage.Clear();
            damage.Add(new SKRect(0, 0, wanted.Width, wanted.Height));
        }

        foreach (SKRect area in damage.Areas)
        {
            SKCanvas sheet = surface!.Canvas;
            sheet.Save();
            sheet.ClipRect(area);
            sheet.Clear(SKColors.Transparent);
            paint(sheet, area);
            sheet.Restore();
            PaintCount++;
        }

        damage.Clear();
        surface!.Draw(canvas, 0, 0, null);
    }

    public void Dispose()
    {
        surface?.Dispose();
        surface = null;
    }

    private void Renew(SKCanvas canvas, SKSizeI wanted)
    {
        surface?.Dispose();
        size = wanted;
        card = canvas.Context;
        var info = new SKImageInfo(wanted.Width, wanted.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        surface = (canvas.Context is { } context ? SKSurface.Create(context, true, info) : null) ?? SKSurface.Create(info);
    }
}
