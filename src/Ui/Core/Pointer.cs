using System.Numerics;

namespace Kelto.Ui;

/// <summary>One finger, or the mouse, from its press to its release. Points are window pixels, y down.</summary>
public sealed class Pointer(int id)
{
    /// <summary>How far a finger may slip, in pixels, and still mean the place that it pressed.</summary>
    public const float Slip = 12;

    internal const int MouseId = -1;

    /// <summary>The mouse has the id -1, fingers their own.</summary>
    public int Id { get; } = id;

    public bool IsMouse => Id == MouseId;

    public Vector2 Position { get; internal set; }

    public Vector2 Start { get; internal set; }

    /// <summary>The way since the frame before.</summary>
    public Vector2 Move { get; internal set; }

    public double StartTime { get; internal set; }

    /// <summary>1 for a single tap, 2 for the second of a double tap.</summary>
    public int ClickCount { get; internal set; } = 1;

    /// <summary>True once the finger has gone further than it slips.</summary>
    public bool HasMoved { get; internal set; }

    /// <summary>Set by what turns the touch into a drag: no click follows.</summary>
    public bool IsClickCancelled { get; set; }

    /// <summary>The surface that took the press; it alone hears of the pointer until the release.</summary>
    public ITouchSurface? Taker { get; internal set; }

    /// <summary>Free for the taker.</summary>
    public object? Held { get; set; }
}

/// <summary>Something on the window that takes touches: the toolkit's pages, a canvas, the 3D view.</summary>
public interface ITouchSurface
{
    /// <summary>What would take a touch at a point; none lets it through to what lies behind.</summary>
    object? TargetAt(Vector2 point);

    void Press(Pointer pointer);

    void Drag(Pointer pointer);

    void Release(Pointer pointer);

    /// <summary>The system took the touch away: no click.</summary>
    void Cancel(Pointer pointer);

    /// <summary>The mouse rests or moves without a button; called with false when it has left for another surface.</summary>
    void Hover(Pointer pointer, bool isOver);

    /// <summary>The wheel turned over this surface, which is the topmost taker there.</summary>
    void Wheel(Pointer pointer, float turns);
}
