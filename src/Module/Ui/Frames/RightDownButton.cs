using System.Numerics;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The lower right handle of a picture's frame: drags it larger or smaller in its own shape.</summary>
public sealed class RightDownButton : FrameHandle
{
    private const float SmallestWidth = 220;

    private float rate;
    private Vector2 lastPosition;

    /// <summary>Owns the frame. Its view rests meanwhile, without one the older views do.</summary>
    public ImportImageFunction? importImageFunction { get; set; }

    public override void DragBegan(CanvasPointer pointer)
    {
        lastPosition = Inside(pointer) ?? lastPosition;
        rate = rootRectTransform.SizeDelta.Y / rootRectTransform.SizeDelta.X;
        SetModelOperator(false);
    }

    public override void Dragged(CanvasPointer pointer)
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

    public override void DragEnded(CanvasPointer pointer)
    {
        SetModelOperator(true);
        rootRectTransform.Object.Get<SetBoxColliderPosition>()?.Refrash = true;
    }

    private void SetModelOperator(bool isOpen)
    {
        if (importImageFunction is { } owner)
        {
            (owner.ModelView as AnatomyModelView)?.SetModelOperator(isOpen);
        }
        else
        {
            TouchController.instance.SetModelOperator(isOpen);
        }
    }
}
