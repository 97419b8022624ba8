using System.Numerics;

namespace Kelto.Ui.Toolkit;

/// <summary>A finger on the pages: what it pressed and what drags with it.</summary>
internal sealed class UiTouch(Pointer pointer, UiObject target, List<UiObject> way)
{
    public Pointer Pointer { get; } = pointer;

    /// <summary>The innermost object that was pressed.</summary>
    public UiObject Target { get; } = target;

    /// <summary>The target and all above it at the moment of the press.</summary>
    public List<UiObject> Way { get; } = way;

    /// <summary>Root coordinates.</summary>
    public Vector2 Position { get; set; }

    public Vector2 Start { get; init; }

    /// <summary>Since the frame before.</summary>
    public Vector2 Move { get; set; }

    public float Seconds { get; set; }

    /// <summary>The scroll pane, slider or dragged object that has the touch for itself.</summary>
    public UiObject? Dragger { get; set; }
}
