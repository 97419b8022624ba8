using SkiaSharp;

namespace Kelto.Engine;

/// <summary>All painters of 2D pages in this program. The window draws them; without one they paint onto a bitmap.</summary>
public sealed class PageSheets
{
    private readonly List<IPagePainter> painters = [];

    public static PageSheets Current => World.Current.Single<PageSheets>();

    /// <summary>In drawing order, the lowest first.</summary>
    public IReadOnlyList<IPagePainter> Painters
    {
        get
        {
            SortIfNeeded();
            return painters;
        }
    }

    public void Add(IPagePainter painter) => painters.Add(painter);

    public void Remove(IPagePainter painter) => painters.Remove(painter);

    /// <summary>Paints all pages as they are now, without a window and without the 3D picture.</summary>
    public SKBitmap PaintBitmap(SKColor ground = default)
    {
        Screen screen = World.Current.Screen;
        var bitmap = new SKBitmap(screen.Width, screen.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(ground);
        foreach (IPagePainter painter in Painters.ToArray())
        {
            using var restore = new SKAutoCanvasRestore(canvas);
            painter.Paint(canvas);
        }

        return bitmap;
    }

    /// <summary>Painters change their order seldom, and a stable pass over a few costs nothing.</summary>
    private void SortIfNeeded()
    {
        for (int i = 1; i < painters.Count; i++)
        {
            for (int at = i; at > 0 && painters[at - 1].Order > painters[at].Order; at--)
            {
                (painters[at - 1], painters[at]) = (painters[at], painters[at - 1]);
            }
        }
    }
}
