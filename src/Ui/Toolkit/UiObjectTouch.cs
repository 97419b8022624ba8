using System.Numerics;

namespace Kelto.Ui.Toolkit;

/// <summary>How touches find an object and what it does with them by itself.</summary>
public partial class UiObject
{
    private bool isDragged;

    /// <summary>Closes what the user has opened, so the back key presses it while a finger could.</summary>
    public bool TakesBackKey { get; set; }

    /// <summary>Does what a form is for, so the enter key in its last field presses it.</summary>
    public bool TakesEnterKey { get; set; }

    /// <summary>Moves with the finger.</summary>
    public bool IsDraggable { get; set; }

    /// <summary>The area, in root coordinates, that a dragged object can't leave: left, top, width, height.</summary>
    public (float X, float Y, float Width, float Height)? DragBounds { get; set; }

    public bool IsFocused => Root?.Focused == this;

    /// <summary>True when a touch on the object's own area is for it.</summary>
    private protected virtual bool TakesTouch => IsDraggable || HasTouchHandlers;

    public void RequestFocus()
    {
        if (Root is { } root)
        {
            root.Focused = this;
        }
    }

    /// <summary>The innermost object that takes a touch at a point in own coordinates.</summary>
    internal virtual UiObject? HitTest(Vector2 point) =>
        IsSeen && isTouchable && TakesTouch && point.X >= 0 && point.Y >= 0 && point.X < width && point.Y < height
            ? this
            : null;

    /// <summary>The object's own answer to a press, before any handler.</summary>
    internal virtual void Pressed(UiTouch touch)
    {
    }

    /// <summary>True when the object makes the touch its own drag, which ends clicks and others' drags.</summary>
    internal virtual bool TakesDrag(UiTouch touch) => IsDraggable;

    internal virtual void Dragged(UiTouch touch)
    {
        if (IsDraggable)
        {
            if (!isDragged)
            {
                isDragged = true;
                FireKnown("dragStart");
            }

            MoveWith(touch.Move);
            FireKnown("dragMove");
        }
    }

    internal virtual void Released(UiTouch touch)
    {
        if (isDragged)
        {
            isDragged = false;
            FireKnown("dragEnd");
        }
    }

    /// <summary>The object's own answer to a tap, before its handlers: toggles flip, rows are chosen.</summary>
    internal virtual void Tapped(UiEventContext context) => (Parent as UiTree)?.RowTapped(this);

    /// <summary>After the click handlers, whether a finger or code raised them.</summary>
    internal virtual void Clicked(UiEventContext context) => (Parent as UiList)?.RowClicked(this, context);

    internal virtual void HoverChanged(bool isOver)
    {
    }

    /// <summary>Takes a turn of the wheel; false passes it on to the parent.</summary>
    internal virtual bool Wheeled(float turns, bool isSideways) => false;

    protected internal virtual void FocusChanged(bool isFocused)
    {
    }

    private void MoveWith(Vector2 way)
    {
        Vector2 wanted = Position + way;
        if (DragBounds is { } bounds && Parent is { } parent)
        {
            Vector2 from = parent.FromRoot(new Vector2(bounds.X, bounds.Y));
            Vector2 to = parent.FromRoot(new Vector2(bounds.X + bounds.Width, bounds.Y + bounds.Height)) - Size;
            wanted = Vector2.Clamp(wanted, from, Vector2.Max(from, to));
        }

        Position = wanted;
    }
}
