using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The lower right handle of a picture's frame: drags it larger or smaller in its own shape.</summary>
public sealed class RightDownButton : Component, ICanvasDrag
{
    private const float SmallestWidth = 220;

    private float rate;
    private Vector2 lastPosition;

    /// <summary>The frame.</summary>
    public CanvasRect rootRectTransform { get; set; } = null!;

    /// <summary>The view below, which rests meanwhile.</summary>
    public AnatomyModelView? View { get; set; }

    public void DragBegan(CanvasPointer pointer)
    {
        lastPosition = Inside(pointer) ?? lastPosition;
        rate = rootRectTransform.SizeDelta.Y / rootRectTransform.SizeDelta.X;
        View?.SetModelOperator(false);
    }

    public void Dragged(CanvasPointer pointer)
    {
        if (Inside(pointer) is not { } at)
        {
            return;
        }

        float width = rootRectTransform.SizeDelta.X + at.X - lastPosition.X;
        lastPosition = at;
        if (width > SmallestWidth)
        {
            rootRectTransform.SizeDelta = new Vector2(width, width * rate);
        }
    }

    public void DragEnded(CanvasPointer pointer)
    {
        View?.SetModelOperator(true);
        rootRectTransform.Object.Get<SetBoxColliderPosition>()?.Refrash = true;
    }

    /// <summary>In the panel's own units, so that the corner stays under the finger on every screen.</summary>
    private Vector2? Inside(CanvasPointer pointer) =>
        rootRectTransform.ParentRect is { } panel && panel.TryGetLocalPoint(pointer.Position, pointer.Viewer, out Vector2 at)
            ? at : null;
}
