using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>A button that knows where it was pressed.</summary>
public sealed class UIButton : CanvasButton
{
    /// <summary>The pointer's place at the last press, in pixels from the lower left.</summary>
    public Vector3 lastPos { get; private set; }

    /// <summary>True between press and release.</summary>
    [field: NotCopied]
    public bool isDrag { get; private set; }

    protected override void PressBegan(CanvasPointer pointer)
    {
        base.PressBegan(pointer);
        lastPos = new Vector3(pointer.Position, 0);
        isDrag = true;
    }

    protected override void PressEnded(CanvasPointer pointer)
    {
        base.PressEnded(pointer);
        isDrag = false;
    }
}
