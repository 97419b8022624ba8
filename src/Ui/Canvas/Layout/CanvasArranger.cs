using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui.Canvas;

/// <summary>Places the children of its rectangle. It notices by itself, once a frame, when something there has changed.</summary>
public abstract class CanvasArranger : Component
{
    [NotCopied]
    private int known;

    public CanvasRect Rect => Object.GetOrAdd<CanvasRect>();

    /// <summary>The size that all children with gaps and margins take.</summary>
    public abstract Vector2 ContentSize { get; }

    /// <summary>The children that take part: switched on and not marked as free.</summary>
    protected IEnumerable<CanvasRect> Members => Object.Children
        .Where(child => child.IsOn && child.Get<CanvasWish>() is not { IsFree: true })
        .Select(child => child.Get<CanvasRect>())
        .OfType<CanvasRect>();

    /// <summary>Lays a part of a panel out at once.</summary>
    public static void RebuildNow(CanvasRect rect)
    {
        // Twice: the height of a text follows from its width, and its column from that height.
        Rebuild(rect.Object);
        Rebuild(rect.Object);
    }

    internal static void RefreshAll(IEnumerable<CanvasSurface> surfaces)
    {
        foreach (CanvasSurface surface in surfaces)
        {
            if (surface is { IsWorking: true, IsRoot: true } && HasNews(surface.Object))
            {
                RebuildNow(surface.Rect);
                HasNews(surface.Object); // what the layout itself has changed is no news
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

    private static void Rebuild(SceneObject thing)
    {
        if (!thing.IsOn)
        {
            return;
        }

        Arranger(thing)?.Arrange();
        foreach (SceneObject child in thing.Children)
        {
            Rebuild(child);
        }

        thing.Get<CanvasFitToContent>()?.Fit();
    }

    private static CanvasArranger? Arranger(SceneObject thing) =>
        thing.Get<CanvasArranger>() is { IsOn: true } arranger ? arranger : null;

    private static bool HasNews(SceneObject thing)
    {
        if (!thing.IsOnInTree)
        {
            return false;
        }

        bool isNew = false;
        if (Arranger(thing) is { } arranger)
        {
            int now = arranger.Fingerprint();
            isNew = now != arranger.known;
            arranger.known = now;
        }

        foreach (SceneObject child in thing.Children)
        {
            isNew |= HasNews(child);
        }

        return isNew;
    }

    private int Fingerprint()
    {
        var sum = default(HashCode);
        sum.Add(Rect.Size);
        foreach (CanvasRect member in Members)
        {
            sum.Add(member);
            sum.Add(member.Size);
            sum.Add(member.Object.Get<CanvasText>()?.Version ?? 0);
        }

        return sum.ToHashCode();
    }
}
