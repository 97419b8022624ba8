/*
 * Turns touches, wheel turns and flings into changes of the pane's offset. A press stops the
 * running movement, TakesDrag claims the finger, Dragged moves the content and averages its
 * velocity, and Released then turns a page, springs back, rests or hands the pane to the root for
 * gliding. A press that never became a drag ends in LetGo, which finishes what the press had
 * interrupted. The offset grows against the finger, so pulling the content down past its top makes
 * offset.Y negative, and the header and footer take their heights from that overshoot.
 */
using System.Numerics;
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui.Toolkit;

/// <summary>How a finger moves a scroll pane, and what happens beyond its ends.</summary>
public sealed partial class UiScrollPane
{
    /// <summary>
    /// Glide multiplies the velocity by exp(-4.2 * seconds), so a fling of 1000 units a second
    /// falls below SlowestSpeed after about 0.83 seconds.
    /// </summary>
    private const float Friction = 4.2f;
    private const float SlowestSpeed = 30;
    private const float EdgePull = 0.5f;
    private const float FlingForPage = 400;
    private const float AsGoodAsThere = 0.1f; // of a page
    private bool isDragged;
    private bool isHeld;
    private bool isTurning;
    /// <summary>
    /// In offset units a second, with the sign of the offset's change and not of the finger's.
    /// </summary>
    private Vector2 velocity;
    private float headerLock;
    private float footerLock;
    private UiController? pageController;

    /// <summary>Shown above the content while it is pulled down; its height follows the pull and is 1 at rest.</summary>
    public UiComponent? Header { get; private set; }

    /// <summary>Shown below the content while it is pulled up.</summary>
    public UiComponent? Footer { get; private set; }

    /// <summary>A component drawn as the bar of a sideways moving content.</summary>
    public UiComponent? HorizontalBar { get; private set; }

    public bool ShowsBars { get; set; } = true;

    /// <summary>A controller whose pages are the pages in view.</summary>
    public UiController? PageController
    {
        get => pageController;
        set
        {
            pageController = value;
            value?.Connect(owner);
        }
    }

    public int CurrentPageX
    {
        // A half rounds to the even page, so 0.5 pages gives 0 and 1.5 gives 2. The check on the
        // width avoids a division by zero before the pane has a size.
        get => owner.Width > 0 ? (int)MathF.Round(offset.X / owner.Width) : 0;
        set => SetCurrentPageX(value, false);
    }

    public int CurrentPageY
    {
        get => owner.Height > 0 ? (int)MathF.Round(offset.Y / owner.Height) : 0;
        set => SetPosition(new Vector2(offset.X, value * owner.Height), false);
    }

    /// <summary>
    /// The page number isn't checked against the content here, and the offset down stays as it is.
    /// </summary>
    public void SetCurrentPageX(int page, bool animated) =>
        SetPosition(new Vector2(page * owner.Width, offset.Y), animated);

    public void SetHeader(UiComponent? header) => Header = Replace(Header, header);

    public void SetFooter(UiComponent? footer) => Footer = Replace(Footer, footer);

    public void SetHorizontalBar(UiComponent? bar) => HorizontalBar = Replace(HorizontalBar, bar);

    /// <summary>Keeps the header open at a height until it is set to 0.</summary>
    public void LockHeader(float height)
    {
        // While a finger drags, SpringBack does nothing, so the new height takes effect only after
        // the release.
        headerLock = height;
        SpringBack();
    }

    public void LockFooter(float height)
    {
        footerLock = height;
        SpringBack();
    }

    internal void ShowPage(int page)
    {
        // Negative pages and the page already in view start no movement. Otherwise the offset
        // across the paging direction goes back to 0.
        if (page >= 0 && page != (IsHorizontal ? CurrentPageX : CurrentPageY))
        {
            SetPosition(IsHorizontal ? new Vector2(page * owner.Width, 0) : new Vector2(0, page * owner.Height), true);
        }
    }

    internal bool TakesDrag(UiTouch touch)
    {
        if (!IsTouchEnabled)
        {
            return false;
        }

        Vector2 way = touch.Position - touch.Start;
        // The whole way since the touch began decides the direction, not the last move, and a tie
        // counts as down: (30, -40) and (30, 30) are both vertical.
        bool isDown = MathF.Abs(way.Y) >= MathF.Abs(way.X);
        Vector2 limit = Limit;
        // Content that fits has no room to move, yet a header or footer still makes a downward or
        // upward drag worth taking. Sideways there is no such part.
        bool takes = isDown
            ? IsVertical && (limit.Y > 0 || Header is not null || Footer is not null || IsEndless)
            : IsHorizontal && (limit.X > 0 || IsEndless);
        if (takes)
        {
            StopMoving();
            isDragged = true;
        }

        return takes;
    }

    /// <summary>
    /// A finger on a moving content holds it and means nothing else, as long as the user has set it going: the page learns
    /// only at its end what is in view now.
    /// </summary>
    internal void Pressed(UiTouch touch)
    {
        // Must be read before StopMoving below, as it records that a movement was under way for
        // LetGo to complete.
        isHeld = !isDragged && IsMoving;
        // A press that catches a glide or a page turn still far from its end is no click. On a
        // nearly finished turn, or a movement started by code, the click stays possible.
        if (velocity != default || (isHeld && isTurning && !IsNearlyTurned))
        {
            touch.Pointer.IsClickCancelled = true;
        }

        StopMoving();
    }

    internal void Dragged(UiTouch touch)
    {
        if (!isDragged)
        {
            return;
        }

        Vector2 move = new(IsHorizontal ? -touch.Move.X : 0, IsVertical ? -touch.Move.Y : 0);
        Vector2 wanted = offset + move;
        Vector2 limit = Limit;
        if (!IsEndless)
        {
            // Pulling open a header or footer follows the finger in full, even where the pane
            // doesn't bounce.
            bool pullsPart = (Header is not null && wanted.Y < 0) || (Footer is not null && wanted.Y > limit.Y);
            Vector2 inside = Vector2.Clamp(wanted, default, limit);
            // With the offset at 0 and the finger 20 further down, wanted.Y is -20. A header lets
            // it stay -20, a bouncing pane without one gets -10, and a pane that doesn't bounce
            // stays at 0.
            wanted = !Bounces && !pullsPart ? inside : pullsPart ? wanted : offset + (move * (wanted == inside ? 1 : EdgePull));
        }

        if (touch.Seconds > 0)
        {
            // Half the old speed and half the newest one, which smooths uneven touch steps: two
            // moves at 1000 from rest give 500, then 750. It takes the finger's move, not the one
            // halved at the edge.
            velocity = Vector2.Lerp(velocity, move / touch.Seconds, 0.5f);
        }

        MoveTo(wanted);
    }

    internal void Released()
    {
        if (!isDragged)
        {
            LetGo();
            return;
        }

        // Cleared before the events fire, because a handler may call LockHeader or LockFooter, and
        // SpringBack ignores both while the pane counts as dragged.
        isDragged = isHeld = false;
        owner.Invalidate();
        if (offset.Y < 0 && Header is not null)
        {
            OnPullDownRelease.Fire();
        }
        else if (offset.Y > Limit.Y && Footer is not null)
        {
            OnPullUpRelease.Fire();
        }

        if (IsPaged)
        {
            // The velocity is still needed here, since it decides which way the page turns.
            TurnPage();
        }
        else if (!HasInertia || IsBeyond(offset))
        {
            velocity = default;
            // Also reached after a pull, where RestNear keeps a locked header or footer open
            // instead of closing it.
            SpringBack();
        }
        else if (velocity.Length() < SlowestSpeed)
        {
            velocity = default;
            ComeToRest();
        }
        else
        {
            owner.Root?.AddGliding(this);
        }
    }

    /// <summary>Takes a turn of the wheel. Content that moves sideways only gets it when nothing around moves down.</summary>
    internal bool Wheeled(float turns, bool isSideways)
    {
        if (!IsTouchEnabled || WheelStep == 0 || (isSideways ? !IsHorizontal : !IsVertical) || (Limit == default && !IsEndless))
        {
            // False leaves the wheel unused by this pane; past this point the answer is true even
            // if the turn comes to 0.
            return false;
        }

        if (IsPaged)
        {
            turns = World.Current.Input.WheelSteps;
        }

        if (turns != 0)
        {
            float step = -turns * (IsPaged ? (isSideways ? owner.Width : owner.Height) : WheelStep);
            // Counting from the end of a running movement lets quick turns add up: two turns of -1
            // with a step of 100 from 0 end at 200, not somewhere in between.
            Vector2 from = moving is { IsDone: false } ? movingEnd : offset;
            bool isWhole = turns == MathF.Round(turns); // the parts that a touchpad sends are smooth by themselves
            SetPosition(from + (isSideways ? new Vector2(step, 0) : new Vector2(0, step)), isWhole);
        }

        return true;
    }

    /// <summary>Lets the content run on after a fling; false once it rests.</summary>
    internal bool Glide(float seconds)
    {
        if (isDragged || velocity == default)
        {
            return false;
        }

        Vector2 wanted = offset + (velocity * seconds);
        // The exponential makes the slowing independent of the frame length: two frames of 0.01
        // seconds slow as much as one of 0.02.
        velocity *= MathF.Exp(-Friction * seconds);
        // A glide stops dead at the end of the content and doesn't bounce, so no spring back is
        // needed.
        if (IsBeyond(wanted))
        {
            velocity = default;
            MoveTo(Vector2.Clamp(wanted, default, Limit));
            ComeToRest();
            return false;
        }

        MoveTo(wanted);
        if (velocity.Length() >= SlowestSpeed)
        {
            return true;
        }

        velocity = default;
        ComeToRest();
        return false;
    }

    internal void DrawBars(SKCanvas canvas)
    {
        if (!ShowsBars || HorizontalBar is not null || !IsMoving)
        {
            return;
        }

        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0x5B, 0x66, 0x70, 0x70) };
        if (IsVertical && Limit.Y > 0)
        {
            // The bar is to the view as the view is to the content: a height of 1000 over 4000 of
            // content gives 250, which travels the other 750 with PercentY. 64 keeps it visible on
            // very long content.
            float length = Math.Max(64, owner.Height * owner.Height / ContentHeight);
            canvas.DrawRoundRect(owner.Width - 12, (owner.Height - length) * PercentY, 8, length, 4, 4, paint);
        }

        if (IsHorizontal && Limit.X > 0)
        {
            float length = Math.Max(64, owner.Width * owner.Width / ContentWidth);
            canvas.DrawRoundRect((owner.Width - length) * PercentX, owner.Height - 12, length, 8, 4, 4, paint);
        }
    }

    /// <summary>What was held and not dragged still comes to rest: pages go on turning.</summary>
    private void LetGo()
    {
        if (!isHeld)
        {
            return;
        }

        isHeld = false;
        if (IsPaged && IsNearlyTurned)
        {
            // Jumps the last tenth of a page or less, so that the click meets the page at its
            // final place.
            MoveTo(movingEnd);
            ComeToRest(); // before the click that comes now
        }
        else if (IsPaged)
        {
            // Read before SetPosition and written back after it, so the resumed movement still
            // counts as a turn by the user, or as one by code, when pressed again.
            bool wasTurning = isTurning;
            SetPosition(movingEnd, true);
            isTurning = wasTurning;
        }
        else
        {
            SpringBack();
        }
    }

    private bool IsNearlyTurned => Vector2.Distance(offset, movingEnd) < AsGoodAsThere * (IsHorizontal ? owner.Width : owner.Height);

    private bool IsBeyond(Vector2 place) => !IsEndless && Vector2.Clamp(place, default, Limit) != place;

    /// <summary>Where the content may rest: within its ends, and beyond them where a header or footer is kept open.</summary>
    private Vector2 RestNear(Vector2 wanted)
    {
        if (IsEndless)
        {
            return wanted;
        }

        Vector2 limit = Limit;
        Vector2 rest = Vector2.Clamp(wanted, default, limit);
        // With a header lock of 80, a wanted offset of -30 or 0 rests at -80, while 10 stays at
        // 10. The header is asked first, so it wins over a locked footer when the content has no
        // room to move.
        rest.Y = headerLock > 0 && wanted.Y <= 0 ? -headerLock
            : footerLock > 0 && wanted.Y >= limit.Y - 0.5f ? limit.Y + footerLock
            : rest.Y;
        return rest;
    }

    private void SpringBack()
    {
        Vector2 rest = RestNear(offset);
        if (rest != offset && !isDragged)
        {
            StopMoving();
            AnimateTo(rest);
        }
        else if (!isDragged)
        {
            ComeToRest();
        }
    }

    private void TurnPage()
    {
        Vector2 view = owner.Size;
        Vector2 page = offset / view;
        // At page 1.3 a speed above 400 goes to 2, one below -400 to 1, and a slower one to the
        // nearest, 1.
        float Turn(float at, float speed) =>
            speed > FlingForPage ? MathF.Ceiling(at) : speed < -FlingForPage ? MathF.Floor(at) : MathF.Round(at);
        Vector2 end = new(IsHorizontal ? Turn(page.X, velocity.X) * view.X : 0, IsVertical ? Turn(page.Y, velocity.Y) * view.Y : 0);
        SetPosition(end, true);
        // Set after SetPosition, so that the mark belongs to the movement just started.
        isTurning = true;
    }

    private void UpdatePage()
    {
        if (PageController is { } pages && IsPaged)
        {
            // CurrentPage can lie past the last page of the controller, so it is capped; without
            // pages the index becomes -1.
            pages.SelectedIndex = Math.Min(IsHorizontal ? CurrentPageX : CurrentPageY, pages.PageCount - 1);
        }
    }

    /// <summary>
    /// The old part leaves the stage before it loses its parent, and the new one leaves its former
    /// parent before it joins. It enters the stage here only if the pane is already under a root.
    /// </summary>
    private UiComponent? Replace(UiComponent? old, UiComponent? part)
    {
        if (old is not null)
        {
            parts.Remove(old);
            old.LeaveStage();
            old.Parent = null;
        }

        if (part is not null)
        {
            part.RemoveFromParent();
            part.Parent = owner;
            parts.Add(part);
            if (owner.Root is { } root)
            {
                part.EnterStage(root);
            }
        }

        return PlacePartsAfter(part);
    }

    private UiComponent? PlacePartsAfter(UiComponent? part)
    {
        part?.SetSize(owner.Width, part == HorizontalBar ? part.Height : 1);
        PlaceParts();
        return part;
    }

    private void FollowPull()
    {
        // An offset of -80 gives a header 80 high; without a pull the height is 1, never 0. Sizes
        // come before PlaceParts, which sets the footer by its height.
        Header?.SetSize(owner.Width, Math.Max(1, -offset.Y));
        Footer?.SetSize(owner.Width, Math.Max(1, offset.Y - Limit.Y));
        PlaceParts();
    }

    private void PlaceParts()
    {
        Footer?.SetPosition(0, owner.Height - Footer.Height);
        HorizontalBar?.SetPosition(0, owner.Height - HorizontalBar.Height);
    }
}
