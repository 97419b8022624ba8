using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui;

/// <summary>
/// Who gets a touch, from front to back: panels over everything, packaged pages, panels behind the pages, and
/// last the model, which only hears of touches that nobody here has taken.
/// </summary>
public sealed class TouchOrder
{
    private readonly World world = World.Current;
    private readonly Dictionary<int, (ITouchTaker Taker, PointerTouch Touch)> held = [];
    private ITouchTaker? hovered;

    public TouchOrder() => world.Frame.InputReady += Deliver;

    public static TouchOrder Current => World.Current.Single<TouchOrder>();

    /// <summary>Panels that lie over the packaged pages.</summary>
    public ITouchTaker? FrontPanels { get; set; }

    /// <summary>The packaged pages.</summary>
    public ITouchTaker? Pages { get; set; }

    /// <summary>Panels that lie behind the packaged pages, on a camera.</summary>
    public ITouchTaker? BackPanels { get; set; }

    /// <summary>What the packaged pages have under the pointer in this frame.</summary>
    public object? PageTarget { get; private set; }

    /// <summary>Whether a page or panel holds the finger or the mouse now.</summary>
    public bool IsTaken(int id) => held.ContainsKey(id);

    /// <summary>The topmost taker with something under a point, and what that is.</summary>
    public (ITouchTaker Taker, object Target)? Find(Vector2 point)
    {
        foreach (ITouchTaker? taker in (ReadOnlySpan<ITouchTaker?>)[FrontPanels, Pages, BackPanels])
        {
            if (taker?.Under(point) is { } target)
            {
                return (taker, target);
            }
        }

        return null;
    }

    /// <summary>Takes all touches away from whoever holds them.</summary>
    public void CancelAll()
    {
        foreach (int id in held.Keys.ToArray())
        {
            End(id, isCancelled: true);
        }
    }

    private void Deliver()
    {
        InputState input = world.Input;
        if (input.Touches.Count > 0)
        {
            foreach (Touch touch in input.Touches.ToArray())
            {
                Follow(touch);
            }
        }
        else
        {
            FollowMouse(input);
        }

        PageTarget = Find(input.Pointer) is { } top && top.Taker == Pages ? top.Target : null;
    }

    private void Follow(Touch touch)
    {
        if (touch.Phase == TouchPhase.Began)
        {
            Begin(touch.Id, touch.Position);
            return;
        }

        Move(touch.Id, touch.Position);
        if (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled)
        {
            End(touch.Id, touch.Phase == TouchPhase.Cancelled);
        }
    }

    private void FollowMouse(InputState input)
    {
        if (input.WasButtonPressed(0))
        {
            Begin(PointerTouch.Mouse, input.Pointer);
        }
        else
        {
            Move(PointerTouch.Mouse, input.Pointer);
        }

        if (input.WasButtonReleased(0))
        {
            End(PointerTouch.Mouse, isCancelled: false);
        }

        (ITouchTaker Taker, object Target)? top = Find(input.Pointer);
        Hover(top?.Taker, input.Pointer);
        if (input.Wheel != 0 && top is { } under)
        {
            Guard.Run("wheel", () => under.Taker.Wheel(input.Pointer, input.Wheel));
        }
    }

    private void Hover(ITouchTaker? taker, Vector2 point)
    {
        if (hovered != taker)
        {
            hovered?.Hover(null);
            hovered = taker;
        }

        taker?.Hover(point);
    }

    private void Begin(int id, Vector2 point)
    {
        if (held.ContainsKey(id) || Find(point) is not { } found)
        {
            return;
        }

        var touch = new PointerTouch(id, point, found.Target);
        held[id] = (found.Taker, touch);
        Guard.Run("touch", () => found.Taker.Begin(touch));
    }

    private void Move(int id, Vector2 point)
    {
        if (held.TryGetValue(id, out (ITouchTaker Taker, PointerTouch Touch) hold))
        {
            hold.Touch.Step = point - hold.Touch.Position;
            hold.Touch.Position = point;
            if (hold.Touch.Step != default)
            {
                Guard.Run("touch", () => hold.Taker.Move(hold.Touch));
            }
        }
    }

    private void End(int id, bool isCancelled)
    {
        if (held.Remove(id, out (ITouchTaker Taker, PointerTouch Touch) hold))
        {
            hold.Touch.IsCancelled = isCancelled;
            Guard.Run("touch", () => hold.Taker.End(hold.Touch));
        }
    }
}
