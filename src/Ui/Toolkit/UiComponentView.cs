using System.Numerics;
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui.Toolkit;

/// <summary>What a component shows of its children: ground, rows and columns, clipping, scrolling, touches.</summary>
public partial class UiComponent : IUiBox
{
    private const float ArrivalSeconds = 0.25f;
    private BoxLook look;
    private bool hidesOverflow;
    private float sideRoom;
    private Tween? arrival;
    private Vector2 arrived;

    /// <summary>The ground behind the children.</summary>
    public BoxLook Look
    {
        get => look;
        set
        {
            Change(ref look, value);
            KeepForPage(UiTrait.Fill);
            KeepForPage(UiTrait.LineColour);
            KeepForPage(UiTrait.LineWidth);
        }
    }

    /// <summary>How far the ground goes on beyond the left and the right edge, as below a column in a wide window.</summary>
    public float SideRoom
    {
        get => sideRoom;
        set => Change(ref sideRoom, value);
    }

    /// <summary>Places the children in rows or columns; none leaves them where they are put.</summary>
    public UiFlow? Flow { get; private set; }

    /// <summary>Cuts children at the component's edges and corners.</summary>
    public bool HidesOverflow
    {
        get => hidesOverflow;
        set => Change(ref hidesOverflow, value);
    }

    public UiScrollPane? ScrollPane { get; private set; }

    internal bool IsClipped => hidesOverflow || ScrollPane is not null;

    internal override bool IsScrolling => ScrollPane is { IsVertical: true };

    internal override SKRect OwnArea => SKRect.Inflate(base.OwnArea, look.Overhang + sideRoom, look.Overhang);

    private protected override bool TakesTouch => IsOpaque || (sideRoom > 0 && look.IsSeen) || base.TakesTouch;

    public UiFlow Arrange(UiDirection direction)
    {
        Flow = new UiFlow(this, Members, direction);
        return Flow;
    }

    /// <summary>Lets the content be moved by finger, wheel and code.</summary>
    public UiScrollPane MakeScrolling(bool vertical = true, bool horizontal = false) =>
        ScrollPane ??= new UiScrollPane(this, vertical, horizontal);

    /// <summary>
    /// Shows the content coming in: it slides to its place over the ground, which stands at once, while what the window
    /// has shown before fades. Only the drawing knows; touches find everything where it will be.
    /// </summary>
    public void Arrive(Vector2 from)
    {
        WindowFade.Current.Begin();
        arrival?.Kill();
        arrived = from;
        arrival = Tween.Start(null, ArrivalSeconds, share =>
        {
            arrived = from * (1 - share);
            Invalidate();
        }).Ease(Easing.Enter).Steadily();
    }

    /// <summary>A child has another size or can be seen or not.</summary>
    internal virtual void MemberChanged() => Flow?.MemberChanged();

    internal override float NaturalWidth() =>
        WidthRule != UiSizing.Fixed && Flow is not null ? Flow.NaturalWidth() : Width;

    internal override float NaturalHeight() =>
        HeightRule != UiSizing.Fixed && Flow is not null && !IsScrolling ? Flow.NaturalHeight() : Height;

    /// <summary>Where a child's coordinates begin: moved by the scrolling, except for fixed parts.</summary>
    internal SKMatrix ChildMatrix(UiObject child) =>
        ScrollPane is { } pane && !pane.Parts.Contains(child)
            ? SKMatrix.CreateTranslation(-pane.Offset.X, -pane.Offset.Y)
            : SKMatrix.Identity;

    internal override SKRect WholeArea()
    {
        SKRect area = OwnArea;
        if (!IsClipped)
        {
            foreach (UiObject child in Children)
            {
                if (child.IsSeen)
                {
                    area = SKRect.Union(area, child.DrawnMatrix.MapRect(child.WholeArea()));
                }
            }
        }

        return area;
    }

    internal override UiObject? HitTest(Vector2 point)
    {
        if (!IsSeen || !IsTouchable)
        {
            return null;
        }

        bool isInside = point.X >= -sideRoom && point.Y >= 0 && point.X < Width + sideRoom && point.Y < Height;
        if (IsClipped && !isInside)
        {
            return null;
        }

        if (ScrollPane is { } pane && HitAmong(pane.Parts, point) is { } part)
        {
            return part;
        }

        if (HitAmong(Children, point) is { } child)
        {
            return child;
        }

        bool canScroll = ScrollPane is { IsTouchEnabled: true } or { WheelStep: > 0 };
        return isInside && (TakesTouch || canScroll) ? this : null;
    }

    internal override void Pressed(UiTouch touch) => ScrollPane?.Pressed(touch);

    internal override bool TakesDrag(UiTouch touch) => base.TakesDrag(touch) || (ScrollPane?.TakesDrag(touch) ?? false);

    internal override void Dragged(UiTouch touch)
    {
        base.Dragged(touch);
        ScrollPane?.Dragged(touch);
    }

    internal override void Released(UiTouch touch)
    {
        base.Released(touch);
        ScrollPane?.Released();
    }

    internal override bool Wheeled(float turns, bool isSideways) => ScrollPane?.Wheeled(turns, isSideways) ?? false;

    internal override SKRect PaintChildren(UiBrush brush)
    {
        SKRect covered = SKRect.Empty;
        int depth = brush.Canvas.SaveCount;
        if (IsClipped)
        {
            brush.Canvas.Save();
            using SKRoundRect shape = look.Outline(SeenArea(), 0);
            brush.Canvas.ClipRoundRect(shape, antialias: true);
        }

        SKMatrix before = brush.Matrix;
        if (arrived != default)
        {
            brush.Canvas.Save();
            brush.Canvas.Translate(arrived.X, arrived.Y);
            brush.Matrix = brush.Matrix.PreConcat(SKMatrix.CreateTranslation(arrived.X, arrived.Y));
        }

        SKMatrix inner = brush.Matrix;
        if (ScrollPane is { } pane)
        {
            brush.Canvas.Save();
            brush.Canvas.Translate(-pane.Offset.X, -pane.Offset.Y);
            brush.Matrix = inner.PreConcat(SKMatrix.CreateTranslation(-pane.Offset.X, -pane.Offset.Y));
            PaintAll(Children, brush);
            brush.Matrix = inner;
            brush.Canvas.Restore();
            PaintAll(pane.Parts, brush);
            pane.DrawBars(brush.Canvas);
        }
        else
        {
            covered = PaintAll(Children, brush);
        }

        brush.Matrix = before;
        brush.Canvas.RestoreToCount(depth);
        return IsClipped ? SKRect.Empty : covered;
    }

    /// <summary>Where children are seen if the component clips them.</summary>
    private protected virtual SKRect SeenArea() => new(0, 0, Width, Height);

    /// <summary>Whether the page is a column in a wide window.</summary>
    private protected bool StandsInColumn()
    {
        UiComponent? above = Parent;
        while (above is { sideRoom: 0 })
        {
            above = above.Parent;
        }

        return above is not null;
    }

    protected override void Draw(SKCanvas canvas) => look.Draw(canvas, new SKRect(-sideRoom, 0, Width + sideRoom, Height));

    protected override void SizeChanged(float oldWidth, float oldHeight)
    {
        base.SizeChanged(oldWidth, oldHeight);
        Flow?.Arrange();
        ScrollPane?.ViewChanged();
    }

    /// <summary>The children that the component's own rows and columns place: those in no group.</summary>
    private List<UiObject> Members() => [.. Children.Where(static child => child.Group is null)];

    private static SKRect PaintAll(IReadOnlyList<UiObject> objects, UiBrush brush)
    {
        SKRect covered = SKRect.Empty;
        for (int i = 0; i < objects.Count; i++)
        {
            UiObject child = objects[i];
            child.Paint(brush);
            SKRect area = child.PaintedArea;
            covered = covered.IsEmpty ? area : area.IsEmpty ? covered : SKRect.Union(covered, area);
        }

        return covered;
    }

    private static UiObject? HitAmong(IReadOnlyList<UiObject> objects, Vector2 point)
    {
        for (int i = objects.Count - 1; i >= 0; i--)
        {
            UiObject child = objects[i];
            if (child.IsSeen && child.Parent!.ChildMatrix(child).PreConcat(child.Matrix).TryInvert(out SKMatrix back))
            {
                SKPoint inner = back.MapPoint(point.ToSkia());
                if (child.HitTest(new Vector2(inner.X, inner.Y)) is { } hit)
                {
                    return hit;
                }
            }
        }

        return null;
    }
}
