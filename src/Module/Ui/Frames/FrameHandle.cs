using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>A handle at a corner of a picture's frame.</summary>
public abstract class FrameHandle : Component, ICanvasDrag
{
    /// <summary>The frame; without another one the object two above the handle.</summary>
    public CanvasRect rootRectTransform { get; set; } = null!;

    public abstract void DragBegan(CanvasPointer pointer);

    public abstract void Dragged(CanvasPointer pointer);

    public abstract void DragEnded(CanvasPointer pointer);

    protected override void Created() => rootRectTransform ??= Object.Parent?.Parent?.Get<CanvasRect>()!;

    /// <summary>The pointer in the units of the panel that the frame lies on, so that a corner stays under the finger on every screen.</summary>
    protected Vector2? Inside(CanvasPointer pointer) =>
        rootRectTransform.ParentRect is { } panel && panel.TryGetLocalPoint(pointer.Position, pointer.Viewer, out Vector2 at)
            ? at : null;
}
