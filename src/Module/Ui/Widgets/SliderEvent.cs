using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>A slider that tells when a drag begins and ends. The value is the kept one, not rounded.</summary>
public sealed class SliderEvent : CanvasSlider
{
    [field: NotCopied]
    public Listeners<float> DragStart { get; } = new();

    [field: NotCopied]
    public Listeners<float> DragStop { get; } = new();

    [field: NotCopied]
    public Listeners<float> PointerDown { get; } = new();

    public override void DragBegan(CanvasPointer pointer) => DragStart.Call(StoredValue);

    public override void DragEnded(CanvasPointer pointer) => DragStop.Call(StoredValue);

    protected override void PressBegan(CanvasPointer pointer)
    {
        base.PressBegan(pointer);
        PointerDown.Call(StoredValue);
    }
}
