/*
 * Moves a content rectangle inside its parent window. Drag, wheel, the Position setter and the
 * glide after a drag each work out a wanted offset of the content's upper left corner and hand it
 * to MoveTo, which limits it, drops the axes that are off and calls the listeners. The speed lives
 * on between frames: Dragged sets it, FrameTick wears it down, and a new drag or the wheel clears
 * it.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui.Canvas;

/// <summary>Moves content that is larger than its window, by drag and wheel.</summary>
public sealed class CanvasScroll : Component, ICanvasDrag, ICanvasWheel
{
    private const float WheelStep = 120;
    private const float Friction = 0.05f;

    [NotCopied]
    private Vector2 speed;

    /// <summary>What moves; its parent is the window.</summary>
    public CanvasRect? Content { get; set; }

    public bool IsAcross { get; set; }

    public bool IsDown { get; set; } = true;

    [field: NotCopied]
    public Listeners<Vector2> OnScrolled { get; } = new();

    /// <summary>0 at the start of the content, 1 at its end.</summary>
    public Vector2 Position
    {
        get => Content.Alive() is { } content ? Share(content) : Vector2.Zero;
        set
        {
            if (Content.Alive() is { } content)
            {
                Vector2 room = Room(content);
                // Offsets are y up, so x runs from -room.X to 0 and y from 0 to room.Y: with 300
                // units of room, 0.5 on both axes asks for (-150, 150).
                MoveTo(content, new Vector2(-value.X * room.X, value.Y * room.Y));
            }
        }
    }

    public void DragBegan(CanvasPointer pointer) => speed = Vector2.Zero;

    public void Dragged(CanvasPointer pointer)
    {
        if (Content.Alive() is not { } content)
        {
            return;
        }

        // Dividing by UnitPixels turns pointer pixels into panel units; without a surface they
        // count one to one.
        Vector2 step = pointer.Move / (Object.GetAbove<CanvasSurface>()?.Root.UnitPixels ?? 1);
        // The lower limit keeps a frame time of zero from dividing by zero.
        speed = step / MathF.Max(World.Clock.FrameTime, 1e-3f);
        MoveTo(content, Offset(content) + step);
    }

    public void Wheeled(float turns)
    {
        if (Content.Alive() is { } content)
        {
            speed = Vector2.Zero;
            MoveTo(content, Offset(content) + (IsDown ? new Vector2(0, -turns * WheelStep) : new Vector2(turns * WheelStep, 0)));
        }
    }

    /// <summary>Goes on for a while after a quick drag.</summary>
    protected override void FrameTick()
    {
        // While anything is held the speed is only kept, so the glide starts at release.
        if (speed == Vector2.Zero || World.Input.IsAnythingHeld || Content.Alive() is not { } content)
        {
            return;
        }

        MoveTo(content, Offset(content) + (speed * World.Clock.FrameTime));
        // Friction is the share of speed left after one second at any frame rate: 1000 falls to
        // 50. Below 10 it stops.
        speed *= MathF.Pow(Friction, World.Clock.FrameTime);
        speed = speed.Length() < 10 ? Vector2.Zero : speed;
    }

    /// <summary>
    /// Zero on an axis where the content fits, so MoveTo holds it at the window's start there.
    /// </summary>
    private static Vector2 Room(CanvasRect content) =>
        Vector2.Max(content.Size - (content.ParentRect?.Size ?? content.Size), Vector2.Zero);

    /// <summary>How far the content's upper left corner lies from that of the window, y up.</summary>
    private static Vector2 Offset(CanvasRect content)
    {
        if (content.ParentRect is not { } window)
        {
            return Vector2.Zero;
        }

        LocalBox outer = window.Box;
        LocalBox inner = content.Box;
        Vector3 at = content.Place.LocalPosition;
        return new Vector2(at.X + inner.X - outer.X, at.Y + inner.Max.Y - outer.Max.Y);
    }

    private static Vector2 Share(CanvasRect content)
    {
        Vector2 room = Room(content);
        Vector2 offset = Offset(content);
        return new Vector2(room.X > 0 ? -offset.X / room.X : 0, room.Y > 0 ? offset.Y / room.Y : 0);
    }

    private void MoveTo(CanvasRect content, Vector2 wanted)
    {
        Vector2 room = Room(content);
        var limited = new Vector2(Math.Clamp(wanted.X, -room.X, 0), Math.Clamp(wanted.Y, 0, room.Y));
        // At a limit this step is zero, so nothing moves and no listener is called.
        Vector2 step = limited - Offset(content);
        step = new Vector2(IsAcross ? step.X : 0, IsDown ? step.Y : 0);
        if (step != Vector2.Zero)
        {
            content.AnchoredPosition += step;
            OnScrolled.Call(Share(content));
        }
    }
}
