using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Ui.Canvas;

/// <summary>Places the children of its rectangle. Changes there are noticed once a frame, without being told.</summary>
public abstract class CanvasArranger : Component
{
    public CanvasRect Rect => Object.GetOrAdd<CanvasRect>();

    /// <summary>The children that take part: switched on and not loose.</summary>
    protected CanvasRect[] Members =>
    [
        .. Object.Children
            .Where(child => child.IsOn && child.Get<CanvasSizing>() is not { IsLoose: true })
            .Select(child => child.Get<CanvasRect>())
            .OfType<CanvasRect>(),
    ];

    /// <summary>Lays a part of a panel out at once.</summary>
    public static void RebuildNow(CanvasRect rect) => Rebuild(rect.Object);

    /// <summary>The size that the children with gaps and margins take at a width, which may be infinite.</summary>
    public abstract Vector2 ContentSize(float width);

    internal static void RefreshAll(IEnumerable<CanvasSurface> surfaces)
    {
        foreach (CanvasSurface surface in surfaces)
        {
            if (surface is { IsWorking: true, IsRoot: true })
            {
                int now = Fingerprint(surface.Object);
                if (now != surface.LaidOut)
                {
                    RebuildNow(surface.Rect);
                    surface.LaidOut = Fingerprint(surface.Object); // what the layout has changed is no news
                }
            }
        }
    }

    protected abstract void Arrange();

    /// <summary>Puts a child with its upper left corner at a point, counted from the upper left corner here, y down.</summary>
    protected static void Put(CanvasRect child, Vector2 at, Vector2 size)
    {
        child.AnchorMin = child.AnchorMax = new Vector2(0, 1);
        child.SizeDelta = size;
        child.AnchoredPosition = new Vector2(at.X + (size.X * child.Pivot.X), -at.Y - (size.Y * (1 - child.Pivot.Y)));
    }

    /// <summary>From above down: first the own size, then the places of the children, then they themselves.</summary>
    private static void Rebuild(SceneObject thing)
    {
        if (!thing.IsOn)
        {
            return;
        }

        CanvasArranger? above = thing.Parent?.Get<CanvasArranger>();
        CanvasSizing? own = thing.Get<CanvasSizing>();
        if (own is not null && (above is null || own.IsLoose))
        {
            TakeOwnSize(thing.GetOrAdd<CanvasRect>(), own);
        }

        if (thing.Get<CanvasArranger>() is { IsOn: true } arranger)
        {
            arranger.Arrange();
        }

        foreach (SceneObject child in thing.Children)
        {
            Rebuild(child);
        }
    }

    internal static void TakeOwnSize(CanvasRect rect, CanvasSizing own)
    {
        bool isWidthOwn = own.WidthRule is UiSizing.Free or UiSizing.Fit;
        bool isHeightOwn = own.HeightRule is UiSizing.Free or UiSizing.Fit;
        float width = isWidthOwn ? CanvasSizing.WidthOf(rect) : rect.Width;
        rect.SetSize(new Vector2(width, isHeightOwn ? CanvasSizing.HeightOf(rect, width) : rect.Height));
    }

    /// <summary>A number for everything that the layout depends on.</summary>
    private static int Fingerprint(SceneObject thing)
    {
        var sum = default(HashCode);
        Add(thing, ref sum);
        return sum.ToHashCode();

        static void Add(SceneObject at, ref HashCode sum)
        {
            if (!at.IsOnInTree || at.Get<CanvasRect>() is not { } rect)
            {
                return;
            }

            sum.Add(rect);
            sum.Add(rect.SizeDelta);
            sum.Add((at.Get<CanvasGraphic>() as IMeasuredContent)?.ContentVersion ?? 0);
            foreach (SceneObject child in at.Children)
            {
                Add(child, ref sum);
            }
        }
    }
}

/// <summary>A widget whose wished size follows what it shows.</summary>
internal interface IMeasuredContent
{
    int ContentVersion { get; }
}
