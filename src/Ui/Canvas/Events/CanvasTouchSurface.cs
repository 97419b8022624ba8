/*
 * Finds the widget under a pointer and passes presses, drags, hovering and the wheel to the
 * nearest ancestor with a working component that handles them. Press stores a CanvasPress in
 * pointer.Held, and Drag, Release and Cancel work through it, so they do nothing after a press
 * that hit no panel. Each search walks the scene anew and keeps no list between calls. Points
 * arrive with y down and are searched that way, while handlers get them turned to y up.
 */
using System.Numerics;
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Ui.Canvas;

/// <summary>Brings touches to panels: to those in front of all, or to those that cameras see behind the pages.</summary>
internal sealed class CanvasTouchSurface(CanvasWorld world, bool isFront) : ITouchSurface
{
    private readonly World program = World.Current;
    private SceneObject? hovered;

    public object? TargetAt(Vector2 point) => Find(point)?.Graphic.Object;

    public void Press(Pointer pointer)
    {
        if (Find(pointer.Position) is not { } item)
        {
            return;
        }

        SceneObject target = item.Graphic.Object;
        var press = new CanvasPress(new CanvasPointer
        {
            Id = pointer.Id,
            Position = Turned(pointer.Position),
            Start = Turned(pointer.Position),
            Viewer = target.GetAbove<CanvasSurface>()?.Viewer,
            Target = target,
            ClickCount = pointer.ClickCount,
        });
        pointer.Held = press;
        // The focus moves before the press is reported, and a press on a panel without a control
        // above the target clears it.
        CanvasEvents.Installed.Selected = Above<CanvasControl>(target);
        press.Begin(Above<ICanvasPress>(target), Above<ICanvasClick>(target), Above<ICanvasDrag>(target));
    }

    public void Drag(Pointer pointer)
    {
        if (pointer.Held is CanvasPress press)
        {
            press.Follow(Turned(pointer.Position), pointer.HasMoved);
            // The flag is only ever raised here, so a press that became a drag can't turn back
            // into a click.
            pointer.IsClickCancelled |= press.IsDragged;
        }
    }

    public void Release(Pointer pointer)
    {
        if (pointer.Held is CanvasPress press)
        {
            // A last step brings the position up to date, and may itself start the drag, before
            // the click is judged.
            press.Follow(Turned(pointer.Position), pointer.HasMoved);
            // Click handlers are compared, not graphics: pressing a button's icon and releasing on
            // its label still counts as a click.
            bool isClick = !pointer.IsClickCancelled && !press.IsDragged && Find(pointer.Position) is { } item
                && Above<ICanvasClick>(item.Graphic.Object) == press.ClickTarget;
            press.End(isClick);
        }
    }

    public void Cancel(Pointer pointer) => (pointer.Held as CanvasPress)?.End(isClick: false);

    public void Hover(Pointer pointer, bool isOver)
    {
        SceneObject? now = isOver && Find(pointer.Position) is { } item ? Above<ICanvasHover>(item.Graphic.Object) : null;
        // A hovered object that is gone counts as none, so the next one is entered as usual.
        if (now == hovered.Alive())
        {
            return;
        }

        var at = new CanvasPointer { Id = pointer.Id, Position = Turned(pointer.Position), Target = now };
        CanvasEvents.Tell<ICanvasHover>(hovered, part => part.Left(at));
        hovered = now;
        CanvasEvents.Tell<ICanvasHover>(now, part => part.Entered(at));
    }

    public void Wheel(Pointer pointer, float turns)
    {
        if (Find(pointer.Position) is { } item)
        {
            CanvasEvents.Tell<ICanvasWheel>(Above<ICanvasWheel>(item.Graphic.Object), part => part.Wheeled(turns));
        }
    }

    /// <summary>The nearest object, from the pressed one up, with a working part of a kind.</summary>
    private static SceneObject? Above<T>(SceneObject from)
        where T : class
    {
        for (SceneObject? at = from; at is not null; at = at.Parent)
        {
            foreach (Component component in at.Components)
            {
                if (component is T && component.IsWorking)
                {
                    return at;
                }
            }
        }

        return null;
    }

    /// <summary>
    /// On a screen 1920 high, y 100 from the top becomes 1820 from the bottom.
    /// </summary>
    private Vector2 Turned(Vector2 point) => new(point.X, program.Screen.Height - point.Y);

    private CanvasItem? Find(Vector2 point)
    {
        if (CanvasEvents.Current is null)
        {
            return null;
        }

        var pixel = new SKPoint(point.X, point.Y);
        // Viewers come topmost first and are walked lazily, so the search stops at the first
        // camera with a hit.
        return isFront
            ? Topmost(CanvasWalk.Of(world, null), pixel)
            : world.Viewers.Select(viewer => Topmost(CanvasWalk.Of(world, viewer), pixel)).FirstOrDefault(item => item is not null);
    }

    private static CanvasItem? Topmost(List<CanvasItem> items, SKPoint pixel)
    {
        // The list runs from back to front, so the search from its end meets the frontmost widget
        // first.
        for (int i = items.Count - 1; i >= 0; i--)
        {
            if (items[i].TakesTouches && items[i].Covers(pixel))
            {
                return items[i];
            }
        }

        return null;
    }
}
