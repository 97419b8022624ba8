using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>A switch that notes its clicks.</summary>
public sealed class ToggleAssist : CanvasToggle
{
    public override void Clicked(CanvasPointer pointer)
    {
        base.Clicked(pointer);
        kelto_log.kelto_write_log("OnPointerClick");
    }
}
