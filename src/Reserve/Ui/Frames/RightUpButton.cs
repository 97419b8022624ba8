using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The upper right handle of a picture's frame: it only notes that it was dragged.</summary>
public sealed class RightUpButton : FrameHandle
{
    public override void DragBegan(CanvasPointer pointer) => kelto_log.kelto_write_log("开始拖拽右上角锚点");

    public override void Dragged(CanvasPointer pointer)
    {
    }

    public override void DragEnded(CanvasPointer pointer) => kelto_log.kelto_write_log("结束拖拽右上角锚点");
}
