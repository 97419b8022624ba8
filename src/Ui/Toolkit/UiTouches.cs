/*
 * Turns pointer input in window coordinates into presses, drags, clicks and hover changes on the
 * objects below the root. Press stores a UiTouch in pointer.Held, and Drag, Release and Cancel
 * read it back from there, so they do nothing for a pointer that holds none. All objects on the
 * touch's way share it until one of them takes the drag; from then on that dragger gets the moves
 * and no click follows. Hover and Wheel need no touch and look up the object under the pointer on
 * each call.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui.Toolkit;

/// <summary>Turns presses, moves and releases into the events of the pages.</summary>
internal sealed class UiTouches(UiRoot root) : ITouchSurface
{
    private readonly World world = World.Current;
    private List<UiObject> hovered = [];

    /// <summary>The touch whose handlers run now, else the newest one.</summary>
    public UiTouch? Running { get; private set; }

    public object? TargetAt(Vector2 point) => Find(point);

    /// <summary>
    /// Gives null when nothing is hit and also when the root is not touchable, which turns off
    /// presses, hovering and clicks alike.
    /// </summary>
    public UiObject? Find(Vector2 point) => root.IsTouchable ? root.HitTest(root.FromWindow(point)) : null;

    public void Press(Pointer pointer)
    {
        if (Find(pointer.Position) is not { } target)
        {
            return;
        }

        Vector2 at = root.FromWindow(pointer.Position);
        var touch = new UiTouch(pointer, target, UiDispatch.Way(target)) { Position = at, Start = at };
        // Set before the handlers below run, so that they already find this touch in Running.
        pointer.Held = Running = touch;
        touch.Way.ForEach(above => above.Pressed(touch));
        UiDispatch.Send(target, Context("touchBegin", touch));
    }

    public void Drag(Pointer pointer)
    {
        if (pointer.Held is not UiTouch touch)
        {
            return;
        }

        Follow(touch);
        // The first object in the order of Way that wants the drag gets it, and the search ends
        // once there is a dragger. Disposed objects are passed over because the way was recorded
        // at the press.
        if (touch.Dragger is null && pointer.HasMoved && touch.Way.Find(above => !above.IsDisposed && above.TakesDrag(touch)) is { } dragger)
        {
            TakeOver(touch, dragger);
        }

        // Also runs in the call that chose the dragger, so the move that started the drag reaches
        // it.
        touch.Dragger?.Dragged(touch);
    }

    public void Release(Pointer pointer)
    {
        if (pointer.Held is not UiTouch touch)
        {
            return;
        }

        Follow(touch);
        touch.Way.ForEach(above => above.Released(touch));
        if (!pointer.IsClickCancelled && ClickTarget(touch) is { } clicked)
        {
            // A ClickTaker that returns true keeps the click from the object; without a taker the
            // click is sent.
            if (!(root.ClickTaker?.Invoke(clicked) ?? false))
            {
                UiDispatch.Send(clicked, Context("click", touch));
            }
        }
    }

    public void Cancel(Pointer pointer)
    {
        if (pointer.Held is UiTouch touch)
        {
            touch.Way.ForEach(above => above.Released(touch));
        }
    }

    public void Hover(Pointer pointer, bool isOver)
    {
        // Off the pages the new way is empty, so everything hovered before is left.
        List<UiObject> now = isOver && Find(pointer.Position) is { } target ? UiDispatch.Way(target) : [];
        if (now.SequenceEqual(hovered))
        {
            return;
        }

        List<UiObject> before = hovered;
        // Stored before the handlers run, so a Hover call from inside one compares with the new
        // state.
        hovered = now;
        // Objects on both ways hear nothing: going from icon, button, page to label, button, page
        // leaves the icon and enters the label.
        foreach (UiObject left in before.Except(now))
        {
            left.HoverChanged(false);
            left.FireKnown("rollOut");
        }

        foreach (UiObject entered in now.Except(before))
        {
            entered.HoverChanged(true);
            entered.FireKnown("rollOver");
        }
    }

    /// <summary>Beside a column the wheel moves what lies in it.</summary>
    public void Wheel(Pointer pointer, float turns)
    {
        UiObject? target = Find(pointer.Position);
        if (target is UiComponent { SideRoom: > 0 } column)
        {
            // Keeps the pointer's height but takes the column's middle as x, so the search lands
            // inside the column.
            target = root.FindAt(new Vector2(column.ToRoot(column.Size / 2).X, root.FromWindow(pointer.Position).Y));
        }

        UiDispatch.Wheel(target, turns);
    }

    private static void TakeOver(UiTouch touch, UiObject dragger)
    {
        touch.Dragger = dragger;
        // Release checks this flag and then sends no click.
        touch.Pointer.IsClickCancelled = true;
        foreach (UiObject above in touch.Way.Where(above => above != dragger))
        {
            above.Released(touch); // pressed looks end when the touch becomes a drag
        }
    }

    private void Follow(UiTouch touch)
    {
        Vector2 at = root.FromWindow(touch.Pointer.Position);
        // Must come before Position is overwritten: from (10, 10) to (10, 25) the move is (0, 15).
        touch.Move = at - touch.Position;
        touch.Position = at;
        touch.Seconds = world.Clock.FrameTime;
        Running = touch;
    }

    /// <summary>The pressed object, or the nearest one above it that still lies under the finger.</summary>
    private UiObject? ClickTarget(UiTouch touch)
    {
        if (Find(touch.Pointer.Position) is not { } now)
        {
            return null;
        }

        List<UiObject> under = UiDispatch.Way(now);
        // A press on a button's icon released on its label clicks the button, as both ways contain
        // it. The root is on both ways too but does not count as a click target.
        return touch.Way.Find(above => !above.IsDisposed && above.IsOnStage && under.Contains(above)) is { } common
            && common != root
            ? common
            : null;
    }

    private static UiEventContext Context(string type, UiTouch touch) => new(type, touch.Target)
    {
        Position = touch.Position,
        ClickCount = touch.Pointer.ClickCount,
    };
}
