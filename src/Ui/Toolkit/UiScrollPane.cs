using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui.Toolkit;

/// <summary>Moves a component's content by finger, wheel and code, with inertia and a soft edge.</summary>
public sealed partial class UiScrollPane
{
    private const float MoveSeconds = 0.3f;
    private readonly UiComponent owner;
    private readonly List<UiObject> parts = [];
    private Vector2 offset;
    private Tween? moving;
    private Vector2 movingEnd;

    internal UiScrollPane(UiComponent owner, bool vertical, bool horizontal)
    {
        this.owner = owner;
        IsVertical = vertical;
        IsHorizontal = horizontal;
    }

    public bool IsVertical { get; set; }

    public bool IsHorizontal { get; set; }

    /// <summary>Takes drags of the finger.</summary>
    public bool IsTouchEnabled { get; set; } = true;

    public bool HasInertia { get; set; } = true;

    /// <summary>May be pulled beyond its ends and springs back.</summary>
    public bool Bounces { get; set; } = true;

    /// <summary>Scrolls by whole pages.</summary>
    public bool IsPaged { get; set; }

    /// <summary>Distance of one turn of the wheel, which turns a paged pane by a page. With 0 the wheel is for what lies around.</summary>
    public float WheelStep { get; set; } = 160;

    /// <summary>How far the content has moved out of view at the top and left.</summary>
    public Vector2 Offset => offset;

    public float PosX
    {
        get => offset.X;
        set => SetPosition(new Vector2(value, offset.Y), false);
    }

    public float PosY
    {
        get => offset.Y;
        set => SetPosition(new Vector2(offset.X, value), false);
    }

    public float ViewWidth => owner.Width;

    /// <summary>0 at the top, 1 at the bottom.</summary>
    public float PercentY
    {
        get => Limit.Y > 0 ? Math.Clamp(offset.Y / Limit.Y, 0, 1) : 0;
        set => SetPercent(new Vector2(PercentX, value), false);
    }

    public float PercentX
    {
        get => Limit.X > 0 ? Math.Clamp(offset.X / Limit.X, 0, 1) : 0;
        set => SetPercent(new Vector2(value, PercentY), false);
    }

    public float ContentWidth => Math.Max(ContentSize().X, owner.Width);

    public float ContentHeight => Math.Max(ContentSize().Y, owner.Height);

    public bool IsBottomMost => offset.Y >= Limit.Y - 0.5f;

    public bool IsRightMost => offset.X >= Limit.X - 0.5f;

    public bool IsMoving => moving is { IsDone: false } || velocity != default || isDragged;

    public UiEvent OnScroll => owner.Event("scroll");

    /// <summary>Once the content rests, also after an animated move by code.</summary>
    public UiEvent OnScrollEnd => owner.Event("scrollEnd");

    /// <summary>The finger let go while the header was pulled out.</summary>
    public UiEvent OnPullDownRelease => owner.Event("pullDownRelease");

    public UiEvent OnPullUpRelease => owner.Event("pullUpRelease");

    /// <summary>Objects that stay in place while the content moves: header, footer, bars.</summary>
    internal List<UiObject> Parts => parts;

    /// <summary>The size of a looping or virtual content, when its rows don't all exist.</summary>
    internal Func<Vector2>? VirtualSize { get; set; }

    /// <summary>A looping content has no ends.</summary>
    internal bool IsEndless { get; set; }

    private Vector2 Limit
    {
        get
        {
            Vector2 size = ContentSize();
            return Vector2.Max(default, new Vector2(
                IsHorizontal ? size.X - owner.Width : 0, IsVertical ? size.Y - owner.Height : 0));
        }
    }

    public void ScrollTop(bool animated = false) => SetPosition(new Vector2(offset.X, 0), animated);

    public void ScrollBottom(bool animated = false) => SetPosition(new Vector2(offset.X, Limit.Y), animated);

    public void ScrollLeft(bool animated = false) => SetPosition(new Vector2(0, offset.Y), animated);

    public void ScrollRight(bool animated = false) => SetPosition(new Vector2(Limit.X, offset.Y), animated);

    public void SetPercent(Vector2 percent, bool animated) => SetPosition(Limit * percent, animated);

    /// <summary>Brings a child into view, as first in view when wished.</summary>
    public void ScrollToView(UiObject child, bool animated = false, bool setFirst = false) =>
        ScrollToArea(child.Position, child.Size, animated, setFirst);

    public void SetPosition(Vector2 wanted, bool animated)
    {
        StopMoving();
        isTurning = false;
        Vector2 end = RestNear(wanted);
        if (!animated || end == offset)
        {
            MoveTo(end);
            return;
        }

        AnimateTo(end);
    }

    internal void ScrollToArea(Vector2 place, Vector2 size, bool animated, bool setFirst)
    {
        float Wanted(float now, float at, float length, float view) =>
            setFirst || at < now ? at : at + length > now + view ? at + length - view : now;
        SetPosition(
            new Vector2(
                Wanted(offset.X, place.X, size.X, owner.Width), Wanted(offset.Y, place.Y, size.Y, owner.Height)),
            animated);
    }

    /// <summary>The view or the content has another size.</summary>
    internal void ViewChanged()
    {
        PlaceParts();
        if (!isDragged && !IsMoving)
        {
            MoveTo(RestNear(offset));
        }
    }

    private void MoveTo(Vector2 place)
    {
        if (place == offset)
        {
            return;
        }

        offset = place;
        FollowPull();
        owner.Invalidate();
        Pointers.Current.ContentMoved();
        (owner as UiList)?.Scrolled();
        owner.FireKnown("scroll");
        UpdatePage();
    }

    private void AnimateTo(Vector2 end)
    {
        Vector2 start = offset;
        movingEnd = end;
        moving = Tween.Start(owner, MoveSeconds, share =>
        {
            if (!isDragged)
            {
                MoveTo(Vector2.Lerp(start, end, share));
            }
        }).Then(ComeToRest);
    }

    /// <summary>Draws once more, without the bars, and tells the page.</summary>
    private void ComeToRest()
    {
        owner.Invalidate();
        owner.FireKnown("scrollEnd");
    }

    private void StopMoving()
    {
        moving?.Kill();
        moving = null;
        velocity = default;
        owner.Invalidate(); // the bars go
    }

    private Vector2 ContentSize()
    {
        if (VirtualSize is not null)
        {
            return VirtualSize();
        }

        if (owner.Flow is { } flow)
        {
            return new Vector2(flow.ContentWidth, flow.ContentHeight);
        }

        float right = 0;
        float bottom = 0;
        foreach (UiObject child in owner.Children)
        {
            if (child.IsSeen)
            {
                right = Math.Max(right, child.X + child.Width);
                bottom = Math.Max(bottom, child.Y + child.Height);
            }
        }

        return new Vector2(right, bottom);
    }
}
